/*
 * Holds lookup tables from the id of an activity icon to what can mark it. The first three contain
 * plain data: red ids for the dot, a red id for the flashing "new", and a guide group. The last
 * two contain functions, which read the current state of a model at the time of the call. An icon
 * without an entry gives undefined, so a caller has to allow for that in every table.
 */
import { models } from '../../core/registry/models';
import { GuideConst } from '../guide/GuideConst';
import { DailyActivityId as Id } from '../icons/IconConst';

/** Any of these red ids. */
type Reds = readonly number[];

/** The red dots of activity icons. */
export const iconReds: Readonly<Record<number, Reds | undefined>> = {
  [Id.$_SHOP]: [133],
  [Id.$_FULI]: [75],
  [Id.$_FRIEND]: [116],
  [Id.$_ACTIVITY]: [92],
  [Id.$_CHONGZHI]: [104],
  [Id.$_CHAOZHISHOUCHONG]: [115],
  [Id.$_ZHAOMU]: [28],
  [Id.$_NEW_YEAR]: [126],
  [Id.$_QIANGGOU_EXTRA]: [191],
  [Id.$_SEVEN_LOGIN]: [81],
  [Id.$_TUJIAN]: [134, 166],
  [Id.$_DAILY_CHARGE]: [82, 83],
  [Id.$_TUIJIAN_TEAM_TOP]: [97],
  [Id.$_TUIJIAN_TEAM_MORE]: [97],
  [Id.$_FUND_VIP]: [162, 163],
  [Id.$_JINGLING_BOOK]: [166],
  [Id.$_LUCKYTABLE]: [169],
  [Id.$_XJHL]: [170],
  [Id.$_BRAVE]: [171],
  [Id.$_KNIGHT_ACT]: [117],
  [Id.$_TITLE_ACTIVITY]: [201],
  [Id.$_TITLE_ACTIVITY2]: [211],
  [Id.$_LCHL]: [179],
  [Id.$_BABYBOSS]: [172],
  [Id.$_ZHOUKA]: [188],
  [Id.$_PAYTABLE]: [190],
  [Id.$_TRI_SHOP]: [102],
  [Id.$_LOST_TREASURE]: [103],
  [Id.$_BABYBOSS_CREATE]: [173],
  [Id.$_NIUCDAN]: [196],
  [Id.$_TITLE_RANK_ACTIVITY]: [203],
  [Id.$_QUANMING_CROSS]: [235],
  [Id.$_ZXJL]: [240],
  [Id.$_NEW_SEVEN_TARGET]: [125],
};
/** The red ids by which the word "new" flashes on an icon. */
export const iconNewAnis: Readonly<Record<number, number | undefined>> = {
  [Id.$_QIANGGOU_EXTRA]: 192,
  [Id.$_ACTIVITY]: 205,
  [Id.$_TITLE_ACTIVITY]: 202,
  [Id.$_XJHL]: 207,
  [Id.$_TITLE_ACTIVITY2]: 212,
  [Id.$_TITLE_RANK_ACTIVITY]: 204,
  [Id.$_QUANMING_CROSS]: 236,
};
/** The guide groups of functions that an icon opens. */
export const iconGroups: Readonly<Record<number, number | undefined>> = {
  [Id.$_FULI]: GuideConst.$_GROUP_QIANDAO,
  [Id.$_FRIEND]: GuideConst.$_GROUP_FRIEND_ADD,
  [Id.$_SHOP]: GuideConst.$_GROUP_SHOP,
};

/**
 * The answer is undefined if the model is not found, because of the `?.` after `find`. Callers
 * should treat that like false.
 */
type Ask = () => boolean | undefined;
/**
 * Tells whether an icon is to be marked as recommended.
 */
export const recommended: Readonly<Record<number, Ask | undefined>> = {
  [Id.$_CHAOZHISHOUCHONG]: () => models.find('f_getChaozhishouchong')?.f_tuijian,
  [Id.$_FUND_VIP]: () => {
    const funds = models.find('f_getDailyCharge')?.$_fundVipObject;
    // True only while neither entry 1 nor entry 2 is set: an object with just entry 1 set gives
    // false, an empty one gives true. Without the object the answer is false.
    return !!funds && !funds[1] && !funds[2];
  },
  [Id.$_GUIZU]: () => true,
};
/**
 * Tells whether an icon is to glow. The two title activities share one model but read different
 * fields of it, `ani` and `ani1`.
 */
export const glowing: Readonly<Record<number, Ask | undefined>> = {
  [Id.$_CHAOZHISHOUCHONG]: () => models.find('f_getChaozhishouchong')?.f_showAni,
  [Id.$_DAILY_CHARGE]: () => models.find('f_getDailyCharge')?.f_ani,
  [Id.$_XJHL]: () => models.find('f_getXjhl')?.ani,
  [Id.$_TITLE_ACTIVITY]: () => models.find('f_getTitAct')?.ani,
  [Id.$_TITLE_ACTIVITY2]: () => models.find('f_getTitAct')?.ani1,
  [Id.$_LCHL]: () => models.find('f_getLianchl')?.ani,
  [Id.$_ACTIVITY]: () => models.find('f_getActivity')?.f_hasAni,
  [Id.$_QUANMING_CROSS]: () => models.find('f_getQuanMingCross')?.ani,
};
