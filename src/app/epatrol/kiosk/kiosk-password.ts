const SHORTEST = 8;
export const LONGEST_PASSWORD = 20;

/** Why a new password, or its repetition, can't be taken: an i18n key. Empty for a good one. */
export function passwordProblem(password: string, first = password): string {
  if (password.length < SHORTEST) return 'STARTPATROL.SIX_CHARACTERS';
  if (password !== first) return 'STARTPATROL.PASSWORD_INCONSISTENT';
  return isTypable(password) ? '' : 'STARTPATROL.CORRECT_PASSWORD';
}

/** Without Chinese characters, which the keyboard of another device may not have. */
export const isTypable = (password: string): boolean => !/[\u4e00-\u9fa5]/.test(password);
