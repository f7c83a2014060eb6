import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { ViewExtArgKey_T, ViewOpenType_T } from '../../framework/ui/ViewConst';
import { FightRules } from './FightRules';

/** Returns the number of the last checkpoint that is a scripted battle; 0 if there is none. */
export function lastGuideBattle(): number {
  return GameManager.cvo.f_getGuide().f_maxBattleId;
}

/** Returns the rules of a mode, with the data of the current fight if it has this mode. */
function rulesOf(mode: number): FightRules {
  const { f_fight } = models.f_getBattle();
  return f_fight.mode === mode ? f_fight : new FightRules(mode);
}

const STARS: Partial<Record<string, string>> = { win: 'dungeonIV43', nodead: 'dungeonIV44', time: 'dungeonIV45' };

/** Conditions for the stars of a fight, and the way back from a mode. */
export class DungeonConst {
  // Names of the conditions for stars
  static readonly $_condition_win = 'win';
  /** Number of own units that have died. */
  static readonly $_condition_dead = 'nodead';
  /** Duration in seconds. */
  static readonly $_condition_time = 'time';

  // Constants of the dungeon crawl: ids of its potions, the kind of question before the first fight, and the item that
  // pays for another team
  static readonly $_QXDL_HP_FULL = 40000068;
  static readonly $_QXDL_ANGER = 40000071;
  static readonly $_QXDL_HP = 40000072;
  static readonly $_SURE_TEAM_TIP = 1;
  static get $_QXDL_RE_0(): number {
    return Number(GameManager.cvo.f_getDilaoConst().f_getInfo(7));
  }

  static f_isShowPvpView(mode: number): boolean {
    return rulesOf(mode).hasHeader;
  }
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
    const note = (text: string) => f_trace.call(Manager_T.$_log, LogType_T.$_DEBUG, text);
    if (view) {
      note(`------------- backLastView 返回界面 viewID:${view}`);
      Manager_T.$_view.f_show(view, [], ViewOpenType_T.$_MANUAL_BACK);
    } else {
      note('------------- backLastView 返回界面挂机场景');
      controls.map.f_showOnHook(true);
    }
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
