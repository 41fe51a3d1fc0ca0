// The oldest browser engine that the phone shells admit. `node scripts/older-browser.js` prints where it is, for BROWSER_PATH.
import { createReadStream, createWriteStream, existsSync, mkdirSync, renameSync } from 'node:fs';
import { join } from 'node:path';
import { pipeline } from 'node:stream/promises';
import { createBrotliDecompress } from 'node:zlib';
import { root } from './setup.js';

/** Unpacks it the first time; undefined where it can't run. */
export async function findOlderBrowser() {
  if (process.platform !== 'linux' || process.arch !== 'x64') return undefined;
  // A place of its own: the package itself would take what another version has left behind.
  const folder = join(root, 'node_modules/.cache/chromium-111');
  const browser = join(folder, 'chromium');
  if (existsSync(browser)) return browser;
  mkdirSync(folder, { recursive: true });
  const unfinished = `${browser}-${process.pid}`;
  await pipeline(
    createReadStream(join(root, 'node_modules/@sparticuz/chromium/bin/chromium.br')),
    createBrotliDecompress(),
    createWriteStream(unfinished, { mode: 0o755 }),
  );
  renameSync(unfinished, browser);
  return browser;
}

if (import.meta.main) console.info((await findOlderBrowser()) ?? 'It runs on Linux x64 only');
