import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { expect, it } from 'vitest';
import { AssetPath } from '../src/core/storage/asset-path';
import { iconIds } from './icon-table';

// What the code names must be there: a missing text, icon or picture shows only to the user.
const src = fileURLToPath(new URL('../src/', import.meta.url));
const code = readdirSync(src, { recursive: true, encoding: 'utf8' })
  .filter((file) => /(?<!\.spec)\.ts$|\.html$/.test(file))
  .map((file) => readFileSync(src + file, 'utf8'))
  .join('\n');

function find(...patterns: readonly RegExp[]): string[] {
  const found = patterns.flatMap((pattern) => [...code.matchAll(pattern)].map(([, name]) => name));
  return [...new Set(found)];
}

function readAsset(file: string) {
  return JSON.parse(readFileSync(`${src}assets/${file}`, 'utf8'));
}

it('has a text for every key', () => {
  const texts = readAsset('i18n/de_DE.json');
  const hasText = (key: string) =>
    key.split('.').reduce((table, part) => table?.[part], texts) !== undefined;
  const keys = find(/'([A-Z][A-Z\d_-]*(?:\.[A-Z\d_-]+)+)'/g);
  expect(keys.length).toBeGreaterThan(10);
  expect(keys.filter((key) => !hasText(key))).toEqual([]);
});

it('has a symbol for every icon', () => {
  const ids = find(/\bicon(?:Id)?: '#?([^']+)'/g, /<hbb-svg-icon[^>]*\sid="([^"]+)"/g);
  expect(ids.length).toBeGreaterThan(10);
  expect(ids.filter((id) => !iconIds.includes(id))).toEqual([]);
});

it('has a file for every illustration', () => {
  const illustrations: Record<string, { pathType: keyof typeof AssetPath; externalPath: string }> =
    readAsset('documents/illustration-paths.json');
  const files = Object.values(illustrations).map(
    ({ pathType, externalPath }) => AssetPath[pathType] + externalPath.split('/').at(-1),
  );
  expect(files.filter((file) => !existsSync(src + file))).toEqual([]);
  const ids = find(/IllustrationById(?:<\w+>)?\(\s*'([^']+)'/g);
  expect(ids.filter((id) => !illustrations[id])).toEqual([]);
});
