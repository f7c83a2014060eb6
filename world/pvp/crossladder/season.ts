import { SeasonGain } from '../../../src/pvp/crossladder/CrossPvpConst';
import { openingHours } from '../../content/calendar';
import { pseudoRandom } from '../../content/pseudoRandom';
import { servers } from '../../content/servers';
import { simulatedPlayerNumber, simulatedPlayers } from '../../content/simulatedPlayers';
import { sendMail } from '../../core/mail';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { bandAt } from './tables';

/*
 * A season of the ladder lasts from Monday to Friday evening. The scores of simulated players are computed from their
 * strength and the progress of the season. Only changes by fights against real players are saved. The scores of real
 * players are saved with their roles.
 */

const WEEK_SECONDS = 7 * 24 * 3600;
/** Score at the start of a season. */
export const FIRST_SCORE = 1000;
/** Number of points that a simulated player of strength 1 wins in a season. */
const POINTS_PER_SEASON = 700;
/**
 * The strength of a simulated player is 1 for the strongest one and 0 for an average one. A random number from
 * `-RANDOM_PART / 2` to `RANDOM_PART / 2` is added to it.
 */
const RANDOM_PART = 0.4;
/** Number of the simulated player with average strength. Strong players have low numbers. */
const AVERAGE_NUMBER = 100;

interface Season {
  /** Start of the season, in seconds. */
  from: number;
  /** Changes of score from fights with real players, by the id of the simulated player. */
  changes: Record<number, number>;
  /** True if the season has ended and its rewards can be claimed. */
  isOver: boolean;
  /** Top three of the last season that has ended. */
  best: { id: number; likes: number }[];
}
declare module '../../server/World' {
  interface World {
    crossLadder?: Season;
  }
}

/** Returns the times of the current season in seconds, or of the last one if none is running (`isOpen` is false). */
export function seasonNow(server: GameServer): { from: number; until: number; isOpen: boolean } {
  const { from, until, isOpen } = openingHours(server, 'crossLadder');
  return isOpen ? { from, until, isOpen } : { from: from - WEEK_SECONDS, until: until - WEEK_SECONDS, isOpen };
}

/** Returns the score of a simulated player. `progress` is the elapsed part of the season, from 0 to 1. */
function scoreOfSimulated(id: number, from: number, progress: number): number {
  const strength =
    1 - simulatedPlayerNumber(id) / AVERAGE_NUMBER + RANDOM_PART * (pseudoRandom(id, from, 'ladder') - 0.5);
  return Math.round(FIRST_SCORE + POINTS_PER_SEASON * strength * Math.sqrt(progress));
}
type Standings = { id: number; score: number }[];
/** Returns the scores of all players, best first. For a past season, these are the final ones. */
export function standingsOf(server: GameServer, season: Pick<Season, 'from' | 'changes'>): Standings {
  const { from, until } = seasonNow(server);
  const progress = season.from === from ? Math.min(1, Math.max(0, (server.seconds - from) / (until - from))) : 1;
  const all = servers
    .flatMap(({ serverID }) => simulatedPlayers(serverID, 1))
    .map(({ id }) => ({
      id,
      score: Math.max(0, scoreOfSimulated(id, season.from, progress) + (season.changes[id] ?? 0)),
    }));
  const real = server.world.roles.filter(({ crossLadder: own }) => own.season === season.from && own.fights > 0);
  return [...all, ...real.map(({ id, crossLadder }) => ({ id, score: crossLadder.score }))].sort(
    (a, b) => b.score - a.score,
  );
}

const rankIn = (standings: Standings, id: number) => standings.findIndex((one) => one.id === id) + 1;
export const scoreIn = (standings: Standings, id: number): number =>
  standings.find((one) => one.id === id)?.score ?? FIRST_SCORE;
const bestOf = (standings: Standings) =>
  standings.slice(0, 3).map(({ id }) => ({ id, likes: 100 + Math.floor(pseudoRandom(id, 'likes') * 300) }));

/** Returns the saved season, or a new one if a new one has begun. Also ends the saved season when its time is up. */
export function currentSeason(server: GameServer): Season {
  const { from, isOpen } = seasonNow(server);
  const { world } = server;
  const lastSeason = from - WEEK_SECONDS;
  /** Computes the top three of the last season if it was not saved. In that case, no real player took part in it. */
  const bestSimulated = () => bestOf(standingsOf(server, { from: lastSeason, changes: {} }));
  let season = world.crossLadder ?? { from, changes: {}, isOver: false, best: bestSimulated() };
  if (season.from !== from) {
    if (!season.isOver) endSeason(server, season);
    // After an absence of several weeks, the saved top three belong to an older season.
    season = { from, changes: {}, isOver: false, best: season.from < lastSeason ? bestSimulated() : season.best };
  }
  world.crossLadder = season;
  if (!isOpen && !season.isOver) endSeason(server, season);
  return season;
}
export const currentStandings = (server: GameServer): Standings => standingsOf(server, currentSeason(server));
/** Returns the rank of a role in the season; 0 before its first attack. */
export const ladderRank = (server: GameServer, role: Role): number => rankIn(currentStandings(server), role.id);

/** Saves the top three, and lets all real players who took part claim a reward. */
function endSeason(server: GameServer, season: Season): void {
  const standings = standingsOf(server, season);
  Object.assign(season, { isOver: true, best: bestOf(standings) });
  for (const role of server.world.roles) {
    const own = role.crossLadder;
    if (own.season !== season.from || !own.fights) continue;
    if (own.gain === SeasonGain.READY) mailSeasonReward(server, role);
    Object.assign(own, { gain: SeasonGain.READY, gainRank: rankIn(standings, role.id), isTold: false });
  }
}
/** Returns the reward that the role can claim, or has claimed, for the last season in which it took part. */
export const seasonReward = (server: GameServer, role: Role): string =>
  bandAt(role.crossLadder.gainRank, server.openDayOf(role)).$_weekGain;
function mailSeasonReward(server: GameServer, role: Role): void {
  const text = `你在上个赛季的天梯赛中排名第${role.crossLadder.gainRank}名，奖励尚未领取`;
  sendMail(server, role.id, { title: '天梯赛季奖励', text, gains: seasonReward(server, role) });
}
