import { features } from '../game';
import { common } from './common';
import { hints } from './hints';
import { lettered } from './lettered';
import type { Look } from './looks';
import { moments } from './moments';
import { screens } from './screens';
import { MissingDescription, words } from './words';

for (const feature of features) Object.assign(words, feature.words);
const own = features.flatMap((feature) => feature.art ?? []);
const described = [...own, ...moments, ...common, ...lettered, ...screens];
const families = [...described, ...hints];

/** Returns the pattern that determines the look of a picture. */
export const familyOf = (name: string): RegExp | undefined => families.find(([names]) => names.test(name))?.[0];
/** Returns the look of a picture in a sheet. If there is none, throws an error that explains how to add it. */
export function lookOf(name: string): Look {
  for (const [names, look] of families) {
    const match = names.exec(name);
    if (match) return look(name, ...match.slice(1));
  }
  throw new Error(`No pattern matches the picture "${name}"`);
}
/** Returns true if the picture has no explicit description, so that its look is derived from parts of its name. */
export function isGuessed(name: string): boolean {
  return !described.some(([names]) => names.test(name));
}
export function hasLook(name: string): boolean {
  try {
    return !!lookOf(name);
  } catch (error) {
    if (error instanceof MissingDescription) return false;
    throw error;
  }
}
