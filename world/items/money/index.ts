import { MoneyConst } from '../../../src/items/money/MoneyConst';
import { MoneyIconCVO } from '../../../src/items/money/tables';
import { CAPSULE, WISH } from '../../activity/draws/tickets';
import { moneys } from '../../content/goods';
import { Owner, ownLink } from '../../content/ids';
import { BLUEPRINT, NOTES } from '../../guild/science/goods';
import { MIRROR } from '../../hero/house/goods';
import { ORB, PILL } from '../../hero/recruit/target/goods';
import { block } from '../../tables/write';
import type { WorldFeature } from '../../WorldFeature';

/** Link to the idle rewards. */
const IDLE = ownLink(Owner.COSTUMES, 5);
/** For each currency, the link to the screen where the player can get more. */
const links: Partial<Record<string, number>> = {
  gold: 2817,
  coin: IDLE,
  hero_exp: IDLE,
  qingbao: IDLE,
  reward_coin: IDLE,
  soul: 801,
  iron: 802,
  gouyu: 803,
};

const named = moneys.map(({ id, label, type, field }) => ({
  $_moneyType: type,
  $_label: label,
  $_itemId: id,
  $_source: `comN1_money_${label}_png`,
  $_width: 44,
  $_height: 44,
  $_viewLinkId: links[label] ?? 0,
  $_bagType: field === 'exp' || label === 'charm' ? 0 : field ? 2 : 1,
}));

/** Bag items that screens show like a currency. */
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
/** Currencies that are not items. Their pictures are in `guild/programme` and `pve/treasure`. */
const shown: Partial<Record<number, readonly [name: string, icon: string]>> = {
  [MoneyConst.$_MONEY_GUILD_EXP]: ['公会经验', 'gonghui_money_exp_png'],
  [MoneyConst.$_MONEY_GUILD_JS]: ['建设度', 'gonghui_money_js_png'],
  [MoneyConst.$_MONEY_SPIRIT_SCORE]: ['寻宝积分', 'jlbz_score_png'],
};
/** The client needs a row for every currency it knows. Currencies without an item are counted by their features. */
const otherCurrencies = Object.keys(MoneyConst).flatMap((name) => {
  const type = name.startsWith('$_MONEY_') ? MoneyConst[name as keyof typeof MoneyConst] : 0;
  if (!type || moneys.some((money) => money.type === type)) return [];
  const $_itemId = tokens[type] ?? 0;
  const [$_name, icon] = shown[type] ?? ['', ''];
  const $_source = $_itemId ? `comN1_money_${$_itemId}_png` : icon;
  return { $_moneyType: type, $_itemId, $_name, $_bagType: $_itemId ? 1 : 0, $_source, $_width: 44, $_height: 44 };
});

export const money: WorldFeature = {
  tables: { f_getMoneyIcon: [block(MoneyIconCVO, [...named, ...otherCurrencies])] },
};
