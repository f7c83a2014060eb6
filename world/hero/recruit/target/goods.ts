import { good, registerGoods } from '../../../content/goods';
import { Owner, ownItem } from '../../../content/ids';

/** Costs of targeted recruiting: an orb for drawing a hero, a pill for swapping a hero for another one. */
export const [ORB, PILL] = registerGoods([
  good(
    ownItem(Owner.RECRUITING, 1),
    '占星宝珠',
    400,
    6,
    'crystal-ball',
    'purple',
    '在主城的阵营祭坛使用，从所选阵营中召来一名A级及以上英雄',
  ),
  good(
    ownItem(Owner.RECRUITING, 2),
    '转魂丹',
    50,
    5,
    'medicine-pills',
    'red',
    '在主城的阵营祭坛使用，将一名英雄转化为另一名同品质英雄',
  ),
]);
