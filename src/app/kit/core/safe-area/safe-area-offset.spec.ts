import { safeAreaOffset } from './safe-area-offset';

describe('safeAreaOffset', () => {
  const unset = { offset: '', min: '', max: '' };

  it.each([
    [0, unset, 'calc(env(safe-area-inset-top, 0px) - 0px)'],
    [12, { ...unset, offset: '10px' }, 'calc(env(safe-area-inset-top, 0px) + 10px - 12px)'],
    [
      0,
      { offset: '10px', min: '54px', max: '' },
      'calc(max(env(safe-area-inset-top, 0px) + 10px, 54px) - 0px)',
    ],
    [3, { ...unset, max: '20px' }, 'min(calc(env(safe-area-inset-top, 0px) - 3px), 20px)'],
  ])('leaves out what is not set (%#)', (distance, rule, expected) => {
    expect(safeAreaOffset('top', distance, rule)).toBe(expected);
  });
});
