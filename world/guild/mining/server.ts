import { BattleEnterDunCMD } from '../../../src/battle/flow/messages';
import { SceneType } from '../../../src/battle/flow/SceneType';
import { FULL_RATE } from '../../../src/core/config/rates';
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
import { mainRoles } from '../../content/cast';
import { opensAt } from '../../content/curve';
import { pick, pseudoRandom } from '../../content/pseudoRandom';
import { servers } from '../../content/servers';
import { GUILDS_PER_SERVER, SIMULATED_PLAYERS } from '../../content/simulatedPlayers';
import { adminCommands } from '../../core/admin';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { defineNotice, NoticeAt, notice } from '../../core/notices';
import { beats, type Player, player } from '../../core/players';
import { unlocks } from '../../core/unlocks';
import { reward, rewardAndShow, spend } from '../../core/values';
import { closeFight, type Outcome, onFightEnd, openFight, sideOf } from '../../pvp/arena/fights';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { followLeaving } from '../core/guilds';
import { points, prices, settings, wayBetween } from './tables';

/** State of a real or simulated player in the mines. */
interface Miner {
  /** Id of the point at which he is; 0 for the base. */
  point: number;
  /** Number of the pit in which he works; 0 for none. */
  pit: number;
  /** Time at which the work for the present reward began. */
  since: number;
  /** HP at the time `hpAt`. While the player is at the base, his HP increases from then on. */
  hp: number;
  hpAt: number;
}
/** Number of moves or attacks left at the time `at`. `addRestored` adds one for each period since then. */
interface RestoredCount {
  count: number;
  at: number;
}
/** A past fight. */
interface Fight {
  time: number;
  isWin: boolean;
  /** Attacker and defender, with their state after the fight. */
  sides: { id: number; point: number; pit: number; hp: number }[];
}
declare module '../../server/World' {
  interface World {
    miners?: {
      /** Simulated players in the mines, by id. */
      of: Record<number, Miner>;
      /** Last minute in which simulated players could leave or come. */
      minute: number;
    };
  }
  interface Role {
    mining: Miner & {
      moves: RestoredCount;
      attacks: RestoredCount;
      /** Number of purchases today, by type. */
      bought: Record<number, number>;
      fights: Fight[];
    };
  }
}

/** Kind of the fights, as registered in `src/guild/mining/battle.ts`. */
const FIGHT_KIND = 12;
/** Unlock rule of the mines. */
const UNLOCK_RULE = 133;
/** Server day on which the mines open. */
const OPENING_DAY = unlocks.rows.find(({ id }) => id === UNLOCK_RULE)?.$_serverDay ?? 0;
const { $_TYPE_MOVE, $_TYPE_ATK, $_TYPE_HP } = GMingConst;
/** Number of past fights that are kept for a player. */
const MAX_FIGHTS = 15;
/** Maximum number of players per message, because each contains his line-up. */
const MAX_PLAYERS = 30;
/** Ratio of pits that simulated players occupy. */
const OCCUPIED_RATIO = 0.62;
/**
 * Range of simulated players who work in a mine, by its quality. The numbers are places in the order of strength on
 * their server, with 0 for the strongest.
 */
const STRENGTH_RANGES = [
  [0, 0],
  [110, SIMULATED_PLAYERS - 2 * GUILDS_PER_SERVER],
  [80, 140],
  [40, 100],
  [0, 60],
];
/** Probability per minute that a simulated player leaves the mines and another one comes. */
const MOVE_CHANCE = 0.25;
/** Probability per minute that a simulated player attacks a real one who works in a pit. */
const ATTACK_CHANCE = 1 / 60;
/** Increase of the reward during `extraPeriodOf`, per 10,000, by quality of the mine. */
const EXTRA_RATES = [0, FULL_RATE, FULL_RATE, 2 * FULL_RATE, 3 * FULL_RATE];

const defeatNotice = defineNotice({ id: 2930, at: NoticeAt.PASSING, text: '你的体力已耗尽，已返回大本营' });

const rowOf = (id: number) => points.rows[id];
const pitsOf = (id: number) => Array.from({ length: rowOf(id).$_maxNum }, (_, i) => i + 1);
const mines = points.rows.filter(({ id }) => id > 0);

export const miningServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, eachMinute, onGrowTo, world } = server;
  const newMiner = (): Role['mining'] => ({
    point: 0,
    pit: 0,
    since: 0,
    hp: settings[GMingLabel.HP],
    hpAt: server.seconds,
    moves: { count: settings[GMingLabel.MOVES], at: server.seconds },
    attacks: { count: settings[GMingLabel.ATTACKS], at: server.seconds },
    bought: {},
    fights: [],
  });
  rolePart('mining', newMiner);
  onGrowTo((role) => {
    role.mining = newMiner();
  });
  eachDay((role) => {
    role.mining.bought = {};
    if (isOpen(role)) push(GMingCMD, valuesOf(role), role);
  });
  const isOpen = (role: Role) =>
    role.values.f_level >= opensAt(UNLOCK_RULE) && server.openDayOf(role) >= OPENING_DAY && !!role.values.$_guildId;

  // Positions

  /** Returns the simulated players in the mines, by id. Creates them at the first call. */
  const simulatedMiners = () => {
    if (!world.miners) {
      world.miners = { of: {}, minute: 0 };
      for (const { id } of mines)
        for (const pit of pitsOf(id))
          if (pseudoRandom(id, pit, 'taken') < OCCUPIED_RATIO) placeSimulatedPlayer(id, pit);
    }
    return world.miners.of;
  };
  const minerOf = (id: number): Miner | undefined => server.realRole(id)?.mining ?? simulatedMiners()[id];
  const minersAt = (point: number): [id: number, miner: Miner][] =>
    [
      ...world.roles.flatMap((role) => (isOpen(role) ? [[role.id, role.mining] as [number, Miner]] : [])),
      ...Object.entries(simulatedMiners()).map(([id, miner]) => [Number(id), miner] as [number, Miner]),
    ].filter(([, miner]) => miner.point === point);
  const holderOf = (point: number, pit: number) => minersAt(point).find(([, miner]) => miner.pit === pit)?.[0];
  const guildOf = (id: number) =>
    server.realRole(id)?.values.$_guildId ?? player(server, world.roles[0], id)?.guildId ?? 0;

  /**
   * Places a simulated player of suitable strength in a pit and returns his id. Returns undefined if all suitable
   * players work already. In half of the mines, they all come from the same guild. In each other mine, the players in
   * the even pits come from one guild, and those in the odd pits from another.
   */
  function placeSimulatedPlayer(point: number, pit: number): number | undefined {
    const miners = world.miners?.of ?? {};
    const allServers = servers.map(({ serverID }) => serverID);
    // For each mine, there is a 50% chance that it only gets simulated players from servers with real players.
    const realServers = [...new Set(world.roles.map((role) => role.server))];
    const candidates = pseudoRandom(point, 'near') < 0.5 && realServers.length ? realServers : allServers;
    const side = pseudoRandom(point, 'sides') < 0.5 ? 0 : pit % 2;
    const serverId = pick(candidates, pseudoRandom(point, side, 'home'));
    const guild = Math.floor(pseudoRandom(point, side, 'guild') * GUILDS_PER_SERVER);
    const [from, until] = STRENGTH_RANGES[rowOf(point).$_quality];
    const idOf = (number: number) => serverId * 1e7 + 9e6 + number;
    const free = Array.from({ length: SIMULATED_PLAYERS }, (_, number) => number).filter(
      (number) => number % GUILDS_PER_SERVER === guild && number >= from && number < until && !miners[idOf(number)],
    );
    const number = pick(free, pseudoRandom(server.seconds, point, pit));
    if (number === undefined) return undefined;
    const id = idOf(number);
    const hp = 40 + Math.floor(60 * pseudoRandom(id, 'hp'));
    miners[id] = { point, pit, since: server.seconds, hp, hpAt: server.seconds };
    return id;
  }

  // Messages to the client

  /** Returns whether the guild of a player in a pit holds most of the occupied pits at his mine. */
  const hasMajority = (id: number, { point, pit }: Miner): boolean => {
    if (!point || !pit) return false;
    const holders = minersAt(point).filter(([, miner]) => miner.pit);
    const guild = guildOf(id);
    return 2 * holders.filter(([other]) => guildOf(other) === guild).length > holders.length;
  };
  const infoOf = (viewer: Role, id: number, miner: Miner): GMingInfo | undefined => {
    const person = player(server, viewer, id);
    if (!person) return undefined;
    // The client shows the first hero in the pit. Only the main role has the name of the player.
    const heroes = sideOf(server, person).$_heroCombats;
    const isMain = ({ $_heroBase }: (typeof heroes)[number]) => mainRoles.some(({ id }) => id === $_heroBase);
    return new GMingInfo({
      $_playerId: id,
      $_serverId: person.server,
      $_playerName: person.name,
      $_playerLv: person.level,
      $_playerSex: person.sex,
      $_playerHeadId: person.portrait,
      $_playerHeadKuangId: person.frame,
      $_playerFight: person.power,
      $_guildName: person.guildName,
      $_titleId: person.title,
      $_guildId: person.guildId,
      $_heroList: [...heroes].sort((a, b) => Number(isMain(b)) - Number(isMain(a))),
      $_point: miner.point,
      $_pit: miner.pit,
      $_rewardStartTime: miner.since,
      hp: miner.hp,
      $_hpStartTime: miner.hpAt,
      $_isHold: hasMajority(id, miner),
    });
  };
  /** Sends all players on the map, the player himself first. A single message can contain only `MAX_PLAYERS`. */
  const sendPlayers = (role: Role) => {
    const miners = points.rows
      .flatMap(({ id }) => minersAt(id))
      .sort(([a], [b]) => Number(b === role.id) - Number(a === role.id));
    const infos = miners.flatMap(([id, miner]) => infoOf(role, id, miner) ?? []);
    push(GMingPlayerDataCMD, { $_players: infos.slice(0, MAX_PLAYERS) }, role);
    for (let i = MAX_PLAYERS; i < infos.length; i += MAX_PLAYERS) {
      push(GMingGetDataCMD, { $_players: infos.slice(i, i + MAX_PLAYERS) }, role);
    }
  };
  /**
   * Sends the new state of a player to all who have opened the map. `changedPoints` are the points that he has left or
   * reached. Those who work there also get their own state, because their reward may have changed.
   */
  const sendChange = (id: number, ...changedPoints: number[]) => {
    const miner = minerOf(id);
    for (const { role } of server.sessions) {
      if (!role || !watchers.has(role)) continue;
      const info = miner && infoOf(role, id, miner);
      if (info) push(GMingUpdateCMD, info, role);
      const { mining } = role;
      const isAffected = role.id !== id && mining.pit && changedPoints.includes(mining.point);
      const ownInfo = isAffected && infoOf(role, role.id, mining);
      if (ownInfo) push(GMingUpdateCMD, ownInfo, role);
    }
  };
  /** Players who have opened the map. */
  const watchers = new Set<Role>();

  /** Adds 1 to `left.count` for every `period` seconds since `left.at`, up to `max`. */
  const addRestored = (left: RestoredCount, period: number, max: number) => {
    const added = Math.floor((server.seconds - left.at) / period);
    if (left.count + added >= max) Object.assign(left, { count: Math.max(left.count, max), at: server.seconds });
    else Object.assign(left, { count: left.count + added, at: left.at + added * period });
  };
  /** Returns the player's moves, attacks and purchases after adding what has been restored. */
  const valuesOf = ({ mining: { moves, attacks, bought } }: Role): Answer<GMingCMD> => {
    addRestored(moves, settings[GMingLabel.MOVE_PERIOD], settings[GMingLabel.MAX_MOVES]);
    addRestored(attacks, settings[GMingLabel.ATTACK_PERIOD], settings[GMingLabel.MAX_ATTACKS]);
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
  const sendOwn = (role: Role) => push(GMingCMD, valuesOf(role), role);
  /** Adds the HP that a player has regained at the base. */
  const heal = (miner: Miner) => {
    if (miner.point) return;
    const left = { count: miner.hp, at: miner.hpAt };
    addRestored(left, settings[GMingLabel.HP_PERIOD], settings[GMingLabel.MAX_HP]);
    Object.assign(miner, { hp: left.count, hpAt: left.at });
  };

  /**
   * Returns the period in which a mine has a higher reward. Each weekend has one. From Monday to Thursday, returns that
   * of the previous weekend; from Friday to Sunday, that of the present week.
   */
  const extraPeriodOf = (point: number) => {
    const [[days, hour, length]] = openings('miningDouble');
    const today = weekday(server);
    const monday = server.dayOf() - today + 1 - (today < 5 ? 7 : 0);
    const day = monday + days[point % days.length] - 1;
    return { from: server.secondsAt(day, hour), until: server.secondsAt(day, hour + length) };
  };
  const extraPeriods = (): Answer<GMingStateCMD> => ({
    $_doubles: mines.map(({ id, $_quality }) => {
      const { from, until } = extraPeriodOf(id);
      return new GMingDoubleInfo({
        id,
        $_doublePoint: id,
        $_doubleStartTime: from,
        $_doubleEndTime: until,
        $_doubleRate: EXTRA_RATES[$_quality],
      });
    }),
  });

  answer(GMingCMD, (role) => {
    if (!isOpen(role)) return;
    const info = infoOf(role, role.id, role.mining);
    push(GMingStateCMD, extraPeriods(), role);
    if (info) push(GMingUpdateCMD, info, role);
    return valuesOf(role);
  });
  answer(GMingPlayerDataCMD, (role) => {
    if (isOpen(role)) sendPlayers(role);
  });
  answer(GMingGetDataCMD, (role) => {
    if (!isOpen(role)) return;
    watchers.add(role);
    push(GMingStateCMD, extraPeriods(), role);
    push(GMingCMD, valuesOf(role), role);
    sendPlayers(role);
  });

  // Rewards

  /** Returns the reward for a player's work in his pit so far. */
  const earnedReward = (id: number, miner: Miner, now = server.seconds): number => {
    const { point, pit, since } = miner;
    if (!pit) return 0;
    const { $_reward, $_rewardMax: maxSteps, $_rewardOneMinute: minutes, $_quality } = rowOf(point);
    const miners = minersAt(point);
    const holders = miners.filter(([, other]) => other.pit).length;
    const guild = guildOf(id);
    const isSingleGuild = miners.every(([other]) => guildOf(other) === guild);
    const holderBonus = hasMajority(id, miner) ? settings[GMingLabel.HOLDER_BONUS] : 0;
    const { from, until } = extraPeriodOf(point);
    return rewardFor(
      { amount: Number($_reward.split(',')[1]), minutes, maxSteps },
      {
        seconds: now - since,
        extraSeconds: overlap(since, now, from, until),
        extraRate: EXTRA_RATES[$_quality],
        guildBonus: isSingleGuild ? settings[GMingLabel.GUILD_BONUS] : holderBonus,
        crowdCut: Math.max(0, holders - settings[GMingLabel.CROWD_SIZE]) * settings[GMingLabel.CROWD_CUT],
      },
    );
  };
  /** Gives a player the reward for his work so far and returns its amount. */
  const payReward = (role: Role): number => {
    const amount = earnedReward(role.id, role.mining);
    if (amount) rewardAndShow(server, role, `donate,${amount}`);
    return amount;
  };
  answer(GMingGetRewardCMD, (role) => {
    const { mining } = role;
    if (!isOpen(role) || !payReward(role)) return { $_result: Refusal.NOT_DONE };
    // The reward grows in steps. The time since the last step counts towards the next reward.
    const secondsPerStep = 60 * rowOf(mining.point).$_rewardOneMinute;
    const worked = server.seconds - mining.since;
    const isFull = worked >= secondsPerStep * rowOf(mining.point).$_rewardMax;
    mining.since = isFull ? server.seconds : server.seconds - (worked % secondsPerStep);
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
    const cost = (way.length - 1) * settings[GMingLabel.MOVE_COST];
    heal(mining);
    const refuse = ($_result: number) => ({ $_point, $_result, $_points: [] });
    if (!way.length) return refuse(Refusal.IMPOSSIBLE);
    if (!mining.point && mining.hp < settings[GMingLabel.MIN_HP_OUTSIDE]) return refuse(Refusal.NOT_DONE);
    if (valuesOf(role).$_moveCount < cost) return refuse(Refusal.ATTEMPTS);
    const from = mining.point;
    payReward(role);
    mining.moves.count -= cost;
    Object.assign(mining, { point: $_point, pit: 0, since: 0, hpAt: server.seconds });
    sendOwn(role);
    sendChange(role.id, from, $_point);
    return { $_point, $_result: 0, $_points: way };
  });

  answer(GMingBuyCMD, (role, { $_type, $_count }) => {
    const { mining } = role;
    const request = { $_type, $_count };
    const bought = mining.bought[$_type] ?? 0;
    const typePrices = prices.rows.filter((row) => row.$_type === $_type);
    const price = (typePrices.find(({ $_num }) => $_num >= Math.max(1, bought)) ?? typePrices.at(-1))?.$_price;
    heal(mining);
    const isTooMuch = $_type === $_TYPE_HP && (mining.point > 0 || mining.hp + $_count > settings[GMingLabel.MAX_HP]);
    if (!isOpen(role) || !price || $_count < 1 || isTooMuch) return { ...request, $_result: Refusal.IMPOSSIBLE };
    if (!spend(server, role, price, $_count)) return { ...request, $_result: Refusal.DIAMONDS };
    // Add the restored moves and attacks first. They would be lost if the purchase raised the count above the maximum.
    valuesOf(role);
    if ($_type === $_TYPE_HP) mining.hp += $_count;
    else (($_type === $_TYPE_MOVE ? mining.moves : mining.attacks) as RestoredCount).count += $_count;
    mining.bought[$_type] = bought + $_count;
    sendOwn(role);
    if ($_type === $_TYPE_HP) sendChange(role.id);
    return { ...request, $_result: 0 };
  });

  // Fights

  const sendFight = (role: Role, { time, isWin, sides }: Fight) => {
    const $_fighters = sides.flatMap(({ id, ...state }) => infoOf(role, id, { ...state, since: 0, hpAt: time }) ?? []);
    if ($_fighters.length === 2) push(GMingRecordCMD, { $_fighters, $_isWin: isWin, $_battleTime: time }, role);
  };
  answer(GMingRecordCMD, (role) => {
    for (const fight of role.mining.fights) sendFight(role, fight);
  });
  /**
   * Returns a player to the base. A real player gets the reward for his work by mail, with the reason for his return.
   */
  const returnToBase = (id: number, miner: Miner, now: number, reason: string) => {
    const amount = server.realRole(id) ? earnedReward(id, miner, now) : 0;
    if (amount) {
      const text = `${reason}，已从${rowOf(miner.point).$_name}返回大本营。这是你在那里采得的贡献。`;
      sendMail(server, id, { title: '跨服矿区', text, gains: `donate,${amount}` });
    }
    Object.assign(miner, { point: 0, pit: 0, since: 0, hpAt: now });
  };
  /** Returns a player without HP to the base. */
  const returnBeaten = (id: number, miner: Miner, now: number) => {
    const role = miner.point ? server.realRole(id) : undefined;
    returnToBase(id, miner, now, '你的体力已耗尽');
    miner.hp = settings[GMingLabel.HP_BEATEN];
    if (role) notice(server, defeatNotice, [], role);
  };
  followLeaving(server, (role) => {
    const { point } = role.mining;
    if (!point) return;
    returnToBase(role.id, role.mining, server.seconds, '你离开了公会');
    sendChange(role.id, point);
  });
  /** Carries out the effects of a fight on both players. `isWin` is true if the attacker has won. */
  const finishFight = (attacker: Player, defender: Player, isWin: boolean, time: number) => {
    // Simulated players who have left the mines have no state.
    const [attacking, defending] = [attacker, defender].map(({ id }) => minerOf(id) ?? newMiner());
    // Both may have returned to the base during the fight.
    heal(attacking);
    heal(defending);
    const [winner, loser] = isWin ? [attacker, defender] : [defender, attacker];
    const wasLoserStronger = loser.power - winner.power > settings[GMingLabel.POWER_GAP];
    const defeatCost = (usual: number) => (wasLoserStronger ? settings[GMingLabel.HP_DEFEATED_STRONGER] : usual);
    const attackerCost = isWin ? settings[GMingLabel.HP_WON] : defeatCost(settings[GMingLabel.HP_LOST]);
    const defenderCost = isWin ? defeatCost(settings[GMingLabel.HP_DEFEATED]) : settings[GMingLabel.HP_DEFENDED];
    attacking.hp = Math.max(0, attacking.hp - attackerCost);
    defending.hp = Math.max(0, defending.hp - defenderCost);
    const sides = [
      { id: attacker.id, point: attacking.point, pit: attacking.pit, hp: attacking.hp },
      { id: defender.id, point: defending.point, pit: defending.pit, hp: defending.hp },
    ];
    const fight: Fight = { time, isWin, sides };
    for (const { id } of sides) {
      const role = server.realRole(id);
      if (!role) continue;
      role.mining.fights = [...role.mining.fights, fight].slice(-MAX_FIGHTS);
      sendFight(role, fight);
    }
    for (const { id, point, hp } of sides) {
      const miner = minerOf(id);
      if (miner && !hp) returnBeaten(id, miner, time);
      sendChange(id, point);
      // A simulated player without HP leaves the mines.
      if (!hp && !server.realRole(id)) delete simulatedMiners()[id];
    }
  };
  // Record the opponent when the fight begins, because both players may leave the mine before it ends.
  server.afterRequest(BattleEnterDunCMD, (role, { $_type, $_cell: point, $_subCell: pit }) => {
    if ($_type !== SceneType.$_GMING || !pit || role.mining.point !== point || !isOpen(role)) return;
    const foe = player(server, role, holderOf(point, pit) ?? 0);
    if (!foe || foe.guildId === role.values.$_guildId) return;
    openFight(server, role, { kind: FIGHT_KIND, foe, about: { point } });
  });
  /** Carries out the effects of a player's attack. Returns its gains, or the reason why the attack does not count. */
  const finishAttack = (role: Role, { isWin, foe, about }: Outcome): string | number => {
    const self = player(server, role, role.id);
    if (!isOpen(role) || !self || !foe) return Refusal.IMPOSSIBLE;
    if (valuesOf(role).$_atkCount < 1) return Refusal.ATTEMPTS;
    role.mining.attacks.count--;
    sendOwn(role);
    finishFight(self, foe, isWin, server.seconds);
    const { $_battleWinGain, $_battleLoseGain } = rowOf(about.point);
    return isWin ? $_battleWinGain : $_battleLoseGain;
  };
  answer(GMingAtkCMD, (role, request) => {
    const fight = closeFight(server, role, FIGHT_KIND, request.$_isWin);
    const gains = fight ? finishAttack(role, fight) : Refusal.LATE;
    if (typeof gains === 'number') return { ...request, $_result: gains };
    reward(server, role, gains);
    return { ...request, $_result: 0 };
  });
  // Only called if the connection was lost during the fight
  onFightEnd(FIGHT_KIND, (_, role, fight) => {
    const gains = finishAttack(role, fight);
    return typeof gains === 'string' ? { gains } : {};
  });

  // Simulated players

  /**
   * Lets a simulated player attack a real one in his pit. The attacker is an enemy who works at the same mine. If there
   * is none, a new simulated player comes and attacks.
   */
  const attackRole = (role: Role, minute: number) => {
    const { point } = role.mining;
    const isEnemy = (id: number) => guildOf(id) !== role.values.$_guildId && !server.realRole(id);
    const enemies = minersAt(point).filter(([id, { pit }]) => pit && isEnemy(id));
    const freePit = pitsOf(point).find((pit) => holderOf(point, pit) === undefined);
    const enemyId = enemies.length
      ? pick(enemies, pseudoRandom(minute, 'who'))[0]
      : freePit && placeSimulatedPlayer(point, freePit);
    const self = player(server, role, role.id);
    const enemy = player(server, role, enemyId ?? 0);
    if (!self || !enemy) return;
    // A newcomer from the player's own guild takes the free pit and does not attack.
    if (self.guildId === enemy.guildId) return sendChange(enemy.id, point);
    finishFight(enemy, self, beats(enemy, self, minute), minute * 60);
  };
  /** Lets a simulated player leave the mines, and another one take a free pit. */
  const moveSimulatedPlayers = (minute: number) => {
    const miners = Object.entries(simulatedMiners());
    const [id, miner] = pick(miners, pseudoRandom(minute, 'leaves')) ?? [];
    // Simulated players stay in a mine while a real player is there.
    const isWatched = world.roles.some(({ mining }) => mining.point && mining.point === miner?.point);
    if (id && miner && !isWatched) {
      const { point } = miner;
      Object.assign(miner, { point: 0, pit: 0 });
      sendChange(Number(id), point);
      delete simulatedMiners()[Number(id)];
    }
    const { id: point } = pick(mines, pseudoRandom(minute, 'where'));
    const pit = pitsOf(point).find((one) => holderOf(point, one) === undefined);
    const hasRoom = minersAt(point).length < OCCUPIED_RATIO * rowOf(point).$_maxNum;
    const newcomer = pit && hasRoom && placeSimulatedPlayer(point, pit);
    if (newcomer) sendChange(newcomer, point);
  };
  eachMinute((serverId, minute, isPast) => {
    for (const role of world.roles) {
      const isWorking = role.server === serverId && role.mining.pit > 0 && isOpen(role);
      if (isWorking && pseudoRandom(minute, role.id, 'raid') < ATTACK_CHANCE) attackRole(role, minute);
    }
    if (isPast || !watchers.size || !world.miners || world.miners.minute >= minute) return;
    world.miners.minute = minute;
    if (pseudoRandom(minute, 'stir') < MOVE_CHANCE) moveSimulatedPlayers(minute);
  });
};

adminCommands.push({
  type: '公会',
  cmd: 'mine',
  desc: '采矿已有一小时，位置：矿场 矿坑',
  example: 'mine 1 9',
  run(server, role, point, pit = 0) {
    if (!rowOf(point)?.$_maxNum || pit > rowOf(point).$_maxNum) return `1 ~ ${mines.length}`;
    Object.assign(role.mining, { point, pit, since: server.seconds - 3600 });
    return rowOf(point).$_name;
  },
});
