/** Who gets a tag that was read: an event of the shell, or nobody yet, and the start-patrol page opens. */
export type TagReceiver = 'ndefTagTouch' | 'onPatrol' | 'nfcTagTouch' | 'startPatrol';

/** Pages on which a tag in passing must not disturb. */
const DEAF = ['/login', '/defectSubmit/new', '/reportDefect/new', '/features/report-defect'];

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
