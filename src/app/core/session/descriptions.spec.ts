import { type CodeDescription, formatDescs } from './descriptions';
import { changeFontFamily } from '../language/language';

const entry = (given: Partial<CodeDescription>): CodeDescription => ({
  code: 'DEFECT_STATUS',
  value: 'A',
  codeValue: 'B',
  active: true,
  displaySeq: 1,
  codeDescriptions: [],
  ...given,
});

describe('code tables', () => {
  it('hold the active entries in their order', () => {
    const list = [3, 1, 2].map((displaySeq) => entry({ displaySeq }));
    const shaped = formatDescs([...list, entry({ displaySeq: 0, active: false })], 'codeDescriptions');
    expect(shaped.map(({ displaySeq }) => displaySeq)).toEqual([1, 2, 3]);
    expect(formatDescs([], 'codeDescriptions')).toEqual([]);
  });

  it('take the second value of a defect type', () => {
    const list = [entry({ code: 'DEFECT_TYPE_NON_SAFETY.PRC' }), entry({})];
    expect(formatDescs(list, 'codeDescriptions').map(({ value }) => value)).toEqual(['B', 'A']);
  });

  it('have a text for each language; an unknown one counts as English', () => {
    const codeDescriptions = ['en-us', 'zh-hk', 'zh-cn', 'fr'].map((lang) => ({ lang, description: lang }));
    expect(formatDescs([entry({ codeDescriptions })], 'codeDescriptions')[0]).toMatchObject({
      en: 'fr',
      tc: 'zh-hk',
      sc: 'zh-cn',
    });
  });
});

it('the page wears the fonts of one language and names it', () => {
  const { classList, style } = document.documentElement;
  changeFontFamily('en');
  changeFontFamily('sc');
  expect([...classList]).toEqual(['sc-typography']);
  expect(style.getPropertyValue('--tqui-font-family')).toMatch(/^'Noto Sans SC'/);
  expect(document.documentElement.lang).toBe('zh-CN');
});
