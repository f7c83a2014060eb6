import { models } from '../../core/registry/models';
import { parts } from '../../core/registry/parts';
import { RedId } from '../../home/red/RedId';
import { SceneConst } from '../scenes/SceneConst';
import type { MapBuildCVO } from './tables';

/** Returns the picture of a badge. */
const badgePicture = (id: number) => `map_icon_tips_${id}_png`;

// Numbers of the badges
const MAIL = 301;
const PARTY = 302;
const SOON = 304;
const URGENT = 305;
const BATTLE = 307;
const FLAG = 310;

/**
 * Buildings whose badge depends on what is happening in them, by scene type and building id. The functions get the
 * normal badge of the building and return another one, or undefined to keep it.
 */
const changingBadges: Readonly<Record<number, Readonly<Record<number, (normal: string) => string | undefined>>>> = {
  [SceneConst.$_SCENE_TYPE_GUILD]: {
    [SceneConst.$_BUILD_GUILD_HY]: (normal) => (isRed(RedId.GUILD_ACTIVITY_TIP) ? normal : badgePicture(PARTY)),
    [SceneConst.$_BUILD_GUILD_BATTLE](normal) {
      if (isRed(RedId.GUILD_WAR_TIP_2)) return badgePicture(URGENT);
      if (isRed(RedId.GUILD_WAR_TIP)) return normal;
      if (isRed(RedId.STRONGHOLDS_TIP)) return badgePicture(FLAG);
      if (isRed(RedId.STRONGHOLDS_TIP_2)) return badgePicture(SOON);
      return isRed(RedId.GUILD_GUARD_TIP) ? badgePicture(FLAG) : undefined;
    },
  },
  [SceneConst.$_SCENE_TYPE_YEWAI]: {
    [SceneConst.$_BUILD_ARENA]() {
      if (isRed(RedId.ARENA_TIP) || isRed(RedId.CROSS_LADDER_TIP) || !isRed(RedId.SANCTUARY_TIP)) return undefined;
      const sanctuaries = parts.get('sanctuaryTips');
      if (sanctuaries.isLost) return badgePicture(URGENT);
      return sanctuaries.canFight ? badgePicture(BATTLE) : undefined;
    },
    [SceneConst.$_BUILD_VIVO]: () =>
      !isRed(RedId.WORLD_BOSS_TIP) && isRed(RedId.SEAL_MAP_TIP) ? badgePicture(URGENT) : undefined,
  },
};
function isRed(id: number): boolean {
  return models.red.f_isRed(id);
}

/** Returns the picture of a building's badge, or null if it has none. */
export function tipBadge(building: MapBuildCVO): string | null {
  const normal = building.$_tipsResId > 0 ? badgePicture(building.$_tipsResId) : '';
  return (changingBadges[building.$_buildType]?.[building.id]?.(normal) ?? normal) || null;
}

/**
 * Returns the picture of the second badge, or null. Only the dragon cave (`pve/dragoncave`) has a second badge. The
 * badge tells the player that rewards are waiting in the cave, or that another player has taken his place there.
 */
export function secondBadge(building: MapBuildCVO): string | null {
  const isCave = building.$_buildType === SceneConst.$_SCENE_TYPE_YEWAI && building.id === SceneConst.$_BUILD_MOLONG;
  const cave = isCave ? models.f_getMolong() : undefined;
  if (cave?.f_isMailTips) return badgePicture(MAIL);
  return cave?.f_isRobTips ? badgePicture(URGENT) : null;
}
