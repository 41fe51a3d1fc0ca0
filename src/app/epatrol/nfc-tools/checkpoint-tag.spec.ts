import { ensureResponseIs, isBlank, isOwnTag } from './checkpoint-tag';

const bytes = (text: string) => new TextEncoder().encode(text);

describe('a checkpoint tag', () => {
  const names = { androidPackageId: 'com.brellin.workplace', legacyPatrolPackageSuffix: '.patrolwalk' };
  const noLegacy = { ...names, legacyPatrolPackageSuffix: '' };

  it.each([
    ['this app, across both answers', ['com.brellin.work', 'place\xfe'], names, true],
    ['an earlier patrol app', ['example.patrolwa', 'lk'], names, true],
    ['an earlier patrol app that counts no longer', ['example.patrolwa', 'lk'], noLegacy, false],
    ['another app', ['com.example.othe', 'r'], names, false],
    ['another app, where there was no earlier one', ['com.example.othe', 'r'], noLegacy, false],
  ])('that names %s', (_, content, settings, isOwn) => {
    expect(isOwnTag(content.map(bytes), settings)).toBe(isOwn);
  });

  it.each([
    [[0xff, 0xff], true],
    [[0xf8, 0xff], true],
    [[0xf0, 0xff], false],
    [[0x00, 0x00], false],
  ])('with the lock bytes %j', (lock, isLocked) => {
    expect(ensureResponseIs(Uint8Array.of(0x11, 0x48, ...lock, 0xe1, 0x10, 0x12, 0))).toBe(isLocked);
  });

  it('is blank with 44 empty bytes in a row', () => {
    const filled = (from: number) => [
      new Uint8Array(16),
      new Uint8Array(16),
      new Uint8Array(16).fill(1, from),
    ];
    expect(isBlank(filled(12))).toBe(true);
    expect(isBlank(filled(11))).toBe(false);
  });
});
