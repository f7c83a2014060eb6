import { DxlbAllInfoCMD, DxlbAloneInfoCMD, DxlbInfo } from '../../../src/charge/choicepacks/messages';
import { PayKind, registerOffers } from '../../core/payments';
import { claimOfferSlot } from '../../core/salesWindows';
import { rewardAndShow } from '../../core/values';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { choicePacks, OFFERS } from './tables';

declare module '../../server/World' {
  interface Role {
    /** The last offer. It is over once a pack has been bought. */
    choicePacks: { group: number; end: number; isBought: boolean };
  }
}

/** An offer is made every seventh server day and lasts for that day. */
const OFFER_INTERVAL_DAYS = 7;
/** Seconds before a new offer opens by itself, so that players are not interrupted right after the login. */
const WINDOW_DELAY = 15 * 60;

const isRunning = ({ seconds }: GameServer, { choicePacks: { end, isBought } }: Role) => !isBought && end > seconds;
const offers = (server: GameServer, role: Role) => {
  const { group, end } = role.choicePacks;
  return { $_offers: isRunning(server, role) ? [new DxlbInfo({ $_groupid: group, $_endTime: end })] : [] };
};

registerOffers(
  PayKind.CHOICE_PACKS,
  choicePacks.rows,
  (server, role, { $_gain }) => {
    role.choicePacks.isBought = true;
    server.push(DxlbAllInfoCMD, offers(server, role), role);
    rewardAndShow(server, role, $_gain);
  },
  (server, role, { $_groupid }) => !isRunning(server, role) || role.choicePacks.group !== $_groupid,
  (server, role) => server.push(DxlbAllInfoCMD, offers(server, role), role),
);

export const choicePackServer: Feature = (server) => {
  const { after, answer, push, rolePart, eachDay, onEnter } = server;
  rolePart('choicePacks', () => ({ group: 0, end: 0, isBought: false }));

  const offer = (role: Role) => {
    const day = server.openDayOf(role);
    const end = server.secondsAt(server.dayOf() + 1);
    if (day % OFFER_INTERVAL_DAYS || role.choicePacks.end === end) return;
    role.choicePacks = { group: ((day / OFFER_INTERVAL_DAYS - 1) % OFFERS) + 1, end, isBought: false };
    push(DxlbAllInfoCMD, offers(server, role), role);
    after(WINDOW_DELAY, () => {
      if (!isRunning(server, role) || !claimOfferSlot(server, role)) return;
      push(DxlbAloneInfoCMD, { $_groupid: role.choicePacks.group, $_endTime: end }, role);
    });
  };
  onEnter(offer);
  eachDay(offer);
  answer(DxlbAllInfoCMD, (role) => offers(server, role));
};
