import type { Answer } from '../../../src/core/net/message';
import { GMingConst, GMingLabel } from '../../../src/guild/mining/GMingConst';
import {
  GMingAtkCMD,
  GMingBuyCMD,
  GMingCMD,
  GMingGetDataCMD,
  GMingGetPitCMD,
  GMingGetRewardCMD,
  GMingMoveCMD,
  GMingPath,
  GMingPlayerDataCMD,
  GMingRecordCMD,
  GMingStateCMD,
  GMingUpdateCMD,
} from '../../../src/guild/mining/messages';
import { GMingDoubleInfo, GMingInfo } from '../../../src/guild/mining/records';
import { overlap, rewardFor } from '../../../src/guild/mining/reward';
import { openings, weekday } from '../../content/calendar';
import { opensAt } from '../../content/curve';
import { pseudoRandom } from '../../content/pseudoRandom';
import { servers } from '../../content/servers';
import { GUILDS, SIMULATED_PLAYERS } from '../../content/simulatedPlayers';
import { adminCommands } from '../../core/admin';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { defineNotice, NoticeAt, notice } from '../../core/notices';
import { beats, type Player, player } from '../../core/players';
import { unlocks } from '../../core/unlocks';
import { reward, rewardAndShow, spend } from '../../core/values';
import { sideOf } from '../../pvp/arena/fights';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { followLeaving } from '../core/guilds';
import { label, points, prices, wayBetween } from './tables';

interface Miner {
  point: number;
  /** Number of the pit in which he works; 0 for none. */
  pit: number;
  /** Time at which his work in the pit began. */
  since: number;
  hp: number;
  hpAt: number;
}
/** Count of something that is restored over time, with the time at which it was correct. */
interface Left {
  count: number;
  at: number;
}
interface Fought {
  time: number;
  isWin: boolean;
  /** Attacker and defender, with their state after the fight. */
  sides: { id: number; point: number; pit: number; hp: number }[];
}
declare module '../../server/World' {
  interface World {
    /** Simulated players in the mines. Real players store their own data. */
    miners?: { of: Record<number, Miner>; minute: number };
  }
  interface Role {
    mining: Miner & {
      moves: Left;
      attacks: Left;
      /** Number of purchases today, by type. */
      bought: Record<number, number>;
      fights: Fought[];
    };
  }
}

/** Unlock rule of the mines. */
const UNLOCK_RULE = 133;
const SERVER_DAY = unlocks.rows.find(({ id }) => id === UNLOCK_RULE)?.$_serverDay ?? 0;
const { $_TYPE_MOVE, $_TYPE_ATK, $_TYPE_HP } = GMingConst;
/** Number of past fights that are kept for a player. */
const MAX_FIGHTS = 15;
/** Maximum number of players per message, because each contains his line-up. */
const MAX_PLAYERS = 30;
/** Part of the pits that simulated players occupy. */
const TAKEN_SHARE = 0.62;
/** Range of places in their server's ranking from which simulated players come, by quality of the mine. */
const STRENGTH = [
  [0, 0],
  [110, SIMULATED_PLAYERS - 2 * GUILDS],
  [80, 140],
  [40, 100],
  [0, 60],
];
/** Probability per minute that a simulated player comes or leaves, and that one attacks a real player. */
const MOVE_CHANCE = 0.25;
const RAID_CHANCE = 1 / 60;
/** Additional reward at certain times by quality of the mine, per 10,000. */
const RATES = [0, 10_000, 10_000, 20_000, 30_000];

const beaten = defineNotice({ id: 2930, at: NoticeAt.PASSING, text: '你的体力已耗尽，已返回大本营' });

const rowOf = (id: number) => points.rows[id];
const pitsOf = (id: number) => Array.from({ length: rowOf(id).$_maxNum }, (_, i) => i + 1);
const mines = points.rows.filter(({ id }) => id > 0);

export const miningServer: Feature = (server) => {
  const { answer, push, pushOptional, rolePart, eachDay, eachMinute, onGrowTo, world } = server;
  const first = (): Role['mining'] => ({
    point: 0,
    pit: 0,
    since: 0,
    hp: label[GMingLabel.HP],
    hpAt: server.seconds,
    moves: { count: label[GMingLabel.MOVES], at: server.seconds },
    attacks: { count: label[GMingLabel.ATTACKS], at: server.seconds },
    bought: {},
    fights: [],
  });
  rolePart('mining', first);
  onGrowTo((role) => {
    role.mining = first();
  });
  eachDay((role) => {
    role.mining.bought = {};
    if (isOpen(role)) pushOptional(GMingCMD, valuesOf(role), role);
  });
  const isOpen = (role: Role) =>
    role.values.f_level >= opensAt(UNLOCK_RULE) && server.openDayOf(role) >= SERVER_DAY && !!role.values.$_guildId;

  // Positions

  const roleOf = (id: number) => world.roles.find((role) => role.id === id);
  const people = () => {
    if (!world.miners) {
      world.miners = { of: {}, minute: 0 };
      for (const { id } of mines)
        for (const pit of pitsOf(id)) if (pseudoRandom(id, pit, 'taken') < TAKEN_SHARE) placeSimulatedPlayer(id, pit);
    }
    return world.miners.of;
  };
  const minerOf = (id: number): Miner | undefined => roleOf(id)?.mining ?? people()[id];
  const at = (point: number): [id: number, miner: Miner][] =>
    [
      ...world.roles.flatMap((role) => (isOpen(role) ? [[role.id, role.mining] as [number, Miner]] : [])),
      ...Object.entries(people()).map(([id, miner]) => [Number(id), miner] as [number, Miner]),
    ].filter(([, miner]) => miner.point === point);
  const holderOf = (point: number, pit: number) => at(point).find(([, miner]) => miner.pit === pit)?.[0];
  const guildOf = (id: number) => roleOf(id)?.values.$_guildId ?? player(server, world.roles[0], id)?.guildId ?? 0;

  /**
   * Places a simulated player of suitable strength in a pit. He belongs to one of the guilds that work at this point.
   */
  function placeSimulatedPlayer(point: number, pit: number): number | undefined {
    const of = world.miners?.of ?? {};
    // At half of the mines, the guilds come from the servers of real players. Half of the mines are worked by a single
    // guild, the others by two.
    const homes = [...new Set(world.roles.map((role) => role.server))];
    const all = pseudoRandom(point, 'near') < 0.5 && homes.length ? homes : servers.map(({ serverID }) => serverID);
    const side = pseudoRandom(point, 'sides') < 0.5 ? 0 : pit % 2;
    const home = all[Math.floor(pseudoRandom(point, side, 'home') * all.length)];
    const guild = Math.floor(pseudoRandom(point, side, 'guild') * GUILDS);
    const [from, until] = STRENGTH[rowOf(point).$_quality];
    const free = Array.from({ length: SIMULATED_PLAYERS }, (_, i) => i).filter((i) => {
      const isFree = !of[home * 1e7 + 9e6 + i];
      return i % GUILDS === guild && i >= from && i < until && isFree;
    });
    const i = free[Math.floor(pseudoRandom(server.seconds, point, pit) * free.length)];
    if (i === undefined) return undefined;
    const id = home * 1e7 + 9e6 + i;
    const hp = 40 + Math.floor(60 * pseudoRandom(id, 'hp'));
    of[id] = { point, pit, since: server.seconds, hp, hpAt: server.seconds };
    return id;
  }

  // Messages to the client

  const holds = (id: number, { point, pit }: Miner): boolean => {
    if (!point || !pit) return false;
    const holders = at(point).filter(([, miner]) => miner.pit);
    const own = guildOf(id);
    return 2 * holders.filter(([other]) => guildOf(other) === own).length > holders.length;
  };
  const infoOf = (viewer: Role, id: number, miner: Miner): GMingInfo | undefined => {
    const one = player(server, viewer, id);
    if (!one) return undefined;
    return new GMingInfo({
      $_playerId: id,
      $_serverId: one.server,
      $_playerName: one.name,
      $_playerLv: one.level,
      $_playerSex: one.sex,
      $_playerHeadId: one.portrait,
      $_playerHeadKuangId: one.frame,
      $_playerFight: one.power,
      $_guildName: one.guildName,
      $_titleId: one.title,
      $_guildId: one.guildId,
      $_heroList: sideOf(server, one).$_heroCombats,
      $_point: miner.point,
      $_pit: miner.pit,
      $_rewardStartTime: miner.since,
      hp: miner.hp,
      $_hpStartTime: miner.hpAt,
      $_isHold: holds(id, miner),
    });
  };
  /** Sends the players on the map, the player himself first. A single message has no room for all. */
  const sendPlayers = (role: Role) => {
    const all = points.rows
      .flatMap(({ id }) => at(id))
      .sort(([a], [b]) => Number(b === role.id) - Number(a === role.id));
    const infos = all.flatMap(([id, miner]) => infoOf(role, id, miner) ?? []);
    push(GMingPlayerDataCMD, { $_players: infos.slice(0, MAX_PLAYERS) }, role);
    for (let i = MAX_PLAYERS; i < infos.length; i += MAX_PLAYERS) {
      push(GMingGetDataCMD, { $_players: infos.slice(i, i + MAX_PLAYERS) }, role);
    }
  };
  /**
   * Sends a player's changes to all who have the map open, and the effects on their reward to those who work at the
   * same point.
   */
  const sendChange = (id: number, ...places: number[]) => {
    const miner = minerOf(id);
    for (const { role } of server.sessions) {
      if (!role || !watchers.has(role)) continue;
      const info = miner && infoOf(role, id, miner);
      if (info) push(GMingUpdateCMD, info, role);
      const { mining } = role;
      const own = role.id !== id && mining.pit && places.includes(mining.point) && infoOf(role, role.id, mining);
      if (own) push(GMingUpdateCMD, own, role);
    }
  };
  const watchers = new Set<Role>();

  const settle = (left: Left, period: number, most: number) => {
    const added = Math.floor((server.seconds - left.at) / period);
    if (left.count + added >= most) Object.assign(left, { count: Math.max(left.count, most), at: server.seconds });
    else Object.assign(left, { count: left.count + added, at: left.at + added * period });
  };
  const valuesOf = ({ mining: { moves, attacks, bought } }: Role): Answer<GMingCMD> => {
    settle(moves, label[GMingLabel.MOVE_PERIOD], label[GMingLabel.MAX_MOVES]);
    settle(attacks, label[GMingLabel.ATTACK_PERIOD], label[GMingLabel.MAX_ATTACKS]);
    return {
      $_moveCount: moves.count,
      $_moveUpdateTime: moves.at,
      $_atkCount: attacks.count,
      $_atkUpdateTime: attacks.at,
      $_buyAtkTimes: bought[$_TYPE_ATK] ?? 0,
      $_buyMoveTimes: bought[$_TYPE_MOVE] ?? 0,
      $_buyHpTimes: bought[$_TYPE_HP] ?? 0,
    };
  };
  const sendOwn = (role: Role) => pushOptional(GMingCMD, valuesOf(role), role);
  /** HP is only restored at the base. */
  const heal = (miner: Miner) => {
    if (miner.point) return;
    const left = { count: miner.hp, at: miner.hpAt };
    settle(left, label[GMingLabel.HP_PERIOD], label[GMingLabel.MAX_HP]);
    Object.assign(miner, { hp: left.count, hpAt: left.at });
  };

  /**
   * Period with a higher reward. Each mine has one on a day of the weekend. From Friday on, the next weekend counts.
   */
  const doubleOf = (point: number) => {
    const [[days, hour, length]] = openings('miningDouble');
    const today = weekday(server);
    const monday = server.dayOf() - today + 1 - (today < 5 ? 7 : 0);
    const day = monday + days[point % days.length] - 1;
    return { from: server.secondsAt(day, hour), until: server.secondsAt(day, hour + length) };
  };
  const doubles = (): Answer<GMingStateCMD> => ({
    $_doubles: mines.map(({ id, $_quality }) => {
      const { from, until } = doubleOf(id);
      return new GMingDoubleInfo({
        id,
        $_doublePoint: id,
        $_doubleStartTime: from,
        $_doubleEndTime: until,
        $_doubleRate: RATES[$_quality],
      });
    }),
  });

  answer(GMingCMD, (role) => {
    if (!isOpen(role)) return;
    const own = infoOf(role, role.id, role.mining);
    push(GMingStateCMD, doubles(), role);
    if (own) push(GMingUpdateCMD, own, role);
    return valuesOf(role);
  });
  answer(GMingPlayerDataCMD, (role) => {
    if (isOpen(role)) sendPlayers(role);
  });
  answer(GMingGetDataCMD, (role) => {
    if (!isOpen(role)) return;
    watchers.add(role);
    push(GMingStateCMD, doubles(), role);
    push(GMingCMD, valuesOf(role), role);
    sendPlayers(role);
  });

  // Rewards

  const earned = (id: number, miner: Miner, now = server.seconds): number => {
    const { point, pit, since } = miner;
    if (!pit) return 0;
    const { $_reward, $_rewardMax: steps, $_rewardOneMinute: minutes, $_quality } = rowOf(point);
    const all = at(point);
    const holders = all.filter(([, one]) => one.pit).length;
    const own = guildOf(id);
    const isAlone = all.every(([other]) => guildOf(other) === own);
    const { from, until } = doubleOf(point);
    return rewardFor(
      { step: Number($_reward.split(',')[1]), steps, minutes },
      {
        seconds: now - since,
        doubled: overlap(since, now, from, until),
        rate: RATES[$_quality],
        bonus: isAlone ? label[GMingLabel.GUILD_BONUS] : holds(id, miner) ? label[GMingLabel.HOLDER_BONUS] : 0,
        cut: Math.max(0, holders - label[GMingLabel.CROWD_SIZE]) * label[GMingLabel.CROWD_CUT],
      },
    );
  };
  const collect = (role: Role): number => {
    const won = earned(role.id, role.mining);
    if (won) rewardAndShow(server, role, `donate,${won}`);
    return won;
  };
  answer(GMingGetRewardCMD, (role) => {
    const { mining } = role;
    if (!isOpen(role) || !collect(role)) return { $_result: Refusal.NOT_DONE };
    // Keep the time already worked for the next step.
    const step = 60 * rowOf(mining.point).$_rewardOneMinute;
    const done = server.seconds - mining.since;
    const isFull = done >= step * rowOf(mining.point).$_rewardMax;
    mining.since = isFull ? server.seconds : server.seconds - (done % step);
    sendChange(role.id);
    return { $_result: 0 };
  });
  answer(GMingGetPitCMD, (role, { $_point, $_pit }) => {
    const { mining } = role;
    const refusal = () => {
      if (!isOpen(role)) return Refusal.NOT_OPEN;
      if (mining.point !== $_point || !$_point || !pitsOf($_point).includes($_pit)) return Refusal.IMPOSSIBLE;
      return holderOf($_point, $_pit) === undefined ? 0 : Refusal.LATE;
    };
    const $_result = refusal();
    if (!$_result) {
      if (!mining.pit) mining.since = server.seconds;
      mining.pit = $_pit;
      sendChange(role.id, $_point);
    }
    return { $_point, $_pit, $_result };
  });

  // Moving

  answer(GMingPath, (role, { $_from, $_to }) => {
    const way = isOpen(role) && rowOf($_to) && role.mining.point === $_from ? wayBetween($_from, $_to) : [];
    return { $_result: way.length ? 0 : Refusal.IMPOSSIBLE, $_points: way };
  });
  answer(GMingMoveCMD, (role, { $_point }) => {
    const { mining } = role;
    const way = isOpen(role) && rowOf($_point) ? wayBetween(mining.point, $_point) : [];
    const cost = (way.length - 1) * label[GMingLabel.MOVE_COST];
    heal(mining);
    const refuse = ($_result: number) => ({ $_point, $_result, $_points: [] });
    if (!way.length) return refuse(Refusal.IMPOSSIBLE);
    if (!mining.point && mining.hp < label[GMingLabel.MIN_HP_OUTSIDE]) return refuse(Refusal.NOT_DONE);
    if (valuesOf(role).$_moveCount < cost) return refuse(Refusal.ATTEMPTS);
    const from = mining.point;
    collect(role);
    mining.moves.count -= cost;
    Object.assign(mining, { point: $_point, pit: 0, since: 0, hpAt: server.seconds });
    sendOwn(role);
    sendChange(role.id, from, $_point);
    return { $_point, $_result: 0, $_points: way };
  });

  answer(GMingBuyCMD, (role, { $_type, $_count }) => {
    const { mining } = role;
    const said = { $_type, $_count };
    const bought = mining.bought[$_type] ?? 0;
    const own = prices.rows.filter((row) => row.$_type === $_type);
    const price = (own.find(({ $_num }) => $_num >= Math.max(1, bought)) ?? own.at(-1))?.$_price;
    heal(mining);
    const isTooMuch = $_type === $_TYPE_HP && (mining.point > 0 || mining.hp + $_count > label[GMingLabel.MAX_HP]);
    if (!isOpen(role) || !price || $_count < 1 || isTooMuch) return { ...said, $_result: Refusal.IMPOSSIBLE };
    if (!spend(server, role, price, $_count)) return { ...said, $_result: Refusal.DIAMONDS };
    // Add what has been restored so far before the purchase.
    valuesOf(role);
    if ($_type === $_TYPE_HP) mining.hp += $_count;
    else (($_type === $_TYPE_MOVE ? mining.moves : mining.attacks) as Left).count += $_count;
    mining.bought[$_type] = bought + $_count;
    sendOwn(role);
    if ($_type === $_TYPE_HP) sendChange(role.id);
    return { ...said, $_result: 0 };
  });

  // Fights

  const sendFight = (role: Role, { time, isWin, sides }: Fought) => {
    const $_fighters = sides.flatMap(({ id, ...state }) => infoOf(role, id, { ...state, since: 0, hpAt: time }) ?? []);
    if ($_fighters.length === 2) push(GMingRecordCMD, { $_fighters, $_isWin: isWin, $_battleTime: time }, role);
  };
  answer(GMingRecordCMD, (role) => {
    for (const fight of role.mining.fights) sendFight(role, fight);
  });
  /** Returns a player to the base and mails a real one his reward. */
  const returnToBase = (id: number, miner: Miner, now: number, why: string) => {
    const won = roleOf(id) ? earned(id, miner, now) : 0;
    if (won) {
      const text = `${why}，已从${rowOf(miner.point).$_name}返回大本营。这是你在那里采得的贡献。`;
      sendMail(server, id, { title: '跨服矿区', text, gains: `donate,${won}` });
    }
    Object.assign(miner, { point: 0, pit: 0, since: 0, hpAt: now });
  };
  const carryHome = (id: number, miner: Miner, now: number) => {
    returnToBase(id, miner, now, '你的体力已耗尽');
    miner.hp = label[GMingLabel.HP_BEATEN];
    const role = roleOf(id);
    if (role) notice(server, beaten, [], role);
  };
  followLeaving(server, (role) => {
    const { point } = role.mining;
    if (!point) return;
    returnToBase(role.id, role.mining, server.seconds, '你离开了公会');
    sendChange(role.id, point);
  });
  const fight = (attacker: Player, defender: Player, isWin: boolean, time: number) => {
    const [own, other] = [minerOf(attacker.id), minerOf(defender.id)];
    if (!own || !other) return;
    const { point } = other;
    const gap =
      (isWin ? defender.power - attacker.power : attacker.power - defender.power) > label[GMingLabel.POWER_GAP];
    const lost = (usual: number) => (gap ? label[GMingLabel.HP_DEFEATED_STRONGER] : usual);
    own.hp = Math.max(0, own.hp - (isWin ? label[GMingLabel.HP_WON] : lost(label[GMingLabel.HP_LOST])));
    other.hp = Math.max(0, other.hp - (isWin ? lost(label[GMingLabel.HP_DEFEATED]) : label[GMingLabel.HP_DEFENDED]));
    const sides = [attacker, defender].map(({ id }, i) => {
      const { pit, hp } = [own, other][i];
      return { id, point, pit, hp };
    });
    const fought: Fought = { time, isWin, sides };
    for (const { id } of sides) {
      const role = roleOf(id);
      if (!role) continue;
      role.mining.fights = [...role.mining.fights, fought].slice(-MAX_FIGHTS);
      sendFight(role, fought);
    }
    for (const { id, hp } of sides) {
      const miner = minerOf(id);
      if (miner && !hp) carryHome(id, miner, time);
      sendChange(id, point);
      // A beaten simulated player does not return that day.
      if (!hp && !roleOf(id)) delete people()[id];
    }
  };
  answer(GMingAtkCMD, (role, { $_point, $_pit, $_isWin }) => {
    const { mining } = role;
    const said = { $_point, $_pit, $_isWin };
    const id = holderOf($_point, $_pit);
    const [own, foe] = [role.id, id ?? 0].map((one) => player(server, role, one));
    if (!isOpen(role) || mining.point !== $_point || !$_pit) return { ...said, $_result: Refusal.IMPOSSIBLE };
    if (!own || !foe) return { ...said, $_result: Refusal.LATE };
    if (foe.guildId === own.guildId) return { ...said, $_result: Refusal.IMPOSSIBLE };
    if (valuesOf(role).$_atkCount < 1) return { ...said, $_result: Refusal.ATTEMPTS };
    mining.attacks.count--;
    const { $_battleWinGain, $_battleLoseGain } = rowOf($_point);
    reward(server, role, $_isWin ? $_battleWinGain : $_battleLoseGain);
    sendOwn(role);
    fight(own, foe, $_isWin, server.seconds);
    return { ...said, $_result: 0 };
  });

  // Simulated players

  /** Lets a simulated player of another guild attack a real player in his pit. */
  const raid = (role: Role, minute: number) => {
    const { point } = role.mining;
    const others = at(point).filter(([id, { pit }]) => pit && guildOf(id) !== role.values.$_guildId && !roleOf(id));
    const free = pitsOf(point).find((pit) => holderOf(point, pit) === undefined);
    const id = others.length
      ? others[Math.floor(pseudoRandom(minute, 'who') * others.length)][0]
      : free && placeSimulatedPlayer(point, free);
    const [own, foe] = [role.id, id ?? 0].map((one) => player(server, role, one));
    if (own && foe && own.guildId !== foe.guildId) fight(foe, own, beats(foe, own, minute), minute * 60);
  };
  /** Lets a simulated player leave, and another one take a free pit. */
  const moveSimulatedPlayers = (minute: number) => {
    const all = Object.entries(people());
    const [id, miner] = all[Math.floor(pseudoRandom(minute, 'leaves') * all.length)] ?? [];
    const isWatched = world.roles.some(({ mining }) => mining.point && mining.point === miner?.point);
    if (id && miner && !isWatched) {
      const { point } = miner;
      Object.assign(miner, { point: 0, pit: 0 });
      sendChange(Number(id), point);
      delete people()[Number(id)];
    }
    const { id: point } = mines[Math.floor(pseudoRandom(minute, 'where') * mines.length)];
    const pit = pitsOf(point).find((one) => holderOf(point, one) === undefined);
    const isRoomy = at(point).length < TAKEN_SHARE * rowOf(point).$_maxNum;
    const newcomer = pit && isRoomy && placeSimulatedPlayer(point, pit);
    if (newcomer) sendChange(newcomer, point);
  };
  eachMinute((serverId, minute, isPast) => {
    for (const role of world.roles) {
      const isAtWork = role.server === serverId && role.mining.pit > 0 && isOpen(role);
      if (isAtWork && pseudoRandom(minute, role.id, 'raid') < RAID_CHANCE) raid(role, minute);
    }
    if (isPast || !watchers.size || !world.miners || world.miners.minute >= minute) return;
    world.miners.minute = minute;
    if (pseudoRandom(minute, 'stir') < MOVE_CHANCE) moveSimulatedPlayers(minute);
  });
};

adminCommands.push({
  type: '公会',
  cmd: 'mine',
  desc: '已在矿场工作一小时 矿场 矿坑',
  example: 'mine 1 9',
  run(server, role, point, pit = 0) {
    if (!rowOf(point)?.$_maxNum || pit > rowOf(point).$_maxNum) return `1 ~ ${mines.length}`;
    Object.assign(role.mining, { point, pit, since: server.seconds - 3600 });
    return rowOf(point).$_name;
  },
});
