import { DxlbAllInfoCMD, DxlbAloneInfoCMD, DxlbInfo } from '../../../src/charge/choicepacks/messages';
import { DailyActivityId } from '../../../src/home/icons/IconConst';
import { DailyActivityCVO } from '../../../src/home/icons/tables';
import { PayKind, registerOffers } from '../../core/payments';
import { claimOfferSlot } from '../../core/salesWindows';
import { rewardAndShow } from '../../core/values';
import { registerIconState, sendIconState } from '../../home/icons/server';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { choicePacks, OFFER_COUNT } from './tables';

declare module '../../server/World' {
  interface Role {
    /** The last offer. It ends at `end` (server seconds) or when the player buys a pack. */
    choicePacks: { group: number; end: number; isBought: boolean };
  }
}

/** Number of days from one offer to the next. The first one is made on day 7 of the server. Each ends at midnight. */
const OFFER_INTERVAL_DAYS = 7;
/** Seconds until the client opens a new offer by itself. The delay avoids a window right after the login. */
const WINDOW_DELAY = 15 * 60;

const isRunning = ({ seconds }: GameServer, { choicePacks: { end, isBought } }: Role) => !isBought && end > seconds;
const offersOf = (server: GameServer, role: Role) => {
  const { group, end } = role.choicePacks;
  return { $_offers: isRunning(server, role) ? [new DxlbInfo({ $_groupid: group, $_endTime: end })] : [] };
};
const ICON = DailyActivityId.$_DUOXUANLIBAO;
registerIconState(ICON, (server, role) =>
  isRunning(server, role)
    ? { status: DailyActivityCVO.$_STATE_IN, left: role.choicePacks.end - server.seconds }
    : undefined,
);
function sendState(server: GameServer, role: Role): void {
  server.push(DxlbAllInfoCMD, offersOf(server, role), role);
  sendIconState(server, role, ICON);
}

registerOffers(
  PayKind.CHOICE_PACKS,
  choicePacks.rows,
  (server, role, { $_gain }) => {
    role.choicePacks.isBought = true;
    sendState(server, role);
    rewardAndShow(server, role, $_gain);
  },
  {
    refuses: (server, role, { $_groupid }) => !isRunning(server, role) || role.choicePacks.group !== $_groupid,
    sendState,
  },
);

export const choicePackServer: Feature = (server) => {
  const { after, answer, push, rolePart, eachDay, onEnter } = server;
  rolePart('choicePacks', () => ({ group: 0, end: 0, isBought: false }));

  const makeOffer = (role: Role) => {
    const day = server.openDayOf(role);
    const end = server.secondsAt(server.dayOf() + 1);
    if (day % OFFER_INTERVAL_DAYS || role.choicePacks.end === end) return;
    role.choicePacks = { group: ((day / OFFER_INTERVAL_DAYS - 1) % OFFER_COUNT) + 1, end, isBought: false };
    sendState(server, role);
    after(WINDOW_DELAY, () => {
      if (!isRunning(server, role) || !claimOfferSlot(server, role)) return;
      push(DxlbAloneInfoCMD, { $_groupid: role.choicePacks.group, $_endTime: end }, role);
    });
  };
  onEnter(makeOffer);
  eachDay((role) => {
    makeOffer(role);
    // The offer of the previous day has ended.
    sendState(server, role);
  });
  answer(DxlbAllInfoCMD, (role) => offersOf(server, role));
};
