import { GameManager } from '../../../core/GameManager';

/** Picture and name of the heroes for whom a rune is made, by the result of `f_getLocationByPos`. */
const PLACES = [
  ['juese_location_3_png', 'shenwenIV54'],
  ['juese_location_4_png', 'shenwenIV55'],
  ['juese_location_5_png', 'shenwenIV56'],
  ['juese_location_2_png', 'shenwenIV57'],
  ['juese_location_1_png', 'shenwenIV58'],
] as const;
const ANY = ['juese_location_1_png', 'shenwenIV59'] as const;

export function placeOf(kind: number): readonly [image: string, word: string] {
  return PLACES[GameManager.cvo.f_getShenwenConst().getInfo().f_getLocationByPos(kind) - 1] ?? ANY;
}
