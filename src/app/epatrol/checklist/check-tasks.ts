import type { PatrolCheckTask } from '../patrol-data';

/** How a question is answered: its `responseType`. */
export const CheckTaskResponseType = {
  None: 'No response required',
  Text: 'Text Input',
  Number: 'Numeric Input',
  Several: 'Checkboxs',
  One: 'Multiple Choice',
} as const;

/** Both are allowed themselves. */
export function limitsOf({ minValue, maxValue }: PatrolCheckTask): { min: number; max: number } {
  return { min: minValue || 0, max: maxValue || 99_999 };
}

export function isOutOfRange(task: PatrolCheckTask): boolean {
  const { min, max } = limitsOf(task);
  const { responseType, checkResult = '' } = task;
  if (responseType !== CheckTaskResponseType.Number || checkResult === '') return false;
  return !(Number(checkResult) >= min && Number(checkResult) <= max);
}

/** Whether every question has its answer. A choice without options can't have one. */
export function canSubmit(tasks: readonly PatrolCheckTask[]): boolean {
  return tasks.every((task) => {
    const { responseType, checkResult = '', patrolCheckTaskOptions: options } = task;
    switch (responseType) {
      case CheckTaskResponseType.Several:
      case CheckTaskResponseType.One:
        return !options?.length || options.some(({ checked }) => checked);
      case CheckTaskResponseType.Text:
      case CheckTaskResponseType.Number:
        return checkResult !== '' && !isOutOfRange(task);
      default:
        return true;
    }
  });
}

/** The tasks as they travel with a check-in: of the options only the chosen ones, and nothing that is only shown. */
export function answeredTasks(tasks: readonly PatrolCheckTask[]): PatrolCheckTask[] {
  return tasks.map((task) => ({
    deleted: task.deleted,
    taskNo: task.taskNo,
    checkResult: task.checkResult,
    description: task.description,
    responseType: task.responseType,
    maxOfCharacters: task.maxOfCharacters,
    patrolLocationId: task.patrolLocationId,
    patrolRouteId: task.patrolRouteId,
    patrolCheckTaskOptions: task.patrolCheckTaskOptions
      ?.filter(({ checked }) => checked)
      .map((option) => ({
        deleted: task.deleted,
        checked: true,
        optionType: option.optionType,
        checkResult: option.description,
        description: option.description,
        minValue: option.minValue,
        maxValue: option.maxValue,
      })),
  }));
}
