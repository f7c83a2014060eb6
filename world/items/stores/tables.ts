import { ItemsConst as Kind } from '../../../src/items/stores/ItemsConst';
import { HechengCVO, ItemGiftCVO, ItemsCVO } from '../../../src/items/stores/tables';
import { allGoods, fragmentsOf, type Good, goods } from '../../content/goods';
import { heroFragment, pieceFragment, spiritFragment } from '../../content/ids';
import { block, type TableRows } from '../../tables/write';
import { choices, SOUL_BOX } from './gifts';
import { isSingle, kindOf } from './kinds';
import { purposeOf } from './purposes';
import { sources, sourcesOf } from './sources';

export type ItemRow = Parameters<typeof block<(typeof ItemsCVO)['fields']>>[1][number];

/** Any war soul comes from so many of them. */
const SOUL_FRAGMENT = 40_000_062;

/** Half of what it is worth comes back as the money of its kind. */
export function smelt({ id, worth }: Good): string {
  const { group, type } = kindOf(id);
  if (group === Kind.$_GROUP_ZHANLING) return goods(worth / 2, SOUL_FRAGMENT);
  const isPiece = group === Kind.$_GROUP_EQUIP;
  const label = group === Kind.$_GROUP_HERO ? 'soul' : Kind.f_isEqm(type) ? 'iron' : type === 7 ? 'stone' : 'gouyu';
  return worth && (isPiece || group === Kind.$_GROUP_HERO) ? goods(worth / 2, label) : '';
}

/** Maximum number of places in the window of a good. Two fit in; with three the list scrolls. */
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
    $_smelt: smelt(good),
    $_desc_output: sourcesOf(good.id).slice(0, MAX_SOURCES).join('|'),
    $_iconSize: '92x97',
    ...(!good.row?.$_usable && purposeOf(good.id, good.row?.$_group ?? group)),
    ...good.row,
  };
};

/** What fragments become. */
export const recipes = block(HechengCVO, [
  { $_itemBase: SOUL_BOX, f_loss: `item,${SOUL_FRAGMENT},5` },
  ...allGoods().flatMap(({ id }) => {
    const { group, type, object } = kindOf(id);
    const isPiece = group === Kind.$_GROUP_EQUIP && !Kind.f_isShenwen(type);
    const part =
      // Main roles, numbered below the heroes, have no fragments.
      (group === Kind.$_GROUP_HERO && object > 100 && heroFragment(object)) ||
      (group === Kind.$_GROUP_JINGLING && spiritFragment(object)) ||
      (isPiece && pieceFragment(id));
    return part ? { $_itemBase: id, f_loss: `item,${part},${fragmentsOf(id)}` } : [];
  }),
]);

const gifts = Object.entries(choices).flatMap(([gift, offers]) =>
  offers.map(($_gains, i) => ({ $_itemBase: Number(gift), $_index: i + 1, $_gains })),
);

/** The rows of all goods, whoever has brought them: they are made when the file is written. */
export const itemTables: TableRows = {
  get item_data() {
    return [block(ItemsCVO, allGoods().map(rowOf))];
  },
  item_gift_data: [block(ItemGiftCVO, gifts)],
  item_util_data: [sources],
  f_getHecheng: [recipes],
};
