import { FULL_RATE } from '../../../src/core/config/rates';
import { pick, pseudoRandom } from '../../content/pseudoRandom';
import { beats, player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { type Attack, type Contest, type Match, matchesOf } from './contest';
import { sendStronghold } from './map';
import { reportAttack } from './news';
import { CHALLENGES, difficulties, flagsFor, strengthOf } from './tables';

/*
 * What an attack changes, and the attacks by simulated members of both guilds. The parameter `viewer` can be any role of
 * the server. It is only needed to call `player`.
 */

/** Duration of an attack by a simulated member. */
const ATTACK_SECONDS = 45;
/** Average time between two attacks by simulated members of a guild, in seconds. */
export const ATTACK_INTERVAL = 150;

/** Marks a stronghold as attacked until the attack has a result, but at most until `end`. */
export function markAttack(server: GameServer, match: Match, { by, at, end }: Omit<Attack, 'difficulty'>): void {
  const stronghold = match.theirs.strongholds[at];
  stronghold.attackers = { ...stronghold.attackers, [by]: end };
  sendStronghold(server, match.pair, match.theirs, at);
}
/** Applies the result of an attack by a real or a simulated member. `end` is the time at which it has ended. */
export function applyResult(server: GameServer, viewer: Role, match: Match, attack: Attack, isWin: boolean): void {
  const { pair, mine, theirs } = match;
  const { by, at, difficulty, end } = attack;
  const stronghold = theirs.strongholds[at];
  const flags = isWin && !stronghold.pass ? flagsFor(difficulty) : 0;
  delete stronghold.attackers?.[by];
  if (flags) {
    stronghold.pass = difficulty;
    mine.last = end;
  }
  sendStronghold(server, pair, theirs, at);
  const [attacker, defender] = [by, stronghold.by].map((id) => player(server, viewer, id));
  if (!attacker || !defender) return;
  reportAttack(server, match, { attacker, defender, at, difficulty, isWin, flags, time: end });
}

// Simulated members

/** Runs all attacks by simulated members up to a time. */
export function runAttacks(server: GameServer, viewer: Role, { pairs, until }: Contest, now: number): void {
  for (const match of pairs.flatMap(matchesOf)) {
    const { mine } = match;
    while (mine.attack ? mine.attack.end <= now : mine.next <= now && mine.next + ATTACK_SECONDS <= until) {
      if (mine.attack) endAttack(server, viewer, match, mine.attack);
      else beginAttack(server, viewer, match, until);
    }
    endAbandonedAttacks(server, match, now);
  }
}
/** Begins the next attack by a simulated member. If none is possible, there are no more attacks in this contest. */
function beginAttack(server: GameServer, viewer: Role, match: Match, until: number): void {
  const { mine } = match;
  mine.attack = chooseAttack(server, viewer, match, mine.next);
  if (mine.attack) markAttack(server, match, mine.attack);
  else mine.next = until;
}
/** Selects a simulated member, a stronghold, and the highest difficulty at which he is strong enough. */
function chooseAttack(server: GameServer, viewer: Role, { mine, theirs }: Match, time: number): Attack | undefined {
  const attackers = mine.members.filter((id) => !server.realRole(id) && (mine.attacks[id] ?? 0) < CHALLENGES);
  const standing = theirs.strongholds.flatMap(({ pass }, i) => (pass ? [] : i));
  if (!attackers.length || !standing.length) return undefined;
  const by = pick(attackers, pseudoRandom(mine.guild, time, 'who'));
  const at = pick(standing, pseudoRandom(mine.guild, time, 'where'));
  const [power, defence] = [by, theirs.strongholds[at].by].map((id) => player(server, viewer, id)?.power ?? 0);
  const feasible = difficulties.rows.findLast(({ $_upPercent = 0 }) => power >= (defence * $_upPercent) / FULL_RATE);
  return { by, at, difficulty: (feasible ?? difficulties.rows[0]).id ?? 0, end: time + ATTACK_SECONDS };
}
/** Decides an attack by a simulated member and sets the time of the next one. */
function endAttack(server: GameServer, viewer: Role, match: Match, attack: Attack): void {
  const { mine, theirs } = match;
  const { by, at, difficulty, end } = attack;
  const [attacker, defender] = [by, theirs.strongholds[at].by].map((id) => player(server, viewer, id));
  const isWin =
    !!attacker && !!defender && beats(attacker, { ...defender, power: defender.power * strengthOf(difficulty) }, end);
  mine.attacks[by] = (mine.attacks[by] ?? 0) + 1;
  mine.attack = undefined;
  mine.next = end + Math.floor(ATTACK_INTERVAL * (0.5 + pseudoRandom(mine.guild, end)));
  applyResult(server, viewer, match, attack, isWin);
}
/** Removes the marks of attacks by players who have left their fight. */
function endAbandonedAttacks(server: GameServer, { pair, theirs }: Match, now: number): void {
  for (const [at, { attackers = {} }] of theirs.strongholds.entries()) {
    const ended = Object.keys(attackers).filter((id) => attackers[Number(id)] <= now);
    for (const id of ended) delete attackers[Number(id)];
    if (ended.length && !Object.keys(attackers).length) sendStronghold(server, pair, theirs, at);
  }
}
