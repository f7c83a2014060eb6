import { MoneyConst } from '../../../src/items/money/MoneyConst';
import { BagType, MoneyIconCVO } from '../../../src/items/money/tables';
import { CAPSULE, WISH } from '../../activity/draws/tickets';
import { moneys } from '../../content/goods';
import { Owner, ownLink } from '../../content/ids';
import { BLUEPRINT, NOTES } from '../../guild/science/goods';
import { DRILL, TONGS } from '../../hero/equipment/tables';
import { MIRROR } from '../../hero/house/goods';
import { VOUCHER } from '../../hero/recruit/event/tables';
import { ORB, PILL } from '../../hero/recruit/target/goods';
import { STAMP_HEART, STAMP_STONE } from '../../pve/campstamps/goods';
import { EXTRA_CHALLENGE_ITEM } from '../../pve/sealmap/goods';
import { block } from '../../tables/write';
import type { WorldFeature } from '../../WorldFeature';

/** Link to the idle income. Its id is from the range of the costumes, but it is not related to them. */
const LINK_TO_IDLE_INCOME = ownLink(Owner.COSTUMES, 5);
/** Links of `core/viewLinks.ts` to the screens where the player can get more of a currency, by its label. */
const links: Partial<Record<string, number>> = {
  gold: 2817,
  coin: LINK_TO_IDLE_INCOME,
  hero_exp: LINK_TO_IDLE_INCOME,
  qingbao: LINK_TO_IDLE_INCOME,
  reward_coin: LINK_TO_IDLE_INCOME,
  soul: 801,
  iron: 802,
  gouyu: 803,
};

function bagType({ field, label }: (typeof moneys)[number]): number {
  if (field === 'exp' || label === 'charm') return BagType.HIDDEN;
  return field ? BagType.ROLE : BagType.BAG;
}
/**
 * Size of the icons in the bar at the top. If the bar shows four currencies, larger icons would overlap the button of the
 * currency on their left.
 */
const iconSize = { $_width: 38, $_height: 38 };
const labelled = moneys.map((money) => ({
  $_moneyType: money.type,
  $_label: money.label,
  $_itemId: money.id,
  $_source: `comN1_money_${money.label}_png`,
  ...iconSize,
  $_viewLinkId: links[money.label] ?? 0,
  $_bagType: bagType(money),
}));

/** Ids of bag items that screens show like a currency, by the number of the currency. */
const tokens: Partial<Record<number, number>> = {
  [MoneyConst.$_MONEY_ZHAOMU_ITEM]: 40_000_001,
  [MoneyConst.$_MONEY_ZHAOMU_ITEM2]: 40_000_002,
  [MoneyConst.$_MONEY_DX_ZHAOMU_ITEM]: ORB.id,
  [MoneyConst.$_MONEY_DX_ZHAOMU_DAN]: PILL.id,
  [MoneyConst.$_MONEY_ZHYS]: MIRROR.id,
  [MoneyConst.$_MONEY_NIUDANQUAN]: CAPSULE.id,
  [MoneyConst.$_MONEY_FENGYU_ZHIHUA]: WISH.id,
  [MoneyConst.$_MONEY_GSCIENCE_LV]: NOTES,
  [MoneyConst.$_MONEY_GSCIENCE_PHASE]: BLUEPRINT,
};
/** Names and icons of currencies that are not items. The icons are drawn in `guild/programme` and `pve/treasure`. */
const withoutItem: Partial<Record<number, readonly [name: string, icon: string]>> = {
  [MoneyConst.$_MONEY_GUILD_EXP]: ['公会经验', 'gonghui_money_exp_png'],
  [MoneyConst.$_MONEY_GUILD_JS]: ['建设度', 'gonghui_money_js_png'],
  [MoneyConst.$_MONEY_SPIRIT_SCORE]: ['寻宝积分', 'jlbz_score_png'],
};
/**
 * The client needs a row for each currency of `MoneyConst`, also for those that `content/goods.ts` does not contain.
 */
const otherCurrencies = Object.keys(MoneyConst).flatMap((name) => {
  const type = name.startsWith('$_MONEY_') ? MoneyConst[name as keyof typeof MoneyConst] : 0;
  if (!type || moneys.some((money) => money.type === type)) return [];
  const $_itemId = tokens[type] ?? 0;
  const [$_name, icon] = withoutItem[type] ?? ['', ''];
  const $_source = $_itemId ? `comN1_money_${$_itemId}_png` : icon;
  const $_bagType = $_itemId ? BagType.BAG : BagType.HIDDEN;
  return { $_moneyType: type, $_itemId, $_name, $_bagType, $_source, ...iconSize };
});

/** Items whose small icon and amount are shown as costs. The numbers are higher than those of the currencies. */
const costItems = [STAMP_STONE, STAMP_HEART, EXTRA_CHALLENGE_ITEM, DRILL.id, TONGS.id, VOUCHER.id].map(
  ($_itemId, i) => ({
    $_moneyType: 1001 + i,
    $_itemId,
    $_bagType: BagType.BAG,
    $_source: `comN1_money_${$_itemId}_png`,
    ...iconSize,
  }),
);

export const money: WorldFeature = {
  tables: { f_getMoneyIcon: [block(MoneyIconCVO, [...labelled, ...otherCurrencies, ...costItems])] },
};
