import {
  afterNextRender,
  Component,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import SignaturePad from 'signature_pad';
import { TquiResizeObserverDirective } from '../../core/slots/tqui-resize-observer.directive';
import { debounce } from '../../debounce';

/** Out of the graphics card, whose memory a phone may drop while the app is in the background. */
const inMainMemory: CanvasRenderingContext2DSettings = { willReadFrequently: true };

/** A box to sign in with a finger. The signature outlives a turned phone and a hidden box. */
@Component({
  selector: 'tqui-signature-pad',
  imports: [TquiResizeObserverDirective],
  template: `
    <canvas #canvas class="tqui-signature-pad__canvas" (tquiResize)="refitSoon()" tquiResizeObserver></canvas>
  `,
  styleUrl: './tqui-signature-pad.component.scss',
  host: { class: 'tqui-signature-pad' },
})
export class TquiSignaturePadComponent {
  /** A saved signature, as a data URL, to show again. */
  readonly src = input('');

  readonly signBegin = output<Event>();
  readonly signEnd = output<Event>();

  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  private pad?: SignaturePad;
  /** The saved signature, until somebody signs or clears. */
  private untouched = '';
  /** The drawing before the box was refitted: turning the phone back and forth wears nothing off. */
  private original?: HTMLCanvasElement | HTMLImageElement;

  protected readonly refitSoon = debounce(() => this.refit(), 100);

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const pad = new SignaturePad(this.canvas().nativeElement, { canvasContextOptions: inMainMemory });
      pad.addEventListener('beginStroke', (event) => {
        this.forgetOriginal();
        this.signBegin.emit(event);
      });
      pad.addEventListener('endStroke', (event) => this.signEnd.emit(event));
      destroyRef.onDestroy(() => pad.off());
      this.pad = pad;
      this.refit();
      this.drawOriginal();
    });
    effect(() => {
      const src = this.src();
      if (!src) return;
      if (!src.startsWith('data:')) throw new Error('SignaturePad: Only data uri is allowed in src');
      this.untouched = src;
      const image = new Image();
      image.src = src;
      image.onload = () => {
        if (this.untouched !== src) return;
        this.original = image;
        this.drawOriginal();
      };
    });
  }

  /** The signature as it is drawn. A saved one that nobody has changed comes back as it was given. */
  toDataURL(type?: string, encoderOptions?: number): string {
    if (this.untouched && !type) return this.untouched;
    return this.pad?.toDataURL(type, encoderOptions) ?? '';
  }

  clear(): void {
    this.forgetOriginal();
    this.pad?.clear();
  }

  private forgetOriginal(): void {
    this.untouched = '';
    this.original = undefined;
  }

  private refit(): void {
    const canvas = this.canvas().nativeElement;
    const width = Math.round(canvas.clientWidth * pixelRatio());
    const height = Math.round(canvas.clientHeight * pixelRatio());
    // A hidden box has no size to fit to
    if (!this.pad || !width || !height || (canvas.width === width && canvas.height === height)) return;
    this.original ??= copyOf(canvas);
    canvas.width = width;
    canvas.height = height;
    this.drawOriginal();
  }

  /** Whole, in the middle of the box, in its own proportions. */
  private drawOriginal(): void {
    const { pad, original } = this;
    const canvas = this.canvas().nativeElement;
    const context = canvas.getContext('2d');
    if (!context) return console.error('SignaturePad: Unexpected: canvas has no 2d context.');
    if (!pad || !original) return;
    context.resetTransform();
    pad.clear();
    const scale = Math.min(canvas.width / original.width, canvas.height / original.height);
    const width = original.width * scale;
    const height = original.height * scale;
    context.drawImage(original, (canvas.width - width) / 2, (canvas.height - height) / 2, width, height);
    // The pad draws in CSS pixels
    context.scale(pixelRatio(), pixelRatio());
  }
}

const pixelRatio = () => Math.max(window.devicePixelRatio || 1, 1);

function copyOf(canvas: HTMLCanvasElement): HTMLCanvasElement {
  const copy = document.createElement('canvas');
  copy.width = canvas.width;
  copy.height = canvas.height;
  copy.getContext('2d', inMainMemory)?.drawImage(canvas, 0, 0);
  return copy;
}
