import { inject, Service } from '@angular/core';
import { Subject } from 'rxjs';
import { PhotoCapture } from '../../core/photos/photo-capture';
import { readAsDataUrl } from '../../platform/file-input';

/** What has become of a caller's question for a photo, by the number that the caller gave. */
export interface PatrolImageChange {
  readonly index: number;
  /** The photo as a data URL. */
  readonly img?: string;
  readonly type?: 'photo' | 'libray';
  /** The phone's settings refuse the app the camera or the photo library. */
  readonly isDisable?: boolean;
  readonly accessType?: 'photo' | 'library';
  /** There is no photo: the user gave up, or it failed. */
  readonly getFailed?: true;
}

/** Asks a guard for a photo of a defect. The outcome comes as an event, to the screen whose number it bears. */
@Service()
export class DefectPhotos {
  private readonly photos = inject(PhotoCapture);

  readonly onImageChange = new Subject<PatrolImageChange>();

  async addPhoto(index: number): Promise<void> {
    this.onImageChange.next({ index, ...(await this.ask()) });
  }

  private async ask(): Promise<Omit<PatrolImageChange, 'index'>> {
    const choice = await this.photos.ask({
      header: 'STARTPATROL.ADD_REPORT_DEFECT_PHOTO',
      choices: { camera: 'STOCKTAKE.TAKE_PHOTO', photos: 'WORK_ORDER.CHOOSE_LIBRARY' },
      quality: 50,
    });
    if (!choice) return { getFailed: true };
    const fromCamera = choice.source === 'camera';
    if (choice.refused) return { isDisable: true, accessType: fromCamera ? 'photo' : 'library' };
    const photo = await choice.photo;
    if (!photo) return { getFailed: true, isDisable: false };
    return { img: await readAsDataUrl(photo), type: fromCamera ? 'photo' : 'libray', isDisable: false };
  }
}
