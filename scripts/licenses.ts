import { build } from 'esbuild';
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

// Writes the licences of all packages that are part of the app, for the page that lists them.

const root = new URL('../', import.meta.url);
const file = new URL('src/assets/documents/menu-content/license-content.json', root);

/** Finds the packages in the app by a bundler, for not all that is installed ends up in the app. */
async function findPackages(): Promise<string[]> {
  const { metafile } = await build({
    absWorkingDir: fileURLToPath(root),
    entryPoints: ['src/main.ts'],
    bundle: true,
    splitting: true,
    format: 'esm',
    outdir: 'dist',
    write: false,
    metafile: true,
  });
  const bundled = Object.values(metafile.outputs).flatMap(({ inputs }) => Object.keys(inputs));
  const names = bundled.flatMap(
    (path) => path.match(/node_modules\/((?:@[^/]+\/)?[^/]+)\/(?!.*node_modules)/)?.[1] ?? [],
  );
  // The package of the icons is used only by the drawings, which the bundler does not see.
  return [...new Set([...names, '@mdi/svg'])].sort();
}

function readLicense(name: string): { licenseType: string; licenseText: string } {
  const folder = new URL(`node_modules/${name}/`, root);
  const { license } = JSON.parse(readFileSync(new URL('package.json', folder), 'utf8'));
  const licenseFile = readdirSync(folder).find((entry) => /^licen[cs]e/i.test(entry));
  if (!licenseFile) throw new Error(`${name} comes without the text of its licence.`);
  const text = readFileSync(new URL(licenseFile, folder), 'utf8').trim();
  const escaped = text.replace(/&/g, '&amp;').replace(/</g, '&lt;');
  const paragraphs = escaped.split(/\r?\n\s*\r?\n/).map((paragraph) => `<p>${paragraph}</p>`);
  return { licenseType: license, licenseText: paragraphs.join('') };
}

const licenses = (await findPackages()).map((name) => ({ name, ...readLicense(name) }));
writeFileSync(file, JSON.stringify(licenses));
console.log(`${licenses.length} licences`);
