/*
 * Sells one pack on each day of the event and grants progress rewards for the number of packs
 * bought. A payment adds the pack id to the role's state, and claims compare the length of that
 * list with the progress each reward asks for. Purchases belong to one period: stateOf ties them
 * to the current one, and open claims of another period are handed over for mailing.
 */
import { LianChongData, LiancIJinduCMD, LiancInfoCMD } from '../../../../src/activity/packs/consecutive/messages';
import { currentPeriod } from '../../../content/calendar';
import { type Claims, claim, mailLateClaims, mailUnclaimed } from '../../../core/claims';
import { Refusal } from '../../../core/errorCodes';
import { PayKind, registerOffers } from '../../../core/payments';
import { rewardAndShow } from '../../../core/values';
import type { Feature, GameServer } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { stateInPeriod } from '../stateInPeriod';
import { DAYS, dailyPackOf, dailyPacks, progressRewards } from './tables';

declare module '../../../server/World' {
  interface Role {
    /**
     * Ids of the packs that the role has bought and of the rewards that it has claimed in period `n` of the event (see
     * `EventPeriod`).
     */
    consecutivePacks: { n: number; bought: number[]; claimed: number[] };
  }
}

/** Role level from which a player may buy the packs. Players who have recharged before do not need this level. */
const MIN_LEVEL = 20;
const ACTIVITY_NAME = '每日连充';

function toMessage(server: GameServer, role: Role) {
  const period = currentPeriod(server, role, 'dailyPacks');
  const { bought, claimed } = stateOf(server, role);
  // Turns days counted from the opening into calendar days. If today is day 100 and the role's
  // opening day count is 10, the base is 90; a period whose first day is 8 then starts on day 98.
  const dayBeforeOpening = server.dayOf() - server.openDayOf(role);
  const $_arr1 = Array.from({ length: period ? DAYS : 0 }, (_, i) => {
    const id = dailyPackOf(period?.n ?? 0, i + 1);
    const day = dayBeforeOpening + (period?.first ?? 0) + i;
    // Each pack ends at the second when the next one starts, so the windows neither overlap nor
    // leave a gap.
    const [$_start_time, $_end_time] = [server.secondsAt(day), server.secondsAt(day + 1)];
    return new LianChongData({ id, $_is_buy: Number(bought.includes(id)), $_start_time, $_end_time });
  });
  return { $_count: period ? bought.length : 0, $_arr1, $_arr2: period ? claimed : [] };
}
const sendState = (server: GameServer, role: Role) => server.push(LiancInfoCMD, toMessage(server, role), role);

/**
 * Only the number of packs counts, not whether the days follow each other: packs from days 1, 4
 * and 7 reach a progress of 3.
 */
const claimsOf = ({ bought, claimed }: Role['consecutivePacks']): Claims => ({
  claimed,
  rewards: progressRewards.rows.map(({ id, $_progress, $_reward: gains }) => {
    return { id, gains, isReached: bought.length >= $_progress };
  }),
});
/**
 * A function and not a shared constant, because the arrays are changed in place and each role
 * needs its own. An `n` of 0 means that there is no period.
 */
const initialState = (): Role['consecutivePacks'] => ({ n: 0, bought: [], claimed: [] });
const stateOf = (server: GameServer, role: Role): Role['consecutivePacks'] =>
  stateInPeriod(server, role, 'dailyPacks', role.consecutivePacks, initialState);

registerOffers(
  PayKind.DAILY_PACKS,
  dailyPacks.rows,
  (server, role, { id, $_gain }) => {
    // Duplicates are not checked here. The `refuses` rule below has to keep them out, since a
    // repeated id would raise the progress.
    stateOf(server, role).bought.push(id);
    sendState(server, role);
    rewardAndShow(server, role, $_gain);
  },
  {
    refuses: (server, role, { id }) => {
      const period = currentPeriod(server, role, 'dailyPacks');
      // With an opening day count of 10 and a first day of 8, today is day 3 of the event, so in
      // period 2 only pack 23 is for sale.
      const isToday = !!period && id === dailyPackOf(period.n, server.openDayOf(role) - period.first + 1);
      const isAdmitted = role.values.f_level >= MIN_LEVEL || role.values.f_chargeAll > 0;
      return !isToday || !isAdmitted || stateOf(server, role).bought.includes(id);
    },
    sendState: (server, role) => {
      mailLateClaims(server, role, ACTIVITY_NAME);
      sendState(server, role);
    },
  },
);

export const dailyPackServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter } = server;
  rolePart('consecutivePacks', initialState);
  mailUnclaimed(server, ACTIVITY_NAME, (role) =>
    role.consecutivePacks.n === currentPeriod(server, role, 'dailyPacks')?.n ? [] : [claimsOf(role.consecutivePacks)],
  );
  onEnter((role) => void stateOf(server, role));
  eachDay((role) => push(LiancInfoCMD, toMessage(server, role), role));

  answer(LiancInfoCMD, (role) => toMessage(server, role));
  answer(LiancIJinduCMD, (role, { id }) => {
    const state = stateOf(server, role);
    // A refusal of 0 means that the claim succeeded; only then is the changed state pushed. The
    // code is returned to the client in both cases.
    const refusal = state.n ? claim(server, role, claimsOf(state), id, Refusal.NOT_DONE) : Refusal.OVER;
    if (!refusal) sendState(server, role);
    return { id, $_result: refusal };
  });
};
