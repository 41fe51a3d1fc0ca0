import type { DialogParam } from './dialog-param';

/** Says that offline changes no longer go out; `view` leads to them. */
export function syncFailureDialog(close: () => void, view: () => unknown): Partial<DialogParam> {
  return {
    header: {
      src: 'assets/icon/error-page/system-error.svg',
      class: 'session-expiring-img',
      style: { 'text-align': 'center' },
      text: 'UNSYNED_CONTENTS.FAILED_IN_THIS_DEVICE',
    },
    content: { class: 'session-expiring-dialog-content', text: 'UNSYNED_CONTENTS.FAILED_TO_THE_SERVER' },
    defaultBtn: {
      text: 'UNSYNED_CONTENTS.VIEW_UNSYNED_LIST',
      onClick: () => {
        view();
        close();
      },
    },
    primaryBtn: { first: false, text: 'COMMON.GOT_IT', onClick: close },
    dialogWidth: '75vw',
  };
}
