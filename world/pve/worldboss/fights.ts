import { VivoExtra } from '../../../src/battle/flow/VivoCombatInfo';
import { CombatExtra } from '../../../src/battle/pvp/ArenaCombatInfo';
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { VivoPushScoreCMD } from '../../../src/pve/worldboss/messages';
import { type FightResult, type Outcome, startFight } from '../../battle/pvp/fights';
import { openingHours } from '../../content/calendar';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { defineNotice, NoticeAt, notice, playing } from '../../core/notices';
import { player } from '../../core/players';
import { spend } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { sendCounts, useUpFight } from './attempts';
import { fightBoss } from './bosses';
import { TICKET } from './goods';
import { handleDefeat, simulate } from './lifecycle';
import { sendPass, sendWaitingTimes } from './progress';
import { canClaimVip, fightGains } from './rewards';
import { bosses, isVip, requiredLevelOf } from './tables';
import { sendToWatchers } from './updates';
import { bossesOf, pointsOf } from './worldBosses';

// The role's fights against bosses, and against other players for their points

// Kinds of fights, as the client registers them in `src/pve/worldboss/battle.ts`
const BOSS_FIGHT = 0;
export const PLAYER_FIGHT = 3;
/** Waiting time after a fight against a boss or a player. */
const WAITING_SECONDS = 60;
/** Share of the loser's points that the winner of a fight between players gets. */
const STOLEN_SHARE = 0.1;

const robbed = defineNotice({ id: 2402, at: NoticeAt.PASSING, text: '{0}从你手中夺走了{1}首领积分' });

/** Returns why the role cannot fight a boss now, 0 if it can. */
function refusalFor(server: GameServer, role: Role, id: number): number {
  if (!bosses.find(id)) return Refusal.WRONG;
  if (!openingHours(server, 'worldBoss').isOpen || !isOpen(server, role, OpenCVO.$_VIVO)) return Refusal.NOT_OPEN;
  if (role.values.f_level < requiredLevelOf(id)) return Refusal.LEVEL;
  simulate(server, role.server, id);
  return bossesOf(server, role.server)[id].hp ? 0 : Refusal.LATE;
}
/**
 * Takes the price of a fight. Returns 0, or the reason why the role cannot pay.
 *
 * A fight against a normal boss uses up one of the role's attempts. A fight against a VIP boss costs a ticket if
 * `currentVipBoss` is 0; otherwise it is free. `currentVipBoss` is the VIP boss that the role fought last. The field is
 * set to 0 when that boss is defeated or the player gives up fighting it.
 */
function payForFight(server: GameServer, role: Role, id: number): number {
  const own = role.worldBoss;
  if (!isVip(id)) {
    if (!useUpFight(server, role)) return Refusal.ATTEMPTS;
    own.currentBoss = id;
    return 0;
  }
  if (!canClaimVip(role)) return Refusal.ATTEMPTS;
  if (!own.currentVipBoss && !spend(server, role, `item,${TICKET},1`)) return Refusal.ITEMS;
  own.currentVipBoss = id;
  return 0;
}
/** Lets the role fight a boss. Returns 0, or the reason why this is not possible. */
export function attackBoss(server: GameServer, role: Role, id: number): number {
  const own = role.worldBoss;
  const mustWait = own.canFightBossesFrom > server.seconds;
  const refusal = refusalFor(server, role, id) || (mustWait ? Refusal.TOO_SOON : payForFight(server, role, id));
  if (refusal) return refusal;
  own.canFightBossesFrom = server.seconds + WAITING_SECONDS;
  own.fights[id] = (own.fights[id] ?? 0) + 1;
  const gains = fightGains(server, id);
  const boss = bossesOf(server, role.server)[id];
  const before = pointsOf(boss, role.id);
  const extras = (): [number, number][] => [[VivoExtra.$_BONUS, isVip(id) ? pointsOf(boss, role.id) - before : 0]];
  fightBoss(server, role, BOSS_FIGHT, { boss, gains, extras });
  countDeed(server, role, 'worldBoss');
  sendCounts(server, role);
  sendWaitingTimes(server, role);
  if (boss.hp) {
    sendPass(server, role, id);
    sendToWatchers(server, role.server, id);
  } else handleDefeat(server, role.server, id);
  return 0;
}

// Fights between players

/** Begins a fight against a player who has points with a boss. Returns 0, or the reason why this is not possible. */
export function attackPlayer(server: GameServer, role: Role, id: number, playerId: number): number {
  const own = role.worldBoss;
  const refusal = refusalFor(server, role, id);
  if (refusal) return refusal;
  const boss = bossesOf(server, role.server)[id];
  if (own.canFightPlayersFrom > server.seconds) return Refusal.TOO_SOON;
  const foe = playerId === role.id ? undefined : player(server, role, playerId);
  if (!foe || foe.server !== role.server || !pointsOf(boss, playerId)) return Refusal.WRONG;
  own.canFightPlayersFrom = server.seconds + WAITING_SECONDS;
  sendWaitingTimes(server, role);
  startFight(server, role, { kind: PLAYER_FIGHT, foe, about: { id, born: boss.born } });
  return 0;
}
/** Called when a fight against a player has ended. The winner takes some of the loser's points. */
export function endPlayerFight(server: GameServer, role: Role, { isWin, foe, about }: Outcome): FightResult {
  const boss = bossesOf(server, role.server)[about.id];
  if (!isWin || !foe || boss.born !== about.born || !boss.hp) return {};
  const points = Math.ceil(STOLEN_SHARE * pointsOf(boss, foe.id));
  boss.stolenPoints[foe.id] = (boss.stolenPoints[foe.id] ?? 0) - points;
  boss.stolenPoints[role.id] = (boss.stolenPoints[role.id] ?? 0) + points;
  // Add the role to the ranking, even if it has not fought the boss.
  boss.damage[role.id] ??= 0;
  sendToWatchers(server, role.server, about.id);
  const loser = playing(server).find(({ id }) => id === foe.id);
  if (loser) {
    notice(server, robbed, [role, points], loser);
    sendPoints(server, loser, about.id);
  }
  return { extras: [[CombatExtra.SCORE, points]] };
}
/** Sends a player his points with a boss, and those of his guild. */
function sendPoints(server: GameServer, role: Role, id: number): void {
  const boss = bossesOf(server, role.server)[id];
  const guildOf = (playerId: number) => player(server, role, playerId)?.guildId;
  const guild = guildOf(role.id);
  const $_guildScore = Object.keys(boss.damage)
    .map(Number)
    .filter((playerId) => guild && guildOf(playerId) === guild)
    .reduce((sum, playerId) => sum + pointsOf(boss, playerId), 0);
  server.push(VivoPushScoreCMD, { $_roleScore: pointsOf(boss, role.id), $_guildScore }, role);
}
