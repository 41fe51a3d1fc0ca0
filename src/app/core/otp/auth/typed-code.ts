export const passcodeLength = 6;

/**
 * The passcode after its field has been changed to hold this text. What is typed or filled in where all digits are there
 * begins a new one.
 */
export function typedCode(code: string, text: string): { readonly code: string; readonly begun: boolean } {
  const digits = text.replace(/\D/g, '');
  const full = code.length === passcodeLength;
  const behind = full && digits.length > passcodeLength && digits.startsWith(code);
  return {
    code: digits.slice(behind ? passcodeLength : 0).slice(0, passcodeLength),
    // The same code filled in once more is a new one; a character that isn't a digit is nothing.
    begun: full && digits.length >= passcodeLength && (digits !== code || text === code),
  };
}
