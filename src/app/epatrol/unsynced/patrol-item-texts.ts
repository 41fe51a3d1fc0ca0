import type { UnsyncedPatrolItem } from '../unsynced-patrol-items';

/** The route's name, with the planned time of a scheduled patrol. */
export function routeTitle({ patrolRouteName, planStartTime, planTime }: UnsyncedPatrolItem): string {
  return planStartTime ? `${patrolRouteName}: ${planTime}` : patrolRouteName;
}

/** What an item of the list is: i18n keys, which take its `location`. */
export function itemTexts(item: UnsyncedPatrolItem): readonly string[] {
  if (item.showName === 'defect') return ['STARTPATROL.REPORTDEFECT'];
  if (item.showName === 'remark') return ['STARTPATROL.REMARK_ERROR'];
  if (item.nowName) return ['STARTPATROL.END_PATROL'];
  const checkIn = 'STARTPATROL.CHEKINCHECKLIST';
  return item.patrolCheckTasks ? [checkIn, 'STARTPATROL.COMPLETE_CHECKLIST'] : [checkIn];
}

/** The time of a date-time text. */
export function changeTimeFormat(text: string | undefined): string {
  return text ? text.slice(text.indexOf(' ') + 1) : '-';
}
