import { inject, Service } from '@angular/core';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { TranslateService } from '@ngx-translate/core';
import { FileService } from '../files/file.service';
import { Camera, type PhotoSource } from '../../platform/camera';
import { Runtime } from '../../platform/runtime';

const QUALITY = 70;

/** Lets the user take a photo for a work order or choose one. */
@Service()
export class PhotoCapture {
  private readonly camera = inject(Camera);
  private readonly files = inject(FileService);
  private readonly sheets = inject(ActionSheetController);
  private readonly translate = inject(TranslateService);
  private readonly runtime = inject(Runtime);
  private isAsking = false;

  /** Asks where the photo shall come from. Answers its data URL, or undefined when there is none in the end. */
  async addPhoto(): Promise<string | undefined> {
    // A phone takes a moment to open the sheet: a second tap must not open another.
    if (this.isAsking) return undefined;
    this.isAsking = true;
    const { photo } = await this.ask().finally(() => (this.isAsking = false));
    return photo;
  }

  /** In an object, so that whoever waits for the user's choice doesn't wait for the photo too. */
  private async ask(): Promise<{ photo?: Promise<string | undefined> }> {
    let photo: Promise<string | undefined> | undefined;
    const denied = {
      camera: (await this.camera.permission('camera')) === 'denied',
      photos: (await this.camera.permission('photos')) === 'denied',
    };
    const choice = (key: string, source: PhotoSource) => ({
      text: this.translate.instant(key),
      handler: () => {
        if (denied[source]) this.files.show({ accessType: source === 'camera' ? 'camera' : 'photo' });
        else photo = this.capture(source);
      },
    });
    const sheet = await this.sheets.create({
      mode: this.runtime.system === 'ios' ? 'ios' : 'md',
      header: this.translate.instant('WORK_ORDER.ADD_PHOTO'),
      buttons: [
        choice('WORK_ORDER.TAKE_PHOTO', 'camera'),
        choice('WORK_ORDER.CHOOSE_LIBRARY', 'photos'),
        { text: this.translate.instant('COMMON.CANCEL'), role: 'cancel' },
      ],
    });
    await sheet.present();
    await sheet.onDidDismiss();
    return { photo };
  }

  private async capture(source: PhotoSource): Promise<string | undefined> {
    try {
      return await this.camera.getPhoto(source, QUALITY);
    } catch (error) {
      console.error('No photo', error);
      return undefined;
    }
  }
}
