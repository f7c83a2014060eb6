import { features } from '../game';
import { common } from './common';
import { hints } from './hints';
import { lettered } from './lettered';
import type { Look } from './looks';
import { moments } from './moments';
import { screens } from './screens';
import { MissingDescription, words } from './words';

for (const feature of features) Object.assign(words, feature.words);
const artOfFeatures = features.flatMap((feature) => feature.art ?? []);
/**
 * A family contains the looks of all pictures whose names match a pattern. This list contains all families except
 * `hints`, which guesses looks from parts of the names.
 */
const described = [...artOfFeatures, ...moments, ...common, ...lettered, ...screens];
/** All families. The first match applies. `hints` is last, because it matches every name. */
const families = [...described, ...hints];

/** Returns the pattern of the family that draws a picture. */
export const familyOf = (name: string): RegExp | undefined => families.find(([names]) => names.test(name))?.[0];
/**
 * Returns the look of a picture in a sheet. If the name does not say what to draw, `hints` throws an error that
 * explains how to describe the picture.
 */
export function lookOf(name: string): Look {
  for (const [names, look] of families) {
    const match = names.exec(name);
    if (match) return look(name, ...match.slice(1));
  }
  throw new Error(`No pattern matches the picture "${name}"`);
}
/** Returns true if only the families of `hints` match the name of the picture. */
export function isGuessed(name: string): boolean {
  return !described.some(([names]) => names.test(name));
}
/** Returns false if the name of a picture does not say what to draw. */
export function hasLook(name: string): boolean {
  try {
    return !!lookOf(name);
  } catch (error) {
    if (error instanceof MissingDescription) return false;
    throw error;
  }
}
