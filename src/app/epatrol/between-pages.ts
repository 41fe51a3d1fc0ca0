import type { TagTouch } from '../core/shell/tag-routing';
import type { PatrolCheckTask, PatrolDefect, PatroledRoute } from './patrol-data';

/** What the page of the running patrol and that of a checklist tell each other. */
export interface CheckListEvent {
  /** Answers are waiting to be applied. */
  add: boolean;
  /** Of the stop, in the list of the running patrol. */
  NfcSeq: number | null;
  /** Of the tag that asks for it; none for a code. */
  tag?: TagTouch;
  /** The check-in is out of sequence, */
  isWseq: boolean;
  /** which had come so far when the checklist was opened; */
  nowIndex: number;
  /** and its answers are for an extra stop. */
  wseqChecklist: readonly PatrolCheckTask[];
}

/**
 * What the patrol pages hand to each other: the writer sets it just before it leaves, the reader takes and clears it.
 * A restart of the app forgets it.
 */
export class BetweenPages {
  /** A tag that was touched on another page: the one that opens for it takes it up. */
  touchedTag: TagTouch | null = null;
  /** The tag from which a patrol was started. */
  nfcTagId: string | null = null;
  /** A checkpoint to be checked in as soon as the page of the running patrol opens. */
  checkPointId: number | null = null;
  /** The QR code last handed over, and when, in milliseconds: the same one soon after is no new check-in. */
  lastQrcodeId: string | null = null;
  lastCheckinTime: number | null = null;
  checkListEvent: CheckListEvent = {
    add: false,
    NfcSeq: null,
    isWseq: false,
    nowIndex: -1,
    wseqChecklist: [],
  };
  /** The patrol that has just ended, for its summary. */
  patrolDetail: Partial<PatroledRoute> = {};
  /** The defects of the running patrol, or of the one that has just ended. */
  defectListData: readonly PatrolDefect[] = [];
  /** The checklists were opened from the QR scanner. */
  backToScannerPage = false;
  /** The waiting check-in comes from another page, whose place the patrol is only just taking. */
  isFromList = false;
}
