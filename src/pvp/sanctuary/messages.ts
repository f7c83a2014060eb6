import { modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { type Answer, message } from '../../core/net/message';
import { acknowledge } from '../../core/net/outbox';
import { Protocol } from '../../core/net/Protocol';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { bool, i8, i32, list, map, rows, text } from '../../framework/layout';
import { BossPanelInfo, RecItemInfo } from './records';
import { ShengDianEvent } from './ShengDianConst';

const model = () => models.f_getShenDian();
const playerState = {
  /** Id of the sanctuary that the player holds, which is also the level of his title; 0 if he holds none. */
  $_myLevel: i8,
  /** Time from which the player can fight again, in server seconds. */
  $_endTime: i32,
};

/** Names of the players who hold the sanctuaries, by sanctuary id. */
export class ShengDianPanelCMD extends message(Protocol.$_CMD_SHENGDIAN_PANEL, {
  answer: { $_holders: map(i8, text) },
}) {
  protected override f_onAnswer({ $_holders }: Answer<this>): void {
    model().f_updatePlayerList($_holders);
  }
}
/** State of a sanctuary's boss, and the holder of the sanctuary. */
export class ShengDianBattlePanelCMD extends message(Protocol.$_CMD_SHENGDIAN_BATTLE_P, {
  ask: { $_shengdianId: i8 },
  answer: rows(BossPanelInfo),
}) {
  protected override f_onAnswer(panel: Answer<this>): void {
    model().f_updateBattlePanel(panel);
  }
}
/** Past victories over a sanctuary's boss. */
export class ShengDianRecCMD extends message(Protocol.$_CMD_SHENGDIAN_REC, {
  ask: { id: i8 },
  answer: { $_list: list(rows(RecItemInfo)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_recReturn($_list);
  }
}
/** For each closed sanctuary, the time from which players can fight for it again, in server seconds. */
export class ShengDianCDCMD extends message(Protocol.$_CMD_SHENGDIAN_CD, { answer: { $_times: map(i8, i32) } }) {
  protected override f_onAnswer({ $_times }: Answer<this>): void {
    model().f_cdUpdate($_times);
  }
}

/** Asks the server for permission to fight. */
export class ShengDianEnterCMD extends message(Protocol.$_CMD_SHENGDIAN_SCENE, {
  once: true,
  ask: { $_shengdianId: i8 },
  answer: { $_mayEnter: i8 },
}) {
  protected override f_onAnswer({ $_mayEnter }: Answer<this>): void {
    if ($_mayEnter === 1) model().raise(ShengDianEvent.$_SHENGDIAN_ENTER_SCENE);
    else FloatMsg.f_show(word('shengDianIV12'));
  }
}
/**
 * Reports a victory over a boss. `$_isWin` in the answer is false if another player has taken the sanctuary during the
 * fight.
 */
export class ShengDianFightResCMD extends message(Protocol.$_CMD_SHENGDIAN_FIGHT, {
  once: true,
  /**
   * `$_times` is the number of steps by which the player has strengthened the boss before the fight. The next
   * challengers must fight the strengthened boss. `$_time` is the time limit of the fight in milliseconds.
   */
  ask: { $_shengdianId: i8, $_times: i8, $_time: i32 },
  answer: { $_shengdianId: i8, $_isWin: bool },
}) {
  protected override f_onAnswer({ $_isWin }: Answer<this>): void {
    if (acknowledge(ShengDianFightResCMD)) {
      if ($_isWin) modes.settle(SceneType.$_SHENGDIAN, true);
      // The player has beaten the boss, but another player was faster.
      else controls.$_battle.f_settle(SceneType.$_SHENGDIAN, true, word('sanctuaryNotTaken'), false);
    }
    model().raise(ShengDianEvent.$_SHENGDIAN_FIGHT_RES);
  }
}

export class ShengDianLevelCMD extends message(Protocol.$_CMD_SHENGDIAN_LEVEL, { answer: playerState }) {
  protected override f_onAnswer(values: Answer<this>): void {
    Object.assign(model(), values);
  }
}
/** Tells that another player has taken the player's sanctuary. */
export class ShengDianChenghaoDiushiCMD extends message(Protocol.$_CMD_SHENGDIAN_DIUSHICHENGHAO, {
  answer: playerState,
}) {
  protected override f_onAnswer(values: Answer<this>): void {
    model().f_loseTitle(values);
  }
}
