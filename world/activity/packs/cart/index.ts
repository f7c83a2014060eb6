import type { WorldFeature } from '../../../WorldFeature';
import { banner } from '../../framework/banner';
import { art } from './art';
import { cartServer as server } from './server';
import { activities, discounts, pools } from './tables';

export const cart: WorldFeature = {
  server,
  tables: { f_getFkgwc: [activities, discounts, pools] },
  texts: {
    fkgwcIV: {
      1: '1. 将喜欢的商品放入购物车，一次性购买全部商品\n2. 购物车总价越高，减免的钻石越多\n3. 每件商品有限购数量，活动结束后购物车将被清空',
      2: '满{0}减{1}',
      3: '万',
      4: '可购：{0}/{1}',
      5: '{0}钻石',
      6: '已减{0}钻石',
      7: '再买{0}可减{1}',
      8: '已达到限购数量',
      9: '购物车',
      10: '购物车是空的，先放入喜欢的商品吧',
      11: '{0}×{1}',
      12: '活动已经结束',
      13: '已享受最高减免',
      14: '花费{0}钻石，买下整个购物车？',
    },
  },
  words: { fkgwcjr: '放入', fkgwctj: '放入购物车' },
  art,
  remote: [[/^gouwuche\/banner/, () => banner('购物狂欢', '买得越多，减得越多', 208)]],
};
