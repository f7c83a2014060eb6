/*
 * Sells groups of packs that each bring two later follow-up rewards, either one by one or all at
 * once, and gives a free reward once a day. The payment handler stores each purchase with its
 * calendar day, and claimsOf works out from that day which follow-ups are due. Players claim them
 * through XslgGetCMD, and those left over from another period are passed on for mailing.
 */
import { XslgCMD, XslgDailyCMD, XslgData, XslgGetCMD } from '../../../../src/activity/packs/groups/messages';
import { XslgConst } from '../../../../src/activity/packs/groups/XslgConst';
import { currentPeriod } from '../../../content/calendar';
import { type Claims, claim, mailLateClaims, mailUnclaimed } from '../../../core/claims';
import { Refusal } from '../../../core/errorCodes';
import { refuse } from '../../../core/notices';
import { PayKind, registerOffers } from '../../../core/payments';
import { rewardAndShow } from '../../../core/values';
import type { Feature, GameServer } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { stateInPeriod } from '../stateInPeriod';
import { packGroups } from './tables';

interface BoughtPack {
  id: number;
  /** Calendar day of the purchase. */
  day: number;
  /** Numbers of the claimed follow-up rewards, 1 or 2. The player can claim them some days after the purchase. */
  claimed: number[];
}
declare module '../../../server/World' {
  interface Role {
    /** State in pack group `n`. `isDayTaken` is true if today's free reward has been claimed. */
    packGroup: { n: number; bought: BoughtPack[]; isDayTaken: boolean };
  }
}

type Pack = (typeof packGroups.rows)[number];
const DAILY_REWARD = 'gold,20|xslg,2';
const ACTIVITY_NAME = '限时礼包';

/** True if the row is the offer to buy all packs of a group at once. */
const isAll = ({ $_type }: Pack) => $_type === XslgConst.$_TYPE_ALL;
/**
 * Leaves out the offer for the whole group, so that buying it yields only the real packs.
 */
const packsOf = (group: number) => packGroups.rows.filter((pack) => pack.$_groupId === group && !isAll(pack));
/** Returns the follow-up rewards of a pack. */
function claimsOf({ id, day, claimed }: BoughtPack, today: number): Claims {
  // The offer for the whole group is also stored as bought but finds no row here, so it has no
  // follow-up rewards.
  const pack = packGroups.rows.find((row) => row.id === id && !isAll(row));
  const followUps = pack ? [[pack.$_day1, pack.$_dayGain1] as const, [pack.$_day2, pack.$_dayGain2] as const] : [];
  const rewards = followUps.map(([days, gains], i) => {
    // A pack bought on day 100 with a wait of 3 days is due from day 103. A follow-up without
    // content is never due.
    return { id: i + 1, gains, isReached: !!gains && today - day >= days };
  });
  return { claimed, rewards };
}

function sendState(server: GameServer, role: Role): void {
  const period = currentPeriod(server, role, 'packGroup');
  const { bought, isDayTaken } = stateOf(server, role);
  const $_packs = bought.map(
    ({ id, day, claimed }) =>
      new XslgData({ id, $_buyTimes: Math.max(0, server.dayOf() - day), $_isBuy: true, $_getEdList: claimed }),
  );
  // Outside a period both values are 0.
  const [$_groupId, $_endTime] = [period?.n ?? 0, period?.until ?? 0];
  server.push(XslgCMD, { $_kind: 0, $_packs, $_isDayTaken: isDayTaken, $_groupId, $_endTime }, role);
}

/**
 * Builds new arrays on each call, because purchases are pushed into them and must not be shared
 * between roles.
 */
const initialState = (): Role['packGroup'] => ({ n: 0, bought: [], isDayTaken: false });
const stateOf = (server: GameServer, role: Role): Role['packGroup'] =>
  stateInPeriod(server, role, 'packGroup', role.packGroup, initialState);

registerOffers(
  PayKind.PACK_GROUP,
  packGroups.rows,
  (server, role, pack) => {
    const packs = isAll(pack) ? packsOf(pack.$_groupId) : [pack];
    const { bought } = stateOf(server, role);
    // The set drops the repeated row when a single pack is bought. For the whole group it holds
    // the offer and all its packs, so every one of them counts as bought afterwards.
    for (const { id } of new Set([pack, ...packs])) bought.push({ id, day: server.dayOf(), claimed: [] });
    sendState(server, role);
    // Joins the contents of the packs themselves; the offer's own row adds nothing when the whole
    // group is bought.
    rewardAndShow(server, role, packs.map(({ $_gain }) => $_gain).join('|'));
  },
  {
    refuses: (server, role, pack) => {
      const { n, bought } = stateOf(server, role);
      // A single pack is refused only if it was bought before, but the offer for the whole group
      // is refused after any purchase.
      return n !== pack.$_groupId || bought.some(({ id }) => isAll(pack) || id === pack.id);
    },
    sendState: (server, role) => {
      mailLateClaims(server, role, ACTIVITY_NAME);
      sendState(server, role);
    },
  },
);

export const packGroupServer: Feature = (server) => {
  const { answer, rolePart, eachDay, onEnter } = server;
  rolePart('packGroup', initialState);
  // The follow-up rewards have been paid for, so mail them even if their day has not come.
  mailUnclaimed(server, ACTIVITY_NAME, (role) => {
    const { n, bought } = role.packGroup;
    // With infinity as today's day, the wait is over for every follow-up that has content.
    // Purchases of the running period are left alone, as they can still be claimed.
    return n === currentPeriod(server, role, 'packGroup')?.n
      ? []
      : bought.map((pack) => claimsOf(pack, Number.POSITIVE_INFINITY));
  });
  eachDay((role) => {
    // Reset before sending, so that the message already shows the free reward as available.
    role.packGroup.isDayTaken = false;
    sendState(server, role);
  });
  onEnter((role) => sendState(server, role));

  answer(XslgGetCMD, (role, { id, idx }) => {
    const boughtPack = role.packGroup.bought.find((pack) => pack.id === id);
    // Without a purchase there is nothing to claim, which gives the same refusal as a reward that
    // is not due yet.
    const refusal = boughtPack
      ? claim(server, role, claimsOf(boughtPack, server.dayOf()), idx, Refusal.NOT_DONE)
      : Refusal.NOT_DONE;
    // Success returns the ids to the client. A refusal shows a notice and sends the state again,
    // with no direct answer.
    if (!refusal) return { id, idx };
    refuse(server, role, refusal);
    sendState(server, role);
    return undefined;
  });
  answer(XslgDailyCMD, (role) => {
    // The free reward needs a running period but no purchase.
    if (!currentPeriod(server, role, 'packGroup')) return { $_result: Refusal.OVER };
    if (role.packGroup.isDayTaken) return { $_result: Refusal.CLAIMED };
    role.packGroup.isDayTaken = true;
    rewardAndShow(server, role, DAILY_REWARD);
    return { $_result: 0 };
  });
};
