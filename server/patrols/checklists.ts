/** A question of a stop's checklist. */
export interface CheckTask {
  description: string;
  /**
   * Decides which of the optional fields count: a length for text, bounds for numbers, and options
   * for the two kinds of choice.
   */
  responseType: 'No response required' | 'Text Input' | 'Numeric Input' | 'Checkboxs' | 'Multiple Choice';
  maxOfCharacters?: number;
  minValue?: number;
  maxValue?: number;
  options?: { optionType: 'YN' | 'NA' | 'OTHERS'; description: string }[];
}

/**
 * The good answer stands first here and in the other lists, because answersTo picks the first
 * option.
 */
const yesOrNo: CheckTask['options'] = [
  { optionType: 'YN', description: 'Yes' },
  { optionType: 'YN', description: 'No' },
];
const normalOrNot: CheckTask['options'] = [
  { optionType: 'NA', description: 'Normal' },
  { optionType: 'NA', description: 'Abnormal' },
];

export const dailyCheck: CheckTask[] = [
  { description: 'Is the staircase free of objects?', responseType: 'Multiple Choice', options: yesOrNo },
  { description: 'Greet the concierge', responseType: 'No response required' },
];

/** A question of every kind. */
export const fullCheck: CheckTask[] = [
  { description: 'Fire hose reel and extinguisher', responseType: 'Multiple Choice', options: normalOrNot },
  {
    description: 'What is out of order?',
    responseType: 'Checkboxs',
    options: ['Nothing', 'Door closer', 'Handrail', 'Floor light'].map((description) => ({
      optionType: 'OTHERS',
      description,
    })),
  },
  {
    description: 'Pressure of the sprinkler tank, in bar',
    responseType: 'Numeric Input',
    minValue: 2,
    maxValue: 12,
  },
  { description: 'Who was met on the way?', responseType: 'Text Input', maxOfCharacters: 40 },
  { description: 'Close the fire door behind you', responseType: 'No response required' },
];

/** The checklist as a phone sends it, where nothing was found out of order. */
export function answersTo(tasks: CheckTask[]): object[] {
  // The options are taken out so that the answer doesn't repeat them all. The rest is copied,
  // which leaves the shared checklists unchanged.
  return tasks.map(({ options, ...task }, index) => {
    // Tasks without options give undefined here, and their answer then has no chosen option.
    const [first] = options ?? [];
    // Only typed answers have an entry, and other kinds give undefined. The tank pressure is
    // answered with its lowest allowed value, 2.
    const typed = { 'Numeric Input': task.minValue, 'Text Input': 'Concierge' }[task.responseType as string];
    // Tasks are numbered from 1. The staircase question becomes task 1 with the single option
    // 'Yes', whose description is also its result.
    return {
      ...task,
      taskNo: index + 1,
      deleted: false,
      checkResult: typed,
      patrolCheckTaskOptions: first && [{ ...first, checkResult: first.description }],
    };
  });
}
