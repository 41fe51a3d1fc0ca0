import { TestBed } from '@angular/core/testing';
import type { ActionSheetButton } from '@ionic/angular';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { Camera, type PhotoSource } from '../../platform/camera';
import { PhotoCapture } from './photo-capture';

describe('PhotoCapture', () => {
  let tapped: string;
  let takePhoto: (photo: File | undefined) => void;
  let failTaking: (error: Error) => void;
  const permissions: Record<PhotoSource, string> = { camera: 'prompt', photos: 'denied' };

  function photos(): PhotoCapture {
    const create = async ({ buttons }: { buttons: ActionSheetButton[] }) => ({
      present: async () => void buttons.find(({ text }) => text === tapped)?.handler?.(),
      onDidDismiss: async () => undefined,
    });
    const getPhoto = () =>
      new Promise((resolve, reject) => {
        takePhoto = resolve;
        failTaking = reject;
      });
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: ActionSheetController, useValue: { create } },
        {
          provide: Camera,
          useValue: { permission: async (source: PhotoSource) => permissions[source], getPhoto },
        },
      ],
    });
    return TestBed.inject(PhotoCapture);
  }

  it('tells what was chosen while the photo is still being taken', async () => {
    tapped = 'WORK_ORDER.TAKE_PHOTO';
    const choice = await photos().ask();
    expect(choice).toMatchObject({ source: 'camera' });
    const photo = new File(['photo'], 'photo.jpg');
    takePhoto(photo);
    expect(await choice?.photo).toBe(photo);
  });

  it('has no photo when taking it fails', async () => {
    tapped = 'WORK_ORDER.TAKE_PHOTO';
    const choice = await photos().ask();
    failTaking(new Error('No camera'));
    expect(await choice?.photo).toBeUndefined();
  });

  it('hands a refused access to the caller', async () => {
    tapped = 'PICTURES';
    const choice = await photos().ask({ choices: { photos: 'PICTURES' } });
    expect(choice).toMatchObject({ source: 'photos', refused: 'photo' });
    expect(await choice?.photo).toBeUndefined();
  });

  it('answers nothing to Cancel', async () => {
    tapped = 'COMMON.CANCEL';
    expect(await photos().ask()).toBeUndefined();
  });
});
