import { FULL_RATE } from '../../../src/core/config/rates';
import { GROUPS, Stage } from '../../../src/pvp/championship/ChampionshipConst';
import { pseudoRandom } from '../../content/pseudoRandom';
import { simulatedPlayer, simulatedPlayerNumber } from '../../content/simulatedPlayers';
import type { GameServer } from '../../server/GameServer';
import { seasonNow, standingsOf } from '../crossladder/season';
import type { Slot, Week } from './saved';
import { ROUNDS, roundTimes, timesOf } from './schedule';

/*
 * Decides one week's championship: participants, pairings and results. Each of them is decided when it is due and then
 * saved, so that all players see the same.
 */

/** Number of players of the ladder who take part in the championship. */
export const PARTICIPANTS = 256;
/** Number of players of the score stage who take part in the knock-out. */
export const IN_KNOCK_OUT = 64;
/** Number of players in each group of the knock-out. */
export const GROUP_SIZE = IN_KNOCK_OUT / GROUPS;
/** Number of fights per round on which players can bet. */
const SLOTS_PER_ROUND = 3;
const DAYS_PER_WEEK = 7;

// Score for a victory and for a defeat
const WIN_SCORE = 3;
const LOSS_SCORE = 1;

// Strength

/**
 * Returns the powers of both players. The power of a simulated player grows with the server day of his real opponent.
 * If both players are simulated, it grows with the server day of the first real player in the world.
 */
function powers(server: GameServer, pair: readonly [number, number]): [number, number] {
  const viewer = server.realRole(pair[0]) ?? server.realRole(pair[1]) ?? server.world.roles[0];
  const day = server.openDayOf(viewer);
  const [a, b] = pair.map(
    (id) =>
      server.realRole(id)?.values.f_fight ??
      simulatedPlayer(Math.floor(id / 1e7), simulatedPlayerNumber(id), day).power,
  );
  return [a, b];
}
/** Exponent of the power ratio. With 12, a player with 10 % more power wins three of four fights. */
const ODDS_EXPONENT = 12;
/** Returns the chance from 0 to 1 that the first player wins. */
const chanceToWin = ([a, b]: [number, number]) => 1 / (1 + (Math.max(1, b) / Math.max(1, a)) ** ODDS_EXPONENT);
/** Part of all bets that is paid out on average. */
const PAYOUT_SHARE = 0.95;
// Limits of the payout factor
const MIN_RATE = 1.05;
const MAX_RATE = 8;
/** Returns the payout factor of a bet, per 10,000. */
const payoutFactor = (chance: number) =>
  Math.round(FULL_RATE * Math.min(MAX_RATE, Math.max(MIN_RATE, PAYOUT_SHARE / chance)));

// Rounds

/**
 * For each player of the knock-out, returns the last round that he has reached after `rounds` rounds. The winner of a
 * fight has reached the next round.
 */
export function lastRounds(week: Week, rounds: number): Map<number, number> {
  const reached = new Map<number, number>();
  for (const [i, round] of week.rounds[1].slice(0, rounds).entries()) {
    for (const [a, b, winner] of round.fights) for (const id of [a, b]) reached.set(id, i + (id === winner ? 2 : 1));
  }
  return reached;
}
export interface RankedPlayer {
  id: number;
  score: number;
  wins: number;
}
/** Returns the ranking after a number of rounds of the score stage. */
export function scores(week: Week, rounds: number): RankedPlayer[] {
  const lines = new Map(week.entrants.map((id) => [id, { id, score: 0, wins: 0 }]));
  for (const { fights } of week.rounds[0].slice(0, rounds)) {
    for (const [a, b, winner] of fights) {
      for (const id of [a, b]) {
        const line = lines.get(id);
        if (!line) continue;
        line.score += id === winner ? WIN_SCORE : LOSS_SCORE;
        if (id === winner) line.wins++;
      }
    }
  }
  // Players with equal scores keep the order of the ladder.
  return [...lines.values()].sort((x, y) => y.score - x.score);
}
/**
 * Returns the ranking of the whole championship after `scored` rounds of the score stage and `knockedOut` rounds of the
 * knock-out: by the last round that a player has reached there, then by score.
 */
export function placesOf(week: Week, scored: number, knockedOut: number): RankedPlayer[] {
  const reached = lastRounds(week, knockedOut);
  return scores(week, scored).sort((a, b) => (reached.get(b.id) ?? 0) - (reached.get(a.id) ?? 0));
}

/** Order of eight players in a bracket, 0 being the best. The best two can only meet in the last round. */
const ORDER = [0, 7, 3, 4, 1, 6, 2, 5];
/** Returns the role ids of the 64 players in the knock-out, by group and position. */
export function seeds(week: Week): number[] {
  const best = scores(week, ROUNDS).slice(0, IN_KNOCK_OUT);
  // Each group gets one of the players 1 to 8, one of 9 to 16 and so on. Every second time, the order is reversed, so
  // that all groups are equally strong.
  return ORDER.flatMap((group) => ORDER.map((row) => best[8 * row + (row % 2 ? 7 - group : group)].id));
}

/** Returns the pairs of the next round of the score stage: neighbours in the ranking who have not met yet. */
function pairsByScore(week: Week): [number, number][] {
  const met = new Set(week.rounds[0].flatMap(({ fights }) => fights.flatMap(([a, b]) => [`${a}-${b}`, `${b}-${a}`])));
  const left = scores(week, week.rounds[0].length).map(({ id }) => id);
  const pairs: [number, number][] = [];
  while (left.length > 1) {
    const [first] = left.splice(0, 1);
    const i = left.findIndex((id) => !met.has(`${first}-${id}`));
    // A player who has already met all the others plays against the next one again.
    pairs.push([first, ...left.splice(Math.max(0, i), 1)] as [number, number]);
  }
  return pairs;
}
/** Returns the pairs of the next round of the knock-out. */
function pairsOfWinners(week: Week): [number, number][] {
  const last = week.rounds[1][week.rounds[1].length - 1];
  const left = last ? last.fights.map(([, , winner]) => winner) : seeds(week);
  return Array.from({ length: left.length / 2 }, (_, i) => [left[2 * i], left[2 * i + 1]]);
}

/** Selects the fights on which players can bet: those in which both players have almost the same chance. */
function slotsOf(server: GameServer, pairs: readonly [number, number][]): Slot[] {
  return pairs
    .map((pair, fight) => ({ fight, chance: chanceToWin(powers(server, pair)) }))
    .sort((a, b) => Math.abs(a.chance - 0.5) - Math.abs(b.chance - 0.5))
    .slice(0, SLOTS_PER_ROUND)
    .map(({ fight, chance }) => ({ fight, rates: [payoutFactor(chance), payoutFactor(1 - chance)] }));
}
function drawRound(server: GameServer, week: Week, stage: number): void {
  const pairs = stage === Stage.SCORE ? pairsByScore(week) : pairsOfWinners(week);
  week.rounds[stage - 1].push({ fights: pairs.map(([a, b]) => [a, b, 0]), slots: slotsOf(server, pairs) });
}
function decideFights(server: GameServer, week: Week, stage: number, wheel: number): void {
  for (const fight of week.rounds[stage - 1][wheel - 1].fights) {
    const [a, b] = fight;
    const isWin = pseudoRandom(week.from, stage, wheel, a, b) < chanceToWin(powers(server, [a, b]));
    fight[2] = isWin ? a : b;
  }
}

// The week

const newWeek = (from: number): Week => ({ from, entrants: [], rounds: [[], []], isSettled: false });

/** Does all that is due: selects the participants, pairs the players of each round and decides their fights. */
function runDueSteps(server: GameServer, week: Week): void {
  const now = server.seconds;
  if (now < timesOf(server, week.from).drawn) return;
  if (!week.entrants.length) {
    const { crossLadder } = server.world;
    const season = crossLadder?.from === week.from ? crossLadder : { from: week.from, changes: {} };
    week.entrants = standingsOf(server, season)
      .slice(0, PARTICIPANTS)
      .map(({ id }) => id);
  }
  for (const stage of [Stage.SCORE, Stage.KNOCK_OUT]) {
    for (let wheel = 1; wheel <= ROUNDS; wheel++) {
      const { from, fights } = roundTimes(server, week.from, stage, wheel);
      const rounds = week.rounds[stage - 1];
      if (now < from) return;
      if (!rounds[wheel - 1]) drawRound(server, week, stage);
      if (now >= fights && !rounds[wheel - 1].fights[0][2]) decideFights(server, week, stage, wheel);
    }
  }
}

const initialLikes = (id: number) => 100 + Math.floor(pseudoRandom(id, 'championship') * 300);
const bestOf = (week: Week) =>
  placesOf(week, ROUNDS, ROUNDS)
    .slice(0, 3)
    .map(({ id }) => ({ id, likes: initialLikes(id) }));

/** Returns this week's championship. When a championship is over, calls `end` once to pay the rewards. */
export function championship(server: GameServer, end: (week: Week) => void) {
  const { from } = seasonNow(server);
  const { world } = server;
  const settle = (week: Week) => {
    runDueSteps(server, week);
    week.isSettled = true;
    return { best: bestOf(week), settled: timesOf(server, week.from).stages[1].until };
  };
  const lastWeek = server.secondsAt(server.dayOf(from) - DAYS_PER_WEEK);
  // On a new server, last week's championship is computed, so that there are already champions.
  world.championship ??= { week: newWeek(from), ...settle(newWeek(lastWeek)) };
  const state = world.championship;
  const settleOnce = () => {
    if (state.week.isSettled) return;
    Object.assign(state, settle(state.week));
    end(state.week);
  };
  if (state.week.from !== from) {
    if (state.week.from < from) settleOnce();
    // If no player was in the game last week, last week's championship has not been computed yet.
    if (state.week.from < lastWeek) Object.assign(state, settle(newWeek(lastWeek)));
    state.week = newWeek(from);
  }
  runDueSteps(server, state.week);
  if (server.seconds >= timesOf(server, from).stages[1].until) settleOnce();
  return state;
}
