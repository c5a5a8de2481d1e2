// Builds the app and serves it from the simulated home. Plain JavaScript, for on a fresh clone there
// is nothing yet to run TypeScript with.
import { spawnSync } from 'node:child_process';
import { installPackages } from './packages.mjs';

installPackages();
console.log('Building the app …');
const { status, stdout, stderr } = spawnSync('npm run build', { shell: true, encoding: 'utf8' });
if (status !== 0) {
  console.error(stdout + stderr);
  process.exit(1);
}

const { register } = await import('tsx/esm/api');
register();
await import('../simulator/main.ts');
