/** A tag's touch: its id, and the moment in milliseconds. */
export interface TagTouch {
  readonly id: string;
  readonly time: number;
}

/** Who gets a tag that was read: an event of the shell, or the patrol pages, of which the right one opens for it. */
export type TagReceiver = 'ndefTagTouch' | 'onPatrol' | 'nfcTagTouch' | 'startPatrol';

/** Pages on which a tag in passing must not disturb. */
const DEAF = [
  '/login',
  '/checkinChecklist',
  '/defectSubmit/new',
  '/reportDefect/new',
  '/features/report-defect',
];

export function receiverOf(
  url: string,
  { dialogOpen, mayPatrol }: { dialogOpen: boolean; mayPatrol: boolean },
): TagReceiver | undefined {
  if (dialogOpen || DEAF.some((part) => url.includes(part))) return undefined;
  if (url.includes('/admin/nfcTools')) return 'ndefTagTouch';
  if (!mayPatrol) return undefined;
  const [path] = url.split(/[?#]/, 1);
  if (path === '/admin/startPatrol/onPatrol') return 'onPatrol';
  return path === '/admin/startPatrol' ? 'nfcTagTouch' : 'startPatrol';
}
