import { NameCVO } from '../../src/login/CreateRoleNames';
import { block } from '../tables/write';

/**
 * Parts of names for new roles. A name joins a common part (`$_name`) with a part for male or female roles, and has at
 * most 5 characters.
 */
export const roleNames = block(NameCVO, [
  {
    $_name: ['星', '月', '云', '风', '霜', '夜', '晨', '岚', '青', '墨', '秋水', '长空', '北辰', '南山', '流光'],
    $_boy: ['凌峰', '天佑', '子昂', '景行', '破军', '沧海', '逸尘', '惊雷', '无涯', '铁衣'],
    $_girl: ['若兰', '雪见', '梦瑶', '清歌', '采薇', '婉儿', '飞燕', '初晴', '灵犀', '红袖'],
  },
]);
