// The local back end and the app with live reload, on free ports.
import { spawn } from 'node:child_process';
import { createServer } from 'node:net';
import { installPackages, root, runOrExit } from './setup.js';

/** The wanted port when it's free, else any. */
function freePort(wanted) {
  return new Promise((resolve) => {
    const probe = createServer()
      .once('error', () => resolve(freePort(0)))
      .listen(wanted, () => {
        const { port } = probe.address();
        probe.close(() => resolve(port));
      });
  });
}

installPackages();
runOrExit('node', ['scripts/glyphs.js']);
const [appPort, apiPort] = [await freePort(4200), await freePort(4300)];

const env = { ...process.env, BACK_END_URL: `http://localhost:${apiPort}` };
const serve = ['serve', '--port', String(appPort), '--proxy-config', 'scripts/proxy.config.js'];
const app = spawn('ng', serve, { cwd: root, env, stdio: ['inherit', 'pipe', 'inherit'] });
const appUrl = `http://localhost:${appPort}`;
const stop = (code) => {
  app.kill();
  backEnd?.kill();
  process.exit(code ?? 0);
};

// The back end prints the address and the demo accounts, so it starts once there is something to open.
let backEnd;
app.stdout.on('data', (text) => {
  process.stdout.write(text);
  if (backEnd || !String(text).includes('Local:')) return;
  backEnd = spawn('node', ['server/start.ts', '--port', String(apiPort), '--app-url', appUrl], {
    cwd: root,
    env,
    stdio: 'inherit',
  });
  backEnd.on('exit', stop);
});
app.on('exit', stop);
process.on('SIGINT', () => stop());
process.on('SIGTERM', () => stop());
