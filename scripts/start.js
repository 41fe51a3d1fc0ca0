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
const apiPort = await freePort(4300);
// The app's port is taken only after its build; until then the back end's keeps it from other working trees.
const appPort = await freePort(apiPort === 4300 ? 4200 : 0);
const appUrl = `http://localhost:${appPort}`;

function run(command, args) {
  const env = { ...process.env, BACK_END_URL: `http://localhost:${apiPort}` };
  return spawn(command, args, { cwd: root, env, stdio: ['inherit', 'pipe', 'inherit'] });
}
const backEnd = run('node', ['server/start.ts', '--port', String(apiPort), '--app-url', appUrl]);
const app = run('ng', ['serve', '--port', String(appPort), '--proxy-config', 'scripts/proxy.config.js']);

// The back end prints the address and the demo accounts; they are shown once there is something to open.
app.stdout.on('data', (text) => {
  process.stdout.write(text);
  if (String(text).includes('Local:')) backEnd.stdout.pipe(process.stdout);
});

function stop(code) {
  app.kill();
  backEnd.kill();
  process.exit(code ?? 0);
}
app.on('exit', stop);
backEnd.on('exit', stop);
process.on('SIGINT', () => stop());
process.on('SIGTERM', () => stop());
