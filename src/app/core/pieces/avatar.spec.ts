import { getAvatarColor, getNameInitials } from './avatar';

describe('getNameInitials', () => {
  it.each([
    ['Kim lo Ty Ng', 'KlT'],
    ['Kim  Lo', 'KL'],
    [' kim lo ', 'kl'],
    ['1st Team', 'T'],
    ['陳 Tai Man', '陳'],
    ['', ''],
    [undefined, ''],
  ])('of "%s" is "%s"', (name, initials) => expect(getNameInitials(name)).toBe(initials));
});

describe('getAvatarColor', () => {
  it.each([
    ['AB', '#28667A'],
    ['', '#983C30'],
    [undefined, '#983C30'],
    // One character outside the basic plane counts once, by its first half (0xD83D).
    ['😀', '#80A04B'],
  ])('of "%s" is %s', (name, color) => expect(getAvatarColor(name)).toBe(color));
});
