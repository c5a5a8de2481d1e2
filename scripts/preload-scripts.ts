import { readFileSync, rmSync, writeFileSync } from 'node:fs';

// Lets the built page preload the scripts of the first view. Chromium keeps their compiled code, but
// after its next start it uses that only for modules that were preloaded as plain scripts, which the
// build cannot do by itself. "crossorigin" makes it the request that the module makes.
interface Output {
  readonly entryPoint?: string;
  readonly imports: readonly { readonly path: string; readonly kind: string }[];
}

const app = new URL('../dist/app/', import.meta.url);
const index = new URL('index.html', app);
/** The build's list of its files. It is not a part of the app. */
const stats = new URL('stats.json', app);
const outputs: Record<string, Output> = JSON.parse(readFileSync(stats, 'utf8')).outputs;
rmSync(stats);

const scripts = new Set(
  Object.keys(outputs).filter((name) => outputs[name].entryPoint === 'src/main.ts'),
);
// The loop also visits the names that are added to the set meanwhile.
for (const name of scripts) {
  for (const { path, kind } of outputs[name].imports) {
    if (kind === 'import-statement') scripts.add(path);
  }
}
const links = [...scripts].map(
  (name) => `<link rel="preload" as="script" crossorigin href="${name}">`,
);
writeFileSync(index, readFileSync(index, 'utf8').replace('</head>', `${links.join('')}</head>`));
