import { readFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';

// Fails when the scripts that the first view needs grow too large. The budgets of `angular.json`
// count bytes before compression, which say little about the time they take.
const LIMIT_KB = 350;
const app = new URL('../dist/app/', import.meta.url);

/** A script with all that it imports at once; what it imports when needed does not count. */
function withImports(name: string, found = new Map<string, number>()): Map<string, number> {
  if (found.has(name)) return found;
  const code = readFileSync(new URL(name, app), 'utf8');
  found.set(name, gzipSync(code).length / 1000);
  for (const [, imported] of code.matchAll(/(?:from|import)\s*"\.\/([^"]+\.js)"/g)) {
    withImports(imported, found);
  }
  return found;
}

const page = readFileSync(new URL('index.html', app), 'utf8');
const entries = [...page.matchAll(/<script src="([^"]+)"/g)].map(([, name]) => name);
const sizes = entries.reduce((found, name) => withImports(name, found), new Map<string, number>());
const total = Math.round([...sizes.values()].reduce((sum, size) => sum + size, 0));
console.log(`First view: ${total} of ${LIMIT_KB} KB of compressed scripts`);
if (!entries.length || total > LIMIT_KB) {
  console.error(sizes);
  process.exitCode = 1;
}
