import { modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { type Answer, message } from '../../core/net/message';
import { acknowledge } from '../../core/net/outbox';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { bool, i8, i16, list, optional, pair, rows } from '../../framework/layout';
import { GuideConst } from '../../home/guide/GuideConst';
import { DailyDunOption } from './DungeonConst';
import { DailyDunInfo } from './records';

const model = () => models.f_getDungeon();

// Endless tower

export class TowerInfoCMD extends message(Protocol.$_CMD_TOWER_INFO, {
  answer: { $_towerId: i16, $_isFinish: bool },
}) {
  protected override f_onAnswer({ $_towerId, $_isFinish }: Answer<this>): void {
    model().f_setTower($_towerId, $_isFinish);
  }
}
/** Reports a victory on a floor. */
export class TowerFinishCMD extends message(Protocol.$_CMD_TOWER_FINISH, { once: true, ask: { $_missionId: i16 } }) {
  protected override f_onAnswer(): void {
    models.f_getGuide().f_checkSaveGuide(GuideConst.$_TYPE_WUJIN_COMBAT);
    const won = acknowledge(TowerFinishCMD);
    // Use the floor of the request, because the new state may arrive after this response.
    const floor = won && GameManager.cvo.f_getDungeonTower().f_getCVO(won.$_missionId);
    if (won) modes.settle(SceneType.$_WUJIN, true, floor?.$_gain);
  }
}
/**
 * Claims the special reward of a floor. The response contains all floors whose reward has been claimed. The server also
 * sends it at login.
 */
export class TowerSpecAwardCMD extends message(Protocol.$_CMD_TOWER_SPEC_AWARD, {
  once: true,
  ask: { $_missionId: i16 },
  answer: { $_ids: list(i16) },
}) {
  protected override f_onAnswer({ $_ids }: Answer<this>): void {
    model().f_towerAwardId = Math.max(-1, ...$_ids);
  }
}

// Daily dungeons

/** All cleared difficulties. They replace the previous list. */
export class CmdDailyDunAllInfo extends message(Protocol.$_CMD_DAILY_DUN_ALL_INFO, {
  answer: { $_infos: list(rows(DailyDunInfo)) },
}) {
  protected override f_onAnswer({ $_infos }: Answer<this>): void {
    model().f_setDailyDunInfos($_infos);
  }
}
export class CmdDailyDunOneInfo extends message(Protocol.$_CMD_DAILY_DUN_ONE_INFO, {
  answer: { $_info: optional(rows(DailyDunInfo)) },
}) {
  protected override f_onAnswer({ $_info }: Answer<this>): void {
    models.f_getGuide().f_checkSaveGuide(GuideConst.$_TYPE_FUBEN_COMBAT);
    if ($_info) model().f_updateDailyDunInfo($_info);
  }
}
/** If the response belongs to the report of a victory, acknowledges that report and returns true. */
const acknowledgeVictory = ({ $_opt_type }: { $_opt_type: number }) =>
  $_opt_type === DailyDunOption.FOUGHT && !!acknowledge(CmdDailyDunFinish);
/** Reports a victory or requests a sweep. `$_opt_type` is one of `DailyDunOption`. */
export class CmdDailyDunFinish extends message(Protocol.$_CMD_DAILY_DUN_FINISH, {
  once: true,
  usesErrorTable: true,
  ask: { $_opt_type: i8, $_dun_type: i8, $_dun_diff: i16 },
  answer: { $_opt_type: i8, $_result: i8 },
}) {
  protected override f_onAnswer(answer: Answer<this>): void {
    acknowledgeVictory(answer);
  }
  protected override f_onRefusal(answer: Answer<this>): void {
    if (acknowledgeVictory(answer)) modes.refuse(SceneType.$_DAILY_DUN);
    super.f_onRefusal(answer);
  }
}
/** Asks whether a difficulty has just been unlocked. If so, the response contains it. Otherwise the list is empty. */
export class CmdDailyDunIsOpen extends message(Protocol.$_CMD_DAILY_DUN_IS_OPEN, {
  ask: { $_dun_type: i8, $_dun_diff: i8 },
  answer: { $_pairs: list(pair(i8, i8)) },
}) {
  protected override f_onAnswer({ $_pairs }: Answer<this>): void {
    for (const [type, difficulty] of $_pairs) model().f_updateFirstOpen(type, difficulty);
  }
}
