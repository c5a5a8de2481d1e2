import { execFileSync } from 'node:child_process';
import { fileURLToPath } from 'node:url';
import { startSimulator } from '../../simulator/server';

/** Builds the app as developers run it, with its checks, and serves it from the simulated home. */
export default async function startHome(): Promise<() => Promise<void>> {
  execFileSync('npm', ['run', 'build:journeys'], { stdio: ['ignore', 'ignore', 'inherit'] });
  const appFolder = fileURLToPath(new URL('../../dist/journeys', import.meta.url));
  const simulator = await startSimulator({ appFolder });
  // Every worker reads the configuration again.
  process.env['APP_URL'] = simulator.url;
  return simulator.close;
}
