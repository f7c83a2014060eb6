import { CombatExtra } from '../../../src/battle/pvp/ArenaCombatInfo';
import { ArenaCombatCMD } from '../../../src/battle/pvp/messages';
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { ArenaTaskType } from '../../../src/pvp/arena/ArenaConst';
import {
  ArenaBuyCMD,
  ArenaCombatListCMD,
  ArenaCombatRecHisCMD,
  ArenaQuickCombatCMD,
  ArenaRankChangeCMD,
  ArenaRoleInfo1CMD,
  ArenaRoleInfo2CMD,
  ArenaSeeCntUpdCMD,
  ArenaSeeCombatCMD,
  ArenaSeeGainCMD,
  ArenaTaskGainCMD,
  ArenaUpHisRankCMD,
  ReportList,
} from '../../../src/pvp/arena/messages';
import { ArenaRankInfo, ArenaZhanbaoInfo, ArenaZhanbaoRole, WatchedRole } from '../../../src/pvp/arena/records';
import { onFightEnd, pairsOf, shortLineup, sideOf, startFight } from '../../battle/pvp/fights';
import { pseudoRandom } from '../../content/pseudoRandom';
import { SIMULATED_PLAYERS, simulatedPlayers } from '../../content/simulatedPlayers';
import { adminCommands } from '../../core/admin';
import { claim } from '../../core/claims';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { isOpen, requireUnlock } from '../../core/gates';
import { sendMail } from '../../core/mail';
import { playing, refuse } from '../../core/notices';
import { type Player, player, players } from '../../core/players';
import { reward, rewardAndShow, spend } from '../../core/values';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import {
  attackRole,
  fight,
  fightAmongSimulated,
  join,
  ladderOf,
  place,
  type Report,
  rankIn,
  visibleRanks,
} from './ladder';
import {
  ATTEMPTS,
  bands,
  MAX_QUICK_FIGHTS,
  purchases,
  purchasesAt,
  QUICK_RANK,
  RANK_GAINS,
  ranks,
  tasks,
  WATCH_GAINS,
  WATCHES,
} from './tables';

declare module '../../server/World' {
  interface Role {
    arena: {
      /** Best rank that the player has ever had. */
      best: number;
      /** The player's rank when he was last in the game. */
      seen: number;
      /** Value of `seen` when the player last entered the game: his rank at the logout before. */
      seenAtLogin: number;
      /** Number of attempts that the player has used today. */
      used: number;
      /** Number of additional attempts that the player has bought today. */
      added: number;
      /** Number of purchases today. One purchase can add several attempts. */
      bought: number;
      /** Number of victories today. */
      won: number;
      /** Ids of the tasks whose rewards the player has claimed today. */
      claimed: number[];
      /** Role level at the start of the day. */
      level: number;
      /** Number of fights between other players that the player has watched. */
      watched: number;
      /** Ids of these fights. Each counts once. */
      watchedIds: number[];
      /** True if the player has claimed the reward for watching fights. */
      isWatchRewarded: boolean;
      /** The player's own fights, latest first. */
      reports: Report[];
      /** Role ids of the opponents in the list that the client has received last. */
      shown: number[];
    };
  }
}

/** `kind` of the ladder's fights in `startFight`. */
const LADDER = 0;
const MAX_REPORTS = 20;
const WIN_GAINS = 'honor,20|coin,10000';
const LOSS_GAINS = 'honor,10|coin,5000';
/** Interval in minutes at which two simulated players fight each other. */
const SIMULATED_FIGHT_MINUTES = 10;
/** Estimated factor by which the power of a test role increases when it spends its materials. */
const POWER_RESERVE = 1.2;
/** Interval in minutes at which a simulated player attacks the role. */
const ATTACK_MINUTES = 8 * 60;

const rankOf = (server: GameServer, role: Role) => rankIn(ladderOf(server, role.server), role.id);
const leftOf = ({ arena }: Role) => Math.max(0, ATTEMPTS + arena.added - arena.used);
/** Multiplies the amount in a reward text by n. */
const multiplied = (text: string, n: number) => text.replace(/,(\d+)$/, (_, count) => `,${Number(count) * n}`);

function sendState(server: GameServer, role: Role): void {
  const { arena } = role;
  const $_rank = rankOf(server, role);
  if (playing(server).includes(role)) arena.seen = $_rank;
  server.push(
    ArenaRoleInfo2CMD,
    {
      $_rank,
      $_hisRank: arena.best,
      $_logoutRank: arena.seenAtLogin,
      $_winCnt: arena.won,
      $_combatCnt: arena.used,
      $_combatAdd: arena.added,
      $_buyCnt: arena.bought,
    },
    role,
  );
}
function sendTasks(server: GameServer, role: Role): void {
  const { level, claimed, watched, isWatchRewarded } = role.arena;
  server.push(
    ArenaRoleInfo1CMD,
    { $_taskLev: level, $_taskGainIds: claimed, $_seeCount: watched, $_isSeeGain: isWatchRewarded },
    role,
  );
}
function listFor(server: GameServer, role: Role) {
  const ladder = ladderOf(server, role.server);
  const stronger = players(server, role).filter(({ power }) => power > role.values.f_fight);
  const shown = visibleRanks(ladder, rankIn(ladder, role.id), stronger.length + 1);
  role.arena.shown = shown.map((rank) => ladder.order[rank - 1]);
  return {
    $_maxRank: SIMULATED_PLAYERS,
    $_rankList: shown.flatMap(($_rank) => {
      const one = player(server, role, ladder.order[$_rank - 1]);
      return one ? [entryOf(one, $_rank)] : [];
    }),
  };
}
const entryOf = (one: Player, $_rank: number) =>
  new ArenaRankInfo({
    rid: one.id,
    $_name: one.name,
    $_rank,
    lev: one.level,
    $_icon: one.portrait,
    $_iconBack: one.frame,
    fc: one.power,
    f_masterBase: one.card,
    $_masterStar: one.star,
    $_titleId: one.title,
    $_dressBase: one.costume,
  });

/** Returns both sides of a past fight, with their present strength. */
function sidesOf(server: GameServer, role: Role, report: Report): ArenaZhanbaoRole[] {
  const ids = [report.attacker, report.defender];
  return ids.flatMap((id, i) => {
    const one = player(server, role, id);
    if (!one) return [];
    const side = new ArenaZhanbaoRole({
      ...sideOf(server, one),
      $_heroCombats: shortLineup(server, one),
      $_rank: i ? report.to : report.from,
      $_isAtker: !i,
      $_guildName: one.guildName,
      $_titleId: one.title,
    });
    return Object.assign(side, { $_combatId: report.id });
  });
}

/**
 * Adds the report to the lists of the real players who took part, and sends the change of ranks to the server's
 * players.
 */
function addReport(server: GameServer, serverId: number, report: Report): void {
  for (const role of server.world.roles) {
    if (role.id !== report.attacker && role.id !== report.defender) continue;
    role.arena.reports = [report, ...role.arena.reports].slice(0, MAX_REPORTS);
    sendState(server, role);
  }
  if (report.isWin && report.to < report.from) {
    server.push(ArenaRankChangeCMD, { $_rank1: report.from, $_rank2: report.to }, serverId);
  }
}
/** Gives the rewards for ranks that the player has reached for the first time. */
function rewardNewBestRank(server: GameServer, role: Role): void {
  const { arena } = role;
  const rank = rankOf(server, role);
  if (arena.best && rank >= arena.best) return;
  const passed = ranks.rows.filter(({ id }) => id >= rank && id < arena.best);
  const sum = passed.reduce((gold, { $_gain }) => gold + Number($_gain.split(',')[1]), 0);
  const gains = [sum ? `gold,${sum}` : '', multiplied(RANK_GAINS, arena.best - rank)].filter(Boolean).join('|');
  reward(server, role, gains);
  server.push(ArenaUpHisRankCMD, { $_from: arena.best, $_to: rank, $_gains: pairsOf(gains) }, role);
  arena.best = rank;
}

onFightEnd(LADDER, (server, role, { isWin, foe }) => {
  countDeed(server, role, 'arena');
  const ladder = ladderOf(server, role.server);
  if (!foe) return {};
  const report = fight(ladder, role.id, foe.id, isWin, server.seconds);
  if (isWin) role.arena.won++;
  rewardNewBestRank(server, role);
  addReport(server, role.server, report);
  return {
    gains: isWin ? WIN_GAINS : LOSS_GAINS,
    extras: [
      [CombatExtra.FROM_RANK, report.from],
      [CombatExtra.TO_RANK, rankIn(ladder, role.id)],
    ],
  };
});

export const arenaServer: Feature = (server) => {
  const { answer, push, rolePart, eachRole, eachNight, eachDay, beforeEnter, onEnter, eachMinute, onGrowTo } = server;

  const today = (role: Role) => ({ used: 0, added: 0, bought: 0, won: 0, claimed: [], level: role.values.f_level });
  rolePart('arena', () => ({
    best: 0,
    seen: 0,
    seenAtLogin: 0,
    used: 0,
    added: 0,
    bought: 0,
    won: 0,
    claimed: [],
    level: 0,
    watched: 0,
    watchedIds: [],
    isWatchRewarded: false,
    reports: [],
    shown: [],
  }));
  eachRole((role) => {
    join(ladderOf(server, role.server), role.id);
    role.arena.best ||= rankOf(server, role);
  });
  beforeEnter((role) => {
    role.arena.level ||= role.values.f_level;
    role.arena.seen ||= rankOf(server, role);
    role.arena.seenAtLogin = role.arena.seen;
  });
  onEnter((role) => {
    sendState(server, role);
    sendTasks(server, role);
  });
  eachNight((role) => {
    const rank = rankOf(server, role);
    const band = bands.rows.find(({ $_rank }) => $_rank >= rank) ?? bands.rows.at(-1);
    if (isOpen(server, role, OpenCVO.$_ARENA) && band) {
      sendMail(server, role.id, {
        title: '竞技场排名奖励',
        text: `你昨日在竞技场排名第${rank}名`,
        gains: band.$_gains,
      });
    }
  });
  eachDay((role) => {
    Object.assign(role.arena, today(role));
    sendState(server, role);
    sendTasks(server, role);
  });
  onGrowTo((role) => {
    const own = POWER_RESERVE * role.values.f_fight;
    const stronger = simulatedPlayers(role.server, server.openDayOf(role)).filter(({ power }) => power > own);
    place(ladderOf(server, role.server), role.id, stronger.length);
    role.arena.best = role.arena.seen = rankOf(server, role);
    Object.assign(role.arena, today(role));
  });

  eachMinute((serverId, minute) => {
    if (minute % SIMULATED_FIGHT_MINUTES === 0) {
      const report = fightAmongSimulated(server, serverId, minute);
      if (report) addReport(server, serverId, report);
    }
    for (const role of server.world.roles) {
      // Each role has its own minute. Otherwise, one simulated player could attack several roles at the same time.
      const offset = Math.floor(ATTACK_MINUTES * pseudoRandom(role.id, 'attack'));
      if (role.server !== serverId || !isOpen(server, role, OpenCVO.$_ARENA) || minute % ATTACK_MINUTES !== offset)
        continue;
      const report = attackRole(server, role, minute);
      if (report) addReport(server, serverId, report);
    }
  });

  answer(ArenaCombatListCMD, (role, { $_isEnter }) =>
    $_isEnter && isOpen(server, role, OpenCVO.$_ARENA) ? listFor(server, role) : undefined,
  );

  /** Returns why the player may not attack this opponent, or 0 if he may. */
  const refusalFor = (role: Role, id: number): number => {
    const ladder = ladderOf(server, role.server);
    if (id === role.id || !role.arena.shown.includes(id)) return Refusal.WRONG;
    const need = ranks.find(rankIn(ladder, id))?.$_needRank ?? 0;
    return need && rankIn(ladder, role.id) > need ? Refusal.RANK : 0;
  };
  answer(ArenaCombatCMD, (role, { rid }) => {
    const foe = player(server, role, rid);
    const refusal = leftOf(role) ? refusalFor(role, rid) : Refusal.ATTEMPTS;
    if (!foe || !isOpen(server, role, OpenCVO.$_ARENA) || refusal) {
      // The client's list is outdated, so send it again.
      if (isOpen(server, role, OpenCVO.$_ARENA)) push(ArenaCombatListCMD, listFor(server, role), role);
      sendState(server, role);
      return refusal || Refusal.IMPOSSIBLE;
    }
    role.arena.used++;
    startFight(server, role, { kind: LADDER, foe });
    sendState(server, role);
    return undefined;
  });
  answer(ArenaQuickCombatCMD, (role, { $_count }) => {
    const rank = rankOf(server, role);
    const isLast = rank >= ladderOf(server, role.server).order.length;
    const count = Math.min($_count, MAX_QUICK_FIGHTS, leftOf(role));
    if (!isOpen(server, role, OpenCVO.$_ARENA) || isLast || rank > QUICK_RANK || count < 1) {
      sendState(server, role);
      return count < 1 ? Refusal.ATTEMPTS : Refusal.NOT_DONE;
    }
    role.arena.used += count;
    role.arena.won += count;
    countDeed(server, role, 'arena', count);
    reward(server, role, WIN_GAINS, count);
    sendState(server, role);
    const fightAt = (i: number): [number, ReturnType<typeof pairsOf>] => [i + 1, pairsOf(WIN_GAINS)];
    return { $_fights: Array.from({ length: count }, (_, i) => fightAt(i)) };
  });
  answer(ArenaBuyCMD, (role) => {
    const { arena } = role;
    const row = purchases.find(arena.bought + 1) ?? purchases.rows[purchases.rows.length - 1];
    const canBuy = isOpen(server, role, OpenCVO.$_ARENA) && arena.bought < purchasesAt(role.values.f_vipLevel);
    if (!canBuy) refuse(server, role, Refusal.ATTEMPTS);
    else if (spend(server, role, row.$_loss)) {
      arena.bought++;
      arena.added += row.$_addCnt;
    }
    return { $_combatAdd: arena.added, $_buyCnt: arena.bought };
  });
  answer(ArenaTaskGainCMD, (role, { $_taskId }) => {
    const { arena } = role;
    const todaysTasks = tasks.rows.filter((task) => task.$_lev1 <= arena.level && arena.level <= task.$_lev2);
    const rewards = todaysTasks.map(({ id, $_gain: gains, $_type, $_progress }) => {
      return { id, gains, isReached: ($_type === ArenaTaskType.CHALLENGES ? arena.used : arena.won) >= $_progress };
    });
    if (!claim(server, role, { claimed: arena.claimed, rewards }, $_taskId)) return { $_taskId };
    sendTasks(server, role);
  });

  requireUnlock(server, OpenCVO.$_ARENA, ArenaTaskGainCMD, ArenaSeeCombatCMD, ArenaSeeGainCMD);
  const reportsFor = (role: Role, type: number) =>
    type === ReportList.OWN ? role.arena.reports : ladderOf(server, role.server).reports;
  answer(ArenaCombatRecHisCMD, (role, { $_type }) => {
    const $_reports = reportsFor(role, $_type).map((report) => {
      const { id, ts, isWin } = report;
      return new ArenaZhanbaoInfo({ id, ts, $_isWin: isWin, $_roles: sidesOf(server, role, report) });
    });
    return { $_type, $_reports };
  });
  answer(ArenaSeeCombatCMD, (role, { $_type, $_combatId }) => {
    const report = reportsFor(role, $_type).find(({ id }) => id === $_combatId);
    if (!report) {
      refuse(server, role, Refusal.EXPIRED);
      return;
    }
    const { arena } = role;
    if ($_type === ReportList.OTHERS && !arena.watchedIds.includes($_combatId)) {
      arena.watchedIds = [$_combatId, ...arena.watchedIds].slice(0, MAX_REPORTS);
      push(ArenaSeeCntUpdCMD, { $_seeCount: ++arena.watched }, role);
    }
    const $_roles = sidesOf(server, role, report).map((side) => new WatchedRole(side));
    return { $_type, $_combatId, $_isWin: report.isWin, $_roles, $_unused: 0 };
  });
  answer(ArenaSeeGainCMD, (role) => {
    const { arena } = role;
    if (arena.isWatchRewarded || arena.watched < WATCHES) {
      sendTasks(server, role);
      return arena.isWatchRewarded ? Refusal.CLAIMED : Refusal.NOT_DONE;
    }
    arena.isWatchRewarded = true;
    rewardAndShow(server, role, WATCH_GAINS);
    return {};
  });
};

adminCommands.push({
  type: '竞技场',
  cmd: 'rank',
  desc: '竞技场排名',
  example: 'rank 50',
  run(server, role, rank) {
    const ladder = ladderOf(server, role.server);
    if (!(rank >= 1 && rank <= ladder.order.length)) return `1 ~ ${ladder.order.length}`;
    place(ladder, role.id, rank - 1);
    role.arena.best = Math.min(role.arena.best, rank);
    sendState(server, role);
    return `第${rank}名`;
  },
});
adminCommands.push({
  type: '竞技场',
  cmd: 'attacked',
  desc: '有人来抢夺排名',
  example: 'attacked',
  run(server, role) {
    const report = attackRole(server, role, Math.floor(server.seconds / 60));
    if (report) addReport(server, role.server, report);
    return report ? `${report.isWin}` : '没有人';
  },
});
