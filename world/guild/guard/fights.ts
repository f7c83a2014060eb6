import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { GwardConst } from '../../../src/guild/guard/GwardConst';
import { type Outcome, startFight } from '../../battle/pvp/fights';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { type Player, player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { addReport, recordAttack } from './attacks';
import { countFight, restoreAttacks } from './attempts';
import { currentGuard, isRunning, sendGuardDuty } from './event';
import { closeCall, guildCalls, HELP_SCORE, recordHelp, resolveBreach } from './help';
import { addScore } from './score';
import { MAX_FIGHTS } from './tables';

// The player's own fights: attacks, revenge, and fights for other members of his guild

const { $_COMBAT_TYPE_ATK: ATTACK, $_COMBAT_TYPE_SHE: REVENGE, $_COMBAT_TYPE_ASSIST: ASSIST } = GwardConst;
/** Number of this mode in the messages about fights between players. */
export const MODE = 1;
const REVENGE_SCORE = 12;
const VICTORY_GAINS = 'guild_coin,40';
const DEFEAT_GAINS = 'guild_coin,10';

/** Returns why the player cannot begin a fight of this kind, or 0 if he can. */
function refusalFor(server: GameServer, role: Role, kind: number): number {
  if (!role.values.$_guildId) return Refusal.IMPOSSIBLE;
  if (!isOpen(server, role, OpenCVO.$_GWARD_VIEW)) return Refusal.LEVEL;
  const guard = currentGuard(server, role);
  if (!isRunning(server, guard)) return Refusal.CLOSED;
  restoreAttacks(server, role);
  return guard.used[kind] >= MAX_FIGHTS[kind] ? Refusal.ATTEMPTS : 0;
}
function start(server: GameServer, role: Role, kind: number, foe: Player, about: { score: number; by?: number }): void {
  countFight(server, role, kind);
  startFight(server, role, { kind: MODE, foe, about: { ...about, kind, from: role.guildGuard.from } });
}

// These functions begin a fight. They return 0, or the reason why this is not possible

export function attack(server: GameServer, role: Role, enemy: number): number {
  const refusal = refusalFor(server, role, ATTACK);
  const target = role.guildGuard.targets.find(({ id }) => id === enemy);
  const foe = player(server, role, enemy);
  if (refusal || !target?.score || !foe || foe.guildId === role.values.$_guildId) return refusal || Refusal.WRONG;
  start(server, role, ATTACK, foe, { score: target.score });
  return 0;
}
export function takeRevenge(server: GameServer, role: Role, enemy: number): number {
  const refusal = refusalFor(server, role, REVENGE);
  const foe = player(server, role, enemy);
  const isUnavenged = role.guildGuard.breaches.includes(enemy);
  if (refusal || !isUnavenged || !foe) return refusal || Refusal.AVENGED;
  start(server, role, REVENGE, foe, { score: REVENGE_SCORE });
  return 0;
}
/** `caller` is the id of the member who has called for help against the enemy. */
export function help(server: GameServer, role: Role, caller: number, enemy: number): number {
  const refusal = refusalFor(server, role, ASSIST);
  const call = guildCalls(server, role).find(({ by, foe }) => by === caller && foe === enemy);
  const foe = player(server, role, enemy);
  if (refusal || !call || !foe || call.by === role.id) {
    // The player's list may be out of date, because the client gets it only once a minute.
    sendGuardDuty(server, role);
    return refusal || Refusal.AVENGED;
  }
  start(server, role, ASSIST, foe, { score: HELP_SCORE, by: call.by });
  return 0;
}

/** Called when a fight has ended. Returns the player's rewards. */
export function endFight(server: GameServer, role: Role, { isWin, foe, about }: Outcome): { gains?: string } {
  const guard = role.guildGuard;
  const { kind, score, by = 0, from } = about;
  // Ignore results that arrive after the rewards for ranks have been mailed or the next event has begun.
  if (!foe || from !== guard.from || guard.isOver) return {};
  const time = server.seconds;
  const other = server.realRole(foe.id);
  if (other && currentGuard(server, other).from === from)
    recordAttack(server, other, { kind, by: role.id, isWin, time, friend: by });
  if (kind === ASSIST) {
    addReport(role, { type: ASSIST, other: foe.id, isWin, score: isWin ? score : 0, time, friend: by });
    const caller = server.realRole(by);
    if (caller) recordHelp(server, caller, role.id, foe.id, isWin, score);
    if (isWin) closeCall(server, role, { by, foe: foe.id });
  } else if (isWin) {
    addReport(role, { type: kind, other: foe.id, isWin, score, time, friend: 0 });
    if (kind === REVENGE) resolveBreach(server, role, foe.id);
    else if (!other) guard.grudges.push(foe.id);
  }
  if (isWin && kind === ATTACK) {
    guard.beaten.push(foe.id);
    for (const target of guard.targets) if (target.id === foe.id) target.score = 0;
  }
  if (isWin) addScore(server, role, score);
  return { gains: isWin ? `shouwei,${score}|${VICTORY_GAINS}` : DEFEAT_GAINS };
}
