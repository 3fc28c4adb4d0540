/** The app with live reload on `PORT`, in front of a demo backend on the next one. */
import { spawn } from 'node:child_process';

const { PORT = '8100' } = process.env;

const backend = spawn(process.execPath, ['--import', 'tsx', '--watch', 'demo-backend/server.mts'], {
  env: { ...process.env, PORT: String(Number(PORT) + 1) },
  stdio: 'inherit',
});
const app = spawn('npx', ['ng', 'serve', '--port', PORT], {
  env: { ...process.env, DEMO_BACKEND: `http://localhost:${Number(PORT) + 1}` },
  stdio: 'inherit',
});

for (const [child, other] of [
  [app, backend],
  [backend, app],
] as const) {
  child.once('exit', () => other.kill());
}
