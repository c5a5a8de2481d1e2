import { readdirSync, readFileSync, writeFileSync } from 'node:fs';

// Writes the licences of all packages that are part of the app, for the page that lists them.

interface Manifest {
  readonly name: string;
  readonly license?: string;
  readonly dependencies?: Readonly<Record<string, string>>;
}

const root = new URL('../', import.meta.url);
const folderOf = (name: string) => new URL(`node_modules/${name}/`, root);
const readManifest = (folder: URL): Manifest =>
  JSON.parse(readFileSync(new URL('package.json', folder), 'utf8'));

function collect(manifest: Manifest, found = new Map<string, Manifest>()): Map<string, Manifest> {
  for (const name of Object.keys(manifest.dependencies ?? {})) {
    if (found.has(name)) continue;
    found.set(name, readManifest(folderOf(name)));
    collect(found.get(name)!, found);
  }
  return found;
}

function licenseText(name: string): string {
  const file = readdirSync(folderOf(name)).find((entry) => /^licen[cs]e/i.test(entry));
  if (!file) return '';
  const text = readFileSync(new URL(file, folderOf(name)), 'utf8').trim();
  const escaped = text.replace(/&/g, '&amp;').replace(/</g, '&lt;');
  return `<p>${escaped.replace(/\r?\n\s*\r?\n/g, '</p><p>')}</p>`;
}

const packages = collect(readManifest(root));
// Only its drawings are shipped.
packages.set('@mdi/svg', readManifest(folderOf('@mdi/svg')));
const licenses = [...packages.values()]
  .sort((a, b) => a.name.localeCompare(b.name))
  .map(({ name, license }) => ({ name, licenseType: license, licenseText: licenseText(name) }));

const file = new URL('src/assets/documents/menu-content/license-content.json', root);
writeFileSync(file, JSON.stringify(licenses));
console.log(`${licenses.length} licences`);
