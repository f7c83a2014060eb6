import { bringGoods, good } from '../../content/goods';
import { Owner, ownItem } from '../../content/ids';

/** What an exchange of heroes costs beside copies. */
export const [MIRROR] = bringGoods([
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
