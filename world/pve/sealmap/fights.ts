import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { FULL_RATE } from '../../../src/core/config/rates';
import { FyywQiangCMD } from '../../../src/pve/sealmap/messages';
import type { MonsterHp } from '../../../src/pve/sealmap/records';
import { type Outcome, startFight } from '../../battle/pvp/fights';
import { simulatedPlayerNumber } from '../../content/simulatedPlayers';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { refuse } from '../../core/notices';
import { beats, player, players } from '../../core/players';
import { reward } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { spendChallenge } from './challenges';
import { completePoint, hpOf, isSealed, mapOf, monstersAt, rewardedAt, type SealMap, sendPoint } from './map';
import { CHALLENGES, drops, levelOf, points } from './tables';

// Players fight for points: against the monsters, and against the player who holds the point

/** `kind` of the fights between players in `startFight`. */
export const FIGHT_KIND = 8;
/** Players cannot attack the holder of a point in the last seconds before he gets the reward. */
const PROTECTED_SECONDS = 60;

/** Returns whether there is a point with this id, and the role has unlocked the map and reached the point's level. */
const isOpenTo = (server: GameServer, role: Role, id: number) =>
  !!points.find(id) && isOpen(server, role, OpenCVO.$_FYYW) && role.values.f_level >= levelOf(id);
/**
 * Returns whether the role has a challenge left. A held point uses up a challenge when its reward is paid. Until then,
 * one challenge is kept for it.
 */
function hasChallenge(server: GameServer, role: Role): boolean {
  const { used, added } = role.sealMap;
  const all = Object.values(mapOf(server, role.server).points);
  const held = all.filter(({ owner, isPaid }) => owner === role.id && !isPaid);
  return CHALLENGES + added - used - held.length > 0;
}
/** Gives a point to the winner of a fight and notifies the loser. */
function transferPoint(server: GameServer, serverId: number, id: number, winner: number): void {
  const point = mapOf(server, serverId).points[id];
  const loser = point.owner;
  Object.assign(point, { owner: winner, occupiedAt: server.seconds });
  server.sendOrQueue(FyywQiangCMD, { id }, loser);
  sendPoint(server, serverId, id);
}

// Monsters. The client simulates these fights and reports the remaining HP

function canFightMonsters(server: GameServer, role: Role, map: SealMap, id: number): boolean {
  if (!isOpenTo(server, role, id)) return false;
  const point = map.points[id];
  if (isSealed(id, point) || point.isPaid) return false;
  if (point.owner) return point.owner === role.id && server.seconds < rewardedAt(id, point);
  return server.seconds < map.arrivedAt + points.get(id).$_escapetime && hasChallenge(server, role);
}
/** Begins a fight against the monsters of a point. Returns false if that is not possible. */
export function fightMonsters(server: GameServer, role: Role, id: number): boolean {
  const map = mapOf(server, role.server);
  if (!canFightMonsters(server, role, map, id)) return false;
  role.sealMap.reported = undefined;
  const hp = hpOf(id, map.points[id]);
  role.sealMap.fight = { id, arrivedAt: map.arrivedAt, startedAt: server.seconds, hp };
  return true;
}
/** Called when the client reports the HP that the monsters have left. Returns the player's rewards. */
export function endMonsterFight(server: GameServer, role: Role, id: number, monsters: readonly MonsterHp[]): string {
  const { fight, reported } = role.sealMap;
  if (!fight && reported?.id === id) return reported.gains;
  role.sealMap.fight = undefined;
  const map = mapOf(server, role.server);
  if (fight?.id !== id) return '';
  // The map was reset during the fight.
  if (fight.arrivedAt !== map.arrivedAt) {
    refuse(server, role, Refusal.EXPIRED);
    return '';
  }
  const point = map.points[id];
  const left = new Map(monsters.map(({ $_bossid, $_hp }) => [$_bossid, $_hp]));
  const damage = monstersAt(id).map((monster, i) => Math.max(0, fight.hp[i] - (left.get(monster) ?? fight.hp[i])));
  if (damage.every((hp) => !hp)) return '';
  // Another player may have sealed the monsters during the fight.
  if (isSealed(id, point) || point.isPaid) {
    refuse(server, role, Refusal.LATE);
    return '';
  }
  point.hp = hpOf(id, point).map((hp, i) => Math.max(0, hp - damage[i]));
  const hasSealed = isSealed(id, point);
  if (!point.owner) Object.assign(point, { owner: role.id, occupiedAt: server.seconds });
  // Another player has taken the point during the fight. The player who seals the monsters gets the point.
  else if (point.owner !== role.id && hasSealed) transferPoint(server, role.server, id, role.id);
  else if (point.owner !== role.id) refuse(server, role, Refusal.LATE);
  let gains = '';
  if (hasSealed) {
    gains = drawRewards(server, id);
    completePoint(server, id, point);
    reward(server, role, gains);
  }
  role.sealMap.reported = { id, gains };
  sendPoint(server, role.server, id);
  return gains;
}
/** Returns the reward of a point, with random additions for sealing its monsters. */
function drawRewards(server: GameServer, id: number): string {
  const { $_award, $_dropid } = points.get(id);
  const luck = drops.rows.filter((row) => row.id === $_dropid && server.random() * FULL_RATE < row.$_rate);
  return [$_award, ...luck.map(({ $_gain }) => $_gain)].join('|');
}

// Holders

/** Attacks the player who holds a point. Returns 0, or the reason why this is not possible. */
export function attackHolder(server: GameServer, role: Role, id: number): number {
  if (!isOpenTo(server, role, id)) return Refusal.NOT_OPEN;
  const point = mapOf(server, role.server).points[id];
  const foe = point.owner && point.owner !== role.id && player(server, role, point.owner);
  if (!foe || isSealed(id, point)) return Refusal.LATE;
  if (server.seconds + PROTECTED_SECONDS >= rewardedAt(id, point)) return Refusal.LATE;
  if (!hasChallenge(server, role)) return Refusal.ATTEMPTS;
  startFight(server, role, { kind: FIGHT_KIND, foe, about: { id, occupiedAt: point.occupiedAt } });
  return 0;
}
/** Called when a fight against the holder of a point has ended. */
export function endFight(server: GameServer, role: Role, { isWin, foe, about }: Outcome) {
  const point = mapOf(server, role.server).points[about.id];
  const isStillHis = !!foe && point.owner === foe.id && point.occupiedAt === about.occupiedAt && !point.isPaid;
  if (!isWin) spendChallenge(server, role);
  else if (isStillHis) transferPoint(server, role.server, about.id, role.id);
  // Another player has taken the point during the fight, or its reward has been paid.
  else refuse(server, role, Refusal.LATE);
  return {};
}

/** Once a day, lets a simulated player try to take a point from the role. */
export function attackBySimulatedPlayer(server: GameServer, role: Role): void {
  const held = points.rows.find(({ id, $_occupytime }) => {
    const point = mapOf(server, role.server).points[id];
    const isHalfDone = server.seconds > point.occupiedAt + $_occupytime / 2;
    return point.owner === role.id && !point.isPaid && isHalfDone;
  });
  if (!held || role.sealMap.wasAttacked) return;
  role.sealMap.wasAttacked = true;
  const own = player(server, role, role.id);
  const foe = players(server, role).find(
    (one) => one.power < 1.05 * role.values.f_fight && simulatedPlayerNumber(one.id) >= 0,
  );
  if (own && foe && beats(foe, own, server.dayOf())) transferPoint(server, role.server, held.id, foe.id);
}
