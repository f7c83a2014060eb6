import { BattleEvent } from '../../battle/engine/BattleEvent';
import { DungeonConst } from '../../battle/flow/DungeonConst';
import { modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { send } from '../../core/net/message';
import { sendReliably } from '../../core/net/outbox';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { CrawlControl } from '../crawl/CrawlControl';
import { DailyDunOption } from './DungeonConst';
import { CmdDailyDunFinish, CmdDailyDunIsOpen, TowerFinishCMD, TowerSpecAwardCMD } from './messages';

/**
 * Requests of the endless tower, the daily dungeons and the dungeon crawl. Also continues a mode after
 * its result screen.
 */
export class DungeonControl extends CrawlControl {
  /** Reports that the player has won a floor. */
  f_towerFinish($_missionId: number): void {
    sendReliably(TowerFinishCMD, { $_missionId });
  }
  f_getTowerSpecAward($_missionId: number): void {
    send(TowerSpecAwardCMD, { $_missionId });
  }
  /** Reports a victory or requests a sweep. `$_opt_type` is one of `DailyDunOption`. */
  f_dailyDunFinish($_opt_type: number, $_dun_type: number, $_dun_diff: number): void {
    const ask = { $_opt_type, $_dun_type, $_dun_diff };
    if ($_opt_type === DailyDunOption.FOUGHT) sendReliably(CmdDailyDunFinish, ask);
    else send(CmdDailyDunFinish, ask);
  }
  f_isOpenDun($_dun_type: number, $_dun_diff: number): void {
    send(CmdDailyDunIsOpen, { $_dun_type, $_dun_diff });
  }

  /**
   * Continues after the result screen. In the campaign, starts the next boss fight. In other modes, calls `timeUp`, the
   * mode's function for the end of the result screen's countdown. If the mode has no `timeUp`, opens the mode's screen.
   */
  f_winClickHandler(mode: number): void {
    if (mode === SceneType.$_CHECKPOINT) {
      nextBoss();
      return;
    }
    const { f_end } = controls.$_battle;
    const { timeUp } = modes.of(mode);
    if (timeUp && f_end) timeUp(f_end);
    else DungeonConst.f_backLastView(mode);
  }
}

/**
 * Starts the next boss fight of the campaign, or returns to the idle battle if the player's level or power is too low.
 */
function nextBoss(): void {
  if (models.f_getRecord().f_isReplayRecord) return;
  const { $_battle, map } = controls;
  const { $_role: role } = models;
  const table = GameManager.cvo.f_getCheckPoint();
  const row = table.f_getCVO(role?.$_curBattleCheckPoint ?? 0);
  const isLow = !!row && (role?.f_level ?? 0) < row.$_openLev;
  const isWeak = !!row && (role?.f_fight ?? 0) < row.$_power;
  if (isLow) FloatMsg.f_show(word('commonIV72', row.$_openLev));
  if (isWeak) FloatMsg.f_show(word('commonIV73', row.$_power));
  if (!row || isLow || isWeak) {
    map.f_showOnHook(true);
    return;
  }
  const next = table.f_getCVO(row.$_nextID);
  $_battle.f_nextCheckPointBoss();
  if (next && next.$_page !== row.$_page) models.f_getBattle().raise(BattleEvent.$_BATTLE_CHECKPOINT_CHECK_PAGE);
}
