import { type Finger, follow, type Tap } from './one-tap';

const [confirm, pencil, submit, remove] = Array.from({ length: 4 }, () => document.createElement('button'));
const outlet = document.createElement('div');
outlet.append(submit);
/** It lies behind the sheet that holds the option. */
const [backdrop, sheet, option] = Array.from({ length: 3 }, () => document.createElement('div'));
backdrop.className = 'cdk-overlay-backdrop';
sheet.append(option);
document.createElement('div').append(backdrop, sheet);
const box = (top: number) => ({ left: 0, right: 300, top, bottom: top + 40 });
/** "Confirm" covers the pencil. There is no "Submit" yet, and "Remove" stands further down. */
const onScreen = new Map([
  [confirm, box(100)],
  [pencil, box(110)],
  [remove, box(200)],
]);

const tap = (timeStamp: number, control: Element, how?: Partial<Tap>): Tap => ({
  x: 100,
  y: 120,
  timeStamp,
  control,
  ...how,
});
/** Four a second. */
const taps = (from: number, to: number, control: Element, how?: Partial<Tap>): Tap[] =>
  Array.from({ length: (to - from) / 250 + 1 }, (_, index) => tap(from + index * 250, control, how));

/** When the taps came that counted. */
function counted(taps: readonly Tap[]): number[] {
  let finger: Finger | undefined;
  return taps
    .filter((tap) => {
      finger = follow(tap, finger, () => onScreen);
      return finger.counted === tap;
    })
    .map(({ timeStamp }) => timeStamp);
}

const disabled = { isDisabled: true };

describe('of the taps of one finger', () => {
  it.each([
    ['those on the first control count', taps(0, 750, confirm), [0, 250, 500, 750]],
    ['the next is not for what was covered', [tap(0, confirm), tap(500, pencil)], [0]],
    [
      'those on what was covered count after a second',
      [tap(0, confirm), ...taps(250, 1250, pencil)],
      [0, 1000, 1250],
    ],
    [
      'those on what is new count after a rest',
      [tap(0, confirm), ...taps(250, 2000, submit), tap(2501, submit)],
      [0, 2501],
    ],
    [
      'those on what has moved there do, too',
      [tap(0, confirm), ...taps(250, 2000, remove), tap(2501, remove)],
      [0, 2501],
    ],
    [
      'those on a disabled button are no rest',
      [tap(0, confirm), ...taps(250, 1000, confirm, disabled), tap(1250, submit)],
      [0],
    ],
    [
      'the next counts on a button that was disabled',
      [tap(0, confirm, disabled), tap(250, confirm)],
      [0, 250],
    ],
    [
      'those on a disabled button are no wait, either',
      [tap(0, confirm), ...taps(250, 1500, confirm, disabled), ...taps(1750, 2750, pencil)],
      [0, 2500, 2750],
    ],
    ['those on what lies in the first control count', [tap(0, outlet), tap(250, submit)], [0, 250]],
    ['so do those in a sheet after one too early for it', [tap(0, backdrop), tap(250, option)], [0, 250]],
    ['none is one at another place', [tap(0, confirm), tap(100, pencil, { y: 145 })], [0, 100]],
    [
      'none is the single click of a mouse',
      [tap(0, confirm), tap(100, pencil, { isSingleClick: true })],
      [0, 100],
    ],
  ])('%s', (_, taps, times) => {
    expect(counted(taps)).toEqual(times);
  });
});
