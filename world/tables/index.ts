import { features } from '../game';
import type { Texts } from '../WorldFeature';
import { animations } from './effects';
import { writeTables } from './write';

/** All texts of the language table, by group and number. */
export const texts: Texts = merged(features.flatMap((feature) => (feature.texts ? [feature.texts] : [])));

/** Merges the texts of all features. Throws an error if two features have different texts for the same key. */
function merged(textsOfFeatures: readonly Texts[]): Texts {
  const groups: Record<string, Record<number, string>> = {};
  for (const featureTexts of textsOfFeatures) {
    for (const [name, texts] of Object.entries(featureTexts)) {
      groups[name] ??= {};
      for (const [number, text] of Object.entries(texts)) {
        const other = groups[name][Number(number)];
        if (other !== undefined && other !== text) throw new Error(`${name}${number} is both "${other}" and "${text}"`);
        groups[name][Number(number)] = text;
      }
    }
  }
  return groups;
}

/** Content of data.txt for the sample world. */
export function dataFile(): Uint8Array {
  return writeTables([...features.flatMap(({ tables }) => tables ?? []), { f_getAnimation: [animations()] }], texts);
}
