// Everything that must hold before a change lands. The last line reads "N passed, N failed".
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { findOlderBrowser } from './older-browser.js';
import { capture, findBrowser, installPackages, runOrExit } from './setup.js';

/** The roads that use most of the browser; they also run in the oldest one that the phone shells admit. */
const OLDER_BROWSER_ROADS = [
  'e-documents',
  'fields',
  'kit-media',
  'kit-overlays',
  'kit-scanners',
  'offline-work',
  'patrol',
  'report-defect',
  'sign-in',
  'stock-take',
  'work-order-detail',
];

installPackages();
const browser = findBrowser();
const reports = mkdtempSync(join(tmpdir(), 'workplace-test-'));
const total = { passed: 0, failed: 0 };

/** Runs one check. `count` reads how many tests it ran; a check without tests counts as one. */
async function check(name, command, { env, count } = {}) {
  const started = Date.now();
  const { code, output } = await capture(command[0], command.slice(1), env);
  const result = count?.(output) ?? { passed: code ? 0 : 1, failed: code ? 1 : 0 };
  // A run that broke off, or failed outside its tests, is a failure whatever its tests say.
  if (code && !result.failed) result.failed = 1;
  total.passed += result.passed;
  total.failed += result.failed;
  const seconds = ((Date.now() - started) / 1000).toFixed(0);
  console.info(
    `${result.failed ? '✗' : '✓'} ${name}: ${result.passed} passed, ${result.failed} failed (${seconds} s)`,
  );
  if (result.flaky?.length)
    console.info(`  passed only the second time:\n    ${result.flaky.join('\n    ')}`);
  if (result.failed) console.info(output);
  return !result.failed;
}

const report = (name) => join(reports, `${name}.json`);
function fromReport(name, read) {
  return () => {
    try {
      return read(JSON.parse(readFileSync(report(name), 'utf8')));
    } catch {
      return undefined;
    }
  };
}
const unitCount = fromReport('unit', (r) => ({ passed: r.numPassedTests, failed: r.numFailedTests }));
const specsOf = (suites = []) => suites.flatMap((suite) => [...suite.specs, ...specsOf(suite.suites)]);
const browserCount = (name) =>
  fromReport(name, ({ stats, suites }) => ({
    passed: stats.expected + stats.flaky,
    failed: stats.unexpected,
    flaky: specsOf(suites)
      .filter(({ tests }) => tests.some(({ status }) => status === 'flaky'))
      .map(({ file, line, title }) => `${file}:${line} ${title}`),
  }));
const serverCount = (output) => ({
  passed: Number(/^# pass (\d+)/m.exec(output)?.[1] ?? 0),
  failed: Number(/^# fail (\d+)/m.exec(output)?.[1] ?? 0),
});

/** The browser tests in one browser; each run leaves its traces in a folder of its own. */
const checkRoads = (name, path, files = []) =>
  check(name, ['playwright', 'test', '--output', `test-results/${name.replaceAll(' ', '-')}`, ...files], {
    env: { BROWSER_PATH: path, PLAYWRIGHT_JSON_OUTPUT_NAME: report(name) },
    count: browserCount(name),
  });

runOrExit('node', ['scripts/glyphs.js']);
await Promise.all([
  check('formatting', ['prettier', '--check', '--log-level', 'warn', '.']),
  check('lint', ['eslint', '--max-warnings', '0', '.']),
  ...['tsconfig.spec.json', 'server', 'e2e'].map((project) =>
    check(`types of ${project}`, ['tsc', '--noEmit', '--project', project]),
  ),
  check('texts', ['node', 'scripts/check-texts.js']),
  check('server', ['node', '--test', '--test-reporter=tap', 'server/**/*.spec.ts'], { count: serverCount }),
  check(
    'unit',
    ['ng', 'test', '--reporters', 'default', '--reporters', 'json', '--output-file', report('unit')],
    {
      count: unitCount,
    },
  ),
]);
const builtForTests = await check('local build', ['ng', 'build', '--configuration', 'local']);
await Promise.all([
  check('production build', ['ng', 'build', '--stats-json']).then(
    (ok) => ok && check('first screen and contents', ['node', 'scripts/check-build.js']),
  ),
  builtForTests && checkRoads('browser', browser),
]);
if (builtForTests) {
  const olderBrowser = await findOlderBrowser();
  if (olderBrowser)
    await checkRoads(
      'older browser',
      olderBrowser,
      // Its build takes no pictures from a camera.
      [...OLDER_BROWSER_ROADS.map((road) => `e2e/${road}.spec.ts`), '--grep-invert', '@front-camera'],
    );
  else console.info('- older browser: left out, since it runs on Linux x64 only');
}

rmSync(reports, { recursive: true, force: true });
console.info(`${total.passed} passed, ${total.failed} failed`);
process.exit(total.failed ? 1 : 0);
