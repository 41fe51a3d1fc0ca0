import { meantFor, type Tap } from './one-tap';

describe('the control that a click is meant for', () => {
  const pencil = document.createElement('button');
  const confirm = document.createElement('button');
  const first: Tap = {
    control: pencil,
    clientX: 100,
    clientY: 100,
    detail: 1,
    pointerType: 'touch',
    timeStamp: 1000,
  };

  it.each([
    ['the second of a double tap', {}, pencil],
    ['at another place', { clientY: 130 }, confirm],
    ['later', { timeStamp: 1501 }, confirm],
    ['by the second click of a mouse', { pointerType: 'mouse' }, confirm],
    ['by the double click of a mouse', { pointerType: 'mouse', detail: 2 }, pencil],
    ['by a web view that names no pointer', { pointerType: undefined }, pencil],
  ])('%s', (_, click, control) => {
    const second = { ...first, clientX: 110, clientY: 110, timeStamp: 1400, ...click } as Tap;
    expect(meantFor(second, confirm, first)).toBe(control);
  });

  it('is still the first one at the third tap in a row', () => {
    const second = { ...first, timeStamp: 1400 };
    expect(meantFor({ ...first, timeStamp: 1800 }, confirm, second)).toBe(pencil);
  });
});
