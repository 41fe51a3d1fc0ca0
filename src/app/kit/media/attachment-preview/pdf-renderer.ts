// The library's modern build asks for a browser of the same year, so all its parts come from `legacy`.
import {
  AnnotationMode,
  getDocument,
  type PDFDocumentLoadingTask,
  PDFWorker,
} from 'pdfjs-dist/legacy/build/pdf.mjs';
// Reads the library's core from the global scope, where the import above puts it
import { EventBus, PDFViewer } from 'pdfjs-dist/legacy/web/pdf_viewer.mjs';
import type { Point } from '../image-editor/editor-geometry';
import type { PdfSource } from './attachment-preview';

/** Fonts, character maps and picture decoders that a document may need: Chinese and scanned ones mostly do. */
const resources = (folder: string) => new URL(`assets/pdf/${folder}/`, document.baseURI).href;

const worker = PDFWorker.create({
  port: new Worker(new URL('./pdf.worker', import.meta.url), { type: 'module' }),
});

/** Draws a document's pages into a scrolling container, only those in view. Loaded with the first PDF. */
export class PdfRenderer {
  private readonly viewer: PDFViewer;
  private readonly loading: PDFDocumentLoadingTask;
  private pageWidthScale = 1;
  private scale = 1;
  private width = 0;

  constructor(container: HTMLDivElement, source: PdfSource, stop: AbortSignal) {
    this.viewer = new PDFViewer({
      container,
      eventBus: new EventBus(),
      annotationMode: AnnotationMode.ENABLE,
      removePageBorders: true,
    });
    this.loading = getDocument({
      ...source,
      worker,
      cMapUrl: resources('cmaps'),
      standardFontDataUrl: resources('standard_fonts'),
      wasmUrl: resources('wasm'),
    });
    stop.addEventListener('abort', () => {
      // Without a document it stops drawing, which its types don't know.
      this.viewer.setDocument(null as never);
      void this.loading.destroy();
    });
  }

  /** Resolves when the pages are laid out, and fails with a document that can't be shown. */
  async show(): Promise<void> {
    const pdf = await this.loading.promise;
    const pagesInit = new Promise((resolve) => this.viewer.eventBus.on('pagesinit', resolve, { once: true }));
    this.viewer.setDocument(pdf);
    await pagesInit;
    this.fit();
  }

  /** At scale 1 a page fills the width. The point, in the window's coordinates, stays where it is. */
  zoom(scale: number, point?: Point): void {
    this.scale = scale;
    if (scale === 1) return this.fit();
    const { left, top } = this.viewer.container.getBoundingClientRect();
    this.viewer.updateScale({
      scaleFactor: (this.pageWidthScale * scale) / this.viewer.currentScale,
      origin: point && [point.x - left, point.y - top],
    });
  }

  /** Takes up the container's new width. Hidden behind another page it has none, and comes back as it was. */
  resize(): void {
    const { clientWidth } = this.viewer.container;
    if (clientWidth && clientWidth !== this.width) this.fit();
  }

  private fit(): void {
    if (!this.viewer.pdfDocument) return;
    this.width = this.viewer.container.clientWidth;
    this.viewer.currentScaleValue = 'page-width';
    this.pageWidthScale = this.viewer.currentScale;
    if (this.scale !== 1) this.zoom(this.scale);
  }
}
