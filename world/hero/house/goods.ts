import { good, registerGoods } from '../../content/goods';
import { Owner, ownItem } from '../../content/ids';

/** Item that the player spends to turn a hero into another one. The exchange also costs copies of the new hero. */
export const [MIRROR] = registerGoods([
  good(
    ownItem(Owner.RECRUITING, 3),
    '换形镜',
    20,
    5,
    'mirror-mirror',
    'teal',
    '在英雄之家将一名英雄置换为同阵营的另一名英雄',
  ),
]);
