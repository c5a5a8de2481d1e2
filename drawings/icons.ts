import { mkdirSync, writeFileSync } from 'node:fs';
import { iconIds, iconSymbol } from './icon-table';

// Writes the sheet of symbols that the page embeds and `hbb-svg-icon` refers to.
const folder = new URL('../src/assets/icons/', import.meta.url);
const sheet = `<svg xmlns="http://www.w3.org/2000/svg">${iconIds.map(iconSymbol).join('')}</svg>`;

mkdirSync(folder, { recursive: true });
writeFileSync(new URL('icons.json', folder), JSON.stringify({ content: sheet }));
console.log(`${iconIds.length} icons`);
