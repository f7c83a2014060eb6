import { Kf1v1WeekGuessInfoCMD } from '../../../src/pvp/championship/messages';
import { Kf1v1WheelGuess } from '../../../src/pvp/championship/records';
import { Refusal } from '../../core/errorCodes';
import { spend } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { isOpenFor } from '../crossladder/progress';
import { currentRound } from './currentWeek';
import { fighters } from './fighters';
import type { Bet } from './saved';
import { ROUNDS, Step } from './schedule';
import { MAX_BET } from './tables';

// The betting slots of the current round: the fights on which players can bet. `slot` is the 1-based index of a slot

/** Number of bets that are saved for each player. */
const MAX_BETS = 30;

/** Returns the player's bet on a slot of the current round. */
export function betOn(server: GameServer, role: Role, slot: number): Bet | undefined {
  const round = currentRound(server);
  return role.championship.bets.find(
    (bet) => bet.week === round?.week && bet.stage === round.stage && bet.wheel === round.wheel && bet.slot === slot,
  );
}
export function sendSlots(server: GameServer, role: Role): void {
  const round = currentRound(server);
  if (!round) return;
  const { wheel, times, step, fights } = round;
  const $_list = round.slots.map(({ fight, rates }, i) => {
    const [a, b, winner] = fights[fight];
    const rivals = fighters(server, role, [a, b]);
    for (const [side, one] of rivals.entries()) one.$_guessRate = rates[side];
    const bet = betOn(server, role, i + 1);
    return new Kf1v1WheelGuess({
      $_guessIdx: i + 1,
      $_guessTarList: rivals,
      $_winRid: step === Step.RESULTS ? winner : 0,
      $_guessStartTs: times.bets,
      $_guessNextTs: wheel < ROUNDS ? times.next + times.bets - times.from : 0,
      $_guessRid: bet?.on ?? 0,
      $_guessNum: bet?.count ?? 0,
    });
  });
  server.push(Kf1v1WeekGuessInfoCMD, { $_wheel: wheel, $_list }, role);
}

/** Bets a number of betting coins on a player (`on`). Returns 0, or the reason why this is not possible. */
export function placeBet(
  server: GameServer,
  role: Role,
  { wheel, slot, on, count }: Pick<Bet, 'wheel' | 'slot' | 'on' | 'count'>,
): number {
  if (!isOpenFor(server, role)) return Refusal.NOT_OPEN;
  const round = currentRound(server);
  const chosen = round?.slots[slot - 1];
  if (!round || !chosen || round.wheel !== wheel) return Refusal.EXPIRED;
  const { week, stage, step } = round;
  if (step < Step.BETTING) return Refusal.TOO_SOON;
  if (step > Step.BETTING) return Refusal.EXPIRED;
  if (betOn(server, role, slot)) return Refusal.CLAIMED;
  const { fight, rates } = chosen;
  const [a, b] = round.fights[fight];
  const side = [a, b].indexOf(on);
  if (side < 0 || count < 1 || count > MAX_BET) return Refusal.WRONG;
  if (!spend(server, role, `kf1v1_guess,${count}`)) return Refusal.ITEMS;
  const bet: Bet = { week, stage, wheel, fight, slot, pair: [a, b], on, count, rate: rates[side] };
  role.championship.bets = [bet, ...role.championship.bets].slice(0, MAX_BETS);
  return 0;
}
