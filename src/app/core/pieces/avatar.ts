const COLORS = [
  '#983C30',
  '#854BA0',
  '#4B61A0',
  '#28667A',
  '#4E7A28',
  '#80A04B',
  '#C79D0B',
  '#3C7BA9F7',
] as const;

const CHINESE = /^[\u4e00-\u9fa5]/;
const LETTER = /^[A-Za-z]/;

/** Up to three letters for a person's avatar; a Chinese name gives its first character. */
export function getNameInitials(name: string | null | undefined): string {
  const words = (name ?? '').trim().split(' ');
  if (CHINESE.test(words[0])) return words[0][0];
  return words
    .slice(0, 3)
    .filter((word) => LETTER.test(word))
    .map((word) => word[0])
    .join('');
}

/** The same colour for the same name on every device. */
export function getAvatarColor(name: string | null | undefined): string {
  const sum = [...(name ?? '')].reduce((total, character) => total + character.charCodeAt(0), 0);
  return COLORS[sum % COLORS.length];
}
