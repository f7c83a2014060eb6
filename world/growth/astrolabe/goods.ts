import { good, registerGoods } from '../../content/goods';
import { Owner, ownItem } from '../../content/ids';

/** Item that the player spends to light a star of the astrolabe or to raise its level. */
export const STARDUST = ownItem(Owner.RUNES, 121);
/** The item that completes a star's next level at once. It costs one for every ten minutes that are left. */
export const HOURGLASS = ownItem(Owner.RUNES, 122);

/** The tips of both items name the astrolabe as the source (`Source.ASTROLABE`). */
const row = { $_desc_output: '17' };
registerGoods([
  { ...good(STARDUST, '星辉', 0.1, 4, 'star-swirl', 'blue', '自夜空洒落的光辉，点亮星盘上的星辰'), row },
  {
    ...good(HOURGLASS, '流光沙漏', 2, 5, 'hourglass', 'gold', '立即完成星盘上正在点亮的星辰，每剩余10分钟需要1个'),
    row,
  },
]);
