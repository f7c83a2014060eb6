import { GwardOpenShouweiCMD, GwardRoleInfoCMD } from '../../../src/guild/guard/messages';
import { GwardShouweiInfo } from '../../../src/guild/guard/records';
import { DailyActivityId } from '../../../src/home/icons/IconConst';
import { openingHours } from '../../content/calendar';
import { pseudoRandom } from '../../content/pseudoRandom';
import { player } from '../../core/players';
import { sendIconState } from '../../home/icons/server';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { attackBySimulatedPlayer } from './attacks';
import { restoreAttacks } from './attempts';
import { DUTY_SCORE, dutyScore, type Guard, newGuard } from './guards';
import { addSimulatedCall, answerCalls, guildCalls } from './help';
import { enemyFields } from './opponents';
import { earn, mailRankRewards, sendGuildScore, sendScore } from './score';
import { DUTY_SECONDS } from './tables';

// The course of the event: players join it, earn score for guard duty, and simulated players attack and call for help

/** For this many seconds after the end of the event, the server still accepts the results of fights. */
const GRACE_SECONDS = 15 * 60;
/** Probability per minute that a simulated player attacks. */
const ATTACK_CHANCE = 1 / 90;
/** Probability per minute that a simulated player takes revenge if the player has beaten him. */
const COUNTERATTACK_CHANCE = 1 / 20;
/** Probability per minute that a simulated member asks for help. */
const CALL_CHANCE = 1 / 40;
/** Number of open calls in a guild at which simulated members stop asking for help. */
const MAX_CALLS = 6;

export const isRunning = (server: GameServer, { from, until }: Guard) =>
  from <= server.seconds && server.seconds < until;

/**
 * Returns the player's data for the running event, or for the last one. Begins a new event for the player when it opens,
 * and mails the rewards for his rank when the last one is over.
 */
export function currentGuard(server: GameServer, role: Role): Guard {
  const { from, until, isOpen } = openingHours(server, 'guildGuard');
  const last = role.guildGuard;
  if (last.from && !last.isOver && server.seconds >= last.until + GRACE_SECONDS) mailRankRewards(server, role);
  if (!isOpen || last.from === from || !role.values.$_guildId) return last;
  role.guildGuard = newGuard(from, until, server.seconds);
  sendScore(server, role);
  // Add some attacks and calls for help from the time before the player came.
  for (let at = from + 45 * 60; at < server.seconds && role.guildGuard.reports.length < 4; at += 90 * 60)
    attackBySimulatedPlayer(server, role, at);
  for (let i = 0; i < 2 && guildCalls(server, role).length < 2; i++)
    addSimulatedCall(server, role, server.seconds - 60 * i);
  return role.guildGuard;
}

/** Sends the player his state in the event. */
export function sendState(server: GameServer, role: Role): void {
  const { used, bought, claimed, next } = role.guildGuard;
  const [$_atkCnt, $_sheCnt, $_assistCnt] = used;
  const [$_atkBuy, $_sheBuy, $_assistBuy] = bought;
  const counts = { $_atkCnt, $_sheCnt, $_assistCnt, $_atkBuy, $_sheBuy, $_assistBuy };
  const [$_roleTaskIds, $_guildTaskIds] = claimed;
  server.push(GwardRoleInfoCMD, { ...counts, $_roleTaskIds, $_guildTaskIds, $_combatAddTs: next }, role);
  sendScore(server, role);
}
/**
 * Returns the members who ask for help, and the score that the player earns without a fight (guard duty) every
 * `DUTY_SECONDS` during the event.
 */
export function guardDuty(server: GameServer, role: Role) {
  const guard = currentGuard(server, role);
  const isOpen = isRunning(server, guard);
  const finishedPeriods = Math.floor((server.seconds - guard.from) / DUTY_SECONDS);
  const $_shouweiList = (isOpen ? guildCalls(server, role) : []).flatMap(({ by, foe }) => {
    const [caller, enemy] = [by, foe].map((id) => player(server, role, id));
    if (!caller || !enemy) return [];
    return new GwardShouweiInfo({ ...enemyFields(enemy), $_assRid: caller.id, $_assName: caller.name });
  });
  return {
    $_shouweiTs: isOpen ? guard.from + (finishedPeriods + 1) * DUTY_SECONDS : 0,
    $_shouweiAdd1: dutyScore(guard),
    $_shouweiAdd2: DUTY_SCORE.max,
    $_shouweiList,
  };
}
export function sendGuardDuty(server: GameServer, role: Role): void {
  server.push(GwardOpenShouweiCMD, guardDuty(server, role), role);
}
/** Gives the player the score for the periods of guard duty that have ended since the last call. */
function payGuardDuty(server: GameServer, role: Role): void {
  const guard = role.guildGuard;
  const now = Math.min(server.seconds, guard.until);
  const periods = Math.floor((now - guard.from) / DUTY_SECONDS);
  const paidPeriods = Math.floor((guard.paid - guard.from) / DUTY_SECONDS);
  if (periods <= paidPeriods) return;
  guard.paid = now;
  earn(server, role, (periods - paidPeriods) * dutyScore(guard));
}

/**
 * Called every minute for each member of a guild. `isOnline` is true while he is in the game, and `hasChanged` if the
 * event has begun or ended since the last minute.
 */
export function passMinute(
  server: GameServer,
  role: Role,
  minute: number,
  { isOnline, hasChanged }: { isOnline: boolean; hasChanged: boolean },
): void {
  const eventBefore = role.guildGuard.from;
  // A player who is offline when the event begins takes part from his next login on.
  if (isOnline || (eventBefore && !role.guildGuard.isOver)) currentGuard(server, role);
  const guard = role.guildGuard;
  if (isOnline && hasChanged) {
    sendIconState(server, role, DailyActivityId.$_GWARD);
    sendGuardDuty(server, role);
  }
  if (isOnline && guard.from !== eventBefore) sendState(server, role);
  if (!guard.from || guard.isOver) return;
  restoreAttacks(server, role);
  payGuardDuty(server, role);
  if (!isRunning(server, guard)) return;
  const attackChance = guard.grudges.length ? COUNTERATTACK_CHANCE : ATTACK_CHANCE;
  if (pseudoRandom(role.id, minute, 'raid') < attackChance) attackBySimulatedPlayer(server, role, server.seconds);
  const isCalling = pseudoRandom(role.id, minute, 'call') < CALL_CHANCE;
  if (isCalling && guildCalls(server, role).length < MAX_CALLS) addSimulatedCall(server, role, server.seconds);
  answerCalls(server, role, server.seconds);
  if (!isOnline) return;
  sendGuildScore(server, role);
  sendGuardDuty(server, role);
}
