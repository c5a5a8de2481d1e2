/*
 * Compares the names used in the source with the texts, icons and files that exist. The source is
 * read once into a single string, from which `find` picks names by pattern; the wizard documents
 * are read as data and searched by field. Most tests filter out what exists and expect an empty
 * rest, so a failure lists the missing names.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { expect, it } from 'vitest';
import { iconIds } from '../drawings/icon-table';
import { furniture } from '../simulator/things/furniture';
import { AssetPath } from '../src/core/settings/asset-path';
import { deviceSupportLinks } from '../src/pairing/data/device-support-links';
import type {
  RepositoryCategory,
  WizardDefinition,
  WizardStep,
} from '../src/pairing/data/wizard-document';
import type { ThingTypeInfo } from '../src/things/data/configuration';

// Everything that the code names must exist: a missing text, icon or picture fails no build.
const src = fileURLToPath(new URL('../src/', import.meta.url));
/**
 * Takes .ts files other than specs, templates, and the JSON under assets/documents; the dots in
 * that pattern match either path separator. The text table stays out, or its content would be
 * searched for names as well.
 */
const code = readdirSync(src, { recursive: true, encoding: 'utf8' })
  .filter((file) => /(?<!\.spec)\.ts$|\.html$|^assets.documents.+\.json$/.test(file))
  .map((file) => readFileSync(src + file, 'utf8'))
  .join('\n');

/**
 * Each pattern needs the g flag, without which `matchAll` throws, and must capture the name in its
 * first group. Duplicates are dropped.
 */
function find(...patterns: readonly RegExp[]): string[] {
  const found = patterns.flatMap((pattern) => [...code.matchAll(pattern)].map(([, name]) => name));
  return [...new Set(found)];
}

function readAsset(file: string) {
  return JSON.parse(readFileSync(`${src}assets/${file}`, 'utf8'));
}

it('has a text for every key', () => {
  const texts = readAsset('i18n/de_DE.json');
  // Walks down the table part by part; once a part is missing, `?.` carries undefined to the end.
  // A key that names a whole group passes too, which the last pattern relies on: `A.B.C_${x}`
  // yields 'A.B'.
  const hasText = (key: string) =>
    key.split('.').reduce((table, part) => table?.[part], texts) !== undefined;
  const keys = find(
    // Whole keys. One that ends in "_" is only the beginning of a key.
    /['"]([A-Z][A-Z\d_-]*(?:\.[A-Z\d_-]+)+(?<!_))['"]/g,
    /(?:translate|instant)\('([\w.-]+)'/g,
    /'(\w[\w.-]*)' \| translate/g,
    // Groups of texts from which the code chooses one.
    /`([A-Z][A-Z_-]*(?:\.[A-Z_-]+)*)\.[A-Z_-]*\$\{/g,
  );
  // An empty list would pass the next check, so a search that finds next to nothing has to fail
  // here.
  expect(keys.length).toBeGreaterThan(10);
  expect(keys.filter((key) => !hasText(key))).toEqual([]);
});

it('has a symbol for every icon', () => {
  // A leading # is left out of the name. The last pattern depends on formatting: it sees only list
  // entries indented by exactly four spaces.
  const ids = find(
    /\b(?:icon|iconId|defaultIcon)(?:: |=)['"]#?([^'"]+)['"]/g,
    /<hbb-svg-icon[^>]*\sid="([^"]+)"/g,
    // The lists of icons that users can choose from.
    /^ {4}'((?:custom_|flush-|scenario-|thing_)[\w-]+)',$/gm,
  );
  expect(ids.length).toBeGreaterThan(10);
  expect(ids.filter((id) => !iconIds.includes(id))).toEqual([]);
});

it('has a file for every illustration', () => {
  const illustrations: Record<string, { pathType: keyof typeof AssetPath; externalPath: string }> =
    readAsset('documents/illustration-paths.json');
  // Only the file name of the external path counts; the folder comes from `AssetPath`.
  const files = Object.values(illustrations).map(
    ({ pathType, externalPath }) => AssetPath[pathType] + externalPath.split('/').at(-1),
  );
  expect(files.filter((file) => !existsSync(src + file))).toEqual([]);
  const ids = find(
    /IllustrationById(?:<\w+>)?\(\s*'([^']+)'/g,
    /\billustration(?:=|: )['"]([^'"]+)['"]/g,
  );
  expect(ids.filter((id) => !illustrations[id])).toEqual([]);
});

// The wizards that add and delete devices: every type, and what their pages name.
const categories: readonly RepositoryCategory[] = readAsset('documents/thing-binding-wizards.json');
const thingTypes = categories.flatMap((category) => category.thingTypes);
/**
 * These wizards keep their pages under `steps`. Renaming that to `postSteps` lets the tests treat
 * them like the others.
 */
const customWizards = (readAsset('documents/thing-type-infos.json') as ThingTypeInfo[])
  .flatMap(({ wizards = [] }) => wizards)
  .map((wizard) => ({ postSteps: (wizard as unknown as { steps: WizardStep[] }).steps }));
const wizards: readonly (WizardDefinition | undefined)[] = [
  ...thingTypes.flatMap(({ bindingWizard, unbindingWizard }) => [bindingWizard, unbindingWizard]),
  ...customWizards,
];

/** All values of a field, however deep it lies. */
function collect(field: string, content: unknown): unknown[] {
  // Ends the descent at plain values. Arrays are walked like objects, so collecting 'a' from { a:
  // 1, b: [{ a: 2 }] } gives [1, 2].
  if (typeof content !== 'object' || content === null) return [];
  return Object.entries(content).flatMap(([name, value]) => [
    ...(name === field ? [value] : []),
    ...collect(field, value),
  ]);
}

const nameFile = (path: unknown) => String(path).split('/').at(-1);

it('has every page to which a wizard leads, and leads to every page', () => {
  const phases = wizards.flatMap((wizard) => [wizard?.preSteps, wizard?.postSteps]);
  expect(phases.length).toBeGreaterThan(40);
  for (const steps of phases) {
    if (!steps) continue;
    // Relies on `params` following directly after the "navigateTo" value in the JSON.
    const targets = [...JSON.stringify(steps).matchAll(/"navigateTo","params":(\d+)/g)];
    // Page 0 is where a phase starts, so it counts as reached without a link.
    const reached = new Set([0, ...targets.map(([, pageId]) => Number(pageId))]);
    // Both sides are sorted as text, which is fine as long as they are sorted alike. A repeated
    // page id fails too, for the set holds it once.
    expect([...reached].sort()).toEqual(steps.map(({ pageId }) => pageId).sort());
  }
});

it('knows the support page of every device on offer', () => {
  const offered = categories.filter(({ name }) => !name.endsWith('.BRIDGES'));
  const uids = offered.flatMap((category) => category.thingTypes).map(({ uid }) => uid);
  expect(uids.filter((uid) => !deviceSupportLinks[uid])).toEqual([]);
});

it('can remove every device that the simulated home lets go', () => {
  const removable = thingTypes.filter((type) => type.unbindingWizard).map(({ uid }) => uid);
  // A type without an unbinding wizard, or missing from the document, lands here and must be
  // marked as undeletable.
  const unremovable = furniture.filter(({ type }) => !removable.includes(type));
  expect(unremovable.filter(({ undeletable }) => !undeletable)).toEqual([]);
});

it('has the icons, pictures and animations of the wizards', () => {
  // An icon URL is cut down to its id: 'x/lamp.svg' becomes 'lamp'.
  const icons = [
    ...collect('iconURL', categories).map((path) => nameFile(path)?.replace('.svg', '')),
    ...collect('iconId', wizards),
  ];
  expect(icons.filter((id) => !iconIds.includes(String(id)))).toEqual([]);
  const files = [
    ...collect('imageURL', thingTypes).map((path) => AssetPath.WIZARD_IMAGES + nameFile(path)),
    ...collect('animationURL', wizards).map((path) => AssetPath.WIZARD_ANIMATIONS + nameFile(path)),
  ];
  expect(files.length).toBeGreaterThan(100);
  expect(files.filter((file) => !existsSync(src + file))).toEqual([]);
});
