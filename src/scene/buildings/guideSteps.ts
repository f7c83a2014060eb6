/*
 * Maps a scene type and a building id to the guide function and guide step of that building. The
 * scene type is the outer key because a building id counts only within its map. Guild scenes have
 * no entry and other buildings may lack one, so a reader must expect undefined at both levels,
 * although the `Record` types do not say so.
 */
import { GuideConst } from '../../home/guide/GuideConst';
import { SceneConst } from '../scenes/SceneConst';

interface GuideStep {
  /** Number of the building's function, `GuideConst.$_GROUP_…`. The building shows the "new" mark of this function. */
  group: number;
  /** Step of the guide in which the player taps the building. */
  type: number;
}
/**
 * Both arguments are plain numbers, so the compiler does not notice if they are swapped: the
 * `$_GROUP_` constant goes first, the `$_TYPE_` constant second. The constants cannot be derived
 * from the building's name, as `$_BUILD_HUISHOU` with `$_GROUP_GONGFANG` shows.
 */
const step = (group: number, type: number): GuideStep => ({ group, type });

/** Guides that lead to a building, by scene type and building id. */
export const guideSteps: Readonly<Record<number, Readonly<Record<number, GuideStep>>>> = {
  [SceneConst.$_SCENE_TYPE_MAIN]: {
    [SceneConst.$_BUILD_LIANQI]: step(GuideConst.$_GROUP_LIANQI, GuideConst.$_TYPE_MAP_LIANQI),
    [SceneConst.$_BUILD_ZHAOMU]: step(GuideConst.$_GROUP_ZHAOMU, GuideConst.$_TYPE_MAP_ZHAOMU),
    [SceneConst.$_BUILD_HUISHOU]: step(GuideConst.$_GROUP_GONGFANG, GuideConst.$_TYPE_MAP_GONGFANG),
    [SceneConst.$_BUILD_SHENWEN]: step(GuideConst.$_GROUP_SHENWEN, GuideConst.$_TYPE_MAP_SHENWEN),
    [SceneConst.$_BUILD_SHOP]: step(GuideConst.$_GROUP_SHOP, GuideConst.$_TYPE_HOME_SHOP),
    [SceneConst.$_BUILD_DX_ZHAOMU]: step(GuideConst.$_GROUP_SKZF, GuideConst.$_TYPE_MAP_SKZF),
    [SceneConst.$_BUILD_JINGLING]: step(GuideConst.$_GROUP_JINGLING, GuideConst.$_TYPE_MAP_JINGLING),
    [SceneConst.$_BUILD_HERO_HOUSE]: step(GuideConst.$_GROUP_YXSD, GuideConst.$_TYPE_MAP_YXSD),
  },
  [SceneConst.$_SCENE_TYPE_YEWAI]: {
    [SceneConst.$_BUILD_ARENA]: step(GuideConst.$_GROUP_ARENA_COMBAT, GuideConst.$_TYPE_MAP_ARENA),
    [SceneConst.$_BUILD_WUJIN]: step(GuideConst.$_GROUP_WUJIN_COMBAT, GuideConst.$_TYPE_MAP_WUJIN),
    [SceneConst.$_BUILD_FUBEN]: step(GuideConst.$_GROUP_FUBAN, GuideConst.$_TYPE_MAP_FUBEN),
    [SceneConst.$_BUILD_VIVO]: step(GuideConst.$_GROUP_VIVO, GuideConst.$_TYPE_MAP_VIVO),
    [SceneConst.$_BUILD_MOLONG]: step(GuideConst.$_GROUP_MOLONG, GuideConst.$_TYPE_MAP_MOLONG),
    [SceneConst.$_BUILD_XSRW]: step(GuideConst.$_GROUP_XSRW, GuideConst.$_TYPE_MAP_XSRW),
    [SceneConst.$_BUILD_SHEGNDIAN]: step(GuideConst.$_GROUP_SHENGDIAN, GuideConst.$_TYPE_MAP_SHENGDIAN),
    [SceneConst.$_BUILD_DILAO]: step(GuideConst.$_GROUP_DINAO, GuideConst.$_TYPE_MAP_DILAO),
    [SceneConst.$_BUILD_WAR_COLLEGE]: step(GuideConst.$_GROUP_MAP_WAR_COLLEGE, GuideConst.$_TYPE_MAP_WAR_COLLEGE),
  },
};
