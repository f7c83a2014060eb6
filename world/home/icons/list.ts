import { LinkType } from '../../../src/core/links/LinkType';
import { DailyActivityId as Id, ShowPos, ShowType } from '../../../src/home/icons/IconConst';
import type { DailyActivityCVO } from '../../../src/home/icons/tables';
import type { Thing } from '../../art/things';
import { goods } from '../../content/goods';

const { TOP, PANEL, RIGHT, NOTICE } = ShowPos;
const { FUNCTION, TIMED, UNTIMED } = ShowType;

interface Icon {
  id: number;
  name: string;
  thing: Thing;
  /** One of `ShowPos`. */
  place: number;
  /** One of `ShowType`. */
  type: number;
  /** Type of the link that a tap follows. */
  link: number;
  /** Parameters of the link. */
  params?: string;
  /** Further columns of the table row. */
  more?: Partial<Pick<DailyActivityCVO, '$_openId' | '$_closeId' | '$_actType' | '$_eff'>> & { $_showGains?: string };
}
const icon = (
  id: number,
  name: string,
  thing: Thing,
  place: number,
  type: number,
  link: number,
  more?: Icon['more'],
  params?: string,
): Icon => ({ id, name, thing, place, type, link, more, params });

/**
 * All icons of the home screen, in display order. An icon has red dots and a guide only if the client has registered it
 * with `activities.register`.
 */
const rows: readonly (readonly Icon[])[] = [
  // At the upper edge, from right to left and then downwards. The first row has room for six icons and the second for
  // five. They list more, because not all are active at the same time. The third row covers the upper buildings of the
  // city, so it contains icons that are rarely active at the same time. The icons that can have the mark "recommended"
  // come first in the second row. Elsewhere the mark would cover the remaining time of the icon above.
  [
    icon(Id.$_SHOP, '商店', ['shop', 'orange'], TOP, FUNCTION, LinkType.$_SHOP_ITEM_PANEL, {}, '1'),
    icon(Id.$_FULI, '福利', ['present', 'red'], TOP, FUNCTION, LinkType.$_QIANDAO_PANEL),
    icon(Id.$_ACTIVITY, '活动', ['party-popper', 'gold'], TOP, UNTIMED, LinkType.$_XIANSHI_ACTIVITY, { $_openId: 97 }),
    icon(Id.$_BRAVE, '勇者之证', ['medal', 'gold'], TOP, UNTIMED, LinkType.$_BRAVE_PANEL, { $_openId: 88 }),
    icon(
      Id.$_JINGLING_BOOK,
      '精灵图鉴',
      ['spell-book', 'teal'],
      TOP,
      FUNCTION,
      LinkType.$_JINGLING_BOOK,
      { $_openId: 87 },
      '1',
    ),
    icon(Id.$_SEVEN_LOGIN, '开服好礼', ['calendar', 'red'], TOP, UNTIMED, LinkType.$_SEVEN_LOGIN),
    icon(Id.$_NEW_YEAR, '新春', ['drum', 'red'], TOP, TIMED, LinkType.$_NEW_YEAR_ACT),
  ],
  [
    icon(Id.$_FUND_VIP, '基金', ['piggy-bank', 'pink'], TOP, UNTIMED, LinkType.$_FUND_VIP, { $_openId: 106 }),
    icon(Id.$_GUIZU, '特权', ['crown', 'gold'], TOP, UNTIMED, LinkType.$_CHONGZHI, {}, '42'),
    icon(Id.$_TITLE_ACTIVITY, '庆典', ['jewel-crown', 'gold'], TOP, TIMED, LinkType.$_TITLE_ACTIVITY, {
      $_openId: 100,
    }),
    icon(Id.$_TITLE_ACTIVITY2, '盛会', ['asian-lantern', 'red'], TOP, TIMED, LinkType.$_TITLE_ACTIVITY2, {
      $_openId: 119,
    }),
    icon(Id.$_TITLE_RANK_ACTIVITY, '冲榜', ['podium', 'blue'], TOP, TIMED, LinkType.$_TITLE_RANK_ACTIVITY, {
      $_openId: 116,
    }),
    icon(Id.$_QUANMING_CROSS, '跨服冲榜', ['globe', 'teal'], TOP, TIMED, LinkType.$_CROSS_QUANMING, { $_openId: 129 }),
    icon(Id.$_LUCKYTABLE, '转盘', ['cartwheel', 'gold'], TOP, TIMED, LinkType.$_LUCKYTABLE, { $_openId: 135 }),
    icon(Id.$_LCHL, '每日连充', ['gem-chain', 'purple'], TOP, TIMED, LinkType.$_LCHL),
    icon(Id.$_ZXJL, '砸彩蛋', ['easter-egg', 'pink'], TOP, TIMED, LinkType.$_ZXJL),
    icon(Id.$_KNIGHT_ACT, '骑士任务', ['round-shield', 'blue'], TOP, TIMED, LinkType.$_KNIGHT_ACT),
  ],
  [
    icon(Id.$_ACT_NOTICE, '限时活动', ['alarm-clock', 'gold'], TOP, UNTIMED, LinkType.$_ACT_NOTICE),
    icon(Id.$_GUILD_BATTLE, '公会战', ['knight-banner', 'red'], TOP, TIMED, LinkType.$_GUILD_BATTLE, {
      $_openId: 84,
    }),
    icon(Id.$_KF1V1WEEK, '冠军赛', ['crossed-swords', 'red'], TOP, TIMED, LinkType.$_KF1V1ZS_PANEL, { $_openId: 80 }),
    icon(Id.$_TRI_SHOP, '惊喜礼包', ['swap-bag', 'purple'], TOP, TIMED, LinkType.$_TRI_SHOP),
    icon(Id.$_BABYBOSS_CREATE, '夺宝', ['dragon-spiral', 'green'], TOP, TIMED, LinkType.$_BABYBOSS_CREATE, {
      $_openId: 113,
    }),
    icon(Id.$_SJJL, '限时加成', ['stopwatch', 'blue'], TOP, TIMED, LinkType.$_SJJL, { $_openId: 132 }),
    icon(Id.$_LOST_TREASURE, '宝藏', ['treasure-map', 'brown'], TOP, TIMED, LinkType.$_LOST_TREASURE),
    icon(Id.$_NIUCDAN, '扭蛋', ['egg-clutch', 'pink'], TOP, TIMED, LinkType.$_TITLE_ACTIVITY, {}, '68'),
    icon(Id.$_XJHL, '献礼', ['gem-pendant', 'teal'], TOP, TIMED, LinkType.$_XJHL),
    icon(Id.$_PAYTABLE, '充值转盘', ['coins', 'gold'], TOP, TIMED, LinkType.$_PAY_TABLE),
    icon(Id.$_DUOXUANLIBAO, '自选礼包', ['box-unpacking', 'orange'], TOP, TIMED, LinkType.$_DUOXUAN_LIBAO),
    icon(Id.$_ZHOUKA, '周卡', ['ticket', 'purple'], TOP, TIMED, LinkType.$_ZHOUKA, { $_openId: 111 }),
    icon(Id.$_QIANGGOU_EXTRA, '抢购', ['price-tag', 'red'], TOP, TIMED, LinkType.$_QIANGGOU),
    icon(Id.$_NEW_SEVEN_TARGET, '七日目标', ['archery-target', 'red'], TOP, TIMED, LinkType.$_NEW_SEVEN_TARGET),
  ],
  // In the column at the right, from top to bottom. The recharge icon comes first, because it stays when the player hides
  // the others. There is only room for three icons above the award for the next checkpoints.
  [
    icon(Id.$_CHONGZHI, '充值', ['cut-diamond', 'blue'], RIGHT, FUNCTION, LinkType.$_CHONGZHI),
    icon(Id.$_CHAOZHISHOUCHONG, '首充', ['open-treasure-chest', 'gold'], RIGHT, UNTIMED, LinkType.$_CHAOZHI_SHOUCHONG, {
      $_openId: 64,
    }),
    icon(Id.$_DAILY_CHARGE, '秒杀', ['lightning-trio', 'gold'], RIGHT, UNTIMED, LinkType.$_DAILY_CHARGE),
  ],
  // In the panel at the lower right, from right to left. The mascot's speech bubble is beside it, so each row only has
  // room for three icons.
  [
    icon(Id.$_TUJIAN, '英雄图鉴', ['bookmarklet', 'brown'], PANEL, FUNCTION, LinkType.$_HERO_BOOK),
    icon(Id.$_TUIJIAN_TEAM_MORE, '推荐阵容', ['three-friends', 'blue'], PANEL, FUNCTION, LinkType.$_TUIJIAN_TEAM),
    icon(Id.$_FRIEND, '好友', ['shaking-hands', 'green'], PANEL, FUNCTION, LinkType.$_FRIEND, { $_openId: 31 }),
  ],
  [
    icon(Id.$_MAIL, '邮件', ['envelope', 'silver'], PANEL, FUNCTION, LinkType.$_MAIL),
    icon(Id.$_RANK, '排行', ['trophy', 'gold'], PANEL, FUNCTION, LinkType.$_RANK, { $_openId: 4 }, '0'),
    icon(
      Id.$_GUILD_RED_PACKET,
      '红包',
      ['envelope', 'red'],
      PANEL,
      UNTIMED,
      LinkType.$_GUILD_HUOYUE_PANEL,
      { $_openId: 2 },
      '5|1',
    ),
  ],
  // In the activity centre, the window that lists timed activities
  [
    icon(Id.$_GBOSS, '公会首领', ['minotaur', 'red'], NOTICE, TIMED, LinkType.$_GUILD_BOSS, {
      $_openId: 12,
      $_actType: 3,
      $_showGains: goods(60, 'guild_coin', 'coin'),
    }),
    icon(Id.$_GWARD, '公会守卫', ['castle', 'silver'], NOTICE, TIMED, LinkType.$_GWARD_VIEW, {
      $_openId: 5,
      $_actType: 5,
      $_showGains: goods(60, 'shouwei', 'coin'),
    }),
    icon(Id.$_GPOINT, '据点争夺', ['flying-flag', 'blue'], NOTICE, TIMED, LinkType.$_GPOINT_ENTER, {
      $_openId: 104,
      $_actType: 34,
      $_showGains: goods(100, 'guild_coin', 40_000_021, 'coin'),
    }),
  ],
];

/** Returns the number of a row within its part of the home screen, from 0. */
const rowNumber = (index: number) => {
  const [{ place }] = rows[index];
  return rows.slice(0, index).filter(([first]) => first.place === place).length;
};
/**
 * All icons with their sort value. Its tens digit is the row, from 1. All icons after the ninth of a row share a value,
 * because so many are never active at the same time.
 */
export const icons = rows.flatMap((row, index) =>
  row.map((entry, i) => ({ ...entry, sort: 10 * (rowNumber(index) + 1) + Math.min(i, 9) })),
);
