import type { TranslateService } from '@ngx-translate/core';
import type { PatrolCheckTask, PatrolCheckTaskOption } from '../patrol-data';
import { CheckTaskResponseType } from './check-tasks';

export interface Answer {
  /** Empty for what was typed. */
  readonly icon: string;
  readonly text: string;
}

/** The icons of an option, chosen and not. */
const CHOICES: Readonly<Record<string, readonly [chosen: string, open: string]>> = {
  [CheckTaskResponseType.Several]: ['check_box', 'check_box_outline_blank'],
  [CheckTaskResponseType.One]: ['radio_button_checked', 'radio_button_unchecked'],
};

/** Where the dictionary holds the texts of an option type: yes and no, normal and abnormal. */
const OPTION_TEXTS: Readonly<Record<string, string>> = { YN: 'COMMON', NA: 'STARTPATROL' };

/** The chosen options, or what was typed. A task that asks for nothing has no answers. */
export function answersOf(
  { responseType, checkResult, patrolCheckTaskOptions = [] }: PatrolCheckTask,
  translate: Pick<TranslateService, 'instant'>,
): readonly Answer[] {
  if (responseType === CheckTaskResponseType.None) return [];
  if (!CHOICES[responseType]) return [{ icon: '', text: String(checkResult ?? '') }];
  const [icon] = CHOICES[responseType];
  return patrolCheckTaskOptions
    .filter(({ checked }) => checked)
    .map((option) => ({ icon, text: optionLabel(option, translate) }));
}

/** What a choice offers, before anything is chosen. */
export function choicesOf(
  { responseType, patrolCheckTaskOptions = [] }: PatrolCheckTask,
  translate: Pick<TranslateService, 'instant'>,
): readonly Answer[] {
  const [, icon] = CHOICES[responseType] ?? [];
  return icon ? patrolCheckTaskOptions.map((option) => ({ icon, text: optionLabel(option, translate) })) : [];
}

export function optionLabel(
  { optionType, description }: PatrolCheckTaskOption,
  translate: Pick<TranslateService, 'instant'>,
): string {
  const texts = OPTION_TEXTS[optionType ?? ''];
  if (!texts) return description;
  const key = `${texts}.${description.toUpperCase()}`;
  const text: string = translate.instant(key);
  // An option for which the dictionary has no text keeps its own.
  return text === key ? description : text;
}
