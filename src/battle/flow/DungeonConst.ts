import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { ViewExtArgKey_T, ViewOpenType_T } from '../../framework/ui/ViewConst';
import { FightRules } from './FightRules';

/** The last checkpoint that is a scripted battle; 0 without any. */
export function lastGuideBattle(): number {
  return GameManager.cvo.f_getGuide().f_maxBattleId;
}

/** Those of the fight on the screen know what it is about. */
function rulesOf(mode: number): FightRules {
  const { f_fight } = models.f_getBattle();
  return f_fight.mode === mode ? f_fight : new FightRules(mode);
}

const STARS: Partial<Record<string, string>> = { win: 'dungeonIV43', nodead: 'dungeonIV44', time: 'dungeonIV45' };

/** What others ask of a mode, one of `SceneType`, and the way back from it. */
export class DungeonConst {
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
    return Number(GameManager.cvo.f_getDilaoConst().f_getInfo(7));
  }

  static f_isShowPvpView(mode: number): boolean {
    return rulesOf(mode).hasHeader;
  }
  static f_backAfterGameOver(mode: number): number | undefined {
    return rulesOf(mode).back;
  }

  /** Leaves a result: to the screens from which the battle was entered, else to that of the mode, else to the idle map. */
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
