import { type Answer, fields, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { bool, flag, i8, i16, i32, i64, list, rows } from '../../framework/layout';
import { VivoBossData, VivoPassData, VivoRankInfo } from './records';
import { VivoPurchase } from './VivoConst';

const model = () => models.f_getVivo();

/** The player's progress with all bosses, and the ids of the tasks whose rewards he has claimed. */
export class VivoRoleInfoCMD extends message(Protocol.$_CMD_VIVO_ROLE_INFO, {
  answer: { $_bosses: list(rows(VivoPassData)), $_tasks: list(i16) },
}) {
  protected override f_onAnswer({ $_bosses, $_tasks }: Answer<this>): void {
    model().f_postRoleInfo($_bosses, $_tasks);
  }
}
/** Numbers of the player's fights and claimed rewards. `VivoModel` describes the fields. */
export class VivoPushCountCMD extends message(Protocol.$_CMD_VIVO_PUSH_COUNT, {
  answer: { $_combatCnt: i16, $_combatVipCnt: i16, $_itemAddCnt: i32 },
}) {
  protected override f_onAnswer(answer: Answer<this>): void {
    model().f_postCounts(answer);
  }
}
/** State of the bosses. The response to a request contains all of them, later updates only those that have changed. */
export class VivoOpenPanelCMD extends message(Protocol.$_CMD_VIVO_OPEN_PANEL, {
  ask: { $_isOpen: bool },
  answer: { $_flag: i8, $_bosses: list(rows(VivoBossData)) },
}) {
  protected override f_onAnswer({ $_bosses }: Answer<this>): void {
    model().f_postBosses($_bosses);
  }
}
/**
 * Tells the server which boss the player is watching, 0 if there is none. The server then sends every change of this
 * boss.
 */
export class VivoEnterCMD extends message(Protocol.$_CMD_VIVO_ENTER, {
  ask: { $_vivoId: i16 },
  answer: { $_vivoId: i16 },
}) {
  protected override f_onAnswer({ $_vivoId }: Answer<this>): void {
    model().f_postEnter($_vivoId);
  }
}
/** Seconds until the player can fight a boss again. */
export class VivoAtkBossTsCMD extends message(Protocol.$_CMD_VIVO_ATK_BOSS_TS, { answer: { $_seconds: i16 } }) {
  protected override f_onAnswer({ $_seconds }: Answer<this>): void {
    model().f_postBossWaitingTime($_seconds);
  }
}
export class VivoDmgListCMD extends message(Protocol.$_CMD_VIVO_DMG_LIST, {
  answer: { $_vivoId: i16, $_list: list(rows(VivoRankInfo)) },
}) {
  protected override f_onAnswer({ $_vivoId, $_list }: Answer<this>): void {
    model().f_postDamage($_vivoId, $_list);
  }
}
/** Points of the player and his guild after another player has taken some from him. */
export class VivoPushScoreCMD extends message(Protocol.$_CMD_VIVO_PUSH_SCORE, {
  answer: { $_roleScore: i16, $_guildScore: i16 },
}) {
  protected override f_onAnswer({ $_roleScore, $_guildScore }: Answer<this>): void {
    model().f_postScore($_roleScore, $_guildScore);
  }
}
/** Seconds until the player can attack another player again. */
export class VivoAtkRoleTsCMD extends message(Protocol.$_CMD_VIVO_ATK_ROLE_TS, { answer: { $_seconds: i16 } }) {
  protected override f_onAnswer({ $_seconds }: Answer<this>): void {
    model().f_postPlayerWaitingTime($_seconds);
  }
}
/** Requests a fight against a boss. The server starts the fight with `VivoPushBossCombatCMD`. */
export class VivoCombatBossCMD extends message(Protocol.$_CMD_VIVO_COMBAT_BOSS, {
  once: true,
  ask: { $_vivoId: i16 },
  answer: { $_result: i8, $_combatId: i16, $_combatVipId: i16 },
}) {
  protected override f_onAnswer({ $_combatId, $_combatVipId }: Answer<this>): void {
    model().f_postCombat($_combatId, $_combatVipId);
  }
}
/** Requests a fight against a player in the ranking. The server starts the fight with `ArenaCombatCMD`. */
export class VivoCombatPVPCMD extends message(Protocol.$_CMD_VIVO_COMBAT_PVP, {
  once: true,
  ask: { $_vivoId: i16, rid: i64 },
  answer: { $_result: i8 },
}) {}
/** Cheers for those who fight a boss. `$_count` is the number of players who have cheered. */
export class VivoGuwuCMD extends message(Protocol.$_CMD_VIVO_GUWU, {
  once: true,
  ask: { $_vivoId: i16 },
  answer: { $_vivoId: i16, $_count: i16 },
}) {
  protected override f_onAnswer({ $_vivoId, $_count }: Answer<this>): void {
    model().f_postCheer($_vivoId, $_count);
  }
}
export class VivoTipsCMD extends message(Protocol.$_CMD_VIVO_TIPS, {
  ask: { $_isTips: bool },
  answer: { $_isTips: flag },
}) {
  protected override f_onAnswer({ $_isTips }: Answer<this>): void {
    model().f_postTips($_isTips);
  }
}
/** Claims the reward of a VIP boss. */
export class VivoBossGainCMD extends message(Protocol.$_CMD_VIVO_BOSS_GAIN, {
  once: true,
  ask: { $_vivoId: i16 },
  answer: { $_vivoId: i16 },
}) {
  protected override f_onAnswer({ $_vivoId }: Answer<this>): void {
    model().f_postBossGain($_vivoId);
  }
}
/** Claims the reward of a task. */
export class VivoTaskGainCMD extends message(Protocol.$_CMD_VIVO_TASK_GAIN, {
  once: true,
  // Despite its name, `$_vivoId` contains the id of the task here.
  ask: { $_vivoId: i16 },
  answer: { $_vivoId: i16 },
}) {
  protected override f_onAnswer({ $_vivoId }: Answer<this>): void {
    model().f_postTaskGain($_vivoId);
  }
}
/** The player's progress with one boss. */
export class VivoUpdPassCMD extends message(Protocol.$_CMD_VIVO_UPD_PASS, { answer: rows(VivoPassData) }) {
  protected override f_onAnswer(boss: Answer<this>): void {
    model().f_postPass(boss);
  }
}
/** Gives up the fight against a boss. The response contains the bosses that the player is still fighting. */
export class VivoGiveUpBossGainCMD extends message(Protocol.$_CMD_VIVO_GIVE_UP_BOSS_GAIN, {
  ask: { $_vivoId: i16 },
  answer: { $_combatId: i16, $_combatVipId: i16 },
}) {
  protected override f_onAnswer({ $_combatId, $_combatVipId }: Answer<this>): void {
    model().f_postCombat($_combatId, $_combatVipId);
  }
}
export class VivoBuyItemCMD extends message(Protocol.$_CMD_VIVO_BUY_ITEM, {
  once: true,
  /** One of `VivoPurchase`. */
  ask: { $_type: i8 },
  answer: { $_result: i8 },
}) {}
/**
 * Tells the server whether the player follows a boss (0) or not (1). No screen sends this message, because only the
 * client stores which bosses the player follows.
 */
export class VivoGaunzhuCMD extends message(Protocol.$_CMD_VIVO_GUANZHU, { ask: { $_vivoId: i16, $_guanzhu: i8 } }) {}
const isPurchase = (type: number) => type === VivoPurchase.TICKET || type === VivoPurchase.FIGHT;
/**
 * Number of tickets or fights that the player has bought today. `$_type` says which of them, see `VivoPurchase`. If the
 * server sends any other type, the message has no `$_count`.
 */
export class VivoItemBuyCMD extends message(Protocol.$_CMD_VIVO_ITEM_BUY_CNT, {
  answer: fields({ $_type: i8 }, ({ $_type }) => isPurchase($_type) && { $_count: i8 }),
}) {
  protected override f_onAnswer({ $_type, $_count }: Answer<this>): void {
    if ($_count !== undefined) model().f_postPurchases($_type, $_count);
  }
}
/** Additional fights that the player receives over time: see `$_timeAddCnt` and `$_timeAddTs` in `VivoModel`. */
export class VivoTimeCntCMD extends message(Protocol.$_CMD_VIVO_PUSH_TIME_CNT, {
  answer: { $_count: i8, $_next: i32 },
}) {
  protected override f_onAnswer({ $_count, $_next }: Answer<this>): void {
    model().f_postTimedFights($_count, $_next);
  }
}
/** Claims the reward of a normal boss. */
export class VivoKillGainCMD extends message(Protocol.$_CMD_VIVO_KILL_GAIN, {
  once: true,
  ask: { $_vivoId: i16 },
  answer: { $_result: i8 },
}) {}
