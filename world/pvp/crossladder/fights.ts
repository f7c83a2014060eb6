import { SjjlConst } from '../../../src/activity/bonuswindows/SjjlConst';
import { CombatExtra } from '../../../src/battle/pvp/ArenaCombatInfo';
import { ScoreExtra } from '../../../src/pvp/crossladder/CrossPvpConst';
import { LADDER } from '../../../src/pvp/crossladder/records';
import { rewardsWithBonus } from '../../activity/bonuswindows/tables';
import { type FightResult, type Outcome, startFight } from '../../battle/pvp/fights';
import { Refusal } from '../../core/errorCodes';
import { beats, player, rolesOn } from '../../core/players';
import { spend } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { chooseFoes, sendFoes } from './opponents';
import { isOpenFor, joinSeason } from './progress';
import { addReport } from './reports';
import { currentSeason, currentStandings, scoreIn, seasonNow } from './season';
import { FREE, PRICE } from './tables';
import { sendAttacks, sendRank } from './updates';

// Fights, and the scores that players win and lose with them

const WIN_GAINS = 'honor,20|coin,10000';
const LOSS_GAINS = 'honor,10|coin,5000';

/**
 * Returns the change of the attacker's score. If his opponent has a higher score, he wins more with a victory and loses
 * less with a defeat.
 */
function attackerChange(own: number, other: number, isWin: boolean): number {
  const lead = (other - own) / 40;
  if (isWin) return Math.round(Math.min(40, Math.max(12, 25 + lead)));
  return -Math.min(own, Math.round(Math.min(20, Math.max(5, 12 - lead))));
}
/** Returns the change of the defender's score: half of the attacker's, with the opposite sign. */
const defenderChange = (won: number) => -Math.round(won / 2);
/** Changes the score of a real or simulated player. */
function changeScore(server: GameServer, id: number, by: number): void {
  const { changes } = currentSeason(server);
  const real = server.realRole(id);
  if (real) real.crossLadder.score = Math.max(0, real.crossLadder.score + by);
  else changes[id] = (changes[id] ?? 0) + by;
}

/** Begins a fight against one of the player's opponents. Returns 0, or the reason why this is not possible. */
export function attack(server: GameServer, role: Role, opponent: number): number {
  if (!isOpenFor(server, role)) return Refusal.NOT_OPEN;
  joinSeason(server, role);
  if (!seasonNow(server).isOpen) return Refusal.OVER;
  const own = role.crossLadder;
  const foe = player(server, role, opponent);
  if (!foe || !own.foes.includes(opponent)) {
    sendFoes(server, role);
    return Refusal.EXPIRED;
  }
  const price = own.used < FREE ? '' : PRICE;
  if (!spend(server, role, price)) return Refusal.ITEMS;
  own.used++;
  own.fights++;
  sendAttacks(server, role);
  const report = ++own.lastReport;
  const about = { season: own.season, report, price };
  startFight(server, role, { kind: LADDER, foe, about, extras: [[CombatExtra.ID, report]] });
  return 0;
}
/** Called when a fight has ended. Returns the player's rewards. */
export function endFight(server: GameServer, role: Role, { isWin, foe, about }: Outcome): FightResult {
  const own = role.crossLadder;
  const gains = isWin ? WIN_GAINS : LOSS_GAINS;
  // If the season has ended during the fight, scores do not change.
  if (!foe || about.season !== own.season || !seasonNow(server).isOpen) return { gains };
  const before = own.score;
  const other = scoreIn(currentStandings(server), foe.id);
  const won = attackerChange(before, other, isWin);
  own.score += won;
  changeScore(server, foe.id, defenderChange(won));
  const report = { ts: server.seconds, attacker: role.id, defender: foe.id, before, after: own.score };
  addReport(role, report, about.report);
  chooseFoes(server, role);
  sendRank(server, role);
  sendFoes(server, role);
  return {
    gains: rewardsWithBonus(server, SjjlConst.$_ID_PVP_1v1, gains),
    extras: [
      [ScoreExtra.OWN, own.score],
      [ScoreExtra.OWN_BEFORE, before],
      [ScoreExtra.OTHER, other + defenderChange(won)],
      [ScoreExtra.OTHER_BEFORE, other],
    ],
  };
}

// Attacks by simulated players

/** Interval in minutes at which each player who takes part is attacked by one of his opponents. */
const ATTACK_MINUTES = 8 * 60;
export const isAttackMinute = (minute: number): boolean => minute % ATTACK_MINUTES === 0;

/** Lets simulated players attack all real players on a server who take part in the season. */
export function attackBySimulatedPlayers(server: GameServer, serverId: number, minute: number): void {
  const { from } = currentSeason(server);
  if (!seasonNow(server).isOpen) return;
  for (const role of rolesOn(server, serverId)) {
    const { season, fights } = role.crossLadder;
    if (isOpenFor(server, role) && season === from && fights > 0) attackRole(server, role, minute);
  }
}
function attackRole(server: GameServer, role: Role, minute: number): void {
  const own = role.crossLadder;
  const defender = player(server, role, role.id);
  const attacker = player(server, role, own.foes[(minute / ATTACK_MINUTES) % own.foes.length]);
  if (!defender || !attacker) return;
  const before = scoreIn(currentStandings(server), attacker.id);
  const won = attackerChange(before, own.score, beats(attacker, defender, minute));
  changeScore(server, attacker.id, won);
  own.score = Math.max(0, own.score + defenderChange(won));
  addReport(role, { ts: 60 * minute, attacker: attacker.id, defender: role.id, before, after: before + won });
  sendRank(server, role);
}
