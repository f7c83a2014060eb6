import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { parts } from '../../core/registry/parts';
import { tables } from '../../core/registry/tables';
import { ViewId } from '../../core/ViewId';
import { events } from '../../framework/events';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { BattleEvent } from '../engine/BattleEvent';
import { DungeonConst } from '../flow/DungeonConst';
import { modes } from '../flow/modes';
import { SceneType } from '../flow/SceneType';
import type { BattleCardItem } from '../units/BattleCardItem';

/** A level of the endless trial. */
export interface TrialFight {
  /** The team of the run as its last fight has left it, each with the star that his card is to show. */
  readonly f_selfs: readonly BattleCardItem[];
  readonly f_enemys: readonly BattleCardItem[];
  /** Milliseconds. */
  readonly $_battleTime: number;
  readonly $_sceneId: number;
}

/** Raised on the trial's model: what has been won shows with an effect. */
export const NShilianEvent = events('$_NOW_DATA_CHANGE_ANIM');

/** Milliseconds after the last blow. */
const FLIGHT = 500;
const REST = 'label_btn2_xxyx_png';

const battle = () => models.f_getBattle();
const trial = () => models.find('f_getNShilianModel');
/** The server has ended the run, the day has, or nobody is left of the team. */
const isOver = () => {
  const run = trial();
  return !run || run.$_battleEndBackState === 2 || run.$_dayChanged || !run.$_team.length;
};
/** The next level is closed: the run ends. True when that has been told. */
function isClosed(): boolean {
  const run = trial();
  if (!run?.$_notDoThat) return false;
  run.$_notDoThat = false;
  run.f_onEnterClickFalse();
  return true;
}
function goOn(): void {
  const run = trial();
  if (isClosed()) return;
  if (run && !isOver()) enterTrial(run.f_getBattleInfo());
  else modes.leave(SceneType.$_NSHILIAN, true);
}

export const enterTrial = modes.bring(SceneType.$_NSHILIAN, {
  plan: (fight: TrialFight) => {
    if (!fight.f_selfs.length) return undefined;
    const { f_selfs: own, f_enemys, $_battleTime: time, $_sceneId: scene } = fight;
    return { scene, own, enemies: [f_enemys], time };
  },
  buttons: { auto: true, skip: () => !!trial()?.f_isRepeatLevel },
  auto: () => !!trial()?.$_storageData?.$_isAutoFight,
  report({ isWin, own }) {
    const run = trial();
    if (!run) return false;
    run.$_alert?.f_dispose();
    run.$_storageData?.f_setAutoFight(battle().f_isAuto);
    run.f_setLeft(own.map(({ item, hp, anger }) => [item.$_serverId ?? 0, hp, anger]));
    // A defeat ends the run when the player has seen it.
    if (isWin) run.f_endBattle(false, true);
    return isWin;
  },
  gains: () => trial()?.$_gameOverRewards,
  next: () => !isOver() && goOn,
  timeUp: goOn,
  countDown: () => (tables.has('f_getNShilianCVO') ? GameManager.cvo.f_getNShilianCVO().f_battleWaitSecond : 0),
  stays: true,
  draw(screen) {
    if (!isOver()) screen.f_label(REST);
    for (const part of [screen.$__tipLeft, screen.$__tipRight, screen.$__tipCenter]) part.visible = true;
    screen.$__tipCenter.source = 'label_wjsl_ljjl_png';
    if (screen.$__gains.length) return;
    screen.$__tipTxt1.visible = screen.$__tipTxt2.visible = true;
    HtmlUtil_T.f_setHtml(screen.$__tipTxt1, word('nShilianIV62', trial()?.f_getHighLevel() ?? 0));
    HtmlUtil_T.f_setHtml(screen.$__tipTxt2, word('nShilianIV65'));
  },
  hud(y) {
    const places = [
      [parts.find('NShilianBattleTop'), 35, 43 - y],
      [parts.find('NShilianBattleRight'), 592, -164],
    ] as const;
    const widgets = places.flatMap(([Widget, x, top]) => {
      if (!Widget) return [];
      const widget = new Widget();
      widget.f_move(x, top);
      widget.f_setData();
      return [widget];
    });
    // What has been won flies to the others.
    const fly = () => trial()?.raise(NShilianEvent.$_NOW_DATA_CHANGE_ANIM);
    widgets[0]?.f_addE(battle(), BattleEvent.$_BATTLE_DECIDED, (isWin: boolean) => {
      if (isWin) battle().f_battle?.timers.add(FLIGHT, fly);
    });
    return widgets;
  },
  leave(isWin) {
    const run = trial();
    if (isClosed()) return;
    if (run && isWin && isOver() && run.$_gameOverRewards.length) {
      Manager_T.$_view.f_show(ViewId.GONG_XI_HUO_DE, [run.$_gameOverRewards, SceneType.$_NSHILIAN]);
      return;
    }
    if (run && !isWin) {
      // The trial's own screen shows them.
      run.$_gxhdRewards = [...(run.f_getNowData(run.f_battleType)?.$_nowRewards ?? [])];
      run.f_endBattle(true, false);
    }
    DungeonConst.f_backLastView(SceneType.$_NSHILIAN);
  },
  gained(screen) {
    screen.f_closed = () => {
      const run = trial();
      if (run && !run.$_dayChanged && run.$_team.length) run.f_endBattle(true, true);
      DungeonConst.f_backLastView(SceneType.$_NSHILIAN, true);
    };
  },
  back: ViewId.N_SHILIAN_MAIN,
});
