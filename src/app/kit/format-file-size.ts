const UNITS = ['B', 'KB', 'MB', 'GB'];

/** "820 KB", "1.4 MB"; nothing for an unknown size. */
export function formatFileSize(bytes: number | null | undefined): string {
  if (bytes == null || !(bytes >= 0)) return '';
  let size = bytes;
  let unit = 0;
  // 999.5 would already round to a fourth digit
  while (size >= 999.5 && unit < UNITS.length - 1) {
    size /= 1024;
    unit++;
  }
  const digits = unit > 0 && size < 9.95 ? 1 : 0;
  return `${Number(size.toFixed(digits))} ${UNITS[unit]}`;
}
