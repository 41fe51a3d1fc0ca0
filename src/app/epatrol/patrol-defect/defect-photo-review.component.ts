import { Component, DestroyRef, inject, output, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { dayjs } from '../../core/date/dayjs';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { PhotoCapture } from '../../core/photos/photo-capture';
import { UnfinishedWork } from '../../core/session/unfinished-work';
import { TquiCaptureImagePreviewModalProxyComponent } from '../../kit/media/capture-image-preview/tqui-capture-image-preview-modal-proxy.component';
import { Camera } from '../../platform/camera';
import { EpatrolService } from '../epatrol.service';
import type { RefusedAccess } from '../no-access-camera/no-access-camera-start-patrol.component';
import type { PatrolPhoto } from '../patrol-data';
import { DefectPhotos } from './defect-photos';

const QUALITY = 50;
export const MAX_PHOTOS = 3;

/** Takes the photos of a defect, writes the time on each, and lets the guard look through them before they are kept. */
@Component({
  selector: 'app-defect-photo-review',
  imports: [TquiCaptureImagePreviewModalProxyComponent, TranslatePipe],
  template: `
    <tqui-capture-image-preview-modal-proxy
      [title]="'STARTPATROL.IMAGES' | translate"
      [items]="items()"
      [maxNoOfItems]="maxPhotos"
      (selectImage)="addAnother()"
      (submitItems)="keep($event)"
      (cancel)="askToDiscard()"
    />
  `,
})
export class DefectPhotoReviewComponent {
  private readonly patrols = inject(EpatrolService);
  private readonly photos = inject(PhotoCapture);
  private readonly stored = inject(DefectPhotos);
  private readonly camera = inject(Camera);
  private readonly dialogs = inject(CustomDialogService);
  private readonly page = inject(DestroyRef);
  private readonly work = inject(UnfinishedWork);
  private readonly review = viewChild.required(TquiCaptureImagePreviewModalProxyComponent);

  /** All photos that the report has from now on. */
  readonly kept = output<readonly PatrolPhoto[]>();
  /** The report's photos stay as they were. */
  readonly givenUp = output();
  /** So they do: the phone keeps this from the app, which the page has to say. */
  readonly refused = output<RefusedAccess>();

  protected readonly items = signal<readonly string[]>([]);
  protected readonly maxPhotos = MAX_PHOTOS;
  private endWork?: () => void;

  constructor() {
    this.page.onDestroy(() => this.endWork?.());
  }

  /** Asks for a photo, from the camera or the library, and shows it after those that the report has. */
  async takePhoto(photos: readonly PatrolPhoto[] = []): Promise<void> {
    const choice = await this.photos.ask({
      header: 'STARTPATROL.ADD_REPORT_DEFECT_PHOTO',
      choices: { camera: 'STOCKTAKE.TAKE_PHOTO', photos: 'WORK_ORDER.CHOOSE_LIBRARY' },
      quality: QUALITY,
    });
    const added = await this.withTime(await choice?.photo);
    // It may have lasted longer than the page.
    if (this.page.destroyed) return;
    if (choice?.refused) this.refused.emit(choice.refused === 'camera' ? 'photo' : 'library');
    else if (added) this.show([...(await this.stored.read(photos)), added], photos.length);
    else this.givenUp.emit();
  }

  async open(photos: readonly PatrolPhoto[], index: number): Promise<void> {
    this.show(await this.stored.read(photos), index);
  }

  protected async addAnother(): Promise<void> {
    const photo = await this.camera.getPhoto('camera', QUALITY).catch((error: unknown) => {
      console.error('No photo', error);
      return undefined;
    });
    const added = await this.withTime(photo);
    if (added) this.review().addImage(added);
  }

  protected keep(urls: readonly string[]): void {
    const now = Date.now();
    this.close();
    this.kept.emit(
      urls.map((url, index) => ({
        type: 'image',
        displayName: this.patrols.getfileName(),
        thumbnailUrl: url,
        thumbnailData: url,
        filedata: url,
        size: this.patrols.getImgSize(url),
        value: `${now}${index}`,
      })),
    );
  }

  protected askToDiscard(): void {
    this.dialogs.ask({
      content: { text: 'NFC_TOOLS.CONFIRM_LEAVE' },
      primaryBtn: {
        text: 'COMMON.LEAVE',
        class: 'bg-orange',
        onClick: () => {
          this.close();
          this.givenUp.emit();
        },
      },
    });
  }

  /** A picture that can't be read is none; the guard is told. */
  private async withTime(photo: File | undefined): Promise<string | undefined> {
    if (!photo) return undefined;
    try {
      return await this.patrols.watermarking(photo, dayjs().format('DD/MM/YYYY  HH:mm'));
    } catch (error) {
      console.error('The photo could not be read', error);
      this.dialogs.showSnackbar('COMMON.UNREADABLE_PHOTO', 'failed');
      return undefined;
    }
  }

  private show(items: readonly string[], initialItemIndex: number): void {
    this.endWork ??= this.work.begin();
    this.items.set(items);
    void this.review().presentModal({ initialItemIndex });
  }

  private close(): void {
    this.review().dismissModal();
    this.endWork?.();
    this.endWork = undefined;
  }
}
