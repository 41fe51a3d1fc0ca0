/*
 * Writes the PDF as text: a content stream, five objects around it, then the table of where each
 * object starts, by which a reader finds them.
 */
import type { StoredFile } from './back-end.ts';

/** A page of plain English text, as a real PDF: the first line is its title. */
export function pdfOf([title, ...lines]: string[]): StoredFile {
  const shown = [`/F1 20 Tf 60 760 Td (${escaped(title)}) Tj`, '/F1 12 Tf 0 -16 Td'];
  for (const line of lines) shown.push(`0 -20 Td (${escaped(line)}) Tj`);
  const content = `BT ${shown.join('\n')} ET`;
  // The position sets the object number, so "4 0 R" means the fourth entry; reordering breaks the
  // references.
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>',
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
  ];

  let file = '%PDF-1.4\n';
  const starts = objects.map((object, index) => {
    // Latin-1 writes one byte per character, so the text length is also the byte offset.
    const start = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return start;
  });
  // PDF demands exactly 20 bytes per entry, including the space before the line break.
  const table = starts.map((start) => `${String(start).padStart(10, '0')} 00000 n \n`).join('');
  const size = objects.length + 1;
  const end = `trailer\n<< /Size ${size} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF\n`;
  file += `xref\n0 ${size}\n0000000000 65535 f \n${table}${end}`;
  return { type: 'application/pdf', bytes: Buffer.from(file, 'latin1') };
}

const escaped = (text: string) => text.replace(/[\\()]/g, '\\$&');
