import { DxlbCVO } from '../../../src/charge/choicepacks/tables';
import { pack } from '../../content/goods';
import { PayKind } from '../../core/payments';
import { block } from '../../tables/write';
import { costs } from '../purchase/prices';

/** Effect around the items. */
const ITEM_EFFECT = 'diamond_orange1';
/** Duration of an offer in hours. */
const HOURS = 24;
/** Names and goods of the packs. Each offer contains all of these packs. */
const contents = [
  { name: '召唤礼包', kinds: ['gold', 40_000_001] },
  { name: '养成礼包', kinds: ['gold', 40_000_021, 'hero_exp'] },
  { name: '装备礼包', kinds: ['gold', 40_000_031, 40_000_032] },
  { name: '财富礼包', kinds: ['gold', 'coin', 40_000_081] },
] as const;
export const nameOf = (n: number): string => contents[n - 1]?.name ?? '';

/** Price of a single pack in each offer, in yuan. The server makes these offers in turn. */
const prices = [30, 68, 98];
export const OFFER_COUNT = prices.length;
export const choicePacks = block(
  DxlbCVO,
  prices.flatMap((money, group) =>
    contents.map(({ kinds }, i) => ({
      $_groupid: group + 1,
      id: 10 * (group + 1) + i + 1,
      $_ctype: PayKind.CHOICE_PACKS,
      ...costs(money),
      $_gain: pack(money, ...kinds),
      $_gaineff: `${ITEM_EFFECT}|${ITEM_EFFECT}`,
      $_time: HOURS,
      $_textpic: `dxylb_pack_${i + 1}`,
      $_dispic: `dxylb_pack_${i + 1}`,
    })),
  ),
);
