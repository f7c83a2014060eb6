/*
 * Registers the material for awakenings, and two goods for each entry of `spirits`: the spirit
 * itself and its fragment.
 */
import { fragment, good, registerGoods, worthOfQuality } from '../../content/goods';
import { Owner, ownItem, spiritFragment, spiritFragmentIcon, spiritItem, spiritModel } from '../../content/ids';
import { spirits } from './cast';

/** Material for awakenings. Duplicate spirits are converted into it. */
export const [DUST] = registerGoods([
  good(
    ownItem(Owner.SPIRITS, 1),
    '灵辉',
    20,
    5,
    'magic-swirl',
    'gold',
    '唤醒精灵的力量，再次获得同一精灵时也会化为灵辉',
  ),
]);

registerGoods(
  spirits.flatMap(({ name, quality, sign, hue, text }, i) => {
    // Ids follow the list order, and `spirits[id - 1]` reverses this elsewhere. Inserting a spirit
    // before others would shift their ids.
    const id = i + 1;
    const item = good(spiritItem(id), name, worthOfQuality(quality), quality, sign, hue, text);
    const spirit = { ...item, image: spiritModel(id), row: { $_mapId: id } };
    // The fragment replaces the row, so it has no `$_mapId`.
    return [spirit, { ...fragment(spiritFragment(id), spirit), image: spiritFragmentIcon(id), row: {} }];
  }),
);
