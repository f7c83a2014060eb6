import type { GameServer } from '../../server/GameServer';
import { seasonNow } from '../crossladder/season';

/*
 * Times of the championship. On Friday evening, the ladder decides who takes part. The score stage follows on Saturday
 * and the knock-out on Sunday. All times are in seconds.
 */

/** Number of rounds of each stage. */
export const ROUNDS = 6;
// Times within a round, from its start
const BETTING_OPENS = 60;
const FIGHTS_BEGIN = 360;
const RESULTS_PUBLIC = 480;
const ROUND_DURATION = 600;

/**
 * Returns the times of a week's championship: `drawn`, when the ladder decides the participants (Friday, 22:00), and
 * beginning and end of both stages.
 */
export function timesOf(server: GameServer, monday: number) {
  const day = server.dayOf(monday);
  const stage = (first: number) => {
    const from = server.secondsAt(day + first, 19);
    return { from, until: from + ROUNDS * ROUND_DURATION };
  };
  return { drawn: server.secondsAt(day + 4, 22), stages: [stage(5), stage(6)] as const };
}
/**
 * Returns the times of a round. `wheel` is the number of the round in its stage, 1-based, as in the messages. `known` is
 * when the results become public.
 */
export function roundTimes(server: GameServer, monday: number, stage: number, wheel: number) {
  const from = timesOf(server, monday).stages[stage - 1].from + (wheel - 1) * ROUND_DURATION;
  return {
    from,
    bets: from + BETTING_OPENS,
    fights: from + FIGHTS_BEGIN,
    known: from + RESULTS_PUBLIC,
    next: from + ROUND_DURATION,
  };
}

/** Steps of a round: its beginning, betting, the fights, and when the results are public. */
export const Step = { BEGINNING: 0, BETTING: 1, FIGHTS: 2, RESULTS: 3 } as const;
/** Returns the times and the present step of the current round, or undefined if no stage is running. */
export function scheduledRound(server: GameServer) {
  const now = server.seconds;
  const { from: monday } = seasonNow(server);
  const { stages } = timesOf(server, monday);
  const stage = 1 + stages.findIndex(({ from, until }) => from <= now && now < until);
  if (!stage) return undefined;
  const wheel = 1 + Math.floor((now - stages[stage - 1].from) / ROUND_DURATION);
  const times = roundTimes(server, monday, stage, wheel);
  const step = [times.bets, times.fights, times.known].filter((second) => second <= now).length;
  return { stage, wheel, times, step };
}
