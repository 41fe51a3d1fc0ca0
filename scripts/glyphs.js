// Cuts the icon font to the glyphs that the sources name: about 1 kB in place of 150.
import { createRequire } from 'node:module';
import { mkdir, readdir, readFile, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import subsetFont from 'subset-font';

const root = join(import.meta.dirname, '..');
const require = createRequire(import.meta.url);
const packageDir = dirname(require.resolve('material-icons/package.json'));

/** Code points by glyph name, read from the font's own style sheet variables. */
async function codePoints() {
  const variables = await readFile(join(packageDir, 'css/_codepoints.scss'), 'utf8');
  return new Map(
    [...variables.matchAll(/"([\w]+)":\s*([0-9a-f]{4,5})\b/g)].map(([, name, hex]) => [name, hex]),
  );
}

async function namesInSources() {
  const files = await readdir(join(root, 'src/app'), { recursive: true });
  const texts = await Promise.all(
    files
      .filter((file) => /(?<!\.spec)\.(ts|html)$/.test(file))
      .map((file) => readFile(join(root, 'src/app', file), 'utf8')),
  );
  // A glyph is named in quotes or as the whole text of an element.
  return new Set(
    texts.flatMap((text) => [...text.matchAll(/['"`>]\s*([a-z][a-z0-9_]+)\s*(?=['"`<])/g)].map((m) => m[1])),
  );
}

const points = await codePoints();
const used = [...(await namesInSources())].filter((name) => points.has(name)).sort();
const characters = new Set(
  used.flatMap((name) => [...name, String.fromCodePoint(parseInt(points.get(name), 16))]),
);
const font = await readFile(join(packageDir, 'iconfont/material-icons-outlined.woff2'));
const cut = await subsetFont(font, [...characters].join(''), {
  targetFormat: 'woff2',
  noLayoutClosure: true,
});

await mkdir(join(root, 'src/styles/generated'), { recursive: true });
await writeFile(join(root, 'src/styles/generated/glyphs.woff2'), cut);
console.info(`Icon font: ${used.length} glyphs, ${cut.length} bytes`);
