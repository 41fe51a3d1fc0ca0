import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';
import { translate, TranslatePipe } from '@ngx-translate/core';
import { defer } from 'rxjs';
import type { Attachment } from '../../../core/attachments/attachment';
import { AttachmentContents } from '../../../core/attachments/attachment-contents';
import { AttachmentViewerComponent } from '../../../core/attachments/attachment-viewer.component';
import { CustomDialogService } from '../../../core/dialog/custom-dialog.service';
import { Decision } from '../../../core/dialog/decision';
import { ErrorPageComponent } from '../../../core/error-page/error-page.component';
import { NavbarComponent } from '../../../core/navbar/navbar.component';
import { answerOf } from '../../../core/requests/answer-of';
import { noConnection } from '../../../core/requests/api-error';
import { LatestRequest } from '../../../core/requests/latest-request';
import { NavbarIcon } from '../../../core/settings/enumerations';
import type { AttachmentPreviewAction } from '../../../kit/media/attachment-preview/attachment-preview';
import { Network } from '../../../platform/network';
import { onArrival, openerOf, type PageParams, STOCK_TAKES } from '../arrival';
import type { StockTakeDocument, StockTakeImage } from '../stock-take';
import { StockTakePhotos } from '../stock-take-photos';
import { StockTakeService } from '../stock-take.service';
import { StoredStockTakes } from '../stored-stock-takes';
import { StockImageComponent } from './stock-image.component';

interface Picture extends Attachment {
  /** Of a photo that is still on this device. */
  readonly image?: StockTakeImage;
}

/** The photos of a stock take: those that wait on this device while it is counted there, else the server's. */
@Component({
  selector: 'app-images-list',
  imports: [
    AttachmentViewerComponent,
    ErrorPageComponent,
    IonContent,
    IonHeader,
    NavbarComponent,
    StockImageComponent,
    TranslatePipe,
  ],
  providers: [AttachmentContents],
  templateUrl: './images-list.component.html',
  styleUrl: './images-list.component.scss',
})
export class ImagesListComponent {
  private readonly service = inject(StockTakeService);
  private readonly stored = inject(StoredStockTakes);
  private readonly photos = inject(StockTakePhotos);
  private readonly dialogs = inject(CustomDialogService);
  private readonly network = inject(Network);
  private readonly pages = inject(NavController);
  private readonly request = new LatestRequest();
  private readonly deletion = new Decision();
  private readonly viewer = viewChild.required<AttachmentViewerComponent<Picture>>(AttachmentViewerComponent);

  protected readonly backIcon = NavbarIcon.Back;
  private readonly params = signal<PageParams>({});
  private readonly stockTakeID = computed(() => this.params()['stockTakeID']);
  private readonly title = translate('STOCKTAKE.IMAGE');
  private readonly deleteLabel = translate('KIT.DELETE');
  private readonly found = signal<readonly Picture[] | undefined>(undefined);
  private readonly isHere = signal(false);

  protected readonly failure = this.request.failure;
  protected readonly pictures = computed(() =>
    (this.found() ?? []).map((picture) => ({ ...picture, title: String(this.title()) })),
  );
  protected readonly imagesNum = computed(
    () => this.found()?.length ?? Number(this.params()['imagesNum'] ?? 0),
  );
  /** Until it is known which photos there are, their places stand in for them. */
  protected readonly awaited = computed(() => (this.found() ? [] : Array.from({ length: this.imagesNum() })));
  protected readonly actions = computed((): AttachmentPreviewAction[] => [
    this.isHere()
      ? { type: 'custom', iconUrl: 'assets/icon/stock-take/delete.svg', label: String(this.deleteLabel()) }
      : { type: 'download' },
  ]);
  private readonly current = signal<Picture | null>(null);

  constructor() {
    onArrival((params) => {
      this.params.set(params);
      void this.load();
    });
  }

  protected async load(): Promise<void> {
    const id = this.stockTakeID();
    const isInactive = openerOf(this.params())['inActive'] === 'true';
    this.isHere.set(!isInactive && !!(await this.stored.open(id)));
    if (this.isHere()) {
      const { images, remark } = await this.photos.of(id);
      return this.found.set(images.map((image, index) => this.waiting(image, remark[index])));
    }
    const request = this.network.online() ? this.service.stockTakeId(id) : noConnection;
    const header = await answerOf(this.request.ask(request)).catch(() => undefined);
    if (header) this.found.set((header.documentList ?? []).map((document) => this.uploaded(document)));
  }

  protected open(index: number): void {
    void this.viewer().presentModal({ initialItemIndex: index });
  }

  protected show(picture: Picture | null): void {
    this.current.set(picture);
  }

  protected confirmDeletion(): void {
    this.deletion.ask();
    this.dialogs.ask({
      content: { text: 'STOCKTAKE.COMFIRM_REMOVE_IMAGE' },
      primaryBtn: { class: 'bg-orange', onClick: () => void this.deletion.make(() => this.delete()) },
    });
  }

  protected goBack(): void {
    void this.pages.navigateBack([`${STOCK_TAKES}/stockTakeDetails`, openerOf(this.params())]);
  }

  private async delete(): Promise<boolean> {
    const { image, key } = this.current() ?? {};
    if (!image) return true;
    try {
      await this.photos.remove(this.stockTakeID(), image);
    } catch (error) {
      console.error('A photo could not be deleted', error);
      this.dialogs.showSnackbar('INVENTORY.ERROR_TIPS', 'failed');
      return false;
    }
    const index = this.pictures().findIndex((picture) => picture.key === key);
    this.found.update((pictures) => pictures?.filter((picture) => picture.key !== key));
    this.viewer().dismissModal();
    if (!this.pictures().length) this.goBack();
    else this.open(Math.max(index - 1, 0));
    return true;
  }

  private waiting(image: StockTakeImage, remarks: string): Picture {
    const content = defer(() => this.photos.fileOf(image));
    return { key: image.id, filename: `${image.id}.jpg`, fileType: 'image', remarks, image, content };
  }

  private uploaded({ documentId, filename, remark, kbSize = 0 }: StockTakeDocument): Picture {
    return {
      key: documentId,
      filename: filename ?? `${Date.now()}.jpg`,
      fileType: 'image',
      remarks: remark,
      size: kbSize * 1024,
      content: this.service.getDocumentFile(documentId),
    };
  }
}
