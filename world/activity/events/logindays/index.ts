/*
 * Keeps a day count for each role and offers a gift for each milestone that the count reaches. The
 * daily step raises the count and pushes it, and entering pushes it again. A claim builds its
 * rewards from the same rows that the feature exports as its table, so both use the same amounts.
 */
import { ShiwanYuanbaoCMD } from '../../../../src/activity/events/logindays/messages';
import { ShiwanYuanbaoCVO } from '../../../../src/activity/events/logindays/tables';
import { MoneyConst } from '../../../../src/items/money/MoneyConst';
import { claim } from '../../../core/claims';
import type { Feature } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { block } from '../../../tables/write';
import type { WorldFeature } from '../../../WorldFeature';
import { banner } from '../../framework/banner';

declare module '../../../server/World' {
  interface Role {
    loginDays: { count: number; claimed: number[] };
  }
}

/** Numbers of login days for which players get a gift. */
const days = [2, 3, 5, 7, 10, 14, 18, 22, 26, 30, 35, 40, 45, 50, 60, 75, 90, 120, 150, 180, 240, 300, 365];
/**
 * Halves round up: day 7 gives 50 + 10 * 4 = 90 gold and 5 exp. Multiples of 30 give more exp: day
 * 60 brings 350 gold and 30 exp.
 */
const gifts = block(
  ShiwanYuanbaoCVO,
  days.map(($_day) => ({
    $_day,
    $_gold: 50 + 10 * Math.round($_day / 2),
    $_exp: $_day % 30 ? 5 : 30,
    $_desc: $_day % 30 ? '' : '满月好礼',
  })),
);

const server: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter, onGrowTo } = server;
  const state = ({ loginDays }: Role) => ({ $_loginDays: loginDays.count, $_claimed: loginDays.claimed });
  const sendState = (role: Role) => push(ShiwanYuanbaoCMD, state(role), role);

  // Starting at 1 means that the first daily step makes the count 2, which is the first day with a
  // gift.
  rolePart('loginDays', () => ({ count: 1, claimed: [] }));
  eachDay((role) => {
    role.loginDays.count++;
    sendState(role);
  });
  onEnter(sendState);
  /** Test roles have claimed all gifts that they have reached, except the last one. */
  onGrowTo((role) => {
    const count = server.openDayOf(role);
    // With a count of 8, days 2, 3 and 5 are claimed and 7 stays open. On day 1 the list is empty.
    const claimed = days.filter((day) => day <= count).slice(0, -1);
    role.loginDays = { count, claimed };
  });

  answer(ShiwanYuanbaoCMD, (role, { id }) => {
    const { count, claimed } = role.loginDays;
    const rewards = gifts.rows.map(({ $_day, $_gold, $_exp }) => {
      const gains = `gold,${$_gold}|item,${MoneyConst.$_ITEM_VIP_EXP},${$_exp}`;
      // The day itself is the reward's id, so `claimed` holds day numbers, not row positions.
      return { id: $_day, gains, isReached: $_day <= count };
    });
    claim(server, role, { claimed, rewards }, id);
    return state(role);
  });
};

export const loginDays: WorldFeature = {
  server,
  tables: { f_getShiwanYuanbao: [gifts] },
  texts: { activityIV: { 3: '累计登录{0}天' } },
  art: [[/^swzs_banner/, () => banner('登录好礼', '每天来看看，好礼天天送', 204)]],
};
