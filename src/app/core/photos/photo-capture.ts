import { inject, Service } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { TranslateService } from '@ngx-translate/core';
import { first } from 'rxjs';
import { Camera, type PhotoSource } from '../../platform/camera';
import { DocumentPicker } from '../../platform/document-picker';
import { Runtime } from '../../platform/runtime';
import type { PermissionParam } from '../files/file.service';

type Source = PhotoSource | 'file';

export interface PhotoQuestion {
  /** I18n key. */
  readonly header: string;
  /** What is on offer, in the order of the buttons, each with the i18n key of its text. */
  readonly choices: Readonly<Partial<Record<Source, string>>>;
  /** Of a photo, from 0 to 100. */
  readonly quality: number;
  /** The types of a file, as a file input names them. */
  readonly accept?: string;
}

/** What the user chose, told before there is a photo. */
export interface PhotoChoice {
  readonly source: Source;
  /** The phone's settings refuse the app this access. There will be no photo, and the caller has to say so. */
  readonly refused?: PermissionParam['accessType'];
  /** The photo or file under its name; undefined when there is none in the end. */
  readonly photo: Promise<File | undefined>;
}

const usual: PhotoQuestion = {
  header: 'WORK_ORDER.ADD_PHOTO',
  choices: { camera: 'WORK_ORDER.TAKE_PHOTO', photos: 'WORK_ORDER.CHOOSE_LIBRARY' },
  quality: 70,
};

/** Lets the user take a photo, or choose one or another file. */
@Service()
export class PhotoCapture {
  private readonly camera = inject(Camera);
  private readonly documents = inject(DocumentPicker);
  private readonly sheets = inject(ActionSheetController);
  private readonly translate = inject(TranslateService);
  private readonly router = inject(Router);
  private readonly runtime = inject(Runtime);
  private isAsking = false;

  /** Asks where the photo shall come from. Answers once the question is off the screen, undefined for Cancel. */
  async ask(question: Partial<PhotoQuestion> = {}): Promise<PhotoChoice | undefined> {
    // A phone takes a moment to open the sheet: a second tap must not open another.
    if (this.isAsking) return undefined;
    this.isAsking = true;
    return this.choose({ ...usual, ...question }).finally(() => (this.isAsking = false));
  }

  private async choose(question: PhotoQuestion): Promise<PhotoChoice | undefined> {
    let choice: Promise<PhotoChoice> | undefined;
    const sheet = await this.sheets.create({
      mode: this.runtime.system === 'ios' ? 'ios' : 'md',
      header: this.translate.instant(question.header),
      buttons: [
        ...Object.entries(question.choices).map(([source, key]) => ({
          text: this.translate.instant(key),
          // At once: a browser opens its file dialog for a tap only.
          handler: () => void (choice = this.take(source as Source, question)),
        })),
        { text: this.translate.instant('COMMON.CANCEL'), role: 'cancel' },
      ],
    });
    // Where the toolkit puts it, the sheet of a form would cover it.
    document.body.append(sheet);
    // A notification may lead to another page, which it would cover.
    const leaving = this.router.events
      .pipe(first((event) => event instanceof NavigationStart))
      .subscribe(() => void sheet.dismiss());
    await sheet.present();
    await sheet.onDidDismiss();
    leaving.unsubscribe();
    return choice;
  }

  private async take(source: Source, { quality, accept = '' }: PhotoQuestion): Promise<PhotoChoice> {
    if (source === 'file') return { source, photo: orNone(this.documents.choose(accept)) };
    if ((await this.camera.permission(source)) !== 'denied')
      return { source, photo: orNone(this.camera.getPhoto(source, quality)) };
    const refused = source === 'camera' ? 'camera' : 'photo';
    return { source, refused, photo: Promise.resolve(undefined) };
  }
}

const orNone = (photo: Promise<File | undefined>) =>
  photo.catch((error: unknown) => {
    console.error('No photo', error);
    return undefined;
  });
