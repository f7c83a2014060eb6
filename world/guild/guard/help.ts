import { GwardConst, ReportSide } from '../../../src/guild/guard/GwardConst';
import { pick, pseudoRandom } from '../../content/pseudoRandom';
import { Refusal } from '../../core/errorCodes';
import { defineNotice, NoticeAt, notice } from '../../core/notices';
import { beats, player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { guildOf, membersOf } from '../core/guilds';
import { addReport, sendReports } from './attacks';
import type { Call } from './guards';
import { similarEnemy } from './opponents';

// Members of a guild call each other for help against enemies who have beaten them

export const HELP_SCORE = 12;
/** Probability per minute that a simulated member answers the player's call. */
const ANSWER_CHANCE = 1 / 4;
/** Seconds after which a simulated member's call for help ends by itself. */
const CALL_SECONDS = 90 * 60;
/** Number of simulated members who try to help with the same call. */
const MAX_TRIES = 3;

const callNotice = defineNotice({ id: 2906, at: NoticeAt.GUILD, text: '{0}的防线被{1}突破，请求支援！' });

/** Returns the open calls for help in the player's guild. */
export function guildCalls(server: GameServer, role: Role): Call[] {
  const guild = guildOf(server, role);
  if (!guild) return [];
  const { from } = role.guildGuard;
  if (guild.guard?.from !== from) guild.guard = { from, calls: [] };
  return guild.guard.calls;
}
/** Removes a member's call for help against an enemy. `by` is the id of the member. */
export function closeCall(server: GameServer, role: Role, { by, foe }: Pick<Call, 'by' | 'foe'>): void {
  const calls = guildCalls(server, role);
  const i = calls.findIndex((call) => call.by === by && call.foe === foe);
  if (i >= 0) calls.splice(i, 1);
}
/** Calls for help against an enemy who has beaten the player. Returns 0, or the reason why this is not possible. */
export function callForHelp(server: GameServer, role: Role, enemy: number): number {
  if (!role.guildGuard.breaches.includes(enemy)) return Refusal.AVENGED;
  const calls = guildCalls(server, role);
  if (calls.some(({ by, foe }) => by === role.id && foe === enemy)) return Refusal.CALLED;
  calls.unshift({ by: role.id, foe: enemy, time: server.seconds });
  const foe = player(server, role, enemy);
  if (foe) notice(server, callNotice, [role, foe], { ofGuild: role.values.$_guildId });
  return 0;
}

/**
 * Called when the player or a member of his guild has beaten an enemy who had beaten the player. Removes the enemy from
 * `breaches`, and the player's call for help against him.
 */
export function resolveBreach(server: GameServer, role: Role, foe: number): void {
  const guard = role.guildGuard;
  guard.breaches = guard.breaches.filter((id) => id !== foe);
  closeCall(server, role, { by: role.id, foe });
}
/** Records that the member with the id `by` has fought for a real player (`role`) who had asked for help. */
export function recordHelp(server: GameServer, role: Role, by: number, foe: number, isWin: boolean, score = 0): void {
  if (isWin) resolveBreach(server, role, foe);
  const type = GwardConst.$_COMBAT_TYPE_ASSIST + ReportSide.FOR;
  addReport(role, { type, other: foe, isWin, score, time: server.seconds, friend: by });
  sendReports(server, role);
}

// Simulated members

const simulatedMembers = (server: GameServer, role: Role) => {
  const guild = guildOf(server, role);
  return guild ? membersOf(server, role, guild).filter(({ id }) => !server.realRole(id)) : [];
};
/** Lets a simulated member call for help. */
export function addSimulatedCall(server: GameServer, role: Role, at: number): void {
  const by = pick(simulatedMembers(server, role), pseudoRandom(at, role.id));
  const foe = similarEnemy(server, role, at + 1, 0.6, 1.05);
  const calls = guildCalls(server, role);
  if (by && foe && !calls.some((call) => call.by === by.id)) calls.push({ by: by.id, foe: foe.id, time: at });
}
/**
 * Lets simulated members answer the player's calls for help, beginning with the strongest. Also closes calls of
 * simulated members after `CALL_SECONDS`.
 */
export function answerCalls(server: GameServer, role: Role, at: number): void {
  for (const call of [...guildCalls(server, role)]) {
    if (call.by !== role.id) {
      if (!server.realRole(call.by) && at - call.time > CALL_SECONDS) closeCall(server, role, call);
      continue;
    }
    if (!role.guildGuard.breaches.includes(call.foe)) closeCall(server, role, call);
    if (at - call.time < 60 || pseudoRandom(role.id, call.foe, at) >= ANSWER_CHANCE) continue;
    const strongest = simulatedMembers(server, role).sort((a, b) => b.power - a.power);
    const [helper, foe] = [strongest[call.tries ?? 0], player(server, role, call.foe)];
    if (!helper || !foe) continue;
    const isWin = beats(helper, foe, at);
    recordHelp(server, role, helper.id, foe.id, isWin, HELP_SCORE);
    call.tries = (call.tries ?? 0) + 1;
    if (isWin || call.tries >= MAX_TRIES) closeCall(server, role, call);
  }
}
