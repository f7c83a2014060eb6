import { models } from '../../../core/registry/models';
import type { JingLingInfo } from '../records';

/**
 * Returns the coloured name of the hero who wears the spirit, or undefined if no hero wears it. `roleName` is the name
 * to use if he is a main role. By default, it is the player's own name.
 */
export function wearerOf(info: JingLingInfo, roleName?: string | null): string | undefined {
  const hero = info.f_getHeroInfo();
  if (!hero?.f_heroCVO?.f_isMainRole) return hero?.f_colorName;
  return hero.f_getColorName2(roleName || models.$_role?.f_showNickName);
}
