import { GuideConst as G } from '../guide/GuideConst';
import { DailyActivityId as Id } from '../icons/IconConst';
import type { CheckRed } from './CheckRed';

/** Something on the home screen that shows marks. */
interface Element {
  /** With these red ids it is to be drawn again. */
  reds?: readonly number[];
  /** With the "new" marks of these guide groups. */
  groups?: readonly number[];
  /** Not drawn before something has changed. */
  isLate?: true;
  draw(check: CheckRed): void;
}

const icon = (reds: readonly number[], ...ids: number[]): Element => ({
  reds,
  draw: (check) => {
    for (const id of ids) check.f_checkIcon(id);
  },
});
const newIcon = (group: number, id: number): Element => ({
  groups: [group],
  draw: (check) => check.f_checkNewIcon(id),
});

/** The guide groups whose functions are in the city, and in the field. */
export const CITY = [
  ...[G.$_GROUP_YONGZHE_JIE, G.$_GROUP_GONGFANG, G.$_GROUP_SHENWEN],
  ...[G.$_GROUP_YXSD, G.$_GROUP_SKZF, G.$_GROUP_LIANQI],
];
export const FIELD = [
  ...[G.$_GROUP_ARENA_COMBAT, G.$_GROUP_WUJIN_COMBAT, G.$_GROUP_VIVO, G.$_GROUP_DINAO],
  ...[G.$_GROUP_XSRW, G.$_GROUP_MOLONG, G.$_GROUP_SHENGDIAN, G.$_GROUP_FUBAN],
];
export const FIGHT = [G.$_GROUP_MAOXIAN, G.$_GROUP_QUICK_COMBAT];
export const BAG_REDS = [13, 14, 15, 16, 24];

/** In the order in which they are drawn. Where a whole scene decides, the registry knows which reds count for it. */
const elements = {
  $_checkRoleRedIcon: { reds: [3, 4, 5, 6, 7, 8, 21, 23, 26, 119, 165], draw: (check) => check.f_checkRoleRed() },
  $_checkGuildRedIcon: { draw: (check) => check.f_checkGuildRed() },
  $_checkGuildNewIcon: { groups: [G.$_GROUP_GUILD], draw: (check) => check.f_checkGuildNew() },
  $_checkMainRedIcon: { draw: (check) => check.f_checkMainRed() },
  $_checkMainNewIcon: { groups: CITY, draw: (check) => check.f_checkMainNew() },
  $_checkBagRedIcon: { reds: BAG_REDS, draw: (check) => check.f_checkBagRed() },
  $_checkFuliRedIcon: icon([75], Id.$_FULI),
  $_checkFundVipRedIcon: icon([162, 163], Id.$_FUND_VIP),
  $_checkFuliNewIcon: newIcon(G.$_GROUP_QIANDAO, Id.$_FULI),
  $_checkMaoxianRedIcon: { isLate: true, draw: (check) => check.f_checkMaoxianRed() },
  $_checkMaoxianNewIcon: { groups: FIELD, draw: (check) => check.f_checkMaoxianNew() },
  $_checkBattleNewIcon: { groups: FIGHT, draw: (check) => check.f_checkBattleNew() },
  $_checkTaskRedIcon: { reds: [118], isLate: true, draw: (check) => check.f_checkRenWuRed() },
  $_checkActivityRedIcon: icon([92, 205], Id.$_ACTIVITY),
  $_checkTitleActivityRedIcon: icon([201, 202], Id.$_TITLE_ACTIVITY),
  $_checkTitleActivityRedIcon1: icon([211, 212], Id.$_TITLE_ACTIVITY2),
  $_checkTitleRankActivityRedIcon: icon([203, 204], Id.$_TITLE_RANK_ACTIVITY),
  $_checkFriendRedIcon: icon([116], Id.$_FRIEND),
  $_checkfriendNewIcon: newIcon(G.$_GROUP_FRIEND_ADD, Id.$_FRIEND),
  $_checkShopRedIcon: icon([133], Id.$_SHOP),
  $_checkShopNewIcon: newIcon(G.$_GROUP_SHOP, Id.$_SHOP),
  $_checkChaozhishouchongRedIcon: icon([115], Id.$_CHAOZHISHOUCHONG),
  $_checkZhaomuRedIcon: icon([28], Id.$_ZHAOMU),
  $_checkDailyCharegeRedIcon: icon([82, 83], Id.$_DAILY_CHARGE),
  $_checkMuBiaoRedIcon: icon([125], Id.$_NEW_SEVEN_TARGET),
  $_checkNewYearRedIcon: icon([126], Id.$_NEW_YEAR),
  $_checkChongZhiRedIcon: icon([104], Id.$_CHONGZHI),
  $_checkSevenLoginRedIcon: icon([81], Id.$_SEVEN_LOGIN),
  $_checkTujianRedIcon: { ...icon([134, 166], Id.$_TUJIAN), isLate: true },
  $_checkMailRedIcon: { ...icon([], Id.$_MAIL), isLate: true },
  $_checkTuijianTeamRedIcon: icon([97], Id.$_TUIJIAN_TEAM_TOP, Id.$_TUIJIAN_TEAM_MORE),
  $_checkTriShopRedIcon: icon([102], Id.$_TRI_SHOP),
  $_checkLostTreasureIcon: icon([103], Id.$_LOST_TREASURE),
  $_checkJingLingBookRedIcon: icon([166], Id.$_JINGLING_BOOK),
  $_checkLuckTableRedIcon: icon([169], Id.$_LUCKYTABLE),
  $_checkZxjlRedIcon: icon([240], Id.$_ZXJL),
  $_checkXjhlRedIcon: icon([170, 207], Id.$_XJHL),
  $_chekLianchongRedIcon: icon([179], Id.$_LCHL),
  $_checkQuanMingCrossRedIocn: icon([235, 236], Id.$_QUANMING_CROSS),
  $_checkBraveRedIcon: icon([171], Id.$_BRAVE),
  $_checkKnightActRedIcon: icon([117], Id.$_KNIGHT_ACT),
  $_checkBabyBossRedIcon: icon([172], Id.$_BABYBOSS),
  $_checkBabyBossCreateRedIcon: icon([173], Id.$_BABYBOSS_CREATE),
  $_checkZhoukaRedIcon: icon([188], Id.$_ZHOUKA),
  $_checkPayTableRedIcon: icon([190], Id.$_PAYTABLE),
  $_checkExtraQianggouIcon: icon([191, 192], Id.$_QIANGGOU_EXTRA),
  $_checkXyndIcon: icon([196], Id.$_NIUCDAN),
} satisfies Record<string, Element>;

export type ElementName = keyof typeof elements;
export const inOrder = Object.entries(elements) as readonly (readonly [ElementName, Element])[];
