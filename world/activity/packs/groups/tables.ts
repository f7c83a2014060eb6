import { XslgCVO } from '../../../../src/activity/packs/groups/tables';
import { XslgConst } from '../../../../src/activity/packs/groups/XslgConst';
import { costs } from '../../../charge/purchase/prices';
import { periods } from '../../../content/calendar';
import { goods } from '../../../content/goods';
import { PayKind } from '../../../core/payments';
import { block } from '../../../tables/write';
import { packShop } from './shop';

/** Packs with their price in money, their immediate rewards and their two follow-up rewards. */
const packs = [
  { name: '初见礼', money: 12, rewards: ['gold', 'coin'], followUps: [40_000_021, 40_000_021] },
  { name: '召唤礼', money: 30, rewards: [40_000_001, 'gold'], followUps: ['coin', 40_000_022] },
  { name: '养成礼', money: 68, rewards: [40_000_022, 'gold'], followUps: [40_000_021, 40_000_001] },
  {
    name: '锻造礼',
    money: 98,
    rewards: [40_000_032, 'gold'],
    followUps: [40_000_042, 40_000_001],
    tag: 'xslg_hot',
  },
] as const;
const ALL_PACKS_PRICE = 168;
const SHINE = 'diamond_orange1';

/**
 * Returns the packs of a group. Worth of the rewards, compared with the price of the pack:
 *
 * - immediate rewards: 150%
 * - coins for the shop of the packs (`xslg`): 100%
 * - both follow-up rewards together: 50%
 */
const rowsOf = (group: number) => [
  ...packs.map(({ name, money, rewards, followUps: [first, second], ...more }, i) => ({
    $_groupId: group,
    id: 10 * group + i + 1,
    $_chargeType: PayKind.PACK_GROUP,
    ...costs(money),
    $_type: XslgConst.$_TYPE_ONE,
    $_name: name,
    $_limitBuyCount: 1,
    $_gainEff: SHINE,
    $_gain: `${goods(15 * money, ...rewards)}|xslg,${money}`,
    $_tagSource: 'tag' in more ? more.tag : '',
    $_day1: 1,
    $_dayGain1: goods(2.5 * money, first),
    $_day2: 3,
    $_dayGain2: goods(2.5 * money, second),
  })),
  {
    $_groupId: group,
    id: 10 * group,
    $_chargeType: PayKind.PACK_GROUP,
    ...costs(ALL_PACKS_PRICE),
    $_name: '全部礼包',
    $_type: XslgConst.$_TYPE_ALL,
    $_limitBuyCount: 1,
    $_zheKou: '8折',
    $_shopId: packShop(group),
  },
];
export const packGroups = block(
  XslgCVO,
  periods('packGroup').flatMap(({ n }) => rowsOf(n)),
);
