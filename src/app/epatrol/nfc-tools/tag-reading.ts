import { inject, Service, signal } from '@angular/core';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { answerOf } from '../../core/requests/answer-of';
import { LatestRequest } from '../../core/requests/latest-request';
import { Nfc, type NfcTagEvent, tagUid } from '../../platform/nfc';
import { isBlank, READ_BLANK } from './checkpoint-tag';
import type { NfcTagRoute } from './nfc-tool-records';
import { NfcToolService } from './nfc-tool.service';

interface ReadTag {
  readonly nfcId: string;
  /** Empty for a tag that is registered nowhere. */
  readonly locationName: string;
  readonly routes: readonly NfcTagRoute[];
}

/** Tells of the tag that has touched the phone last. */
@Service({ autoProvided: false })
export class TagReading {
  private readonly nfc = inject(Nfc);
  private readonly service = inject(NfcToolService);
  private readonly dialogs = inject(CustomDialogService);
  private readonly request = new LatestRequest();
  private uid = '';

  readonly nfcLocation = signal<ReadTag | undefined>(undefined);
  readonly busy = this.request.busy;
  readonly failure = this.request.failure;

  read(event: NfcTagEvent): Promise<void> {
    this.uid = tagUid(event);
    return this.lookUp();
  }

  async lookUp(): Promise<void> {
    const nfcId = this.uid;
    this.nfcLocation.set(undefined);
    // The page shows a failure.
    const answer = await answerOf(this.request.ask(this.service.routeNfcTag(nfcId))).catch(() => undefined);
    if (!answer) return;
    const routes = answer.filter(({ id }) => id !== null && id !== undefined && id !== '');
    this.nfcLocation.set({ nfcId, locationName: answer[0]?.locationName ?? '', routes });
    this.dialogs.showSnackbar('NFC_TOOLS.READ_NFC_SUCCESS', 'success');
  }

  async checkBlank(event: NfcTagEvent): Promise<void> {
    this.clear();
    const text = await this.nfc.exchange(tagUid(event), READ_BLANK).then(
      (answers) => (isBlank(answers) ? 'NFC_TOOLS.EMPTY_CARD' : 'NFC_TOOLS.NFC_IS_AVAILABLE'),
      () => 'NFC_TOOLS.NFC_READ_FAILED',
    );
    this.dialogs.showSnackbar(text, 'warning', { duration: 2000 });
  }

  /** Nothing has been read yet. */
  clear(): void {
    this.request.drop();
    this.nfcLocation.set(undefined);
  }
}
