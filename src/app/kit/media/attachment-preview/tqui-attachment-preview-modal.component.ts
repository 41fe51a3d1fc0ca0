import {
  afterRenderEffect,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { MatProgressSpinner } from '@angular/material/progress-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiResizeObserverDirective } from '../../core/slots/tqui-resize-observer.directive';
import { TquiSnackbarAboveDirective } from '../../core/snackbar/tqui-snackbar-above.directive';
import { TquiSvgIconModule } from '../../core/svg-icon/tqui-svg-icon.module';
import { PagerComponent } from '../pager/pager.component';
import type { AttachmentPreview, AttachmentPreviewAction, AttachmentPreviewItem } from './attachment-preview';
import { TquiAttachmentPreviewModalCustomPreviewComponent } from './tqui-attachment-preview-modal-custom-preview.component';
import { TquiAttachmentPreviewModalDefaultPreviewComponent } from './tqui-attachment-preview-modal-default-preview.component';
import { TquiAttachmentPreviewModalImagePreviewComponent } from './tqui-attachment-preview-modal-image-preview.component';
import { TquiAttachmentPreviewModalPdfPreviewComponent } from './tqui-attachment-preview-modal-pdf-preview.component';
import { TquiAttachmentPreviewModalPreviewErrorComponent } from './tqui-attachment-preview-modal-preview-error.component';

const REMARKS_LINE_HEIGHT = 16;

/**
 * The full-screen viewer of a list of attachments. It fetches nothing: the page learns from `currentItem` which
 * preview is wanted, and hands it to `setPreview`.
 */
@Component({
  selector: 'tqui-attachment-preview-modal',
  imports: [
    MatProgressSpinner,
    PagerComponent,
    TquiAttachmentPreviewModalCustomPreviewComponent,
    TquiAttachmentPreviewModalDefaultPreviewComponent,
    TquiAttachmentPreviewModalImagePreviewComponent,
    TquiAttachmentPreviewModalPdfPreviewComponent,
    TquiAttachmentPreviewModalPreviewErrorComponent,
    TquiResizeObserverDirective,
    TquiSnackbarAboveDirective,
    TquiSvgIconModule,
    TranslatePipe,
  ],
  templateUrl: './tqui-attachment-preview-modal.component.html',
  styleUrl: './tqui-attachment-preview-modal.component.scss',
  host: { class: 'tqui-attachment-preview-modal' },
})
export class TquiAttachmentPreviewModalComponent {
  readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly items = input<readonly AttachmentPreviewItem[]>([]);
  readonly initialItemIndex = input(0);
  readonly downloadFileText = input('Download File');
  readonly showMoreText = input('show more');
  readonly actions = input<readonly AttachmentPreviewAction[]>([{ type: 'download' }]);

  readonly currentItem = output<AttachmentPreviewItem | null>();
  readonly downloadItem = output<AttachmentPreviewItem>();
  readonly actionClick = output<AttachmentPreviewAction>();
  readonly retry = output<AttachmentPreviewItem>();
  readonly previewError = output<{ item: AttachmentPreviewItem; preview: AttachmentPreview }>();
  readonly dismissEvent = output({ alias: 'dismiss' });

  private readonly position = linkedSignal(() => this.initialItemIndex());
  private readonly index = computed(() => (this.position() < this.items().length ? this.position() : 0));
  private readonly current = computed(() => this.items()[this.index()] ?? null);
  /** A preview stays with its item's key: a list that is bound anew, for one changed item, keeps what is shown. */
  private readonly previews = signal<ReadonlyMap<AttachmentPreviewItem['key'], AttachmentPreview>>(new Map());

  readonly maxItemIndex = computed(() => this.items().length - 1);
  readonly canGoBackward = computed(() => this.index() > 0);
  readonly canGoForward = computed(() => this.index() < this.maxItemIndex());
  readonly title = computed(() => this.current()?.title ?? this.current()?.filename ?? '');
  readonly footerText = computed(() =>
    this.items().length ? `${this.index() + 1}/${this.items().length}` : '0/0',
  );

  readonly currentRemarks = computed(() => this.current()?.remarks ?? '');
  readonly isRemarksExpanded = linkedSignal({ source: this.index, computation: () => false });
  private readonly areRemarksCut = signal(false);
  readonly isRemarksExpandable = computed(() => this.isRemarksExpanded() || this.areRemarksCut());
  private readonly remarks = viewChild<ElementRef<HTMLElement>>('remarks');

  constructor() {
    // Not again for a new record of the same item: a page that notes on it what it has fetched would fetch for ever.
    const currentKey = computed(() => this.current()?.key);
    effect(() => {
      currentKey();
      this.currentItem.emit(untracked(this.current));
    });
    afterRenderEffect(() => this.measureRemarks());
  }

  get currentAttachmentIndex(): number {
    return this.index();
  }

  set currentAttachmentIndex(index: number) {
    this.position.set(index);
  }

  setPreview(key: AttachmentPreviewItem['key'], preview: AttachmentPreview): void {
    this.previews.update((previews) => new Map(previews).set(key, preview));
  }

  getPreview(key: AttachmentPreviewItem['key']): AttachmentPreview | null {
    return this.previews().get(key) ?? null;
  }

  toPreviousItem(): void {
    if (this.canGoBackward()) this.position.set(this.index() - 1);
  }

  toNextItem(): void {
    this.position.set(Math.min(this.index() + 1, this.maxItemIndex()));
  }

  toggleShowMore(): void {
    if (this.isRemarksExpandable()) this.isRemarksExpanded.update((expanded) => !expanded);
  }

  /** No more than three documents or pictures live at once, however long the list. */
  protected isNear(index: number): boolean {
    return Math.abs(index - this.index()) <= 1;
  }

  protected handleAction(action: AttachmentPreviewAction): void {
    const item = this.current();
    if (!item) return;
    if (action.type === 'download') this.downloadItem.emit(item);
    this.actionClick.emit(action);
  }

  protected measureRemarks(): void {
    this.currentRemarks();
    const remarks = this.remarks()?.nativeElement;
    if (!remarks || this.isRemarksExpanded()) return;
    this.areRemarksCut.set(remarks.scrollHeight - remarks.offsetHeight >= REMARKS_LINE_HEIGHT);
  }
}
