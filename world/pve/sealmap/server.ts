import { FULL_RATE } from '../../../src/core/config/rates';
import {
  FyywAllInfoCMD,
  FyywBattlePlayerCMD,
  FyywCanBattleCMD,
  FyywCountInfoCMD,
  FyywDanMuCMD,
  FyywExtraCountCMD,
  FyywMonsterBattleResultCMD,
  FyywOneInfoCMD,
  FyywPlayerBattleResultCMD,
  FyywQiangCMD,
} from '../../../src/pve/sealmap/messages';
import { FyywBossInfo, FyywInfo } from '../../../src/pve/sealmap/records';
import { openingHours } from '../../content/calendar';
import { card } from '../../content/cast';
import { enemyStats, opensAt } from '../../content/curve';
import { pseudoRandom } from '../../content/pseudoRandom';
import { SIMULATED_PLAYERS, simulatedPlayerNumber } from '../../content/simulatedPlayers';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { refuse } from '../../core/notices';
import { beats, type Player, player, players } from '../../core/players';
import { reward, spend } from '../../core/values';
import { onFightEnd, pairsOf, startFight } from '../../pvp/arena/fights';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { simulatedPlayerIds } from '../worldboss/bosses';
import { EXTRA_CHALLENGE_ITEM } from './goods';
import { CHALLENGES, drops, levelOf, type PointRow, points } from './tables';

/**
 * A point of the map, guarded by monsters. The first player to attack it holds it. He gets the reward when he has held
 * it long enough or sealed all of its monsters. Until then, other players can take it from him.
 */
interface Point {
  /** The player who holds the point, 0 if there is none. */
  owner: number;
  /** Start of the occupation in server seconds. */
  occupiedAt: number;
  /** Remaining HP of each monster, undefined while all have full HP. */
  hp?: number[];
  /** The reward has been given to the owner. */
  isPaid?: boolean;
}
interface SealMap {
  /** Arrival of the monsters in server seconds. */
  arrivedAt: number;
  points: Record<number, Point>;
}
declare module '../../server/World' {
  interface World {
    sealMaps?: Record<number, SealMap>;
  }
  interface Role {
    sealMap: {
      // Challenges that the player has used today, and those that items have added today
      used: number;
      added: number;
      /** A simulated player has already attacked the role today. */
      wasAttacked: boolean;
      /**
       * Running fight: the point, the arrival of its monsters, the start of the fight, and the HP of the monsters at
       * that time.
       */
      fight?: { id: number; arrivedAt: number; startedAt: number; hp: number[] };
      /**
       * The point and the gains of the last reported fight. The client gets the same response if it reports the fight
       * again after a lost connection.
       */
      reported?: { id: number; gains: string };
    };
  }
}

/** `kind` of the fights between players in `startFight`. */
const FIGHT_KIND = 8;
/** Id of the unlock rule. */
const UNLOCK_RULE = 124;
/** Players cannot attack the holder of a point in the last seconds before he gets the reward. */
const PROTECTED_SECONDS = 60;
/** Seconds for which simulated players stay away from a point where a player fights. */
const FIGHT_SECONDS = 180;
/** Share of the points that simulated players take, from 0 to 1. */
const TAKEN_SHARE = 0.4;
/** Share of the taken points whose monsters are sealed, from 0 to 1. */
const SEALED_SHARE = 0.5;
/** Times of the simulated players' comments, in seconds after a player has opened the map. */
const COMMENT_TIMES = [6, 11, 19, 27, 41, 55, 72, 90];
/** Seconds from a player's comment to each reply of a simulated player. */
const REPLY_TIMES = [4, 9];
/** Number of different comments. */
const COMMENTS = 3;

const rowOf = (id: number): PointRow | undefined => points.rows.find((row) => row.id === id);
/** Returns the ids of the monsters at a point. */
const cardsOf = (id: number) => `${rowOf(id)?.$_bosslist ?? ''}`.split('|').map(Number);
/**
 * Returns the full HP of each monster at a point. The id of a monster is 1000 * card + rank. Monsters with a higher
 * rank are stronger.
 */
const maxHpOf = (id: number) => cardsOf(id).map((foe) => enemyStats(card(Math.floor(foe / 1000)), foe % 1000).$_hpMax);
const total = (all: readonly number[]) => all.reduce((a, b) => a + b, 0);

export const sealMapServer: Feature = (server) => {
  const { answer, push, sendOrQueue, rolePart, eachDay, eachMinute, world, after, onGrowTo } = server;
  const newDay = () => ({ used: 0, added: 0, wasAttacked: false });
  rolePart('sealMap', newDay);
  onGrowTo((role) => {
    role.sealMap = newDay();
  });
  const rolesOf = (serverId: number) => world.roles.filter((role) => role.server === serverId);

  // Map

  const hpLeft = (id: number, { hp }: Point) => total(hp ?? maxHpOf(id));
  /** Returns the time at which the holder gets the reward, in server seconds. */
  const rewardedAt = (id: number, { occupiedAt }: Point) => occupiedAt + (rowOf(id)?.$_occupytime ?? 0);

  /** Lets simulated players take some of the points, each at a random time after the monsters' arrival. */
  const occupyBySimulated = (serverId: number, { arrivedAt, points: all }: SealMap) => {
    const people = simulatedPlayerIds(serverId);
    const isFoughtFor = (id: number) =>
      rolesOf(serverId).some(
        ({ sealMap: { fight } }) => fight?.id === id && server.seconds < fight.startedAt + FIGHT_SECONDS,
      );
    for (const { id = 0, $_escapetime = 0 } of points.rows) {
      const random = (key: string) => pseudoRandom(arrivedAt, serverId, id, key);
      const occupiedAt = arrivedAt + Math.floor($_escapetime * random('when'));
      const point = all[id];
      if (random('taken') > TAKEN_SHARE || server.seconds < occupiedAt || point.owner || point.hp || isFoughtFor(id))
        continue;
      // Stronger players take harder points.
      const i = Math.floor(
        (1 - id / points.rows.length) * 0.7 * SIMULATED_PLAYERS + 0.3 * SIMULATED_PLAYERS * random('who'),
      );
      const isSealed = random('sealed') < SEALED_SHARE;
      const hp = maxHpOf(id).map((one) => (isSealed ? 0 : Math.ceil(one * (0.3 + 0.5 * random('left')))));
      Object.assign(point, { owner: people[Math.min(i, SIMULATED_PLAYERS - 1)], occupiedAt, hp });
    }
  };
  /**
   * Call when a player has held the point long enough or sealed its monsters. Uses up a challenge. If the monsters are
   * sealed, the caller must give the reward. Otherwise this function sends it by mail.
   */
  const completePoint = (id: number, point: Point): void => {
    const owner = server.realRole(point.owner);
    if (point.isPaid || !owner) return;
    point.isPaid = true;
    owner.sealMap.used++;
    sendCount(owner);
    if (!hpLeft(id, point)) return;
    const text = `你成功占领了${rowOf(id)?.$_name}所在的封印之地，这是你的奖励。`;
    sendMail(server, owner.id, { title: '封印妖王', text, gains: `${rowOf(id)?.$_award}` });
  };
  /**
   * Returns the map of a server. Before that, resets it if new monsters have arrived, lets simulated players take
   * points, and pays the rewards that are due.
   */
  const mapOf = (serverId: number): SealMap => {
    world.sealMaps ??= {};
    const { from } = openingHours(server, 'sealMap');
    const now = server.seconds;
    const payRewards = ({ points: all }: SealMap, at: number) => {
      for (const [id, point] of Object.entries(all)) {
        if (point.owner && at >= rewardedAt(Number(id), point)) completePoint(Number(id), point);
      }
    };
    let map = world.sealMaps[serverId];
    if (map?.arrivedAt !== from) {
      // At the reset, players also get the rewards of the points that they still hold.
      if (map) payRewards(map, Number.POSITIVE_INFINITY);
      map = {
        arrivedAt: from,
        points: Object.fromEntries(points.rows.map(({ id = 0 }) => [id, { owner: 0, occupiedAt: 0 }])),
      };
      world.sealMaps[serverId] = map;
    }
    occupyBySimulated(serverId, map);
    payRewards(map, now);
    return map;
  };

  const pointInfo = (role: Role, id: number): FyywInfo => {
    const map = mapOf(role.server);
    const { owner, occupiedAt, hp } = map.points[id];
    const holder = owner ? player(server, role, owner) : undefined;
    return new FyywInfo({
      id,
      $_roleid: holder?.id ?? 0,
      $_rolehead: holder?.portrait ?? 0,
      $_rolekuang: holder?.frame ?? 0,
      $_rolename: holder?.name ?? '',
      $_rolelev: holder?.level ?? 0,
      $_refresh: map.arrivedAt,
      $_occupy: occupiedAt,
      $_bossInfo: hp ? cardsOf(id).map((foe, i) => new FyywBossInfo({ id: foe, hp: hp[i] })) : [],
    });
  };
  const mapInfo = (role: Role) => ({ $_points: points.rows.map(({ id = 0 }) => pointInfo(role, id)) });
  const sendPoint = (serverId: number, id: number) => {
    for (const role of rolesOf(serverId)) push(FyywOneInfoCMD, pointInfo(role, id), role);
  };
  const counts = ({ sealMap: { used, added } }: Role) => ({ $_count: used, $_addcount: added });
  const sendCount = (role: Role) => push(FyywCountInfoCMD, counts(role), role);

  answer(FyywAllInfoCMD, (role) => {
    scheduleComments(role.server, COMMENT_TIMES);
    return mapInfo(role);
  });
  // The request does not say which point it means, so send the first one.
  answer(FyywOneInfoCMD, (role) => pointInfo(role, 1));
  answer(FyywCountInfoCMD, counts);
  eachDay((role) => {
    Object.assign(role.sealMap, newDay());
    sendCount(role);
  });

  // Fights

  const isOpenTo = (role: Role, id: number) =>
    !!rowOf(id) && role.values.f_level >= Math.max(opensAt(UNLOCK_RULE), levelOf(id));
  /**
   * Returns whether the role has a challenge left. A held point uses up a challenge when its reward is paid. Until
   * then, one challenge is kept for it.
   */
  const hasChallenge = (role: Role): boolean => {
    const { used, added } = role.sealMap;
    const held = Object.values(mapOf(role.server).points).filter(({ owner, isPaid }) => owner === role.id && !isPaid);
    return CHALLENGES + added - used - held.length > 0;
  };
  const mayFight = (role: Role, id: number): boolean => {
    if (!isOpenTo(role, id)) return false;
    const map = mapOf(role.server);
    const point = map.points[id];
    if (!hpLeft(id, point) || point.isPaid) return false;
    if (point.owner) return point.owner === role.id && server.seconds < rewardedAt(id, point);
    return server.seconds < map.arrivedAt + (rowOf(id)?.$_escapetime ?? 0) && hasChallenge(role);
  };
  answer(FyywCanBattleCMD, (role, { id }) => {
    const $_isAllowed = mayFight(role, id);
    const map = mapOf(role.server);
    if ($_isAllowed) {
      role.sealMap.reported = undefined;
      role.sealMap.fight = {
        id,
        arrivedAt: map.arrivedAt,
        startedAt: server.seconds,
        hp: map.points[id].hp ?? maxHpOf(id),
      };
    }
    return { id, $_isAllowed };
  });
  const occupyPoint = (role: Role, id: number) => {
    Object.assign(mapOf(role.server).points[id], { owner: role.id, occupiedAt: server.seconds });
  };
  const itemsOf = (gains: string) =>
    pairsOf(gains).map(([f_base_id, $_quantity]) => ({ f_base_id, $_quantity, f_infoDict: [] }));
  answer(FyywMonsterBattleResultCMD, (role, { id, $_data }) => {
    const { fight, reported } = role.sealMap;
    if (!fight && reported?.id === id) return { $_items: itemsOf(reported.gains) };
    role.sealMap.fight = undefined;
    const map = mapOf(role.server);
    // The map was reset during the fight.
    if (fight?.id === id && fight.arrivedAt !== map.arrivedAt) refuse(server, role, Refusal.EXPIRED);
    if (fight?.id !== id || fight.arrivedAt !== map.arrivedAt) return { $_items: [] };
    const point = map.points[id];
    const hpBefore = point.hp ?? maxHpOf(id);
    const left = new Map($_data.map(({ $_bossid, $_hp }) => [$_bossid, $_hp]));
    const damage = cardsOf(id).map((foe, i) => Math.max(0, fight.hp[i] - (left.get(foe) ?? fight.hp[i])));
    if (!total(damage)) return { $_items: [] };
    // Another player may have sealed the monsters during the fight.
    if (!total(hpBefore) || point.isPaid) {
      refuse(server, role, Refusal.LATE);
      return { $_items: [] };
    }
    point.hp = hpBefore.map((hp, i) => Math.max(0, hp - damage[i]));
    const isSealed = !total(point.hp);
    if (!point.owner) occupyPoint(role, id);
    // The player who seals the monsters gets the point and its rewards.
    else if (point.owner !== role.id) {
      if (isSealed) transferPoint(role.server, id, role.id);
      else refuse(server, role, Refusal.LATE);
    }
    let gains = '';
    if (isSealed) {
      const luck = drops.rows.filter(
        (row) => row.id === rowOf(id)?.$_dropid && server.random() * FULL_RATE < (row.$_rate ?? 0),
      );
      gains = [rowOf(id)?.$_award, ...luck.map(({ $_gain }) => $_gain)].join('|');
      completePoint(id, point);
      reward(server, role, gains);
    }
    role.sealMap.reported = { id, gains };
    sendPoint(role.server, id);
    return { $_items: itemsOf(gains) };
  });

  answer(FyywBattlePlayerCMD, (role, { id }) => {
    if (!isOpenTo(role, id)) return { $_result: Refusal.NOT_OPEN };
    const point = mapOf(role.server).points[id];
    const foe = point.owner && point.owner !== role.id && player(server, role, point.owner);
    if (!foe || !hpLeft(id, point)) return { $_result: Refusal.LATE };
    if (server.seconds + PROTECTED_SECONDS >= rewardedAt(id, point)) return { $_result: Refusal.LATE };
    if (!hasChallenge(role)) return { $_result: Refusal.ATTEMPTS };
    startFight(server, role, { kind: FIGHT_KIND, foe, about: { id, occupiedAt: point.occupiedAt } });
    return { $_result: 0 };
  });
  /** Transfers a point to the winner and notifies the loser. */
  const transferPoint = (serverId: number, id: number, winner: number) => {
    const point = mapOf(serverId).points[id];
    const loser = point.owner;
    Object.assign(point, { owner: winner, occupiedAt: server.seconds });
    sendOrQueue(FyywQiangCMD, { id }, loser);
    sendPoint(serverId, id);
  };
  const endFight = (role: Role, isWin: boolean, foe: Player | undefined, about: { id: number; occupiedAt: number }) => {
    const point = mapOf(role.server).points[about.id];
    const isStillHis = !!foe && point.owner === foe.id && point.occupiedAt === about.occupiedAt && !point.isPaid;
    if (isWin && isStillHis) transferPoint(role.server, about.id, role.id);
    // Another player has taken the point during the fight, or its reward has been paid.
    else if (isWin) refuse(server, role, Refusal.LATE);
    else {
      role.sealMap.used++;
      sendCount(role);
    }
    return {};
  };
  onFightEnd(FIGHT_KIND, (_, role, { isWin, foe, about }) => endFight(role, isWin, foe, about));
  answer(FyywPlayerBattleResultCMD, (role, { id, $_result }) => {
    const { open } = role.fights;
    if (open?.kind === FIGHT_KIND) {
      role.fights.open = undefined;
      endFight(role, $_result === 1, player(server, role, open.foe), open.about as { id: number; occupiedAt: number });
    }
    return { id };
  });
  /** Once a day, a simulated player tries to take a point from the role. */
  const attackBySimulated = (role: Role) => {
    const held = points.rows.find(({ id = 0 }) => {
      const point = mapOf(role.server).points[id];
      const isHalfDone = server.seconds > point.occupiedAt + (rowOf(id)?.$_occupytime ?? 0) / 2;
      return point.owner === role.id && !point.isPaid && isHalfDone;
    });
    if (!held || role.sealMap.wasAttacked) return;
    role.sealMap.wasAttacked = true;
    const own = player(server, role, role.id);
    const foe = players(server, role).find(
      (one) => one.power < 1.05 * role.values.f_fight && simulatedPlayerNumber(one.id) >= 0,
    );
    if (own && foe && beats(foe, own, server.dayOf())) transferPoint(role.server, held.id ?? 0, foe.id);
  };
  eachMinute((serverId, _, isPast) => {
    if (isPast || !rolesOf(serverId).length) return;
    const before = JSON.stringify(world.sealMaps?.[serverId]);
    const map = mapOf(serverId);
    for (const role of rolesOf(serverId)) attackBySimulated(role);
    if (JSON.stringify(map) !== before) for (const role of rolesOf(serverId)) push(FyywAllInfoCMD, mapInfo(role), role);
  });

  answer(FyywExtraCountCMD, (role) => {
    if (!spend(server, role, `item,${EXTRA_CHALLENGE_ITEM},1`)) return { $_result: Refusal.ITEMS };
    role.sealMap.added++;
    sendCount(role);
    return { $_result: 0 };
  });

  // Comments

  const sendComment = (serverId: number) =>
    push(FyywDanMuCMD, { id: 1 + Math.floor(COMMENTS * pseudoRandom(server.seconds, serverId)) }, serverId);
  /** For each server: until when comments are scheduled, in server seconds. */
  const commentsUntil = new Map<number, number>();
  /** Schedules comments of simulated players, unless some are still pending. */
  const scheduleComments = (serverId: number, when: readonly number[]) => {
    if ((commentsUntil.get(serverId) ?? 0) > server.seconds) return;
    commentsUntil.set(serverId, server.seconds + Math.max(...when));
    for (const seconds of when) after(seconds, () => sendComment(serverId));
  };
  answer(FyywDanMuCMD, (role, { id }) => {
    if (id < 1 || id > COMMENTS) return;
    push(FyywDanMuCMD, { id }, role.server);
    for (const seconds of REPLY_TIMES) after(seconds, () => sendComment(role.server));
  });
};
