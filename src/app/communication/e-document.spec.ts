import { eDocumentName, getTaxYearLabel } from './e-document';

it.each([
  [{ attachmentName: 'Payslip-2024-03.pdf' }, 'Payslip-2024-03.pdf'],
  [{ attachmentName: 'Letter' }, 'Letter.pdf'],
  [{ attachmentName: 'Tax.PDF' }, 'Tax.PDF.pdf'],
  [{ period: '2024-03' }, '2024-03.pdf'],
])('a file with %o is called %s', (data, name) => {
  expect(eDocumentName({ content: '', ...data })).toBe(name);
});

it.each([
  [2024, '2023/24'],
  [2000, '1999/00'],
])('the tax year that ends in %i is %s', (year, label) => {
  expect(getTaxYearLabel(year)).toBe(label);
});
