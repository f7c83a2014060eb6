import { CARDS, FlipCost } from '../../../../src/activity/draws/flip/FanpaiConst';
import { FanpaiAwardInfoCMD, FanpaiChooseCMD, FanpaiInfoCMD } from '../../../../src/activity/draws/flip/messages';
import { currentPeriod } from '../../../content/calendar';
import { gainsOf } from '../../../content/goods';
import { countDeed } from '../../../core/deeds';
import { Refusal } from '../../../core/errorCodes';
import { refuse } from '../../../core/notices';
import { reward, spend } from '../../../core/values';
import type { Feature } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { drawLot, type Lot, noDraws } from '../odds';
import { acts, awards, LAST_ROUND, shown } from './tables';

declare module '../../../server/World' {
  interface Role {
    flip: {
      /** Number of the event period to which the board belongs, 1-based; 0 if the event is not running. */
      n: number;
      /** Round of the board, 1-based. The next one begins when the player has found the grand prize. */
      round: number;
      /** Number of cards turned today at the discount price. */
      cheap: number;
      /** Code of the chosen grand prize, see `f_code`; 0 if the player has not chosen one for this round yet. */
      chosen: number;
      /** Gains from the turned cards, by the number of the card. */
      cards: Record<number, string>;
      /** How often the player has won each grand prize, by its code. */
      won: Record<number, number>;
    };
  }
}
const initialState = (n: number): Role['flip'] => ({ n, round: 1, cheap: 0, chosen: 0, cards: {}, won: {} });
/** Id of the grand prize among the lots. */
const GRAND_PRIZE = 0;

/**
 * Returns one `Lot` for each different reward on the face-down cards. Its `rate` is the number of face-down cards with
 * this reward. `n` is the number of the event period, `turned` contains the gains from the turned cards.
 */
export function cardsLeft(n: number, grandPrize: string, turned: readonly string[]): Lot[] {
  const common = shown.rows.filter(({ id }) => id === n).map(({ $_gain, $_cards }) => [$_gain, $_cards] as const);
  return [[grandPrize, 1] as const, ...common]
    .map(([gains, cards], id) => ({
      id,
      gains,
      isGrandPrize: id === GRAND_PRIZE,
      rate: cards - turned.filter((turnedGains) => turnedGains === gains).length,
    }))
    .filter(({ rate }) => rate > 0);
}

export const cardFlip: Feature = (server) => {
  const { answer, push, rolePart, eachRole, eachDay, onEnter, onGrowTo } = server;
  rolePart('flip', () => initialState(0));

  /** Resets the board if another event period has begun. Returns the number of the present period; 0 for none. */
  const resetForNewPeriod = (role: Role): number => {
    const n = currentPeriod(server, role, 'flip')?.n ?? 0;
    if (role.flip.n !== n) role.flip = initialState(n);
    return n;
  };
  const board = ({ flip: { round, cheap, cards } }: Role) => ({
    $_lunci: round,
    $_discount: cheap,
    $_arr: Object.entries(cards).map(([index, gain]) => {
      const [{ good, count }] = gainsOf(gain);
      return { index: Number(index), baseid: good?.id ?? 0, count };
    }),
  });
  const sendWins = (role: Role) => {
    const $_wins = Object.entries(role.flip.won).map(([code, count]) => ({ id: Number(code), $_count: count }));
    push(FanpaiAwardInfoCMD, { $_wins }, role);
  };
  const sendState = (role: Role) => {
    resetForNewPeriod(role);
    push(FanpaiInfoCMD, board(role), role);
    push(FanpaiChooseCMD, { $_code: role.flip.chosen }, role);
    sendWins(role);
  };
  eachRole(resetForNewPeriod);
  onEnter(sendState);
  eachDay((role) => {
    role.flip.cheap = 0;
    sendState(role);
  });
  onGrowTo((role) => {
    if (resetForNewPeriod(role)) reward(server, role, 'fanpai,3');
  });

  const prizeOf = ({ flip: { n } }: Role, code: number) =>
    awards.rows.find(({ $_actid, $_lunciId, $_index }) => $_actid === n && 10 * $_lunciId + $_index === code);

  answer(FanpaiInfoCMD, (role, { $_index, $_type }) => {
    const row = acts.find(resetForNewPeriod(role));
    const prize = prizeOf(role, role.flip.chosen);
    const refused = (refusal: number) => {
      refuse(server, role, refusal);
      return board(role);
    };
    if (!row) return refused(Refusal.OVER);
    if (!prize) return refused(Refusal.NOT_DONE);
    const { flip } = role;
    if ($_index < 1 || $_index > CARDS || flip.cards[$_index]) return refused(Refusal.IMPOSSIBLE);
    const isCheap = flip.cheap < row.$_zekoucount;
    // If the player has a ticket, the client sends `FlipCost.ITEM` even for a free card. Do not take the ticket then.
    if ($_type === FlipCost.ITEM && !(isCheap && !row.$_gold1)) {
      if (!spend(server, role, row.$_loss_items)) return refused(Refusal.ITEMS);
    } else {
      if (!spend(server, role, `gold,${isCheap ? row.$_gold1 : row.$_gold}`)) return refused(Refusal.DIAMONDS);
      if (isCheap) flip.cheap++;
    }
    const lots = cardsLeft(flip.n, prize.$_gain, Object.values(flip.cards));
    const lot = drawLot(server.random, lots, noDraws()) ?? lots[0];
    flip.cards[$_index] = lot.gains;
    reward(server, role, lot.gains);
    countDeed(server, role, 'flip');
    if (lot.isGrandPrize) {
      flip.won[flip.chosen] = (flip.won[flip.chosen] ?? 0) + 1;
      flip.chosen = 0;
      flip.round = Math.min(LAST_ROUND, flip.round + 1);
      sendWins(role);
      push(FanpaiChooseCMD, { $_code: 0 }, role);
    }
    return board(role);
  });

  answer(FanpaiChooseCMD, (role, { $_index }) => {
    const { flip } = role;
    const prize = resetForNewPeriod(role) ? prizeOf(role, $_index) : undefined;
    const refused = (refusal: number) => {
      refuse(server, role, refusal);
      return { $_code: flip.chosen };
    };
    if (!prize) return refused(Refusal.OVER);
    if ((flip.won[$_index] ?? 0) >= prize.$_count) return refused(Refusal.CLAIMED);
    if (prize.$_lunciId > flip.round) return refused(Refusal.NOT_DONE);
    // The first choice of a round brings new cards. A later one only replaces the prize.
    if (!flip.chosen) flip.cards = {};
    flip.chosen = $_index;
    push(FanpaiInfoCMD, board(role), role);
    return { $_code: $_index };
  });
};
