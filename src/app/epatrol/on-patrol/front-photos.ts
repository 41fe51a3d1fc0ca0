import { inject, Service } from '@angular/core';
import { photoKey, StoredPhotos } from '../../core/storage/stored-photos';
import { Camera } from '../../platform/camera';
import { FrontCamera } from '../../platform/front-camera';
import { Runtime } from '../../platform/runtime';
import { EpatrolService } from '../epatrol.service';
import type { PatrolLocationVo, PatrolPhoto } from '../patrol-data';

/** Milliseconds after a check-in in which its photo can come. */
const PATIENCE = 3000;
/** Until a camera that could not be had is asked for once more. */
const BEFORE_SECOND_TRY = 500;

/**
 * The photos that the front camera takes at check-ins, until they are in the record of the check-in. Each is stored under
 * its id at once, so that a restart in between loses none.
 */
@Service()
export class FrontPhotos {
  private readonly runtime = inject(Runtime);
  private readonly camera = inject(Camera);
  private readonly frontCamera = inject(FrontCamera);
  private readonly service = inject(EpatrolService);
  private readonly photos = inject(StoredPhotos);
  private readonly taken = new Map<string, Promise<PatrolPhoto | undefined>>();

  take(recordId: string): void {
    if (this.runtime.system === 'ios') return;
    const tooLate = new Promise<undefined>((resolve) => setTimeout(() => resolve(undefined), PATIENCE));
    const photo = Promise.race([this.picture(), tooLate])
      .then((picture) => (picture ? this.keep(recordId, picture) : undefined))
      .catch((failure: unknown) => {
        console.error('No photo with the front camera', failure);
        return undefined;
      });
    this.taken.set(recordId, photo);
  }

  /** Waits for those that are still to come. */
  async of(stops: readonly PatrolLocationVo[]): Promise<ReadonlyMap<string, PatrolPhoto>> {
    const photos = await Promise.all(
      stops
        .filter(({ reportDate }) => reportDate)
        .map(async ({ patrolRecordUniqueIdentifier: id }) => [id, await this.photoOf(id)] as const),
    );
    return new Map(photos.filter((entry): entry is [string, PatrolPhoto] => entry[1] !== undefined));
  }

  forget(stops: readonly PatrolLocationVo[]): void {
    for (const { patrolRecordUniqueIdentifier: id } of stops) this.taken.delete(id);
  }

  private async picture(): Promise<string | undefined> {
    if ((await this.camera.permission('camera')) !== 'granted') return undefined;
    try {
      return await this.frontCamera.takePicture();
    } catch {
      // Many phones run one camera at a time, and the QR scanner has only just closed.
      await new Promise((resolve) => setTimeout(resolve, BEFORE_SECOND_TRY));
      return this.frontCamera.takePicture();
    }
  }

  /** Beside the list of patrols, which is written with every check-in. */
  private async keep(recordId: string, picture: string): Promise<PatrolPhoto> {
    return this.named(await this.photos.keep(picture, photoKey(recordId)), picture);
  }

  private async photoOf(recordId: string): Promise<PatrolPhoto | undefined> {
    if (this.taken.has(recordId)) return this.taken.get(recordId);
    const key = photoKey(recordId);
    const picture = await this.photos.read(key);
    return picture ? this.named(key, picture) : undefined;
  }

  private named(key: string, picture: string): PatrolPhoto {
    return {
      type: 'image',
      displayName: this.service.getfileName(),
      thumbnailUrl: key,
      filedata: key,
      thumbnailData: key,
      size: this.service.getImgSize(picture),
      value: String(Date.now()),
    };
  }
}
