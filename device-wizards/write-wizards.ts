/*
 * Writes the categories as one JSON document, where undefined fields such as missing `postSteps`
 * drop out.
 */
import { writeFileSync } from 'node:fs';
import { categories } from './thing-types';

const file = new URL('../src/assets/documents/thing-binding-wizards.json', import.meta.url);
writeFileSync(file, JSON.stringify(categories));
const count = categories.flatMap(({ thingTypes }) => thingTypes).length;
console.log(`${count} device types with their wizards`);
