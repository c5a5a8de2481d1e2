import { readFileSync, writeFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';

// Makes the scripts that the first view needs start quickly, and fails when they grow too large. That
// the build joins them to few files matters as much: each one takes the browser some milliseconds. The
// budgets of `angular.json` count bytes before compression, which say little about the time they take.
const LIMIT_KB = 350;
const app = new URL('../dist/app/', import.meta.url);

/** A script with all that it imports at once; what it imports when needed does not count. */
function withImports(name: string, found = new Map<string, string>()): Map<string, string> {
  if (found.has(name)) return found;
  const code = readFileSync(new URL(name, app), 'utf8');
  found.set(name, code);
  for (const [, imported] of code.matchAll(/(?:from|import)\s*"\.\/([^"]+\.js)"/g)) {
    withImports(imported, found);
  }
  return found;
}

const page = readFileSync(new URL('index.html', app), 'utf8');
const [, main] = /<script src="([^"]+)" type="module">/.exec(page)!;
const scripts = withImports(main);

// Chromium keeps the compiled code of scripts, but after its next start it uses that only for modules
// that were preloaded as plain scripts. "crossorigin" makes it the request that the module makes.
const preloads = [...scripts.keys()].map(
  (name) => `<link rel="preload" as="script" crossorigin href="${name}">`,
);
writeFileSync(
  new URL('index.html', app),
  page
    .replaceAll(/<link rel="modulepreload"[^>]*>/g, '')
    .replace('<link rel="stylesheet"', `${preloads.join('')}$&`),
);
// Functions that run only after the scripts are compiled with them, and so they are kept, too.
for (const [name, code] of scripts) {
  writeFileSync(new URL(name, app), `//# allFunctionsCalledOnLoad\n${code}`);
}

const sizes = [...scripts].map(([name, code]) => [name, gzipSync(code).length / 1000] as const);
const total = Math.round(sizes.reduce((sum, [, size]) => sum + size, 0));
console.log(`First view: ${total} of ${LIMIT_KB} KB of compressed scripts`);
if (total > LIMIT_KB) {
  console.error(sizes);
  process.exitCode = 1;
}
