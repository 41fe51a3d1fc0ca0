const MIME_TYPES: Readonly<Record<string, string>> = {
  pdf: 'application/pdf',
  doc: 'application/msword',
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  xls: 'application/vnd.ms-excel',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
};

const IMAGES = ['jpg', 'jpeg', 'png', 'gif'];

/** The MIME type of a file extension (without the dot), if the app handles such files. */
export function getMimeType(extension: string): string | undefined {
  const key = extension.toLowerCase();
  return Object.hasOwn(MIME_TYPES, key) ? MIME_TYPES[key] : undefined;
}

/** What an attachment's icon and viewer are chosen by: "image", "doc", or the extension itself. */
export function getFileKind(extension: string): string {
  const key = extension.toLowerCase();
  if (IMAGES.includes(key)) return 'image';
  return key === 'docx' ? 'doc' : key;
}
