import { models } from '../../../core/registry/models';
import type { JingLingInfo } from '../records';

/** Returns the coloured name of the hero who wears the spirit. A main role has the name of its player. */
export function wearerOf(info: JingLingInfo, roleName?: string | null): string | undefined {
  const hero = info.f_getHeroInfo();
  if (!hero?.f_heroCVO?.f_isMainRole) return hero?.f_colorName;
  return hero.f_getColorName2(roleName || models.$_role?.f_showNickName);
}
