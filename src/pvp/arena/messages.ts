import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { bool, i8, i16, i32, list, pair, rows } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { ArenaEvent } from './ArenaConst';
import { ArenaRankInfo, ArenaZhanbaoInfo, WatchedRole } from './records';

const arena = () => models.f_getArena();
const gains = list(pair(i32, i32));
/**
 * Rewards of a quick fight, which consists of several fights. The player wins all of them. `number` is 1 for the first
 * fight.
 */
export type QuickFights = readonly (readonly [number: number, gains: [item: number, count: number][]])[];

// The ladder

/** Tells the server that the player opens or closes the ladder. When he opens it, the server answers with the list. */
export class ArenaCombatListCMD extends message(Protocol.$_CMD_ARENA_COMBAT_LIST, {
  ask: { $_isEnter: bool },
  answer: { $_maxRank: i32, $_rankList: list(rows(ArenaRankInfo)) },
}) {
  protected override f_onAnswer(values: Answer<this>): void {
    Object.assign(arena(), values).raise(ArenaEvent.$_COMBAT_LIST);
  }
}
/** Pushed when two players have swapped their ranks. */
export class ArenaRankChangeCMD extends message(Protocol.$_CMD_ARENA_RANK_CHANGE, {
  answer: { $_rank1: i32, $_rank2: i32 },
}) {
  protected override f_onAnswer({ $_rank1, $_rank2 }: Answer<this>): void {
    if (!Manager_T.$_view.f_isOpenning(ViewId.ARENA)) return;
    const isListed = arena().$_rankList.some(({ $_rank }) => $_rank === $_rank1 || $_rank === $_rank2);
    if (isListed) controls.$_arena.f_combatList(true);
  }
}
/** Pushed state of the daily tasks and of the reward for watching fights. */
export class ArenaRoleInfo1CMD extends message(Protocol.$_CMD_ARENA_ROLE_INFO1, {
  answer: { $_taskLev: i16, $_taskGainIds: list(i16), $_seeCount: i16, $_isSeeGain: bool },
}) {
  protected override f_onAnswer(values: Answer<this>): void {
    arena().f_take(values, ArenaEvent.$_ROLE_INFO1);
  }
}
/** Pushed state of the player's ranks and attempts. */
export class ArenaRoleInfo2CMD extends message(Protocol.$_CMD_ARENA_ROLE_INFO2, {
  answer: {
    $_rank: i32,
    $_hisRank: i32,
    $_combatCnt: i16,
    $_combatAdd: i16,
    $_buyCnt: i16,
    $_winCnt: i16,
    $_logoutRank: i32,
  },
}) {
  protected override f_onAnswer(values: Answer<this>): void {
    arena().f_take({ ...values, $_logoutRank: values.$_logoutRank || values.$_rank }, ArenaEvent.$_ROLE_INFO2);
  }
}

// Attempts

/** Buys attempts. */
export class ArenaBuyCMD extends message(Protocol.$_CMD_ARENA_BUY, {
  once: true,
  answer: { $_combatAdd: i16, $_buyCnt: i16 },
}) {
  protected override f_onAnswer(values: Answer<this>): void {
    arena().f_take(values, ArenaEvent.$_BUY_CNT);
  }
}
/** Wins several fights at once against players with a lower rank. Each uses an attempt and changes no rank. */
export class ArenaQuickCombatCMD extends message(Protocol.$_CMD_ARENA_QUICK_COMBAT, {
  once: true,
  ask: { $_count: i8 },
  answer: { $_fights: list(pair(i8, gains)) },
}) {
  protected override f_onAnswer({ $_fights }: Answer<this>): void {
    controls.$_arena.f_onArenaQuickCombatCMD($_fights.sort(([a], [b]) => a - b));
  }
}
/** Pushed when the player has a new best rank. The ladder announces it when it is drawn next. */
export class ArenaUpHisRankCMD extends message(Protocol.$_CMD_ARENA_UP_HIS_RANK, {
  answer: { $_from: i32, $_to: i32, $_gains: gains },
}) {
  protected override f_onAnswer({ $_from, $_to, $_gains }: Answer<this>): void {
    arena().$_rankTupo = [$_from, $_to, $_gains];
  }
}
/** Claims the reward of a daily task. */
export class ArenaTaskGainCMD extends message(Protocol.$_CMD_ARENA_TASK_GAIN, {
  once: true,
  ask: { $_taskId: i16 },
  answer: { $_taskId: i16 },
}) {
  protected override f_onAnswer({ $_taskId }: Answer<this>): void {
    arena().f_take({ $_taskGainIds: [...arena().$_taskGainIds, $_taskId] }, ArenaEvent.$_TASK_GAIN);
  }
}

// Past fights

/** The two lists of past fights: the player's own, and those between other players that he can watch. */
export const ReportList = { OWN: 0, OTHERS: 1 } as const;

/** Requests a list of past fights. `$_type` is a value of `ReportList`. */
export class ArenaCombatRecHisCMD extends message(Protocol.$_CMD_ARENA_COMBAT_REC_HIS, {
  ask: { $_type: i8 },
  answer: { $_type: i8, $_reports: list(rows(ArenaZhanbaoInfo)) },
}) {
  protected override f_onAnswer({ $_type, $_reports }: Answer<this>): void {
    if ($_type === ReportList.OWN) arena().f_take({ $_zhanbaoList0: $_reports }, ArenaEvent.$_ZHANBAO0);
    else arena().f_take({ $_zhanbaoList1: $_reports }, ArenaEvent.$_ZHANBAO1);
  }
}
/** Requests a past fight and plays its replay. */
export class ArenaSeeCombatCMD extends message(Protocol.$_CMD_ARENA_SEE_COMBAT, {
  once: true,
  ask: { $_type: i8, $_combatId: i32 },
  answer: {
    $_type: i8,
    $_combatId: i32,
    $_isWin: bool,
    $_roles: list(rows(WatchedRole)),
    $_unused: i8,
  },
}) {
  protected override f_onAnswer({ $_combatId, $_isWin, $_roles }: Answer<this>): void {
    arena().f_watch($_combatId, $_isWin, $_roles);
  }
}
/** Pushed number of fights that the player has watched. */
export class ArenaSeeCntUpdCMD extends message(Protocol.$_CMD_ARENA_SEE_COUNT_UPD, { answer: { $_seeCount: i16 } }) {
  protected override f_onAnswer(values: Answer<this>): void {
    arena().f_take(values, ArenaEvent.$_SEE_COUNT);
  }
}
/** Claims the reward for watching fights. */
export class ArenaSeeGainCMD extends message(Protocol.$_CMD_ARENA_SEE_GAIN, { once: true }) {
  protected override f_onAnswer(): void {
    arena().f_take({ $_isSeeGain: true }, ArenaEvent.$_SEE_GAIN);
  }
}
