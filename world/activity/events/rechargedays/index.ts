import { LjhlCMD } from '../../../../src/activity/events/rechargedays/messages';
import { LjhlCVO } from '../../../../src/activity/events/rechargedays/tables';
import { goods } from '../../../content/goods';
import { heroItem } from '../../../content/ids';
import { type Claims, claim, mailUnclaimed } from '../../../core/claims';
import { onPayment } from '../../../core/payments';
import type { Feature } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { block } from '../../../tables/write';
import type { WorldFeature } from '../../../WorldFeature';
import { banner } from '../../framework/banner';

declare module '../../../server/World' {
  interface Role {
    rechargeDays: {
      /** Number of the round since server day 1, 0-based; -1 before the first one. */
      n: number;
      /** Number of days in this round on which the player has recharged enough. */
      count: number;
      /** The last of these days, as a server day. */
      last: number;
      /** Claimed rewards, given by their required number of days. */
      claimed: number[];
    };
  }
}

/** Length of a round in days. */
const ROUND_DAYS = 14;
/** Amount of money that a player must recharge on a day so that it counts. */
const DAILY_AMOUNT = 6;
/** Cards of the heroes whom players get in the first three rounds. The fourth round has the first hero again. */
const heroes = [106, 205, 307];
/** Rewards by the required number of days. */
const tiers: readonly (readonly [days: number, ...kinds: (number | string)[]])[] = [
  [1, 'gold', 'coin'],
  [2, 40_000_021, 'hero_exp'],
  [3, 40_000_001, 'coin'],
  [5, 40_000_031, 40_000_041, 'gold'],
  [7, 40_000_001, 'gold'],
  [10, 40_000_002, 'gold', 'coin'],
];
const rows = block(
  LjhlCVO,
  heroes.flatMap((hero, i) =>
    tiers.map(([$_times, ...kinds]) => ({
      $_round: i + 1,
      $_times,
      $_requireRmb: `0|${DAILY_AMOUNT}`,
      $_gain: `${$_times === 7 ? `item,${heroItem(hero)},1|` : ''}${goods(100 + 50 * $_times, ...kinds)}`,
      $_gain_eff: $_times === 7 ? 'qiandao_kuang' : '',
    })),
  ),
);

const server: Feature = (server) => {
  const { answer, push, rolePart, firstDay, eachDay, onEnter, onGrowTo } = server;
  const today = (role: Role) => server.openDayOf(role);
  /** Returns the number of the present round, 0-based. */
  const currentRound = (role: Role) => Math.floor((today(role) - 1) / ROUND_DAYS);
  const startNewRound = (role: Role) => {
    const n = currentRound(role);
    if (role.rechargeDays.n !== n) role.rechargeDays = { n, count: 0, last: 0, claimed: [] };
  };
  /** Returns the number that this round has in the table, 1-based. */
  const tableRoundOf = ({ rechargeDays }: Role) => (rechargeDays.n % heroes.length) + 1;
  const claimsOf = (role: Role): Claims => ({
    claimed: role.rechargeDays.claimed,
    rewards: rows.rows
      .filter(({ $_round }) => $_round === tableRoundOf(role))
      .map(({ $_times: id, $_gain: gains }) => ({ id, gains, isReached: role.rechargeDays.count >= id })),
  });
  const state = (role: Role) => {
    const { count, claimed } = role.rechargeDays;
    return { $_round: tableRoundOf(role), $_chargeDays: count, $_unused: 0, $_claimed: claimed };
  };
  const sendState = (role: Role) => push(LjhlCMD, state(role), role);

  rolePart('rechargeDays', () => ({ n: -1, count: 0, last: 0, claimed: [] }));
  firstDay(startNewRound);
  mailUnclaimed(server, '累充好礼', (role) => (currentRound(role) === role.rechargeDays.n ? [] : [claimsOf(role)]));
  eachDay((role) => {
    startNewRound(role);
    sendState(role);
  });
  onEnter(sendState);
  onPayment(server, (role) => {
    const { rechargeDays } = role;
    if (rechargeDays.last === today(role) || role.paid.money < DAILY_AMOUNT) return;
    rechargeDays.last = today(role);
    rechargeDays.count++;
    sendState(role);
  });
  onGrowTo(startNewRound);

  answer(LjhlCMD, (role, { id }) => {
    claim(server, role, claimsOf(role), id);
    return state(role);
  });
};

export const rechargeDays: WorldFeature = {
  server,
  tables: { f_getLjhl: [rows] },
  texts: {
    activityIV: {
      1: `活动期间，每天累计充值满${DAILY_AMOUNT}元即可计为一天，不需要连续。
累计天数达到要求后可以领取对应的奖励，每档奖励只能领取一次。
每轮活动持续${ROUND_DAYS}天，新一轮开始后重新累计，未领取的奖励将通过邮件发放。`,
      2: '累计充值{0}天',
      4: '今天已经累计过了，明天再来吧',
      33: `每天充值满${DAILY_AMOUNT}元计为一天，不需要连续`,
    },
  },
  art: [[/^ljhl_banner/, () => banner('累充好礼', `每天${DAILY_AMOUNT}元，英雄带回家`, 205)]],
};
