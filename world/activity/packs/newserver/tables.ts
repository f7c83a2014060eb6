import { XflbCVO } from '../../../../src/activity/packs/newserver/tables';
import { costs } from '../../../charge/purchase/prices';
import { pack } from '../../../content/goods';
import { PayKind } from '../../../core/payments';
import { block } from '../../../tables/write';

const SHINE = 'diamond_orange1';
/**
 * `days` are the first and last server day on which a pack is sold, `limit` is the purchase limit, and `thing` is the
 * object on the pack's picture.
 */
export const newServerPacks = [
  { name: '启程礼包', money: 6, days: [1, 3], limit: 1, rewards: ['gold', 'coin'], thing: ['compass', 'gold'] },
  { name: '召唤礼包', money: 30, days: [1, 7], limit: 3, rewards: [40_000_001, 'gold'], thing: ['ticket', 'purple'] },
  {
    name: '养成礼包',
    money: 30,
    days: [1, 7],
    limit: 3,
    rewards: ['hero_exp', 40_000_021, 'coin'],
    thing: ['spell-book', 'blue'],
  },
  {
    name: '锻造礼包',
    money: 68,
    days: [3, 7],
    limit: 2,
    rewards: [40_000_031, 40_000_032, 'gold'],
    thing: ['anvil', 'silver'],
  },
  {
    name: '至尊礼包',
    money: 128,
    days: [5, 7],
    limit: 2,
    rewards: [40_000_002, 40_000_022, 40_000_081, 'gold'],
    thing: ['crown', 'gold'],
  },
] as const;

export const newServerRows = block(
  XflbCVO,
  newServerPacks.map(({ name, money, limit, rewards }, i) => ({
    id: i + 1,
    $_ctype: PayKind.NEW_SERVER_PACKS,
    ...costs(money),
    $_bagname: name,
    $_amount: limit,
    $_gain: pack(money, ...rewards),
    $_gain_eff: SHINE,
    $_acticonRes: `xflb_pack_${i + 1}`,
    $_titleres: `label_xflb_pack_${i + 1}`,
    $_mideitemres: `pack_${i + 1}`,
  })),
);
