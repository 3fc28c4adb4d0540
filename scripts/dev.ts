/** The app with live reload on `PORT`, in front of a demo backend on the next one. */
import { spawn } from 'node:child_process';

const port = Number(process.env['PORT'] ?? 8100);
const backendPort = port + 1;

function start(args: string[], env: NodeJS.ProcessEnv) {
  return spawn(process.execPath, args, { env: { ...process.env, ...env }, stdio: 'inherit' });
}

console.log(`Every brand's loyalty card: http://localhost:${port}/#/cards`);

const children = [
  start(['--import', 'tsx', '--watch', 'demo-backend/server.mts'], { PORT: String(backendPort) }),
  start(['node_modules/@angular/cli/bin/ng.js', 'serve', '--port', String(port)], {
    DEMO_BACKEND: `http://localhost:${backendPort}`,
  }),
];

// Neither is of use without the other.
const stop = () => children.forEach((child) => child.kill());
children.forEach((child) => child.once('exit', stop));
process.once('SIGINT', stop).once('SIGTERM', stop);
