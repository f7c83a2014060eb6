import { FftsCVO, FftsResCVO } from '../../../src/charge/pushed/tables';
import { GameConst } from '../../../src/core/config/GameConst';
import { VIP } from '../../content/goods';
import { block } from '../../tables/write';
import { products } from '../purchase/tables';

const SERIES_ID = 1;
/** Highest VIP level that an offer advertises. */
const MAX_VIP_LEVEL = 9;
/** Centers of the price buttons on the recharge screen, in pixels. Only the upper part of the last row is visible. */
const COLUMNS = [128, 360, 592];
const ROWS = [639, 920, 1070];

export const pushes = block(FftsCVO, [
  { $_pushid: SERIES_ID, $_timeType: GameConst.$_SERVER_TIME, $_begin: '1', $_end: '' },
]);

/** An offer for each VIP level: the cheapest product that is enough to reach it from the previous level. */
export const pushedOffers = block(
  FftsResCVO,
  VIP.slice(0, MAX_VIP_LEVEL).map((gold, i) => {
    const before = VIP[i - 1] ?? 0;
    const at = products.rows.findIndex(({ $_gold }) => $_gold >= gold - before);
    const product = products.rows.at(at) ?? products.rows[0];
    const place = products.rows.indexOf(product);
    return {
      $_pushid: SERIES_ID,
      $_scope: `${before}|${gold}`,
      $_onlyid: i + 1,
      $_vip: i + 1,
      $_type: 1,
      $_text1: '再充值{0}元即可成为',
      $_text2: `查看VIP${i + 1}特权与专属礼包 ＞`,
      $_text3: i ? '推荐充值，首次购买钻石翻倍' : '首次充值，钻石翻倍，还送超值好礼',
      $_text4: `充值${product.$_money}元`,
      $_icon: `ffts_icon_${(i % 3) + 1}`,
      $_iconEff: 'ffts_shine',
      $_link: 3100,
      $_link1: 3101,
      $_pos: `${COLUMNS[place % 3]}+${ROWS[Math.floor(place / 3)]}`,
    };
  }),
);
