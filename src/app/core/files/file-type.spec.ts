import { getFileKind, getMimeType } from './file-type';

describe('file types', () => {
  it.each([
    ['PDF', 'application/pdf'],
    ['jpeg', 'image/jpeg'],
    ['gif', undefined],
    ['constructor', undefined],
  ])('answers the MIME type of %s', (extension, type) => expect(getMimeType(extension)).toBe(type));

  it.each([
    ['JPEG', 'image'],
    ['gif', 'image'],
    ['DOCX', 'doc'],
    ['Pdf', 'pdf'],
  ])('answers the kind of %s', (extension, kind) => expect(getFileKind(extension)).toBe(kind));
});
