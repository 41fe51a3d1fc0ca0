import { computed, DestroyRef, inject, Service, signal } from '@angular/core';
import { defer, EMPTY, forkJoin } from 'rxjs';
import { Thumbnails } from '../../core/attachments/thumbnails';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { FileService } from '../../core/files/file.service';
import { FormUploads } from '../../core/files/form-uploads';
import { answerOf } from '../../core/requests/answer-of';
import type { GalleryItem } from '../../kit/media/image-gallery/gallery-item';
import type { DefectAttachment } from '../records/defect-records';
import { DefectReportService } from '../defect-report.service';
import { attachmentsOf, isNew, newPhoto, storedPhotos, type UploadItem } from './defect-photo';

export interface PhotoTile extends GalleryItem {
  readonly key: string;
}

const tileTypes = { waiting: 'waiting', uploading: 'loading', success: 'image', error: 'error' } as const;

/**
 * The photos of one form, in the order in which they were taken. The page with the form provides it, `app-image-upload`
 * fills it, and the page reads from it whether the form may be sent, and with what.
 */
@Service({ autoProvided: false })
export class PhotoDraft {
  private readonly files = inject(FileService);
  private readonly uploads = inject(FormUploads);
  private readonly defects = inject(DefectReportService);
  private readonly thumbnails = inject(Thumbnails);
  private readonly dialogs = inject(CustomDialogService);
  private readonly items = signal<readonly UploadItem[]>([]);
  private readonly isComing = signal(false);

  readonly photos = this.items.asReadonly();
  /** For `keptForm`. */
  readonly field = Object.assign(() => this.items(), {
    set: (photos: readonly UploadItem[]) => this.set(photos),
  });

  readonly tiles = computed((): readonly PhotoTile[] => [
    ...this.items().map(({ key, status, thumbnailUrl }) => ({ key, type: tileTypes[status], thumbnailUrl })),
    ...(this.isComing() ? [{ key: 'coming', type: 'loading' as const }] : []),
  ]);

  /** Why the form can't be sent yet: the user has to remove a photo that failed, or to wait. */
  readonly obstacle = computed((): 'error' | 'uploading' | undefined => {
    const statuses = this.items().map(({ status }) => status);
    if (statuses.includes('error')) return 'error';
    const isUnderWay = statuses.some((status) => status !== 'success');
    return this.isComing() || isUnderWay ? 'uploading' : undefined;
  });

  constructor() {
    inject(DestroyRef).onDestroy(() => this.clear());
  }

  /** For a request, once there is no obstacle. */
  attachments(detail?: Parameters<typeof attachmentsOf>[1]): DefectAttachment[] {
    return attachmentsOf(this.items(), detail);
  }

  /** A photo has been taken, but a slow phone needs seconds before it can be drawn on: the form waits for it, too. */
  async waitFor(isReady: Promise<void>): Promise<void> {
    this.isComing.set(true);
    await isReady.finally(() => this.isComing.set(false));
  }

  /** Takes a photo in and uploads it, with the same picture smaller in bytes. */
  add(photo: Blob, thumbnail: Blob): void {
    const item = newPhoto(photo, thumbnail);
    this.items.update((items) => [...items, item]);
    this.upload(item);
  }

  /** Uploads a photo again that has failed. */
  retry(key: string): void {
    const photo = this.items().find((item) => item.key === key);
    if (!photo || !isNew(photo) || photo.status !== 'error') return;
    this.change(key, { status: 'waiting' });
    this.upload(photo);
  }

  /** Takes up the photos of a record that is edited. */
  load(attachments: readonly DefectAttachment[]): void {
    this.set(storedPhotos(attachments, this.defects));
  }

  /** Takes up photos as they stood in a form before; the addresses of their thumbnails went with it. */
  private set(photos: readonly UploadItem[]): void {
    this.clear();
    this.items.set(
      photos.map((photo) => ({
        ...photo,
        thumbnailUrl: photo.thumbnail && URL.createObjectURL(photo.thumbnail),
      })),
    );
    for (const { key, thumbnail, thumbnailValue = '' } of photos)
      if (!thumbnail) void this.fetchThumbnail(key, thumbnailValue);
  }

  /** Asks first. */
  remove(key: string, removed?: () => void): void {
    if (!this.has(key)) return;
    this.dialogs.ask({
      content: { text: 'DEFECT_REPORT.DETELE_IMAGE_TIPS' },
      primaryBtn: {
        class: 'bg-orange',
        onClick: () => {
          this.keep((item) => item.key !== key);
          removed?.();
        },
      },
    });
  }

  /** For a fresh form. */
  clear(): void {
    this.keep(() => false);
  }

  /** The form has been closed. If it was sent, all its photos are there and come back with it should that fail. */
  giveUp(): void {
    this.keep(({ status }) => status === 'success');
  }

  private keep(isKept: (item: UploadItem) => boolean): void {
    const unneeded = this.items().filter((item) => !isKept(item));
    this.uploads.cancel(unneeded.map(({ key }) => key));
    for (const { thumbnailUrl } of unneeded) if (thumbnailUrl) URL.revokeObjectURL(thumbnailUrl);
    this.items.update((items) => items.filter(isKept));
  }

  private upload({ key, uploadName, content, thumbnail }: ReturnType<typeof newPhoto>): void {
    const begin = () => {
      this.change(key, { status: 'uploading' });
      return forkJoin([
        this.files.store(`thumbnail-${uploadName}`, thumbnail),
        this.files.store(uploadName, content),
      ]);
    };
    this.uploads.add(key, begin, {
      next: ([thumbnailValue, value]) => this.change(key, { status: 'success', value, thumbnailValue }),
      error: (error: unknown) => {
        console.error('A photo could not be uploaded', error);
        this.change(key, { status: 'error' });
      },
    });
  }

  /** A thumbnail that can't be had leaves an icon in its place. */
  private async fetchThumbnail(key: string, fileKey: string): Promise<void> {
    const request = this.defects.getFileByKey(fileKey, { background: true });
    const whileWanted = defer(() => (this.has(key) ? request : EMPTY));
    const thumbnail = await answerOf(this.thumbnails.inTurn(whileWanted)).catch(() => undefined);
    if (thumbnail && this.has(key)) this.change(key, { thumbnailUrl: URL.createObjectURL(thumbnail) });
  }

  private has(key: string): boolean {
    return this.items().some((item) => item.key === key);
  }

  /** Nothing happens for a photo that the user has removed meanwhile. */
  private change(key: string, fields: Partial<UploadItem>): void {
    this.items.update((items) => items.map((item) => (item.key === key ? { ...item, ...fields } : item)));
  }
}
