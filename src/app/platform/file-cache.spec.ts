import { safeFileName } from './file-cache';

describe('safeFileName', () => {
  it.each([
    ['Notice 3月.pdf', 'Notice 3月.pdf'],
    ['../../databases/app.db', '_.._databases_app.db'],
    ['..\\secret:1.pdf', '_secret_1.pdf'],
    [`${'a'.repeat(300)}.docx`, `${'a'.repeat(100)}.docx`],
    ['..', 'file'],
    ['', 'file'],
  ])('turns %j into %j', (name, safe) => expect(safeFileName(name)).toBe(safe));
});
