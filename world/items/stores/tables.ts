import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { HechengCVO, ItemGiftCVO, ItemsCVO } from '../../../src/items/stores/tables';
import { allGoods, fragmentsOf, type Good, goods } from '../../content/goods';
import { heroFragment, pieceFragment, spiritFragment } from '../../content/ids';
import { block, type TableRows } from '../../tables/write';
import { choices, SOUL_BOX } from './gifts';
import { isSingle, kindOf } from './kinds';
import { purposeOf } from './purposes';
import { sources, sourcesOf } from './sources';

export type ItemRow = Parameters<typeof block<(typeof ItemsCVO)['fields']>>[1][number];

/** The player can combine five of these into a box with a random war soul. */
const SOUL_FRAGMENT = 40_000_062;

/** Returns the reward for decomposing an item. The reward is worth half as much as the item. */
export function decomposeReward({ id, worth }: Good): string {
  const { group, type } = kindOf(id);
  if (group === ItemsConst.$_GROUP_ZHANLING) return goods(worth / 2, SOUL_FRAGMENT);
  if (!worth) return '';
  if (group === ItemsConst.$_GROUP_HERO) return goods(worth / 2, 'soul');
  if (group !== ItemsConst.$_GROUP_EQUIP) return '';
  if (ItemsConst.f_isEqm(type)) return goods(worth / 2, 'iron');
  return goods(worth / 2, ItemsConst.f_isShenwen(type) ? 'stone' : 'gouyu');
}

/** Maximum number of sources in an item's tip. The player scrolls to see the third one. */
const MAX_SOURCES = 3;
const rowOf = (good: Good, $_sort: number): ItemRow => {
  const { group, type, object } = kindOf(good.id);
  return {
    id: good.id,
    $_imgId1: good.image,
    $_name: good.name,
    $_quality: good.quality,
    $_desc: good.text,
    $_sort,
    $_group: group,
    $_type: type,
    $_objBase: object,
    $_overlap: isSingle(good.id) ? 1 : 9999,
    $_smelt: decomposeReward(good),
    $_desc_output: sourcesOf(good.id).slice(0, MAX_SOURCES).join('|'),
    $_iconSize: '92x97',
    ...(!good.row?.$_usable && purposeOf(good.id, good.row?.$_group ?? group)),
    ...good.row,
  };
};

/** Recipes for combining fragments. */
export const recipes = block(HechengCVO, [
  { $_itemBase: SOUL_BOX, f_loss: `item,${SOUL_FRAGMENT},5` },
  ...allGoods().flatMap(({ id }) => {
    const { group, type, object } = kindOf(id);
    const isPiece = group === ItemsConst.$_GROUP_EQUIP && !ItemsConst.f_isShenwen(type);
    const fragment =
      // Main roles have ids below 100 and no fragments.
      (group === ItemsConst.$_GROUP_HERO && object > 100 && heroFragment(object)) ||
      (group === ItemsConst.$_GROUP_JINGLING && spiritFragment(object)) ||
      (isPiece && pieceFragment(id));
    return fragment ? { $_itemBase: id, f_loss: `item,${fragment},${fragmentsOf(id)}` } : [];
  }),
]);

const gifts = Object.entries(choices).flatMap(([gift, rewards]) =>
  rewards.map(($_gains, i) => ({ $_itemBase: Number(gift), $_index: i + 1, $_gains })),
);

/**
 * The tables of items. `item_data` is a getter, so that its rows are created after all features have registered goods.
 */
export const itemTables: TableRows = {
  get item_data() {
    return [block(ItemsCVO, allGoods().map(rowOf))];
  },
  item_gift_data: [block(ItemGiftCVO, gifts)],
  item_util_data: [sources],
  f_getHecheng: [recipes],
};
