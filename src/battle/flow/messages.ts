import { GameManager } from '../../core/GameManager';
import { type Answer, fields, message } from '../../core/net/message';
import { acknowledge } from '../../core/net/outbox';
import { Protocol } from '../../core/net/Protocol';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { LogType_T } from '../../framework/LogType_T';
import { bool, i8, i16, i32, i64, list, text } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { GuideConst } from '../../home/guide/GuideConst';
import { BattleEvent } from '../engine/BattleEvent';

/** Asks for permission to enter a battle map. */
export class BattleEnterDunCMD extends message(Protocol.$_ENTER_DUNGEN, {
  ask: { $_type: i16, $_cell: i16, $_subCell: i16 },
  answer: { $_canEnter: bool },
}) {
  protected override f_onAnswer({ $_canEnter }: Answer<this>): void {
    const { map } = controls;
    const id = models.f_getBattle().$_needToEnterMapId;
    const line = `=========== BattleEnterDunCMD:${id}, isCanEnter:${Number($_canEnter)}`;
    if (GameManager.$_config.f_isTrace) Manager_T.$_log.f_trace(LogType_T.$_DEBUG, line);
    // Ignore the response if the player has left in the meantime.
    if (!id) return;
    if ($_canEnter) {
      map.f_enterMap(id);
      controls.$_guide.onBattleEnterDunCMD();
    } else map.f_refuseBattle();
  }
}

/**
 * Reports the outcome of a boss battle of the main line. The response contains the outcome that the server has
 * accepted.
 */
export class BattleMainDunCMD extends message(Protocol.$_MAIN_DUN, {
  ask: { $_fought: i16, $_isWin: bool },
  answer: { $_won: i8, $_checkPoint: i16 },
}) {
  protected override f_onAnswer({ $_won, $_checkPoint }: Answer<this>): void {
    const report = acknowledge(BattleMainDunCMD);
    // A report that was sent twice because of a bad connection gets two responses. Only the first one counts.
    if (report) models.f_getBattle().f_updateMainDun($_won, $_checkPoint, report.$_fought);
  }
}

/** Tells the client the rewards that the idle battle has brought since `$_since` (server time in seconds). */
export class BattleHookRewardCMD extends message(Protocol.$_HOOK_REWARD, {
  answer: { $_checkPoint: i16, $_since: i32, $_rewards: list(fields({ $_item: i32, $_count: i32 })) },
}) {
  protected override f_onAnswer({ $_checkPoint, $_since, $_rewards }: Answer<this>): void {
    const rewards = $_rewards.map(({ $_item, $_count }) => [$_item, $_count] as const);
    models.f_getBattle().f_updateReward($_checkPoint, $_since, rewards);
  }
}
/** Claims the idle rewards. The server responds with `BattleHookRewardCMD`. */
export class BattleGetHookRewardCMD extends message(Protocol.$_GET_HOOK_REWARD, { once: true }) {}

/**
 * Requests a quick fight: the idle rewards of two hours at once. The server then sends the new numbers with
 * `BattleQuickFightGetCMD`.
 */
export class BattleQuickFightCMD extends message(Protocol.$_CMD_QUICK_FIGHT, { once: true }) {}
/** Tells the client how many free quick fights are left today, and how many the player has bought. */
export class BattleQuickFightGetCMD extends message(Protocol.$_CMD_QUCIK_FIGHT_GET, {
  answer: { $_free: i16, $_bought: i16 },
}) {
  protected override f_onAnswer({ $_free, $_bought }: Answer<this>): void {
    const model = models.f_getBattle();
    model.$_quickFightFreeCount = $_free;
    model.$_quickFightBuyCount = $_bought;
    model.raise(BattleEvent.$_BATTLE_QUICK_TIMES);
  }
}

/** Claims the award of a checkpoint. The response lists all checkpoints whose award the role has claimed. */
export class BattleCheckPointStageCMD extends message(Protocol.$_CHECK_POINT_STAGE, {
  once: true,
  ask: { id: i32 },
  answer: { $_ids: list(i32) },
}) {
  protected override f_onAnswer({ $_ids }: Answer<this>): void {
    models.f_getBattle().f_stageAward = $_ids;
    models.f_getGuide().f_continueGuide(GuideConst.$_TYPE_AIM_SHENQI_GET);
  }
}

/** Requests the number of players who have passed a checkpoint, and a list of those who passed it most recently. */
export class BattleCheckPointInfoCMD extends message(Protocol.$_CHECK_POINT_INFO, {
  ask: { id: i32 },
  answer: { $_count: i32, $_players: list(fields({ $_rid: i64, $_item: i32, $_name: text })) },
}) {
  protected override f_onAnswer({ $_count, $_players }: Answer<this>): void {
    const model = models.f_getBattle();
    model.$_checkPointPassCount = $_count;
    model.$_checkPointPlayerList = new Map($_players.map((p) => [p.$_rid, [p.$_item, p.$_name]]));
    model.raise(BattleEvent.$_BATTLE_CP_INFO);
  }
}

/** Requests the current checkpoints of other players on one page of the checkpoint map. */
export class BattleCheckPointPlayerTipCMD extends message(Protocol.$_CHECK_POINT_PLAYERS_TIP, {
  ask: { f_stage: i16 },
  answer: { $_values: list(i32) },
}) {
  protected override f_onAnswer({ $_values }: Answer<this>): void {
    models.f_getBattle().raise(BattleEvent.$_BATTLE_CP_PLAYER_TIPS, $_values);
  }
}

/**
 * Tells the client about a page of the checkpoint map that the player has finished and can share: the number of the
 * page, and the percentage of players who have passed fewer checkpoints than this role.
 */
export class BattleCheckPointShareCMD extends message(Protocol.$_CHECK_POINT_SHARE, {
  answer: { $_stage: i16, $_percent: i8 },
}) {
  protected override f_onAnswer({ $_stage, $_percent }: Answer<this>): void {
    const model = models.f_getBattle();
    model.$_checkPointShareStage = $_stage;
    model.$_checkPointSharePer = $_percent;
  }
}

/** Tells the client the percentage of players who have passed fewer checkpoints than this role. */
export class BattleCheckPointProgressCMD extends message(Protocol.$_CHECK_POINT_PROGRESS, {
  answer: { $_percent: i8 },
}) {
  protected override f_onAnswer({ $_percent }: Answer<this>): void {
    const { $_role } = models;
    if ($_role) $_role.$_playerProgress = $_percent;
  }
}

export { VivoPushBossCombatCMD } from './bossPush';
