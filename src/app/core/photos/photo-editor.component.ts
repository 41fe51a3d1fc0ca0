import { Component, DestroyRef, inject, input, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BehaviorSubject, filter, firstValueFrom } from 'rxjs';
import { onPageEvent } from '../../kit/core/overlay/on-page-event';
import { isImageDataUrl } from '../../kit/media/image-editor/is-image-data-url';
import { TquiImageEditorModalProxyComponent } from '../../kit/media/image-editor/tqui-image-editor-modal-proxy.component';
import { readAsDataUrl } from '../../platform/file-input';
import { CustomDialogService } from '../dialog/custom-dialog.service';
import { Decision } from '../dialog/decision';

/** The photo as the user has marked it: a JPEG data URL of this quality, from 0 to 1. */
export type MarkedPhoto = (quality: number) => string;

/** Lets the user draw and write on a photo before the page takes it. */
@Component({
  selector: 'app-photo-editor',
  imports: [TquiImageEditorModalProxyComponent, TranslatePipe],
  template: `
    <tqui-image-editor-modal-proxy
      [clearText]="'COMMON.CLEAR_ALL' | translate"
      [doneText]="'COMMON.UPLOAD' | translate"
      [cancelText]="'COMMON.CANCEL' | translate"
      [colors]="colors"
      (done)="upload.make(finish)"
      (cancel)="confirmDiscard()"
    />
  `,
})
export class PhotoEditorComponent {
  private readonly dialogs = inject(CustomDialogService);
  private readonly page = inject(DestroyRef);
  private readonly editor = viewChild.required(TquiImageEditorModalProxyComponent);

  /** Takes the photo. The editor stays open, and with it the photo, until the answer is true. */
  readonly keep = input.required<(photo: MarkedPhoto) => boolean | Promise<boolean>>();
  /** I18n key of the question before a photo is thrown away, and the class of its "Leave". */
  readonly question = input('WORK_ORDER.TIPS');
  readonly leaveClass = input('bg-orange');
  /** The photo has been taken or thrown away. */
  readonly closed = output();

  protected readonly colors = ['yellow', 'white', 'black', 'red', 'blue', 'green', 'purple'];
  protected readonly upload = new Decision();
  private readonly isPageShown = new BehaviorSubject(true);

  constructor() {
    onPageEvent('ionViewDidLeave', () => this.isPageShown.next(false));
    onPageEvent('ionViewDidEnter', () => this.isPageShown.next(true));
  }

  /** Over another page, to which a notification may have led from the camera, the photo waits for the user's return. */
  async open(photo: Blob | string): Promise<void> {
    const src = typeof photo === 'string' ? photo : await readAsDataUrl(photo);
    await firstValueFrom(this.isPageShown.pipe(filter(Boolean)));
    // Taking it may have lasted longer than its page.
    if (this.page.destroyed) return;
    this.upload.ask();
    await this.editor().presentModal({ src });
  }

  protected readonly finish = async (): Promise<boolean> => {
    try {
      const isKept = await this.keep()((quality) => this.marked(quality));
      if (isKept) this.close();
      return isKept;
    } catch (error) {
      console.error('The photo could not be taken over', error);
      this.dialogs.showSnackbar('CIRCULAR_MEMO.ERROR_TIPS', 'failed');
      return false;
    }
  };

  protected confirmDiscard(): void {
    this.dialogs.ask({
      content: { text: this.question() },
      primaryBtn: { text: 'COMMON.LEAVE', class: this.leaveClass(), onClick: () => this.close() },
    });
  }

  private marked(quality: number): string {
    const photo = this.editor().modal?.toDataURL('image/jpeg', quality);
    if (!isImageDataUrl(photo)) throw new Error('No picture yet');
    return photo;
  }

  private close(): void {
    // Its page may have gone, and the editor with it, while the photo was being kept.
    if (this.page.destroyed) return;
    this.editor().dismissModal();
    this.closed.emit();
  }
}
