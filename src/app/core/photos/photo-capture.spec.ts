import { TestBed } from '@angular/core/testing';
import type { ActionSheetButton } from '@ionic/angular';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { FileService } from '../files/file.service';
import { Camera, type PhotoSource } from '../../platform/camera';
import { PhotoCapture } from './photo-capture';

it.each([
  ['WORK_ORDER.TAKE_PHOTO', 'camera panel', 'photo of camera'],
  ['WORK_ORDER.CHOOSE_LIBRARY', 'photo panel', 'photo of photos'],
])('%s takes a photo, or says why it can not', async (choice, panel, photo) => {
  const seen: string[] = [];
  let permission = 'denied';
  const create = async ({ buttons }: { buttons: ActionSheetButton[] }) => ({
    present: async () => void buttons.find(({ text }) => text === choice)?.handler?.(),
    onDidDismiss: async () => undefined,
  });
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: ActionSheetController, useValue: { create } },
      {
        provide: Camera,
        useValue: {
          permission: async () => permission,
          getPhoto: async (source: PhotoSource) => `photo of ${source}`,
        },
      },
      {
        provide: FileService,
        useValue: { show: ({ accessType }: { accessType: string }) => seen.push(`${accessType} panel`) },
      },
    ],
  });
  const photos = TestBed.inject(PhotoCapture);
  expect(await photos.addPhoto()).toBeUndefined();
  expect(seen).toEqual([panel]);
  permission = 'prompt';
  expect(await photos.addPhoto()).toBe(photo);
});
