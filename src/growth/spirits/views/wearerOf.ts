import { models } from '../../../core/registry/models';
import type { JingLingInfo } from '../records';

/**
 * Returns the name of the hero who wears the spirit, in its colour. `roleName` is the name of the main role; without
 * it, this is the player's own name. Returns undefined if nobody wears the spirit.
 */
export function wearerOf(info: JingLingInfo, roleName?: string | null): string | undefined {
  const hero = info.f_getHeroInfo();
  if (!hero?.f_heroCVO?.f_isMainRole) return hero?.f_colorName;
  return hero.f_getColorName2(roleName || models.$_role?.f_showNickName);
}
