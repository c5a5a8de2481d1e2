// Checks everything that has to be right before a change goes on. Plain JavaScript, for on a fresh
// clone there is nothing yet to run TypeScript with.
import { installPackages } from './packages.mjs';

installPackages();
const { register } = await import('tsx/esm/api');
register();
await import('./checks.ts');
