import { getLocalItem, getLocalRecord, setLocalItem } from './local-item';

describe('small settings', () => {
  beforeEach(() => localStorage.clear());

  it('keeps the text form of a value', () => {
    setLocalItem('isAgree', true);
    expect(getLocalItem('isAgree')).toBe('true');
  });

  it('answers null for what was never written', () => {
    expect(getLocalItem('isAgree')).toBeNull();
    expect(getLocalRecord('isAgree')).toBeNull();
  });

  it('leaves nothing behind when there is no value to keep', () => {
    setLocalItem('preserveStateUrl', '/admin/circularMemo?id=7');
    setLocalItem('preserveStateUrl');
    expect(getLocalItem('preserveStateUrl')).toBeNull();
  });

  it('reads a damaged record as none', () => {
    setLocalItem('mobile_info', '{"regionCode":');
    expect(getLocalRecord('mobile_info')).toBeNull();
  });
});
