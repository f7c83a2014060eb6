import { ZhoukaGetCMD, ZhoukaInfoCMD } from '../../../src/charge/weekcard/messages';
import { Refusal } from '../../core/errorCodes';
import { PayKind, registerOffers } from '../../core/payments';
import { rewardAndShow } from '../../core/values';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { weekCards } from './tables';

declare module '../../server/World' {
  interface Role {
    weekCard: {
      /** Id of the card that the role bought last, 0 for none. */
      id: number;
      /** The round for which this card is valid. */
      round: number;
      /** True if today's reward has been claimed. */
      isGot: boolean;
    };
  }
}

/** Returns the round (the week) to which a server day belongs. The first week is round 0 and has no cards. */
const roundOn = (openDay: number) => Math.ceil(openDay / 7) - 1;
const roundOf = (server: GameServer, role: Role) => roundOn(server.openDayOf(role));
/** Returns the cards that are sold in the current round. */
function cardsOf(server: GameServer, role: Role) {
  const round = roundOf(server, role);
  const cards = weekCards.rows.filter(({ $_round }) => $_round === round);
  if (!round) return [];
  return cards.length ? cards : weekCards.rows.filter(({ $_round }) => !$_round);
}
/** Returns the id of the card that the role has bought in the current round; 0 for none. */
const boughtBy = (server: GameServer, role: Role) =>
  role.weekCard.round === roundOf(server, role) ? role.weekCard.id : 0;

function sendState(server: GameServer, role: Role): void {
  server.push(ZhoukaInfoCMD, { id: boughtBy(server, role), $_is_get: role.weekCard.isGot ? 1 : 0 }, role);
}

registerOffers(
  PayKind.WEEKLY_CARD,
  weekCards.rows,
  (server, role, { id, $_gain_jihuo }) => {
    // In this function, the server's clock shows the time of the order. `role.day` is the present day.
    const todaysRound = roundOn(role.day - server.dayOf(role.openTime) + 1);
    // A late payment for last week's card must not replace this week's card.
    if (role.weekCard.round !== todaysRound) role.weekCard = { id, round: roundOf(server, role), isGot: false };
    sendState(server, role);
    rewardAndShow(server, role, $_gain_jihuo);
  },
  {
    refuses: (server, role, { id }) =>
      !!boughtBy(server, role) || !cardsOf(server, role).some((card) => card.id === id),
    sendState,
  },
);

export const weekCardServer: Feature = (server) => {
  const { answer, rolePart, eachDay, onEnter } = server;
  rolePart('weekCard', () => ({ id: 0, round: 0, isGot: false }));
  onEnter((role) => sendState(server, role));
  eachDay((role) => {
    role.weekCard.isGot = false;
    sendState(server, role);
  });

  answer(ZhoukaGetCMD, (role) => {
    const card = weekCards.find(boughtBy(server, role));
    if (!card) return { $_result: Refusal.EXPIRED };
    if (role.weekCard.isGot) return { $_result: Refusal.CLAIMED };
    role.weekCard.isGot = true;
    sendState(server, role);
    rewardAndShow(server, role, card.$_gain_seven);
    return { $_result: 0 };
  });
};
