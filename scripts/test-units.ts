import { spawnSync } from 'node:child_process';
import { findBrowser } from './browser';

// `ng test` looks for a browser only in CHROME_BIN.
const env = { ...process.env, CHROME_BIN: findBrowser() };
const { status } = spawnSync('ng', ['test', ...process.argv.slice(2)], { env, stdio: 'inherit' });
process.exitCode = status ?? 1;
