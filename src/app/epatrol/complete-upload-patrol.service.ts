import { Service } from '@angular/core';

/** Sends finished patrols to the server. */
@Service()
export class CompleteUploadPatrolService {
  /** A tag was read: the next resume or online event only clears the flag. */
  isPunchInNfc = false;

  async completeUpload(): Promise<void> {
    this.isPunchInNfc = false;
  }
}
