import { Component, computed, effect, inject, input, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AttachmentContents } from '../../../core/attachments/attachment-contents';
import { AttachmentViewerComponent } from '../../../core/attachments/attachment-viewer.component';
import { CardSkeletonComponent } from '../../../core/pieces/card-skeleton.component';
import { OperationPipe } from '../../../core/permission/operation.pipe';
import { TquiExpandableRowModule } from '../../../kit/media/expandable-row/tqui-expandable-row.module';
import type { InventoryItemDetail, ItemRef } from '../inventory-items';
import { InventoryService } from '../inventory.service';
import { documentsOf, pictureOf, storeroomsOf } from './item-contents';
import { LongTextComponent } from './long-text.component';

/** What an item is, its papers, and where it lies. */
@Component({
  selector: 'app-inventory-details',
  imports: [
    AttachmentViewerComponent,
    CardSkeletonComponent,
    LongTextComponent,
    OperationPipe,
    TquiExpandableRowModule,
    TranslatePipe,
  ],
  templateUrl: './inventory-details.component.html',
  styleUrl: './inventory-details.component.scss',
})
export class InventoryDetailsComponent {
  private readonly inventory = inject(InventoryService);
  private readonly contents = inject(AttachmentContents);
  private readonly viewer = viewChild.required(AttachmentViewerComponent);

  readonly itemData = input.required<ItemRef>();
  readonly detailJson = input.required<InventoryItemDetail>();
  readonly imageBlob = input<Blob>();
  readonly skeletonShow = input(false);

  protected readonly picture = computed(() =>
    pictureOf(this.itemData(), this.detailJson(), this.imageBlob()),
  );
  protected readonly imageUrl = signal<string | undefined>(undefined);
  protected readonly documents = computed(() =>
    documentsOf(this.detailJson(), (id) => this.inventory.getDocumentFile(id)),
  );
  protected readonly specification = computed(() => {
    const { brand, model, colour, size } = this.detailJson();
    const lines = [
      { icon: 'brand', label: 'INVENTORY.BRAND', value: brand },
      { icon: 'model', label: 'INVENTORY.MODEL', value: model },
      { icon: 'color', label: 'INVENTORY.COLOR', value: colour },
      { icon: 'size', label: 'INVENTORY.SIZE', value: size },
    ];
    return lines.filter(({ value }) => value);
  });
  protected readonly storerooms = computed(() => storeroomsOf(this.detailJson()));
  protected readonly expanded = signal<ReadonlySet<string>>(new Set());

  /** The viewer shows the picture or the documents. */
  protected readonly showThumbnail = signal(false);
  protected readonly attachments = computed(() => {
    const picture = this.picture();
    return this.showThumbnail() ? (picture ? [picture] : []) : this.documents();
  });
  protected readonly savingTexts = {
    started: 'INVENTORY.DOWNLOAD_LOADING',
    saved: 'INVENTORY.DOWNLOAD_SUCCESS',
    failed: 'INVENTORY.DOWNLOAD_ERROR',
  };

  constructor() {
    effect((onCleanup) => {
      const picture = this.picture();
      this.imageUrl.set(undefined);
      if (!picture) return;
      const shown = this.contents.pictureOf(picture).subscribe({
        next: (address) => this.imageUrl.set(address),
        error: (error: unknown) => console.error('The picture of an item can not be shown', error),
      });
      onCleanup(() => shown.unsubscribe());
    });
  }

  protected view(showThumbnail: boolean): void {
    this.showThumbnail.set(showThumbnail);
    void this.viewer().presentModal({ initialItemIndex: 0 });
  }

  protected toggle(storeroom: string): void {
    this.expanded.update((expanded) => {
      const next = new Set(expanded);
      if (!next.delete(storeroom)) next.add(storeroom);
      return next;
    });
  }
}
