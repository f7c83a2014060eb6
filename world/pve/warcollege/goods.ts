import { good, registerGoods } from '../../content/goods';
import { Owner, ownItem } from '../../content/ids';

/**
 * Players summon teachers at two doors. A summons at the blue door costs a blue orb, at the red door a red orb. A crest
 * fits both doors. The ticket is for a fight against a teacher.
 */
export const [BLUE_ORB, RED_ORB, CREST, TICKET] = registerGoods([
  good(ownItem(Owner.TRIALS, 11), '学院信物', 20, 4, 'crystal-ball', 'blue', '在战争学院的学院之门召唤导师'),
  good(ownItem(Owner.TRIALS, 12), '荣耀信物', 60, 5, 'crystal-ball', 'red', '在战争学院的荣耀之门召唤强大的导师'),
  good(ownItem(Owner.TRIALS, 13), '院长徽章', 150, 6, 'rank-3', 'gold', '召唤最强大的导师，优先使用'),
  {
    ...good(ownItem(Owner.TRIALS, 14), '挑战券', 30, 5, 'ticket', 'teal', '使用后获得1次战争学院挑战次数'),
    row: { $_usable: true, $_multiUseable: true },
  },
]);
