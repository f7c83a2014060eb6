import { events } from '../../framework/events';

/** Types of scenes, and the ids of the buildings in each scene. */
export class SceneConst {
  static readonly $_SCENE_TYPE_MAIN = 1;
  /** The idle map, where the idle battle takes place. */
  static readonly $_SCENE_TYPE_HOOK = 2;
  /** Battles of most modes. */
  static readonly $_SCENE_TYPE_FUBEN = 3;
  static readonly $_SCENE_TYPE_GUILD = 4;
  static readonly $_SCENE_TYPE_YEWAI = 5;
  static readonly $_SCENE_TYPE_ARENA = 6;
  /** Maps behind the screens of a feature, such as `guild/escort`. */
  static readonly $_SCENE_TYPE_OTHER2 = 7;

  // City
  static readonly $_BUILD_LIANQI = 1;
  static readonly $_BUILD_ZHAOMU = 2;
  static readonly $_BUILD_HUISHOU = 3;
  static readonly $_BUILD_SHENWEN = 5;
  static readonly $_BUILD_RANK = 6;
  static readonly $_BUILD_HERO_SANTA = 7;
  static readonly $_BUILD_SHOP = 8;
  static readonly $_BUILD_DX_ZHAOMU = 9;
  static readonly $_BUILD_JINGLING = 11;
  static readonly $_BUILD_HERO_HOUSE = 12;
  static readonly $_BUILD_CAMP_ST = 13;

  // Field
  static readonly $_BUILD_ARENA = 1;
  static readonly $_BUILD_WUJIN = 2;
  static readonly $_BUILD_YOULI = 4;
  static readonly $_BUILD_FUBEN = 5;
  static readonly $_BUILD_VIVO = 8;
  static readonly $_BUILD_MOLONG = 9;
  static readonly $_BUILD_XSRW = 10;
  static readonly $_BUILD_SHEGNDIAN = 12;
  static readonly $_BUILD_DILAO = 13;
  static readonly $_BUILD_MAOXIAN = 14;
  static readonly $_BUILD_WAR_COLLEGE = 15;
  static readonly $_BUILD_SP_TREA = 16;
  static readonly $_BUILD_YONGZHEZHILU = 17;

  // Guild
  static readonly $_BUILD_GUILD_ZD = 1;
  static readonly $_BUILD_GUILD_PAIMAI = 2;
  static readonly $_BUILD_GUILD_SKILL = 3;
  static readonly $_BUILD_GUILD_HY = 4;
  static readonly $_BUILD_GUILD_BOSS = 5;
  static readonly $_BUILD_GUILD_COPY = 6;
  static readonly $_BUILD_GUILD_BATTLE = 7;
  static readonly $_BUILD_GUILD_SHOP = 8;
  static readonly $_BUILD_GUILD_HELP = 10;

  /** Returns whether battles take place in this type of scene, so that the home screen shows their controls. */
  static f_isShowBattle(type: number): boolean {
    return (
      type === SceneConst.$_SCENE_TYPE_HOOK ||
      type === SceneConst.$_SCENE_TYPE_FUBEN ||
      type === SceneConst.$_SCENE_TYPE_ARENA
    );
  }
}

/** Events of `SceneModel`. */
export const SceneEvent = events(
  /** The scene has changed, or was shown again. */
  '$_UPD_SCENE_ID',
  /** A view has been closed and the scene is visible again. */
  '$_BACT_TO_SCENE',
);
