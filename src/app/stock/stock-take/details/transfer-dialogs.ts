import { ServerCode } from '../../../core/requests/server-code';
import type { Outcome, Transfer } from '../stock-take-transfers';

/** A question or a notice of the download bar. Its texts are i18n keys, or stand as they are. */
export interface TransferDialog {
  /** A file under assets/icon/stock-take, above the title. */
  readonly icon?: string;
  /** Each on a line of its own. */
  readonly title?: readonly string[];
  /** One sentence in parts. */
  readonly text: readonly string[];
  readonly hint?: string;
  readonly confirm: string;
  readonly cancel?: string;
  /** Something is lost: "Cancel" stands first, and the other button is accented. */
  readonly isRisky?: boolean;
}

export const question = {
  discard: (): TransferDialog => ({
    title: ['STOCKTAKE.CONFIRM_DISCARD'],
    text: ['STOCKTAKE.DISCARD_WARN'],
    confirm: 'COMMON.CONFIRM',
    cancel: 'COMMON.CANCEL',
    isRisky: true,
  }),
  nothingTaken: (): TransferDialog => ({ text: ['STOCKTAKE.GOITCONTENT'], confirm: 'STOCKTAKE.GOIT' }),
  uploadSome: (number: string) => upload('STOCKTAKE.CONFIRMDIALOGTEXT', number, 'STOCKTAKE.ANYWAY'),
  uploadAll: (number: string) => upload('STOCKTAKE.CONFIRMUPLOADTEXT', number),
};

const upload = (...text: string[]): TransferDialog => ({
  text,
  hint: 'STOCKTAKE.CONTENTREMINDER',
  confirm: 'COMMON.CONFIRM',
  cancel: 'COMMON.CANCEL',
});

/** What the user is told of a transfer that has ended. */
export function tellOutcome(
  { kind, code = ServerCode.None }: Transfer,
  outcome: Outcome,
  number: string,
): TransferDialog {
  const isDownload = kind === 'download';
  const again = { confirm: 'COMMON.RETRY', cancel: 'COMMON.CANCEL' };
  switch (outcome) {
    case 'downloaded':
      return {
        icon: 'check-circle',
        title: [number, 'STOCKTAKE.DOWNLOADED_SUCCESSFULLY'],
        text: ['STOCKTAKE.CAN_VIEW_STOCK_TAKE'],
        confirm: 'STOCKTAKE.VIEW_STOCK_TAKE',
        cancel: 'STOCKTAKE.CLOSE',
      };
    case 'inactive':
      return {
        icon: 'alert-diamond',
        title: [number, 'STOCKTAKE.CURRENT_INACTIVE'],
        text: ['STOCKTAKE.DOWNLOAD_UNAVAILABLE'],
        confirm: 'COMMON.GOT_IT',
      };
    case 'noNetwork':
      return {
        ...again,
        icon: 'wifi-delete',
        title: [number, isDownload ? 'STOCKTAKE.FAILED_NETWORK' : 'STOCKTAKE.UPLOAD_FAILED_NETWORK'],
        text: ['STOCKTAKE.CHECK_AND_AGAIN'],
      };
    case 'failed':
      return {
        ...again,
        icon: 'alert-diamond',
        title: [number, isDownload ? 'STOCKTAKE.DOWNLOADED_FAILED' : 'STOCKTAKE.UPLOAD_FAILED'],
        text: ['STOCKTAKE.TAY_AGAIN', code],
      };
  }
}
