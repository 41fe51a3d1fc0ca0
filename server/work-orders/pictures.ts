import type { StoredFile } from '../back-end.ts';

/**
 * Background of each scene, drawn for 960 by 720 with the floor beginning at 560. It must come
 * before the scene, since later shapes cover earlier ones.
 */
const wall =
  '<rect width="960" height="720" fill="#c9cfd0"/><rect y="560" width="960" height="160" fill="#7d8588"/>';

/** Scenes as somebody on site would photograph them. */
const scenes = [
  `<path d="M120 0v560M300 0v560" stroke="#9aa5a8" stroke-width="46"/><circle cx="300" cy="300" r="70" fill="#b3322b"/>
   <path d="M300 420c-14 60-10 90 0 140" stroke="#6fb0d6" stroke-width="12" fill="none"/>
   <ellipse cx="320" cy="610" rx="150" ry="26" fill="#6fb0d6" opacity=".7"/>`,
  `<rect x="260" y="90" width="430" height="460" rx="8" fill="#e9ecec" stroke="#5f686b" stroke-width="10"/>
   <g fill="#31383a"><path d="M310 160h60v90h-60zM400 160h60v90h-60zM490 160h60v90h-60zM580 160h60v90h-60z"/>
   <path d="M310 320h60v90h-60zM400 320h60v90h-60zM580 320h60v90h-60z"/></g>
   <rect x="490" y="320" width="60" height="90" fill="#d29c04"/>`,
  `<path d="M0 0h960v210H0z" fill="#eceeea"/><path d="M320 0v210M640 0v210" stroke="#b8beba" stroke-width="8"/>
   <ellipse cx="480" cy="110" rx="190" ry="80" fill="#b59b6a" opacity=".65"/><circle cx="800" cy="100" r="40" fill="#fff7cf"/>`,
  `<rect x="300" y="60" width="360" height="500" fill="#8d5a3b" stroke="#54341f" stroke-width="14"/>
   <circle cx="610" cy="320" r="16" fill="#e0c36a"/><path d="M300 60l150-30h80" stroke="#4a4f50" stroke-width="16" fill="none"/>`,
];

/**
 * Drawn for a canvas of 560 by 260 and without a background.
 */
const signature = `<path d="M60 170C110 40 150 40 140 150s-50 70-10 10 70-90 80-20-10 70 30 10 60-70 60-10 20 40 60-10 60-60 70 0 30 30 90-20"
  fill="none" stroke="#1d2b53" stroke-width="7" stroke-linecap="round"/>`;

/** The picture behind a document of the first day; undefined for any other id. */
export function demoPicture(documentId: string): StoredFile | undefined {
  // Takes the word between the first two hyphens: "demo-2-17" gives "2", the third scene, and
  // "demo-signature-5" gives "signature". Without the second hyphen nothing matches.
  const kind = /^demo-(\w+)-/.exec(documentId)?.[1];
  if (!kind) return undefined;
  return kind === 'signature' ? drawing(560, 260, signature) : drawing(960, 720, wall + scenes[Number(kind)]);
}

/**
 * The content goes in as it stands and must be valid SVG markup. The view box equals the size, so
 * one unit of the shapes is one pixel.
 */
export function drawing(width: number, height: number, content: string): StoredFile {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`;
  return { type: 'image/svg+xml', bytes: Buffer.from(svg) };
}
