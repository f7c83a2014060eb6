import { XyndChooseCMD, XyndInfoCMD, XyndListCMD, XyndTurnCMD } from '../../../../src/activity/draws/gashapon/messages';
import { currentPeriod } from '../../../content/calendar';
import { Refusal } from '../../../core/errorCodes';
import { refuse } from '../../../core/notices';
import { reward, spend } from '../../../core/values';
import type { Feature } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { type DrawHistory, drawLot, noDraws } from '../odds';
import { acts, grandPrizes, lotsFor } from './tables';

declare module '../../../server/World' {
  interface Role {
    gashapon: {
      /** Number of the round of the event to which this state belongs, 1-based; 0 if no round is running. */
      n: number;
      /** Id of the chosen grand prize; 0 for none. */
      chosen: number;
      /** Draws since the machine was last filled. It is filled again after each grand prize. */
      drawn: DrawHistory;
    };
  }
}
const initialState = (n: number) => ({ n, chosen: 0, drawn: noDraws() });

export const gashapon: Feature = (server) => {
  const { answer, push, rolePart, eachRole, eachDay, onEnter, onGrowTo } = server;

  const resetForNewRound = (role: Role) => {
    const n = currentPeriod(server, role, 'gashapon')?.n ?? 0;
    if (role.gashapon.n !== n) role.gashapon = initialState(n);
  };
  const sendState = (role: Role) => {
    const { since, won } = role.gashapon.drawn;
    push(XyndInfoCMD, { $_count: since }, role);
    push(XyndListCMD, { $_idarr: Object.keys(won).map(Number) }, role);
  };
  const sendInitialState = (role: Role) => {
    resetForNewRound(role);
    push(XyndChooseCMD, { $_chooseid: role.gashapon.chosen }, role);
    sendState(role);
  };
  rolePart('gashapon', () => initialState(0));
  eachRole(resetForNewRound);
  eachDay(sendInitialState);
  onEnter(sendInitialState);
  /** Test roles have already chosen a grand prize. */
  onGrowTo((role) => {
    resetForNewRound(role);
    if (role.gashapon.n) role.gashapon.chosen = grandPrizes[0].id;
  });

  answer(XyndChooseCMD, (role, { $_chooseid }) => {
    if (!role.gashapon.n) refuse(server, role, Refusal.OVER);
    else if (!lotsFor($_chooseid)) refuse(server, role, Refusal.WRONG);
    else role.gashapon.chosen = $_chooseid;
    return { $_chooseid: role.gashapon.chosen };
  });
  answer(XyndTurnCMD, (role) => {
    const state = role.gashapon;
    const act = acts.rows.find(({ $_act_id }) => $_act_id === state.n);
    const lots = lotsFor(state.chosen);
    const refused = (refusal: number) => {
      refuse(server, role, refusal);
      return { $_eggid: 0 };
    };
    if (!act) return refused(Refusal.OVER);
    if (!lots) return refused(Refusal.WRONG);
    const isPaid = spend(server, role, act.$_loss2) || spend(server, role, act.$_loss1);
    const lot = isPaid && drawLot(server.random, lots, state.drawn);
    if (!lot) return refused(Refusal.DIAMONDS);
    reward(server, role, lot.gains);
    if (lot.isGrandPrize) state.drawn = noDraws();
    sendState(role);
    return { $_eggid: lot.id };
  });
};
