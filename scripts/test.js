// Everything that must hold before a change lands. The last line reads "N passed, N failed".
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { capture, findBrowser, installPackages, runOrExit } from './setup.js';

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
const browserCount = fromReport('browser', ({ stats, suites }) => ({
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
  builtForTests &&
    check('browser', ['playwright', 'test'], {
      env: { BROWSER_PATH: browser, PLAYWRIGHT_JSON_OUTPUT_NAME: report('browser') },
      count: browserCount,
    }),
]);

rmSync(reports, { recursive: true, force: true });
console.info(`${total.passed} passed, ${total.failed} failed`);
process.exit(total.failed ? 1 : 0);
