import { word } from '../../../framework/LangManager_T';
import { teamOf } from '../../../hero/equipment/tips/sections';
import type { ShenwenInfo } from '../records';

/** Returns the coloured name of the hero who wears the rune, or undefined if no hero wears it. */
export function wearerOf({ $_wearPos, $_isOtherRole }: ShenwenInfo): string | undefined {
  const team = teamOf($_isOtherRole);
  const hero = $_wearPos ? team.f_getItemByPos($_wearPos) : undefined;
  return hero?.f_getColorName2(hero.f_heroCVO?.f_isMainRole ? team.f_roleName : null);
}
export const wearerText = (rune: ShenwenInfo): string =>
  `${word('shenwenIV8')}：${wearerOf(rune) ?? word('shenwenIV14')}`;
