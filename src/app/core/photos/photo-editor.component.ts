import { Component, DestroyRef, inject, input, output, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BehaviorSubject, filter, firstValueFrom } from 'rxjs';
import { onPageEvent } from '../../kit/core/overlay/on-page-event';
import { TquiImageEditorModalProxyComponent } from '../../kit/media/image-editor/tqui-image-editor-modal-proxy.component';
import { CustomDialogService } from '../dialog/custom-dialog.service';
import { Decision } from '../dialog/decision';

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
      [adjustFooterPositionOnKeyboardAppears]="true"
      [isBusy]="isBusy()"
      (failed)="giveUp()"
      (done)="upload.make(finish)"
      (cancel)="confirmDiscard()"
    />
  `,
})
export class PhotoEditorComponent {
  private readonly dialogs = inject(CustomDialogService);
  private readonly page = inject(DestroyRef);
  private readonly editor = viewChild.required(TquiImageEditorModalProxyComponent);

  /**
   * Takes the photo as the user has marked it: a JPEG for each of the qualities. The editor stays open, and with it the
   * photo, until the answer is true.
   */
  readonly keep = input.required<(files: readonly Blob[]) => boolean | Promise<boolean>>();
  /** From 0 to 1. */
  readonly qualities = input<readonly number[]>([0.9]);
  /** I18n key of the question before a photo is thrown away, and the class of its "Leave". */
  readonly question = input('WORK_ORDER.TIPS');
  readonly leaveClass = input('bg-orange');
  /** The photo has been taken or thrown away. */
  readonly closed = output();

  protected readonly colors = ['yellow', 'white', 'black', 'red', 'blue', 'green', 'purple'];
  protected readonly upload = new Decision();
  protected readonly isBusy = signal(false);
  private isCalledOff = false;
  private isKeeping = false;
  /** Of the photo in the editor. */
  private address = '';
  private readonly isPageShown = new BehaviorSubject(true);

  constructor() {
    this.page.onDestroy(() => URL.revokeObjectURL(this.address));
    onPageEvent('ionViewDidLeave', () => this.isPageShown.next(false));
    onPageEvent('ionViewDidEnter', () => this.isPageShown.next(true));
  }

  /** Over another page, to which a notification may have led from the camera, the photo waits for the user's return. */
  async open(photo: Blob): Promise<void> {
    await firstValueFrom(this.isPageShown.pipe(filter(Boolean)));
    // Taking it may have lasted longer than its page.
    if (this.page.destroyed) return;
    this.upload.ask();
    this.address = URL.createObjectURL(photo);
    await this.editor().presentModal({ src: this.address });
  }

  protected readonly finish = async (): Promise<boolean> => {
    this.isCalledOff = false;
    this.isBusy.set(true);
    try {
      const files = await this.editor().modal?.toFiles('image/jpeg', this.qualities());
      if (this.isCalledOff) return false;
      if (!files?.length) throw new Error('No picture yet');
      this.isKeeping = true;
      const isKept = await this.keep()(files);
      if (isKept) this.close();
      return isKept;
    } catch (error) {
      console.error('The photo could not be taken over', error);
      this.dialogs.showSnackbar('CIRCULAR_MEMO.ERROR_TIPS', 'failed');
      return false;
    } finally {
      this.isBusy.set(false);
      this.isKeeping = false;
    }
  };

  /** There is nothing to draw on. */
  protected giveUp(): void {
    this.close();
    this.dialogs.showSnackbar('COMMON.UNREADABLE_PHOTO', 'failed');
  }

  protected confirmDiscard(): void {
    // A photo that is being kept closes the editor itself.
    if (this.isKeeping) return;
    this.isCalledOff = true;
    this.dialogs.ask({
      content: { text: this.question() },
      primaryBtn: { text: 'COMMON.LEAVE', class: this.leaveClass(), onClick: () => this.close() },
    });
  }

  private close(): void {
    // Its page may have gone, and the editor with it, while the photo was being kept.
    if (this.page.destroyed) return;
    this.editor().dismissModal();
    URL.revokeObjectURL(this.address);
    this.closed.emit();
  }
}
