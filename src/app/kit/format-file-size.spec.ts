import { formatFileSize } from './format-file-size';

it.each([
  [undefined, ''],
  [0, '0 B'],
  [820, '820 B'],
  [1024 * 1.4, '1.4 KB'],
  [1024 * 1023, '1 MB'],
  [1024 * 1024 * 12.3, '12 MB'],
])('shows %s bytes as "%s"', (bytes, text) => {
  expect(formatFileSize(bytes)).toBe(text);
});
