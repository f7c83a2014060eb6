import { FftsCVO, FftsResCVO } from '../../../src/charge/pushed/tables';
import { GameConst } from '../../../src/core/config/GameConst';
import { VIP } from '../../content/goods';
import { block } from '../../tables/write';
import { products } from '../purchase/tables';

const SERIES_ID = 1;
/** Highest VIP level that an offer suggests. */
const MAX_VIP_LEVEL = 9;
/** On the recharge screen, a ring marks the diamond pack that an offer suggests. X of the ring's centre, by column. */
const COLUMN_X = [128, 360, 592];
/** Y of the ring's centre, by row. Only the upper part of the last row is visible. */
const ROW_Y = [639, 920, 1070];

export const pushes = block(FftsCVO, [
  { $_pushid: SERIES_ID, $_timeType: GameConst.$_SERVER_TIME, $_begin: '1', $_end: '' },
]);

/** One offer for each VIP level: the cheapest diamond pack with which a player reaches it from the previous level. */
export const pushedOffers = block(
  FftsResCVO,
  VIP.slice(0, MAX_VIP_LEVEL).map((gold, i) => {
    const previousGold = VIP[i - 1] ?? 0;
    const sufficient = products.rows.findIndex(({ $_gold }) => $_gold >= gold - previousGold);
    const index = sufficient < 0 ? products.rows.length - 1 : sufficient;
    const product = products.rows[index];
    return {
      $_pushid: SERIES_ID,
      $_scope: `${previousGold}|${gold}`,
      $_onlyid: i + 1,
      $_vip: i + 1,
      $_type: 1,
      $_text1: '再充值{0}元即可成为',
      $_text2: `查看VIP${i + 1}特权与专属礼包 ＞`,
      $_text3: i ? '提升VIP等级，尽享更多特权' : '首次充值，钻石翻倍，还送超值好礼',
      $_text4: `充值${product.$_money}元`,
      $_icon: `ffts_icon_${(i % 3) + 1}`,
      $_iconEff: 'ffts_shine',
      $_link: 3100,
      $_link1: 3101,
      $_pos: `${COLUMN_X[index % 3]}+${ROW_Y[Math.floor(index / 3)]}`,
    };
  }),
);
