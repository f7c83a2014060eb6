import { GameManager } from '../../../core/GameManager';

/**
 * Each kind of rune is made for one group of heroes: main role, ranged heroes, supports, warriors or tanks. This list
 * contains a picture and the word key of the name for each group. `f_getLocationByPos` returns the 1-based index.
 */
const HEROES = [
  ['juese_location_3_png', 'shenwenIV54'],
  ['juese_location_4_png', 'shenwenIV55'],
  ['juese_location_5_png', 'shenwenIV56'],
  ['juese_location_2_png', 'shenwenIV57'],
  ['juese_location_1_png', 'shenwenIV58'],
] as const;
/** Picture and word key for items that upgrade any rune. The kind of these items is 0. */
const ALL_HEROES = ['juese_location_1_png', 'shenwenIV59'] as const;

/** Returns the picture and the name of the group of heroes that a kind of rune is made for. */
export function heroesFor(kind: number): readonly [image: string, word: string] {
  return HEROES[GameManager.cvo.f_getShenwenConst().getInfo().f_getLocationByPos(kind) - 1] ?? ALL_HEROES;
}
