import { GameManager } from '../../../core/GameManager';

/**
 * Pictures and names of the heroes that runes are made for. `f_getLocationByPos` returns a position in this list,
 * beginning with 1.
 */
const HEROES = [
  ['juese_location_3_png', 'shenwenIV54'],
  ['juese_location_4_png', 'shenwenIV55'],
  ['juese_location_5_png', 'shenwenIV56'],
  ['juese_location_2_png', 'shenwenIV57'],
  ['juese_location_1_png', 'shenwenIV58'],
] as const;
/** For a rune that suits all heroes. */
const ALL_HEROES = ['juese_location_1_png', 'shenwenIV59'] as const;

/** Returns the picture and the name of the heroes that a kind of rune is made for. */
export function heroesFor(kind: number): readonly [image: string, word: string] {
  return HEROES[GameManager.cvo.f_getShenwenConst().getInfo().f_getLocationByPos(kind) - 1] ?? ALL_HEROES;
}
