// The production build's first screen stays small, and nothing of the simulated phone or the gallery is in it.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { brotliCompressSync } from 'node:zlib';

const AIM_KB = 180;
const LIMIT_KB = 200;
/** The gallery's routes are replaced by an empty list, which keeps their name. */
const FORBIDDEN = /^src\/app\/(platform\/simulated\/|gallery\/(?!gallery\.routes\.ts))/;
const dist = join(import.meta.dirname, '../dist/app');
const { outputs } = JSON.parse(readFileSync(join(dist, 'browser-stats.json'), 'utf8'));

/** A bundle and everything that it can't run without. */
function withImports(name, found = new Set()) {
  if (found.has(name)) return found;
  found.add(name);
  for (const { kind, path } of outputs[name]?.imports ?? [])
    if (kind === 'import-statement') withImports(path, found);
  return found;
}

const FIRST_SCREEN = [
  /(^|\/)src\/main\.ts$/,
  /polyfills/,
  /styles\/global:styles/,
  /login-page\.module\.ts$/,
];
const entries = Object.keys(outputs).filter((name) =>
  FIRST_SCREEN.some((entry) => entry.test(outputs[name].entryPoint ?? '')),
);
const files = new Set(entries.flatMap((name) => [...withImports(name)]));
const size = [...files]
  .filter((name) => /\.(js|css)$/.test(name))
  .reduce((sum, name) => sum + brotliCompressSync(readFileSync(join(dist, 'browser', name))).length, 0);
const kB = Math.round(size / 100) / 10;

const scripts = Object.entries(outputs).filter(([name]) => name.endsWith('.js'));
const leaked = scripts.flatMap(([name, { inputs }]) =>
  Object.keys(inputs)
    .filter((source) => FORBIDDEN.test(source))
    .map((source) => `${source} in ${name}`),
);

console.info(`First screen: ${kB} kB compressed; the aim is ${AIM_KB} kB, the limit ${LIMIT_KB} kB`);
if (leaked.length)
  console.error(`Only for development and tests, yet in the production build: ${leaked.join(', ')}`);
process.exit(kB > LIMIT_KB || leaked.length ? 1 : 0);
