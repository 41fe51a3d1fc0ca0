import { computed, inject, Service, signal } from '@angular/core';
import { environment } from '../../../environments/environment';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { answerOf } from '../../core/requests/answer-of';
import { Network } from '../../platform/network';
import { Nfc, type NfcTagEvent, tagUid } from '../../platform/nfc';
import { ensureResponseIs, isOwnTag, LOCK, READ_CONTENT, READ_LOCK } from './checkpoint-tag';
import type { NfcLocation, RegisteredRoute } from './nfc-tool-records';
import { NfcToolService } from './nfc-tool.service';
import { RouteLocations } from './route-locations';

/**
 * Makes a tag that touches the phone the tag of a checkpoint. It belongs to the page, not to the screen of the checkpoint:
 * the user may leave that before the server has answered.
 */
@Service({ autoProvided: false })
export class TagWriting {
  private readonly nfc = inject(Nfc);
  private readonly service = inject(NfcToolService);
  private readonly locations = inject(RouteLocations);
  private readonly network = inject(Network);
  private readonly dialogs = inject(CustomDialogService);

  private readonly running = signal(false);
  readonly isWriting = this.running.asReadonly();
  /** The shown checkpoint has got its tag just now. */
  readonly successfullyWrite = signal(false);
  /** Where the tag is registered already; until the user has read it. */
  readonly nfcRegisteredData = signal<readonly RegisteredRoute[] | undefined>(undefined);
  readonly isDialogOpen = computed(() => !!this.nfcRegisteredData());

  /** Another tag that comes before this one is settled is left alone. */
  async writeNdefMeth(event: NfcTagEvent, location: NfcLocation, isNdefTag = false): Promise<void> {
    if (this.isWriting() || this.isDialogOpen()) return;
    if (!this.network.online()) return this.dialogs.showNoNetwork();
    const uid = tagUid(event);
    this.running.set(true);
    this.successfullyWrite.set(false);
    try {
      const isReady = isNdefTag ? await this.lockOwn(uid) : await this.writeBlank(uid);
      if (isReady) await this.nfcRegisterMeth(uid, location);
      else this.displaySnackbar('warning', 'NFC_TOOLS.NFC_IS_AVAILABLE');
    } catch (error) {
      console.warn('The tag could not be written', error);
      this.displaySnackbar('warning', 'NFC_TOOLS.NFC_WRITTEN_FAILED');
    } finally {
      this.running.set(false);
    }
  }

  closeDialog(): void {
    this.nfcRegisteredData.set(undefined);
    void this.locations.reload();
  }

  /** False for a tag that isn't ours: nothing is done to it. */
  private async lockOwn(uid: string): Promise<boolean> {
    const answers = await this.nfc.exchange(uid, [...READ_CONTENT, READ_LOCK]);
    const [lock] = answers.splice(-1);
    if (!isOwnTag(answers)) return false;
    if (!ensureResponseIs(lock)) await this.writeLock(uid);
    return true;
  }

  private async writeBlank(uid: string): Promise<true> {
    await this.nfc.writeAppRecord(uid, environment.androidPackageId);
    await this.writeLock(uid);
    return true;
  }

  private async writeLock(uid: string): Promise<void> {
    await this.nfc.exchange(uid, [LOCK]);
  }

  private async nfcRegisterMeth(uid: string, location: NfcLocation): Promise<void> {
    const answer = await answerOf(this.service.nfcRegister(location.id, uid));
    if (!answer) throw new Error('The registration was not answered');
    if (answer.status !== 'FAILED') {
      this.successfullyWrite.set(this.locations.selectLocationData()?.id === location.id);
      this.locations.markRegistered(location);
      this.displaySnackbar('success', 'NFC_TOOLS.NFC_WRITTEN');
    } else if (answer.data) {
      return this.nfcRegisteredData.set(answer.data);
    } else {
      this.displaySnackbar('warning', 'NFC_TOOLS.NFC_WRITTEN_FAILED');
    }
    void this.locations.reload();
  }

  private displaySnackbar(type: 'success' | 'warning', key: string): void {
    this.dialogs.showSnackbar(key, type, { duration: 2000, containerClass: 'write-nfc-snackbar' });
  }
}
