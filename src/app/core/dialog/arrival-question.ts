import type { DialogParam } from './dialog-param';

/** For something new that was corrected after its answer was lost: it had arrived, as it was first sent. */
export const arrivalQuestion = (view: () => unknown, sendCorrected: () => unknown): Partial<DialogParam> => ({
  header: { text: 'COMMON.ARRIVED_BEFORE' },
  content: { text: 'COMMON.ARRIVED_AS_FIRST_SENT' },
  defaultBtn: { text: 'COMMON.VIEW_IT', onClick: view },
  primaryBtn: { text: 'COMMON.SEND_CORRECTED', onClick: sendCorrected },
});
