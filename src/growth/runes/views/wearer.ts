import { word } from '../../../framework/LangManager_T';
import { teamOf } from '../../../hero/equipment/tips/sections';
import type { ShenwenInfo } from '../records';

/** Returns the name of the hero who wears the rune, in its colour. Returns undefined if nobody wears the rune. */
export function wearerOf({ $_wearPos, $_isOtherRole }: ShenwenInfo): string | undefined {
  const team = teamOf($_isOtherRole);
  const hero = $_wearPos ? team.f_getItemByPos($_wearPos) : undefined;
  return hero?.f_getColorName2(hero.f_heroCVO?.f_isMainRole ? team.f_roleName : null);
}
export const wearerText = (rune: ShenwenInfo): string =>
  `${word('shenwenIV8')}：${wearerOf(rune) ?? word('shenwenIV14')}`;
