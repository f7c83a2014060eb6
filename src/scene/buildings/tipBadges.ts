import { models } from '../../core/registry/models';
import { SceneConst } from '../scenes/SceneConst';
import type { MapBuildCVO } from './tables';

const badge = (id: number) => `map_icon_tips_${id}_png`;

// What the badges of the maps say
const MAIL = 301;
const PARTY = 302;
const SOON = 304;
const URGENT = 305;
const BATTLE = 307;
const FLAG = 310;

/** The buildings whose badge depends on what is going on; none for the badge that the building always has. */
const special: Readonly<Record<number, Readonly<Record<number, (own: string) => string | undefined>>>> = {
  [SceneConst.$_SCENE_TYPE_GUILD]: {
    [SceneConst.$_BUILD_GUILD_HY]: (own) => (isRed(56) ? own : badge(PARTY)),
    [SceneConst.$_BUILD_GUILD_BATTLE](own) {
      if (isRed(64)) return badge(URGENT);
      if (isRed(63)) return own;
      if (isRed(67)) return badge(FLAG);
      if (isRed(68)) return badge(SOON);
      return isRed(57) ? badge(FLAG) : undefined;
    },
  },
  [SceneConst.$_SCENE_TYPE_YEWAI]: {
    [SceneConst.$_BUILD_ARENA]() {
      if (isRed(32) || isRed(35) || !isRed(130)) return undefined;
      const arena = models.find('f_getArena');
      if (arena?.f_ShowShengDianBeiQiangTip()) return badge(URGENT);
      return arena?.f_ShowShengDianBattleTip() ? badge(BATTLE) : undefined;
    },
    [SceneConst.$_BUILD_VIVO]: () => (!isRed(44) && isRed(218) ? badge(URGENT) : undefined),
  },
};
function isRed(id: number): boolean {
  return models.get('red').f_isRed(id);
}

/** The picture of the badge above a building that has something to tell. */
export function tipBadge(building: MapBuildCVO): string | null {
  const own = building.$_tipsResId > 0 ? badge(building.$_tipsResId) : '';
  return (special[building.$_buildType]?.[building.id]?.(own) ?? own) || null;
}

/** The dragon cave tells of gains and robbers with a second one. */
export function secondBadge(building: MapBuildCVO): string | null {
  const isCave = building.$_buildType === SceneConst.$_SCENE_TYPE_YEWAI && building.id === SceneConst.$_BUILD_MOLONG;
  const cave = isCave ? models.find('f_getMolong') : undefined;
  if (cave?.f_isMailTips) return badge(MAIL);
  return cave?.f_isRobTips ? badge(URGENT) : null;
}
