import { tagUid } from './nfc';

describe('tagUid', () => {
  it('writes signed bytes, as Android delivers them, like unsigned ones', () => {
    expect(tagUid({ tag: { id: [4, -81, -1, 16, 0] } })).toBe('04afff1000');
    expect(tagUid({ tag: { id: [4, 175, 255, 16, 0] } })).toBe('04afff1000');
  });
});
