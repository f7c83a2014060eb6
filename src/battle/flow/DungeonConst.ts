import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { ViewExtArgKey_T, ViewOpenType_T } from '../../framework/ui/ViewConst';
import { FightRules } from './FightRules';

/** Returns the id of the last checkpoint with a scripted battle, or 0 if there is none. */
export function lastScriptedBattle(): number {
  return GameManager.cvo.f_getGuide().f_maxBattleId;
}

/**
 * Returns the properties of a mode. Some of them depend on the data of a fight. If the current fight has this mode,
 * they are computed from its data. Otherwise they have their default values.
 */
function rulesOf(mode: number): FightRules {
  const { f_fight } = models.f_getBattle();
  return f_fight.mode === mode ? f_fight : new FightRules(mode);
}

/** Keys of the texts that describe the conditions for stars. */
const CONDITION_TEXTS: Partial<Record<string, string>> = {
  win: 'dungeonIV43',
  nodead: 'dungeonIV44',
  time: 'dungeonIV45',
};

/** Conditions for the stars of a fight, constants of the dungeon crawl, and the way back from a battle. */
export class DungeonConst {
  // Names of the conditions for stars. The comments say which value each condition checks
  /** 1 for a victory. */
  static readonly $_condition_win = 'win';
  /** Number of combatants of the player's side who have died. */
  static readonly $_condition_dead = 'nodead';
  /** Duration of the battle in seconds. */
  static readonly $_condition_time = 'time';

  // The dungeon crawl: ids of its potions
  static readonly $_QXDL_HP_FULL = 40000068;
  static readonly $_QXDL_ANGER = 40000071;
  static readonly $_QXDL_HP = 40000072;
  /** Open `ViewId.DI_LAO_SURE` with this value to let the player confirm his line-up for the dungeon crawl. */
  static readonly $_SURE_TEAM_TIP = 1;
  /** Id of the item that the player pays to restart a run of the dungeon crawl. */
  static get $_QXDL_RE_0(): number {
    return Number(GameManager.cvo.f_getDilaoConst().f_getInfo(7));
  }

  /** Returns true if the fights of a mode show the player bar, with the names and portraits of both players. */
  static f_isShowPvpView(mode: number): boolean {
    return rulesOf(mode).hasPlayerBar;
  }
  /** Returns the id of the view from which a mode is entered, if it has one. */
  static f_backAfterGameOver(mode: number): number | undefined {
    return rulesOf(mode).back;
  }

  /**
   * Leaves the result screen. Reopens the screens from which the battle was entered. If there are none, opens the
   * screen of the mode or the idle map.
   */
  static f_backLastView(mode: number, backScene = false): void {
    const view = DungeonConst.f_backAfterGameOver(mode);
    Manager_T.$_view.f_hideAll();
    if (backScene) models.f_getScene().f_backLastScene();
    if (Manager_T.$_view.f_backToExtViews(ViewExtArgKey_T.$_KEY1, view)) return;
    const { f_trace } = Manager_T.$_log;
    const log = (text: string) => f_trace.call(Manager_T.$_log, LogType_T.$_DEBUG, text);
    if (view) {
      log(`------------- backLastView 返回界面 viewID:${view}`);
      Manager_T.$_view.f_show(view, null, ViewOpenType_T.$_MANUAL_BACK);
    } else {
      log('------------- backLastView 返回界面挂机场景');
      controls.map.f_showOnHook(true);
    }
  }

  /** Returns the text that describes a condition for stars. */
  static f_getCondDescript(key: string, value: number): string | undefined {
    const text = CONDITION_TEXTS[key];
    return text && Manager_T.$_lang.f_getContent(text, value);
  }
  /** Returns true if `value` meets a condition: at least `target` for a victory, at most `target` for all others. */
  static f_getConditionEnough(key: string, value: number, target: number): boolean {
    if (key === DungeonConst.$_condition_win) return value >= target;
    return Object.hasOwn(CONDITION_TEXTS, key) && value <= target;
  }
}
