import { good, registerGoods } from '../../content/goods';
import { Owner, ownItem } from '../../content/ids';

/** Mirror: the item that an exchange of heroes costs in addition to the material heroes. */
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
