import { good, registerGoods } from '../../content/goods';
import { Owner, ownItem } from '../../content/ids';

/** Materials for upgrading camp stamps. Players win both in the camp dungeons (`pve/campdun`). */
export const STAMP_STONE = ownItem(Owner.DUNGEONS, 109);
export const STAMP_HEART = ownItem(Owner.DUNGEONS, 110);

/** The tips of both items say that players get them in the camp dungeons (`Source.CAMP_DUNGEON`). */
const row = { $_desc_output: '18' };
registerGoods([
  { ...good(STAMP_STONE, '印记石', 0.5, 4, 'rune-stone', 'green', '蕴含阵营之力的石头，提升阵营印记所需'), row },
  { ...good(STAMP_HEART, '印记之心', 10, 5, 'gem-pendant', 'red', '印记突破、领悟印记技能所需'), row },
]);
