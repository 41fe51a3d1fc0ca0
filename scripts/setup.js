// What `npm start` and `npm test` need before anything else. Runs on the machine's own Node, before any package exists.
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, lstatSync, readFileSync, writeFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));
const modules = join(root, 'node_modules');

// The project's own Node and tools come first, whatever the machine has.
process.env.PATH = [join(modules, '.bin'), process.env.PATH].join(delimiter);

/** Installs the locked packages when they are missing or older than the lock file. */
export function installPackages() {
  // A linked folder belongs to another working tree, which looks after it.
  if (existsSync(modules) && lstatSync(modules).isSymbolicLink()) return;
  const stamp = join(modules, '.installed-from');
  const lock = createHash('sha256')
    .update(readFileSync(join(root, 'package-lock.json')))
    .digest('hex');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === lock) return;
  console.info('Installing packages …');
  runOrExit('npm', ['ci', '--no-audit', '--no-fund', '--loglevel', 'error']);
  writeFileSync(stamp, lock);
}

const BROWSERS = [
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
  'microsoft-edge',
];

function browserOnPath() {
  for (const folder of process.env.PATH.split(delimiter)) {
    const found = BROWSERS.map((name) => join(folder, name)).find((file) => existsSync(file));
    if (found) return found;
  }
  return undefined;
}

/** The browser of the BROWSER_PATH setting, else one on the path, else one installed here where that's possible. */
export function findBrowser() {
  const found = process.env.BROWSER_PATH || browserOnPath();
  if (found) return found;
  const sudo = process.getuid?.() === 0 ? [] : ['sudo', '-n'];
  if (existsSync('/usr/bin/apt-get')) {
    console.info('Installing a browser and Chinese fonts …');
    const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
    for (const step of [['update'], ['install', '-y', 'chromium', 'fonts-noto-cjk']]) {
      const [command, ...rest] = [...sudo, 'apt-get', '-qq', ...step];
      spawnSync(command, rest, { stdio: 'ignore', env });
    }
  }
  const installed = browserOnPath();
  if (installed) return installed;
  console.error('The browser tests need Chromium or Chrome: install one, or name it in BROWSER_PATH.');
  process.exit(1);
}

export function runOrExit(command, args) {
  const { status } = spawnSync(command, args, { cwd: root, stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
}

/** Runs a command to its end; resolves with its exit code and everything it printed. */
export function capture(command, args, env = {}) {
  return new Promise((resolve) => {
    const child = spawn(command, args, { cwd: root, env: { ...process.env, ...env } });
    let output = '';
    child.stdout.on('data', (text) => (output += text));
    child.stderr.on('data', (text) => (output += text));
    child.on('error', (error) => resolve({ code: 1, output: String(error) }));
    child.on('close', (code) => resolve({ code: code ?? 1, output }));
  });
}
