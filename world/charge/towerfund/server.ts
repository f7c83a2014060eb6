/*
 * Sells the tower fund and hands out its rewards. A purchase sets `isOpen`, sends the new state
 * and grants the goods of the offer; later requests claim single rewards by id. Both paths work on
 * `role.towerFund`, which `stateOf` turns into the message for the client.
 */
import { TowerFunCMD } from '../../../src/charge/towerfund/messages';
import { claim } from '../../core/claims';
import { Refusal } from '../../core/errorCodes';
import { refuse } from '../../core/notices';
import { PayKind, registerOffers } from '../../core/payments';
import { rewardAndShow } from '../../core/values';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { fundOffers } from '../funds/tables';
import { towerRewards } from './tables';

declare module '../../server/World' {
  interface Role {
    /** Whether the role has bought the fund, and the ids of the claimed rewards. */
    towerFund: { isOpen: boolean; got: number[] };
  }
}

/**
 * Stays at 0 floors until the tower feature provides its reader, so no reward is reached before
 * that.
 */
let completedFloors = (_role: Role): number => 0;
/** Called by the tower feature to provide the number of floors that a role has completed. */
export function provideCompletedFloors(read: (role: Role) => number): void {
  completedFloors = read;
}

const stateOf = ({ towerFund: { isOpen, got } }: Role) => ({ $_isactive: isOpen ? 1 : 0, $_ids: got });
const sendState = ({ push }: GameServer, role: Role) => push(TowerFunCMD, stateOf(role), role);

registerOffers(
  PayKind.TOWER_FUND,
  fundOffers.rows.filter(({ $_ctype }) => $_ctype === PayKind.TOWER_FUND),
  (server, role, { $_get }) => {
    role.towerFund.isOpen = true;
    sendState(server, role);
    rewardAndShow(server, role, $_get);
  },
  { refuses: (_, role) => role.towerFund.isOpen },
);

export const towerFundServer: Feature = (server) => {
  const { answer, rolePart, onEnter } = server;
  rolePart('towerFund', () => ({ isOpen: false, got: [] }));
  onEnter((role) => sendState(server, role));
  answer(TowerFunCMD, (role, { $_id }) => {
    const { isOpen, got: claimed } = role.towerFund;
    const rewards = towerRewards.rows.map(({ $_id: id, $_cond, $_gain: gains }) => {
      // The fund must be bought and the floor reached: with 12 completed floors, ids 1 and 2
      // (floors 5 and 10) are reached, id 3 (floor 15) is not.
      return { id, gains, isReached: isOpen && completedFloors(role) >= $_cond };
    });
    const refusal = claim(server, role, { claimed, rewards }, $_id, Refusal.NOT_DONE);
    if (refusal) refuse(server, role, refusal);
    // Built after the claim and also returned after a refusal.
    return stateOf(role);
  });
};
