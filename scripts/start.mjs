// Builds the app and serves it from the simulated home. Plain JavaScript, for on a fresh clone there
// is nothing yet to run TypeScript with.
import { spawnSync } from 'node:child_process';
import { existsSync, statSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

process.chdir(fileURLToPath(new URL('..', import.meta.url)));

const installed = 'node_modules/.package-lock.json';
if (!existsSync(installed) || statSync(installed).mtimeMs < statSync('package-lock.json').mtimeMs) {
  run('Installing packages', 'npm install --no-audit --no-fund');
}
run('Building the app', 'npm run build');

const { register } = await import('tsx/esm/api');
register();
await import('../simulator/main.ts');

/** Shows what the command wrote only when it fails. */
function run(step, command) {
  console.log(`${step} …`);
  const { status, stdout, stderr } = spawnSync(command, { shell: true, encoding: 'utf8' });
  if (status === 0) return;
  console.error(stdout + stderr);
  process.exit(1);
}
