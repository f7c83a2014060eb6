import { FundVIPInfo } from '../../../src/charge/daily/records';
import {
  FundCMD,
  FundOpenCMD,
  FundVIPGetCMD,
  FundVIPInfoCMD,
  FundWelfareCMD,
} from '../../../src/charge/funds/messages';
import { DailyActivityId } from '../../../src/home/icons/IconConst';
import { DailyActivityCVO } from '../../../src/home/icons/tables';
import { FundWelfareRewardCMD } from '../../../src/home/push/messages';
import { claim, rewardAll } from '../../core/claims';
import { Refusal } from '../../core/errorCodes';
import { refuse } from '../../core/notices';
import { PayKind, registerOffers } from '../../core/payments';
import { rewardAndShow } from '../../core/values';
import { registerIconState } from '../../home/icons/server';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { FREE_REWARD, fundOffers, growthRewards, vipRewards } from './tables';

declare module '../../server/World' {
  interface Role {
    funds: {
      /** True if the role has bought the growth fund. */
      isOpen: boolean;
      /** Ids of the claimed rewards of the growth fund. */
      got: number[];
      /** True if the free reward of the growth fund has been claimed. */
      isGreeted: boolean;
      /** VIP funds by type: start of the day of purchase in server seconds, and claimed days. */
      vip: Record<number, { start: number; got: number[] }>;
    };
  }
}

// The icon of the VIP funds always shows.
registerIconState(DailyActivityId.$_FUND_VIP, () => ({ status: DailyActivityCVO.$_STATE_IN, left: 0 }));

const DAY = 86_400;
const DAYS = 30;

const sendGrowthFund = ({ push }: GameServer, role: Role) =>
  push(FundOpenCMD, { $_isOpen: role.funds.isOpen ? 1 : 0 }, role);
function sendVipFunds({ push }: GameServer, role: Role): void {
  const funds = Object.entries(role.funds.vip).map(([type, { start, got }]) => {
    return new FundVIPInfo({ $_type: Number(type), $_startTime: start, $_getList: got });
  });
  push(FundVIPInfoCMD, { $_open: funds.map(({ $_type }) => $_type), $_funds: funds }, role);
}

const offersOf = (kind: number) => fundOffers.rows.filter(({ $_ctype }) => $_ctype === kind);
registerOffers(
  PayKind.GROWTH_FUND,
  offersOf(PayKind.GROWTH_FUND),
  (server, role, { $_get }) => {
    role.funds.isOpen = true;
    sendGrowthFund(server, role);
    rewardAndShow(server, role, $_get);
  },
  { refuses: (_, role) => role.funds.isOpen },
);
registerOffers(
  PayKind.VIP_FUND,
  offersOf(PayKind.VIP_FUND),
  (server, role, { $_get, $_index }) => {
    role.funds.vip[$_index] = { start: server.secondsAt(), got: [] };
    sendVipFunds(server, role);
    rewardAndShow(server, role, $_get);
  },
  { refuses: (_, role, { $_index }) => !!role.funds.vip[$_index] },
);

export const fundServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter } = server;
  rolePart('funds', () => ({ isOpen: false, got: [], isGreeted: false, vip: {} }));
  onEnter((role) => {
    push(FundCMD, { $_ids: role.funds.got }, role);
    push(FundWelfareCMD, { $_isTaken: role.funds.isGreeted ? 1 : 0 }, role);
    sendGrowthFund(server, role);
    sendVipFunds(server, role);
  });
  eachDay((role) => sendVipFunds(server, role));

  answer(FundCMD, (role, { id }) => {
    const { isOpen, got: claimed } = role.funds;
    const rewards = growthRewards.rows.map(({ id, lv, $_gain1, $_gain2 }) => {
      return { id, gains: `${$_gain1}|${$_gain2}`, isReached: isOpen && role.values.f_level >= lv };
    });
    const refusal = claim(server, role, { claimed, rewards }, id, Refusal.NOT_DONE);
    if (refusal) refuse(server, role, refusal);
    return { $_ids: claimed };
  });
  answer(FundWelfareRewardCMD, (role) => {
    // The client also sends this when the player only wants to see the fund.
    if (!role.funds.isGreeted) rewardAndShow(server, role, FREE_REWARD);
    role.funds.isGreeted = true;
    return {};
  });

  // Claims the rewards of all days up to today, so a player who was away does not lose any.
  answer(FundVIPGetCMD, (role, { $_type }) => {
    const fund = role.funds.vip[$_type];
    if (!fund) return { $_result: Refusal.NOT_OPEN };
    const today = Math.min(DAYS, Math.ceil((server.seconds + 1 - fund.start) / DAY));
    const due = vipRewards.rows.filter((row) => row.$_type === $_type && row.id <= today && !fund.got.includes(row.id));
    if (!due.length) return { $_result: Refusal.CLAIMED };
    fund.got.push(...due.map(({ id }) => id));
    sendVipFunds(server, role);
    rewardAll(
      server,
      role,
      due.map(({ $_gains }) => $_gains),
    );
    return { $_result: 0 };
  });
};
