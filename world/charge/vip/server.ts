/*
 * Handles the daily VIP reward and the gifts that a role can buy once per level. A request passes
 * the level check first, then branches by type; each branch records the claim in `role.vip` before
 * it grants the goods.
 */
import { VipGainCMD, VipInfoCMD } from '../../../src/charge/vip/messages';
import { VipGain } from '../../../src/charge/vip/VipConst';
import { Refusal } from '../../core/errorCodes';
import { rewardAndShow, spend } from '../../core/values';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { vipLevels } from './tables';

declare module '../../server/World' {
  interface Role {
    vip: {
      /** True if today's reward has been claimed. */
      isGot: boolean;
      /** Levels whose gift has been bought. */
      gifts: number[];
    };
  }
}

export const vipServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter } = server;
  rolePart('vip', () => ({ isGot: false, gifts: [] }));

  const sendState = (role: Role) =>
    push(VipInfoCMD, { $_isGetDaily: role.vip.isGot ? 1 : 0, $_levels: role.vip.gifts }, role);
  onEnter(sendState);
  eachDay((role) => {
    // Bought gifts are not reset, so they stay bought.
    role.vip.isGot = false;
    sendState(role);
  });

  answer(VipGainCMD, (role, { $_type, $_level }) => {
    const { vip, values } = role;
    const row = vipLevels.rows.find(({ lv }) => lv === $_level);
    // Level 0 has a row too, but its rewards are empty, so it is refused here.
    if (!row || $_level < 1 || $_level > values.f_vipLevel) return Refusal.VIP;
    if ($_type === VipGain.DAILY) {
      // Only the row of the present level pays: at VIP 5, a request for level 4 is refused.
      if (vip.isGot || $_level !== values.f_vipLevel) return Refusal.CLAIMED;
      vip.isGot = true;
      rewardAndShow(server, role, row.$_dailyAward);
      return { $_type, $_value: 1 };
    }
    if ($_type !== VipGain.GIFT || vip.gifts.includes($_level)) return Refusal.CLAIMED;
    // Payment comes after all checks, so a refused request costs nothing. If it fails, the gift is
    // not recorded and can still be bought.
    if (!spend(server, role, `gold,${row.$_curCost}`)) return undefined;
    vip.gifts.push($_level);
    rewardAndShow(server, role, row.$_reward);
    return { $_type, $_value: $_level };
  });
};
