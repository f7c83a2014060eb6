import { BattleEvent } from '../../battle/engine/BattleEvent';
import { DungeonConst } from '../../battle/flow/DungeonConst';
import { modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import type { NShilianBattleInfo } from './NShilianBattleInfo';
import { NShilianConst, NShilianEvent } from './NShilianConst';
import { NShilianBattleRight } from './views/NShilianBattleRight';
import { NShilianBattleTop } from './views/NShilianBattleTop';

/** Milliseconds between the end of the fight and the reward animation. */
const REWARD_DELAY = 500;
const NEXT_LABEL = 'label_btn2_xxyx_png';

const battle = () => models.f_getBattle();
const trial = () => models.f_getNShilianModel();
/** Returns whether the run has ended, for example because all heroes have fallen or a new day has begun. */
const isOver = () => trial().$_dayChanged || trial().f_isBattleEnd;
/** Returns whether the window with all rewards of the run is open. The run ends when this window closes. */
const isLeaving = () => trial().$_gxhdOpenType === NShilianConst.$_GXHD_TYPE_CLIENT;

/** Ends the run if the next level is locked. Returns whether it has done so. */
function endIfLocked(): boolean {
  const run = trial();
  if (!run.$_notDoThat) return false;
  run.$_notDoThat = false;
  run.f_onEnterClickFalse();
  return true;
}
function startNextFight(): void {
  if (endIfLocked()) return;
  if (isOver()) modes.leave(SceneType.$_NSHILIAN, true);
  else if (trial().f_needShowBuffTip()) open(ViewId.N_SHILIAN_CHECK_BUFF_TIP)?.f_setData(false, true);
  else trial().f_inBattle(true);
}

export const enterTrial = modes.register(SceneType.$_NSHILIAN, {
  plan(fight: NShilianBattleInfo) {
    // Leave out fallen heroes.
    const own = fight.f_selfs.filter((one) => one.$_curHp > 0);
    if (!own.some((one) => !one.f_isJingling)) return undefined;
    return { own, enemies: [fight.f_enemys], time: fight.$_battleTime, scene: fight.$_sceneId };
  },
  buttons: { auto: true, skip: () => trial().f_isRepeatLevel },
  auto: () => trial().$_storageData.$_isAutoFight,
  report({ isWin, own }) {
    const run = trial();
    run.$_alert?.f_dispose();
    run.$_alert = null;
    if (isLeaving()) return false;
    const spirit = battle().f_battle?.f_objectList.f_getSelfJingLing();
    run.f_setLeft([
      ...own.map(({ item, hp, anger }) => [item.$_serverId ?? 0, hp, anger] as const),
      ...(spirit ? [[run.$_teamJingling?.$_position ?? 0, 0, spirit.f_anger] as const] : []),
    ]);
    if (!isWin) {
      // The main screen of the trial shows these rewards when the player returns to it.
      run.$_gxhdRewards = run.$_dayChanged ? [] : run.f_getNowRewards;
      run.f_endBattle(true);
      return false;
    }
    run.f_endBattle(false, true);
    // The result screen does not wait for a response in two cases:
    // - The next level is locked, and `f_endBattle` has opened the window with all rewards of the run.
    // - The run ended at midnight, so the victory has not been reported.
    return !run.$_notDoThis && !run.$_dayChanged;
  },
  gains: () => trial().$_gameOverRewards,
  next: () => !isOver() && startNextFight,
  timeUp: startNextFight,
  countDown: () => GameManager.cvo.f_getNShilianCVO().f_battleWaitSecond,
  stays: true,
  draw(screen) {
    if (!isOver()) screen.f_label(NEXT_LABEL);
    for (const part of [screen.$__tipLeft, screen.$__tipRight, screen.$__tipCenter]) part.visible = true;
    screen.$__tipCenter.source = 'label_wjsl_ljjl_png';
    if (screen.$__gains.length) return;
    screen.$__tipTxt1.visible = screen.$__tipTxt2.visible = true;
    HtmlUtil_T.f_setHtml(screen.$__tipTxt1, word('nShilianIV62', trial().f_getHighLevel()));
    HtmlUtil_T.f_setHtml(screen.$__tipTxt2, word('nShilianIV65'));
  },
  hud(y) {
    const top = new NShilianBattleTop();
    top.f_move(35, 43 - y);
    const right = new NShilianBattleRight();
    right.f_move(592, -164);
    for (const widget of [top, right]) widget.f_setData();
    // After a victory, move the new rewards to the list of the run's rewards. The victory does not count if the player is
    // leaving.
    const animateRewards = () => {
      if (!isLeaving()) trial().raise(NShilianEvent.$_NOW_DATA_CHANGE_ANIM);
    };
    top.f_addE(battle(), BattleEvent.$_BATTLE_DECIDED, (isWin: boolean) => {
      // A skipped fight ends before the delay. The animation would then show the rewards of the next level.
      if (isWin && !battle().$_isSkiping) Manager_T.$_render.f_add(animateRewards, top, REWARD_DELAY, 1);
    });
    return [top, right];
  },
  leave(isWin) {
    if (endIfLocked()) return;
    if (isWin && isOver() && trial().f_showRunRewards(trial().$_gameOverRewards)) return;
    DungeonConst.f_backLastView(SceneType.$_NSHILIAN);
  },
  gained(screen) {
    if (!isLeaving()) return;
    screen.f_closed = () => {
      const run = trial();
      run.$_gxhdOpenType = 0;
      if (!run.$_dayChanged && run.$_team.length) run.f_endBattle(true);
      DungeonConst.f_backLastView(SceneType.$_NSHILIAN, true);
    };
  },
  back: ViewId.N_SHILIAN_MAIN,
});
/** Starts the next fight without leaving the battle. */
export const continueTrial = (fight: NShilianBattleInfo): boolean => modes.goOn(SceneType.$_NSHILIAN, fight);
