import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { tables } from '../../core/registry/tables';
import { ViewId } from '../../core/ViewId';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { ViewExtArgKey_T, ViewOpenType_T } from '../../framework/ui/ViewConst';
import { SceneType } from './SceneType';

const $_HIDE_AUTO = 1;
const $_HIDE_JIASU = 2;
const $_HIDE_SKIP = 4;
const $_HIDE_NEXT = 8;
const $_HIDE_REPLAY = 16;
const $_HIDE_JIXU = 32;
const $_HIDE_TONGJI = 64;
const $_HIDE_ZCTZ = 128;

const either = (bits: readonly number[]) => bits.reduce((all, bit) => all | bit, 0);
const $_HIDE_GUIDE_LIST = [
  ...[$_HIDE_JIASU, $_HIDE_SKIP, $_HIDE_NEXT, $_HIDE_REPLAY],
  ...[$_HIDE_JIXU, $_HIDE_TONGJI, $_HIDE_ZCTZ],
] as const;
const $_PVP_HIDE_LIST = [$_HIDE_AUTO, $_HIDE_NEXT, $_HIDE_JIXU, $_HIDE_ZCTZ] as const;
const PVP = either($_PVP_HIDE_LIST);

interface Policy {
  /** Against another player's line-up. */
  isPvP?: boolean;
  /** The two players stand at the top. */
  header?: boolean;
  /** The damage shows while the battle runs. */
  damage?: boolean;
  /** Nobody switches automatic fighting off. */
  auto?: boolean | (() => boolean);
  /** The result shows what the role has gained in experience. */
  exp?: boolean;
  /** Seconds after which the result closes by itself. */
  countDown?: number | (() => number);
  /** A loss, too, shows on the screen for wins, which may celebrate any outcome. */
  failShowsWin?: boolean;
  winAni?: boolean;
  /** Buttons that this mode has no use for. */
  hides?: number | (() => number);
  /** The screen behind the result. */
  back?: number | (() => number | undefined);
}

const player = { isPvP: true, auto: true, hides: PVP };
const boss = { failShowsWin: true, winAni: true, hides: PVP };

const policies: Record<number, Policy> = {
  [SceneType.$_GUIDE]: {
    exp: true,
    hides: () =>
      either($_HIDE_GUIDE_LIST) | (GameManager.$_model.f_getBattle().$_guideBattleId === 1 ? $_HIDE_AUTO : 0),
    back: ViewId.IDLE_SCENE,
  },
  [SceneType.$_CHECKPOINT]: {
    auto: () => (GameManager.$_model.$_role?.$_curBattleCheckPoint ?? 0) > lastGuideBattle(),
    exp: true,
    countDown: 10,
    back: ViewId.IDLE_SCENE,
  },
  [SceneType.$_WUJIN]: {
    countDown: 10,
    hides: $_HIDE_SKIP | $_HIDE_ZCTZ,
    back: () => (models.find('f_getDungeon')?.f_isTowerFinish ? undefined : ViewId.TOWER),
  },
  [SceneType.$_ARENA]: { ...player, failShowsWin: true, back: ViewId.ARENA },
  [SceneType.$_GBOSS]: { ...boss, auto: true, hides: PVP | $_HIDE_TONGJI, back: ViewId.GBOSS2 },
  [SceneType.$_GBOSS_PVP]: { ...player, back: ViewId.GBOSS2 },
  [SceneType.$_VIVO]: { ...boss, damage: true, back: ViewId.VIVO2 },
  [SceneType.$_VIVO_PVP]: { ...player, back: ViewId.VIVO2 },
  [SceneType.$_MOLONG_PVP]: {
    ...player,
    countDown: () =>
      tables.has('f_getMolong') ? (GameManager.cvo.f_getMolong().f_labelObj.f_get(13)?.f_getNumber() ?? 0) : 0,
    back: ViewId.MOLONG,
  },
  [SceneType.$_GWARD]: { ...player, back: ViewId.GWARD },
  // The retry would start the boss of the main line.
  [SceneType.$_DAILY_DUN]: { hides: $_HIDE_SKIP | $_HIDE_NEXT | $_HIDE_ZCTZ, back: ViewId.RICHANG_FUBEN },
  [SceneType.$_SHENGDIAN]: { isPvP: true, hides: $_HIDE_SKIP | $_HIDE_NEXT | $_HIDE_ZCTZ, back: ViewId.SANCTUARY },
  [SceneType.$_MAOXIAN]: { hides: $_HIDE_NEXT | $_HIDE_ZCTZ, back: ViewId.MAO_XIAN },
  [SceneType.$_QX_DILAO]: { countDown: 10, hides: $_HIDE_SKIP | $_HIDE_NEXT | $_HIDE_ZCTZ, back: ViewId.DI_LAO },
  [SceneType.$_NEWYEAR_BOSS]: { ...boss, auto: true, hides: PVP | $_HIDE_SKIP, back: ViewId.ACTIVITY_TITLE2 },
  [SceneType.$_KUAFU_1V1]: { ...player, failShowsWin: true, back: ViewId.CROSS_PVP },
  [SceneType.$_GCOPY]: { ...boss, auto: true, back: ViewId.GUILD_COPY },
  [SceneType.$_GUILD_BATTLE]: { ...boss, back: ViewId.GUILD_BATTLE_CHALLENGE },
  [SceneType.$_KUAFU_1V1_WEEK]: { ...player, header: true, failShowsWin: true, back: ViewId.KF1V1_WEEK },
  [SceneType.$_WAR_COLLEGE]: { ...boss, damage: true, back: ViewId.WAR_COLLEGE },
  [SceneType.$_BABY_BOSS]: {
    auto: true,
    hides: PVP,
    back: () => {
      const model = models.find('f_getBabyBossModel');
      if (model) model.$_backFromBattle = true;
      return ViewId.BABY_BOSS_CREATE;
    },
  },
  [SceneType.$_SP_TREA]: { hides: PVP, back: ViewId.SPIRIT_TREASURE },
  [SceneType.$_HERO_TRIAL]: { failShowsWin: true, winAni: true, auto: true },
  [SceneType.$_CAMP_DUN]: { winAni: true, hides: PVP, back: ViewId.CAMP_DUN_CHALL },
  [SceneType.$_NSHILIAN]: {
    auto: () => !!models.find('f_getNShilianModel')?.$_storageData?.$_isAutoFight,
    countDown: () => (tables.has('f_getNShilianCVO') ? GameManager.cvo.f_getNShilianCVO().f_battleWaitSecond : 0),
    hides: $_HIDE_ZCTZ,
    back: ViewId.N_SHILIAN_MAIN,
  },
  [SceneType.$_GPOINT]: { ...player, failShowsWin: true, back: ViewId.G_POINT },
  [SceneType.$_SEAL_MONSTER]: {
    ...{ auto: true, failShowsWin: true, winAni: true },
    hides: () => $_HIDE_ZCTZ | (models.find('f_getFyyw')?.$_isCanEnd ? 0 : $_HIDE_SKIP),
    back: ViewId.FYYW_MAP,
  },
  [SceneType.$_SEAL_PEOPLE]: { ...player, back: ViewId.FYYW_MAP },
  [SceneType.$_TOP_TEAM]: { failShowsWin: true, hides: PVP | $_HIDE_REPLAY | $_HIDE_TONGJI, back: ViewId.TOP_TEAM },
  [SceneType.$_SXMJ]: { hides: $_HIDE_ZCTZ },
  [SceneType.$_GMING]: { ...player, failShowsWin: true, back: ViewId.G_MING_POINT },
};

/** The last checkpoint that is a scripted battle; 0 without any. */
export function lastGuideBattle(): number {
  return GameManager.cvo.f_getGuide().f_maxBattleId;
}

type Answer<T> = T extends () => infer R ? R : T;
function of<K extends keyof Policy>(mode: number, what: K): Answer<Policy[K]> | undefined {
  const rule = policies[mode]?.[what];
  return (typeof rule === 'function' ? rule() : rule) as Answer<Policy[K]> | undefined;
}

const STARS: Partial<Record<string, string>> = { win: 'dungeonIV43', nodead: 'dungeonIV44', time: 'dungeonIV45' };

/** What is special in each mode, one of `SceneType`: its buttons, its result, and where it leads back. */
export class DungeonConst {
  // Buttons that a mode hides, each a bit.
  static readonly $_HIDE_AUTO = $_HIDE_AUTO;
  static readonly $_HIDE_JIASU = $_HIDE_JIASU;
  static readonly $_HIDE_SKIP = $_HIDE_SKIP;
  static readonly $_HIDE_NEXT = $_HIDE_NEXT;
  static readonly $_HIDE_REPLAY = $_HIDE_REPLAY;
  static readonly $_HIDE_JIXU = $_HIDE_JIXU;
  static readonly $_HIDE_TONGJI = $_HIDE_TONGJI;
  static readonly $_HIDE_ZCTZ = $_HIDE_ZCTZ;
  static readonly $_HIDE_GUIDE_LIST = $_HIDE_GUIDE_LIST;
  static readonly $_PVP_HIDE_LIST = $_PVP_HIDE_LIST;
  static readonly $_BOSS_HIDE_LIST = $_PVP_HIDE_LIST;

  // What the stars of the dungeon crawl ask for.
  static readonly $_condition_win = 'win';
  /** Own units that have fallen. */
  static readonly $_condition_dead = 'nodead';
  /** Seconds. */
  static readonly $_condition_time = 'time';

  // For the dungeon crawl: its potions, the price of another team, and its question before the first fight.
  static readonly $_QXDL_HP_FULL = 40000068;
  static readonly $_QXDL_ANGER = 40000071;
  static readonly $_QXDL_HP = 40000072;
  static readonly $_SURE_TEAM_TIP = 1;
  static get $_QXDL_RE_0(): number {
    return GameManager.cvo.f_getDilaoConst().f_getCVO(7)?.f_getNumber() ?? 0;
  }

  static f_isPvP(mode: number): boolean {
    return !!of(mode, 'isPvP');
  }
  static f_isShowPvpView(mode: number): boolean {
    return !!of(mode, 'header');
  }
  static f_isShowTongji(mode: number): boolean {
    return !!of(mode, 'damage');
  }
  static f_isAuto(mode: number): boolean {
    return !!of(mode, 'auto');
  }
  static f_showExpBar(mode: number): boolean {
    return !!of(mode, 'exp');
  }
  /** Seconds; 0 waits for the player. */
  static f_countDown(mode: number): number {
    return of(mode, 'countDown') ?? 0;
  }
  static f_isFailShowWin(mode: number): boolean {
    return !!of(mode, 'failShowsWin');
  }
  static f_isShowWinAni(mode: number): boolean {
    return !!of(mode, 'winAni');
  }
  static f_hideTypeTag(mode: number): number | undefined {
    return of(mode, 'hides');
  }
  static f_backAfterGameOver(mode: number): number | undefined {
    return of(mode, 'back');
  }

  /** Leaves a result: to the screens from which the battle was entered, else to that of the mode, else to the idle map. */
  static f_backLastView(mode: number, backScene = false): void {
    const view = DungeonConst.f_backAfterGameOver(mode);
    Manager_T.$_view.f_hideAll();
    if (backScene) models.get('f_getScene').f_backLastScene();
    if (Manager_T.$_view.f_backToExtViews(ViewExtArgKey_T.$_KEY1, view)) return;
    const { f_trace } = Manager_T.$_log;
    const note = (text: string) => f_trace.call(Manager_T.$_log, LogType_T.$_DEBUG, text);
    if (view) {
      note(`------------- backLastView 返回界面 viewID:${view}`);
      Manager_T.$_view.f_show(view, [], ViewOpenType_T.$_MANUAL_BACK);
    } else {
      note('------------- backLastView 返回界面挂机场景');
      controls.get('map').f_showOnHook(true);
    }
  }

  static f_failClickHandler(_mode: number): void {
    GameManager.$_control.$_battle.f_reBattleCheckPointBoss();
  }

  static f_getCondDescript(key: string, value: number): string | undefined {
    const text = STARS[key];
    return text && Manager_T.$_lang.f_getContent(text, value);
  }
  static f_getConditionEnough(key: string, value: number, target: number): boolean {
    if (key === DungeonConst.$_condition_win) return value >= target;
    return Object.hasOwn(STARS, key) && value <= target;
  }
}
