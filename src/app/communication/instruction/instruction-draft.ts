import type { DocumentPriority } from '../documents/communication-document';

/** What the user has entered, but for the files. */
export interface InstructionDraft {
  readonly priority: DocumentPriority | null;
  readonly engTitle: string;
  readonly engDesc: string;
  readonly zhTitle: string;
  readonly zhDesc: string;
  readonly tags: readonly (string | number)[];
  readonly expiry: Date;
  readonly requireAck: boolean;
  readonly ackDeadline: Date | null;
  readonly category: string | null;
  /** Ids of the buildings whose people are addressed. */
  readonly buildings: readonly number[];
}

/** I18n keys of what is wrong, by field. */
export type DraftErrors = Partial<
  Record<
    | 'priority'
    | 'engTitle'
    | 'engDesc'
    | 'zhTitle'
    | 'zhDesc'
    | 'tags'
    | 'expiry'
    | 'ackDeadline'
    | 'category'
    | 'buildings',
    string
  >
>;

const REQUIRED = 'COMMON.FIELD_REQUIRED';
const PAST = 'INSTRUCTION.MUST_BE_FUTURE_TIME';

/** A fresh one, which expires in a week. */
export const newDraft = (now: Date): InstructionDraft => ({
  priority: null,
  engTitle: '',
  engDesc: '',
  zhTitle: '',
  zhDesc: '',
  tags: [],
  expiry: toTheMinute(
    new Date(now.getFullYear(), now.getMonth(), now.getDate() + 7, now.getHours(), now.getMinutes()),
  ),
  requireAck: false,
  ackDeadline: null,
  category: null,
  buildings: [],
});

/** As the picker shows a time. */
export function toTheMinute(date: Date): Date {
  const whole = new Date(date);
  whole.setSeconds(0, 0);
  return whole;
}

/** All that keeps the draft from being published; nothing for a good one. */
export function errorsOf(draft: InstructionDraft, now: Date): DraftErrors {
  const { priority, tags, expiry, category, buildings } = draft;
  const errors: DraftErrors = {
    priority: priority ? undefined : 'INSTRUCTION.PLEASE_SELECT_PRIORITY',
    ...textErrors(draft),
    tags: tags.length < 1 || tags.length > 3 ? 'INSTRUCTION.PLEASE_SELECT_TAGS' : undefined,
    expiry: expiry < now ? PAST : undefined,
    ackDeadline: deadlineError(draft, now),
    category: category ? undefined : REQUIRED,
    buildings: category && !buildings.length ? REQUIRED : undefined,
  };
  return Object.fromEntries(Object.entries(errors).filter(([, error]) => error));
}

/** At least one language, and in each a title with its description. */
function textErrors({ engTitle, engDesc, zhTitle, zhDesc }: InstructionDraft): DraftErrors {
  if (![engTitle, engDesc, zhTitle, zhDesc].join('').trim()) {
    const noTitle = 'INSTRUCTION.PLEASE_INPUT_AT_LEAST_ONE_OF_THE_TITLE';
    return { engTitle: noTitle, zhTitle: noTitle };
  }
  const missing = (text: string, other: string) => (!text.trim() && (text || other) ? REQUIRED : undefined);
  return {
    engTitle: missing(engTitle, engDesc),
    engDesc: missing(engDesc, engTitle),
    zhTitle: missing(zhTitle, zhDesc),
    zhDesc: missing(zhDesc, zhTitle),
  };
}

function deadlineError({ requireAck, ackDeadline, expiry }: InstructionDraft, now: Date): string | undefined {
  if (!requireAck) return undefined;
  if (!ackDeadline) return REQUIRED;
  if (ackDeadline < now) return PAST;
  return ackDeadline > expiry ? 'INSTRUCTION.SHOULD_BE_EARLIER_THAN_EXPIRY_TIME' : undefined;
}
