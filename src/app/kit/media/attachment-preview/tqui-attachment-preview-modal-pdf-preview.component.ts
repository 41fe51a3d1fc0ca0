import {
  Component,
  computed,
  effect,
  type ElementRef,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { MatProgressSpinner } from '@angular/material/progress-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiResizeObserverDirective } from '../../core/slots/tqui-resize-observer.directive';
import { TquiSnackbarAboveDirective } from '../../core/snackbar/tqui-snackbar-above.directive';
import { TquiSvgIconModule } from '../../core/svg-icon/tqui-svg-icon.module';
import type { Point } from '../image-editor/editor-geometry';
import type { AttachmentPdfPreview, AttachmentPreviewItem, PdfSource } from './attachment-preview';
import type { PdfRenderer } from './pdf-renderer';

const ZOOM_STEP = 0.25;
const DOUBLE_TAP = 500;

@Component({
  selector: 'tqui-attachment-preview-modal-pdf-preview',
  imports: [
    MatProgressSpinner,
    TquiResizeObserverDirective,
    TquiSnackbarAboveDirective,
    TquiSvgIconModule,
    TranslatePipe,
  ],
  templateUrl: './tqui-attachment-preview-modal-pdf-preview.component.html',
  styleUrl: './tqui-attachment-preview-modal-pdf-preview.component.scss',
  host: {
    class: 'tqui-attachment-preview-modal-pdf-preview',
    // Dragging a zoomed page moves the page, not the pager around it
    '(touchstart)': 'keepFromPager($event)',
    '(pointerdown)': 'keepFromPager($event)',
  },
})
export class TquiAttachmentPreviewModalPdfPreviewComponent {
  readonly item = input.required<AttachmentPreviewItem>();
  readonly preview = input.required<AttachmentPdfPreview>();

  /** The document can't be shown. */
  readonly viewerError = output();

  protected readonly maxScale = 2.5;
  protected readonly scale = signal(1);
  protected readonly isLoaded = signal(false);

  private readonly container = viewChild.required<ElementRef<HTMLDivElement>>('container');
  private readonly source = computed(() => this.preview().src);
  private renderer?: PdfRenderer;
  private lastTap = -Infinity;

  constructor() {
    effect((onCleanup) => {
      const stop = new AbortController();
      onCleanup(() => stop.abort());
      void this.show(this.source(), stop.signal);
    });
  }

  protected zoomIn(): void {
    this.zoom(Math.min(this.scale() + ZOOM_STEP, this.maxScale));
  }

  protected zoomOut(): void {
    this.zoom(Math.max(this.scale() - ZOOM_STEP, 1));
  }

  protected resize(): void {
    this.renderer?.resize();
  }

  protected tap({ timeStamp, clientX, clientY }: MouseEvent): void {
    if (timeStamp - this.lastTap < DOUBLE_TAP) this.toggleZoom({ x: clientX, y: clientY });
    this.lastTap = timeStamp;
  }

  protected keepFromPager(event: Event): void {
    if (this.scale() > 1) event.stopPropagation();
  }

  private toggleZoom(point: Point): void {
    this.zoom(this.scale() > 1 ? 1 : 2, point);
  }

  private zoom(scale: number, point?: Point): void {
    this.scale.set(scale);
    this.renderer?.zoom(scale, point);
  }

  private async show(source: PdfSource, stop: AbortSignal): Promise<void> {
    try {
      const { PdfRenderer } = await import('./pdf-renderer');
      if (stop.aborted) return;
      this.renderer = new PdfRenderer(this.container().nativeElement, source, stop);
      await this.renderer.show();
      this.isLoaded.set(true);
    } catch (error) {
      if (stop.aborted) return;
      console.error(error);
      this.viewerError.emit();
    }
  }
}
