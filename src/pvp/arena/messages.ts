import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { bool, type Codec, i8, i16, i32, i64, list, pair, rows, text } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { ArenaCombatInfo, ArenaCombatRole } from './ArenaCombatInfo';
import { ArenaEvent } from './ArenaConst';
import { ArenaLookRole } from './ArenaLookRole';
import { dressedHero, fillOtherTeam } from './otherTeam';
import { ArenaRankInfo, ArenaZhanbaoInfo, WatchedRole } from './records';

const arena = () => models.f_getArena();
const gains = list(pair(i32, i32));
/**
 * Rewards of a quick fight, which consists of several fights. The player wins all of them. `number` is 1 for the first
 * fight.
 */
export type QuickFights = readonly (readonly [number: number, gains: [item: number, count: number][]])[];

// Fights between players in all modes

const fighter = rows(ArenaCombatRole);
/**
 * The sides of a fight: the attacker and the defender, or only the defender if the player himself attacks. Empty if the
 * message contains the result of a fight that the client has reported.
 */
const sides: Codec<ArenaCombatRole[]> = {
  read(b) {
    const count = i16.read(b);
    return Array.from({ length: count === 0 || count === 1 ? count : 2 }, () => fighter.read(b));
  },
  write: list(fighter).write,
  zero: () => [],
};

/**
 * The request attacks an opponent in the arena. The response is used by all PvP modes: if it contains sides, it starts
 * a fight. Otherwise it is the result of a fight that the client has reported.
 */
export class ArenaCombatCMD extends message(Protocol.$_CMD_ARENA_COMBAT, {
  once: true,
  ask: { rid: i64, $_rank: i32 },
  answer: {
    /** The PvP mode, as registered with `players.register`. */
    $_type: i8,
    $_battleRes: i8,
    $_sides: sides,
    $_gains: gains,
    $_exattrInfos: list(pair(i16, i32)),
  },
}) {
  protected override f_onAnswer({ $_sides, ...values }: Answer<this>): void {
    if (!$_sides.length) {
      arena().f_verdict(values);
      return;
    }
    const [$_defRole, $_atkRole = null] = $_sides.reverse();
    arena().f_playCombat(ArenaCombatInfo.of({ ...values, $_atkRole, $_defRole, $_fromCMD: true }));
  }
}
/** Reports the result of a fight that the server has not decided. The server answers with `ArenaCombatCMD`. */
export class ArenaCombatResultCMD extends message(Protocol.$_CMD_ARENA_COMBAT_RESULT, {
  ask: { $_type: i8, $_stamp: i32, $_isWin: bool },
}) {}

// Other players

/** Requests the data of a player card. */
export class ArenaLookRoleCMD extends message(Protocol.$_CMD_ARENA_LOOK_ROLE, {
  ask: { $_type: i8, $_rid: i64 },
  answer: rows(ArenaLookRole),
}) {
  /** True if the card that has been requested offers a practice fight. */
  static $_canQiecuo = false;

  protected override f_onAnswer(card: Answer<this>): void {
    const { $_canQiecuo } = ArenaLookRoleCMD;
    controls.$_arena.f_onArenaLookRole(Object.assign(card, { $_canQiecuo }));
  }
}
/** Requests a player's heroes with everything that they wear. */
export class ArenaLookDetailCMD extends message(Protocol.$_CMD_ARENA_LOOK_DETAIL, {
  ask: { $_rid: i64, $_type: i8 },
  answer: {
    $_rid: i64,
    $_unused: i8,
    $_name: text,
    $_srvId: i32,
    lv: i16,
    $_heroes: list(dressedHero),
    $_title: i32,
  },
}) {
  protected override f_onAnswer({ $_unused, $_heroes, ...player }: Answer<this>): void {
    const other = Object.assign(models.f_heroOther, player);
    fillOtherTeam($_heroes);
    other.f_checkUpdHeroList();
    controls.$_arena.f_onHeroViewOther();
  }
}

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
    arena().f_invalidShopRed();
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
