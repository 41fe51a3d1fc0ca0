import { changeTimeFormat, routeStatus } from './patrol-item-texts';

describe('the texts of a patrol item', () => {
  it('are empty for a status without a text, whatever was shown before', () => {
    expect(routeStatus('?')).toEqual({ text: '', style: '' });
    expect(routeStatus(undefined)).toEqual(routeStatus('IP'));
  });

  it.each([
    ['04-01-2027 08:33:20', '08:33:20'],
    ['', '-'],
    [undefined, '-'],
  ])('of the time "%s" is "%s"', (time, text) => expect(changeTimeFormat(time)).toBe(text));
});
