import {
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiSvgIconModule } from '../../core/svg-icon/tqui-svg-icon.module';
import { debounce } from '../../debounce';
import { observeResize } from '../../element-resize';
import { ActionRecorder, EditorAction, type EditorActionType } from './action-recorder';
import { drawLayer } from './draw-layer';
import { drawTurned, type EditedPhoto, exportPhoto, loadPhoto } from './edited-photo';
import {
  distanceBetween,
  fitPicture,
  type PictureFit,
  type PictureView,
  type Point,
  turnAnticlockwise,
} from './editor-geometry';
import { detectTopTextLayerAtPoint, type EditorState } from './editor-state';
import { EditorSurface } from './editor-surface';
import { FingerGesture } from './finger-gesture';
import { HeldText } from './held-text';
import { LineLayer } from './line-layer';
import { TextLayer } from './text-layer';

/**
 * The photo with what the user draws on it. The lower canvas holds the photo and the settled layers; the upper one
 * only what moves under the finger, so that a stroke redraws next to nothing.
 */
@Component({
  selector: 'tqui-image-editor-canvas',
  imports: [TquiSvgIconModule, TranslatePipe],
  templateUrl: './tqui-image-editor-canvas.component.html',
  styleUrl: './tqui-image-editor-canvas.component.scss',
  host: { class: 'tqui-image-editor-canvas', tabindex: '-1' },
})
export class TquiImageEditorCanvasComponent {
  readonly src = input('');
  readonly clearText = input('');
  readonly color = input('');
  readonly strokeWidth = input(0);
  /** Points of a stroke that lie closer together are left out. */
  readonly minLineLength = input(2);

  /** The photo can't be shown. */
  readonly failed = output();

  private readonly edited = signal<EditorState>({ layers: [], rotationRad: 0 });
  readonly state = this.edited.asReadonly();

  private readonly actionRecorder = new ActionRecorder(20);
  readonly canUndo = computed(() => this.actionRecorder.actions().length > 0);
  protected readonly canRedo = computed(() => this.actionRecorder.revertedActions().length > 0);

  private readonly selectedTextLayer = signal<HeldText | undefined>(undefined);
  protected readonly isHoldingText = computed(() => !!this.selectedTextLayer());
  protected readonly isDeleting = signal(false);

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly baseElement = viewChild.required<ElementRef<HTMLCanvasElement>>('base');
  private readonly topElement = viewChild.required<ElementRef<HTMLCanvasElement>>('top');
  private readonly removeZone = viewChild.required<ElementRef<HTMLElement>>('removeZone');
  private readonly base = computed(() => new EditorSurface(this.baseElement().nativeElement, 'base canvas'));
  private readonly top = computed(() => new EditorSurface(this.topElement().nativeElement, 'top canvas'));

  private photo?: EditedPhoto;
  /** Until there is a photo, or none to wait for. */
  private loading?: Promise<void>;
  private readonly fit = signal<PictureFit>({ scale: 0, width: 0, height: 0 });
  /** The photo is there to draw and write on. */
  readonly isReady = computed(() => this.fit().scale > 0);
  private pendingLineLayer?: LineLayer;
  private sizeLocked = false;

  protected readonly gesture = new FingerGesture({
    press: (point) => this.press(point),
    move: (point, spread) => this.move(point, spread),
    release: () => this.release(),
  });

  private readonly measureSoon = debounce(() => this.updateCanvasDimensions(), 200);

  constructor() {
    effect((onCleanup) => onCleanup(this.load(this.src())));
    observeResize(this.host).pipe(takeUntilDestroyed()).subscribe(this.measureSoon);
    inject(DestroyRef).onDestroy(() => this.gesture.stop());
  }

  /** While locked, the canvas keeps its size: the keyboard may cover the page without shrinking the photo. */
  setDimensionsLock(locked: boolean): void {
    this.sizeLocked = locked;
    if (!locked) this.measureSoon();
  }

  /** Adds a block of text at the picture's centre. */
  addTextLayer(text: string, color: string, fontFamily: string, fontWeight: number, fontSize: number): void {
    const { rotationRad, scale } = this.view;
    const context = this.base().context;
    // Without a picture on the screen there is nothing to lay the text on
    if (!context || !scale) return;
    const layer = new TextLayer(
      text,
      color,
      fontSize,
      fontWeight,
      fontFamily,
      { x: 0, y: 0 },
      rotationRad,
      new Date(),
      scale,
      TextLayer.measure(text, fontWeight, fontSize, fontFamily, context),
    );
    this.change('addText', { layers: [...this.state().layers, layer] });
  }

  /** Turns the picture anticlockwise. */
  rotate(angle: number): void {
    this.change('rotate', { rotationRad: turnAnticlockwise(this.state().rotationRad, angle) });
  }

  clearLayers(): void {
    this.change('clearAll', { layers: [] });
  }

  /** The photo with its layers, a file for each quality; none without a photo. */
  async toFiles(type: string, qualities: readonly (number | undefined)[]): Promise<Blob[]> {
    await this.loading;
    return this.photo ? exportPhoto(this.photo, this.state(), type, qualities) : [];
  }

  draw(): void {
    this.drawBaseCanvas();
    this.drawTopCanvas();
  }

  protected undo(): void {
    this.applySnapshot(this.actionRecorder.undo());
  }

  protected redo(): void {
    this.applySnapshot(this.actionRecorder.redo());
  }

  private get view(): PictureView {
    return { rotationRad: this.state().rotationRad, scale: this.fit().scale };
  }

  /** Gives back what drops the photo again, also one that is still on its way. */
  private load(src: string): () => void {
    let dropped = false;
    if (src) {
      this.loading = loadPhoto(src).then(
        (photo) => {
          if (dropped) return;
          this.photo = photo;
          this.draw();
        },
        (error: unknown) => {
          console.error(error);
          if (!dropped) this.failed.emit();
        },
      );
    }
    return () => {
      dropped = true;
      this.photo = undefined;
    };
  }

  private change(type: EditorActionType, changes: Partial<EditorState>): void {
    const before = this.state();
    const after = { ...before, ...changes };
    this.actionRecorder.record(new EditorAction(before, after, new Date(), type));
    this.applySnapshot(after);
  }

  private applySnapshot(state: EditorState | undefined): void {
    if (!state) return;
    this.edited.set(state);
    this.draw();
  }

  private press(point: Point): void {
    const { rotationRad, scale } = this.view;
    if (!scale) return;
    const start = this.base().fromCenter(point);
    const { layers } = this.state();
    const layer = detectTopTextLayerAtPoint(layers, start, this.view);
    if (layer) {
      this.selectedTextLayer.set(new HeldText(layer, layers.indexOf(layer), start));
    } else {
      this.pendingLineLayer = new LineLayer(
        scale,
        [start],
        this.color(),
        this.strokeWidth(),
        new Date(),
        rotationRad,
      );
    }
    this.draw();
  }

  private move(point: Point, spread?: number): void {
    const held = this.selectedTextLayer();
    const line = this.pendingLineLayer;
    const next = this.base().fromCenter(point);
    if (held && spread !== undefined) {
      const context = this.base().context;
      if (context) held.pinch(next, spread, context);
    } else if (held) {
      held.moveTo(next, this.view);
      this.isDeleting.set(this.isInRemoveZone(point));
    } else if (line && distanceBetween(line.points[line.points.length - 1], next) >= this.minLineLength()) {
      line.points.push(next);
    }
    this.drawTopCanvas();
  }

  private release(): void {
    const { layers } = this.state();
    const held = this.selectedTextLayer();
    const line = this.pendingLineLayer;
    this.pendingLineLayer = undefined;
    this.selectedTextLayer.set(undefined);
    if (held) {
      const others = layers.filter((_, index) => index !== held.layerIndex);
      this.change('moveText', { layers: this.isDeleting() ? others : [...others, held.layer] });
      this.isDeleting.set(false);
    } else if (line) {
      this.change('addLine', { layers: [...layers, line] });
    }
  }

  private isInRemoveZone({ x, y }: Point): boolean {
    const { left, right, top, bottom } = this.removeZone().nativeElement.getBoundingClientRect();
    return x >= left && x <= right && y >= top && y <= bottom;
  }

  private updateCanvasDimensions(): void {
    if (this.sizeLocked) return;
    const size = this.host.getBoundingClientRect();
    const resized = [this.base(), this.top()].map((surface) => surface.resize(size));
    if (resized.includes(true)) this.draw();
  }

  private drawBaseCanvas(): void {
    const context = this.base().clear();
    const { photo } = this;
    const { rotationRad, layers } = this.state();
    const fit = fitPicture(photo ?? { width: 0, height: 0 }, this.base().drawArea, rotationRad);
    this.fit.set(fit);
    const { scale } = fit;
    if (!context || !photo || !scale) return;
    const size = { width: Math.floor(photo.width * scale), height: Math.floor(photo.height * scale) };
    drawTurned(context, photo.preview, size, rotationRad);
    const held = this.selectedTextLayer()?.layerIndex;
    layers.forEach((layer, index) => {
      if (index !== held) drawLayer(layer, context, rotationRad, scale);
    });
    this.base().drawFrame(context, fit, 'black');
  }

  private drawTopCanvas(): void {
    const context = this.top().clear();
    const { rotationRad, scale } = this.view;
    const layer = this.pendingLineLayer ?? this.selectedTextLayer()?.layer;
    if (!context || !scale) return;
    if (layer) drawLayer(layer, context, rotationRad, scale);
    this.top().drawFrame(context, this.fit(), 'rgba(0, 0, 0, 0.8)');
  }
}
