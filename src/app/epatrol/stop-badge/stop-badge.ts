import type { PatrolLocationStatus, PatrolRecordStatus } from '../patrol-data';

interface StopBadge {
  /** A glyph; the one of an ad hoc check-in is a picture. */
  readonly icon: string;
  /** I18n key, or empty. */
  readonly text: string;
  readonly style: 'waiting' | 'next' | 'completed' | 'wrong' | 'inactive';
}

const WAITING: StopBadge = { icon: 'more_horiz', text: '', style: 'waiting' };

const BADGES: Readonly<Record<PatrolLocationStatus, StopBadge>> = {
  START: { icon: 'more_horiz', text: 'STARTPATROL.START', style: 'next' },
  NEXT: { icon: 'more_horiz', text: 'STARTPATROL.NEXT_STOP', style: 'next' },
  COMPL: { icon: 'check', text: 'STARTPATROL.COMPL', style: 'completed' },
  ABSENT: { icon: 'error_outline', text: 'STARTPATROL.ABSENT', style: 'wrong' },
  WSEQ: { icon: 'swap_vert', text: 'STARTPATROL.WSEQ', style: 'wrong' },
  ADHOC: { icon: '', text: 'STARTPATROL.ADHOC', style: 'wrong' },
  INACTIVE: { icon: 'do_disturb_alt', text: '', style: 'inactive' },
};

/** The codes of check-ins that have been recorded. */
const RECORDED: Readonly<Record<PatrolRecordStatus, PatrolLocationStatus>> = {
  C: 'COMPL',
  AB: 'ABSENT',
  W: 'WSEQ',
  AD: 'ADHOC',
  IN: 'INACTIVE',
};

export type StopStatus = PatrolLocationStatus | PatrolRecordStatus;

/** How a stop or its check-in is shown; one without a status is still to come. */
export const stopBadge = (status?: StopStatus): StopBadge =>
  status ? (BADGES[RECORDED[status as PatrolRecordStatus] ?? status] ?? WAITING) : WAITING;
