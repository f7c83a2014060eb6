import { ActPushListCVO, ActPushTipCVO } from '../../../src/activity/mascot/tables';
import { WideLabelCVO } from '../../../src/core/config/LabelCVO';
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { DailyActivityId as Icon } from '../../../src/home/icons/IconConst';
import { write } from '../../art/canvas';
import { corner, inks, type Look, look } from '../../art/looks';
import { drawThing, type Thing } from '../../art/things';
import { goods } from '../../content/goods';
import { MASCOT, Owner, ownLink } from '../../content/ids';
import { NOTES } from '../../guild/science/goods';
import { STAMP_HEART, STAMP_STONE } from '../../pve/campstamps/goods';
import { linkOf } from '../../scene/buildings/places';
import { block } from '../../tables/write';
import type { WorldFeature } from '../../WorldFeature';

const iconLink = (icon: number) => ownLink(Owner.HOME, icon);
const MODE_LIST = 11_300;
const PRIVILEGES = 3102;
const MONTH_CARDS = ownLink(Owner.ACTIVITIES, 3);
const AUCTION = linkOf(3, 2);
const MAILS = ownLink(Owner.SOCIAL, 2);
const MINUTE = 60;

interface Reminder {
  /** Id of the reminder. `src/activity/mascot/reminders.ts` defines when each reminder is due. */
  id: number;
  link: number;
  /** The mode to highlight in the list. */
  mode?: number;
  /** A line of the speech bubble has room for eight characters. */
  text: string;
  /** True if the reminder also shows how long its activity still runs. */
  hasTime?: true;
  /** Pause after a tap, in minutes. */
  pause?: number;
  /** Time in minutes after which the reminder pauses by itself. */
  maxDuration?: number;
  /** Unlock rule. */
  rule?: number;
}
/** All reminders, ordered by priority. */
const reminders: readonly Reminder[] = [
  // Shown first after the login: tells the player where to find everything that is left to do today.
  {
    id: 22,
    link: MODE_LIST,
    text: '点我看看，今天还有什么没做完！|今天还能做什么？我都记着呢！',
    pause: 180,
    maxDuration: 1,
  },
  { id: 12, link: MODE_LIST, mode: 16, text: '公会战打响啦！', hasTime: true },
  { id: 14, link: MODE_LIST, mode: 17, text: '快去争夺据点！', hasTime: true },
  { id: 8, link: MODE_LIST, mode: 18, text: '公会首领出现了！', hasTime: true },
  { id: 10, link: MODE_LIST, mode: 19, text: '公会需要你守护！', hasTime: true },
  { id: 15, link: iconLink(Icon.$_KF1V1WEEK), text: '冠军赛竞猜开始！', hasTime: true },
  { id: 16, link: iconLink(Icon.$_KF1V1WEEK), text: '冠军赛快开始了！', hasTime: true },
  { id: 29, link: AUCTION, text: '有人出价比你高！' },
  { id: 30, link: MAILS, text: '拍卖分红到账啦，快去邮件领取！' },
  { id: 28, link: AUCTION, text: '公会拍卖有好货！', hasTime: true, rule: OpenCVO.$_PAIMAI },
  { id: 25, link: MODE_LIST, mode: 7, text: '关注的首领来了！' },
  { id: 23, link: MODE_LIST, mode: 12, text: '洞窟被人抢走了！' },
  { id: 24, link: MODE_LIST, mode: 12, text: '魔龙窟还有空位！' },
  { id: 31, link: ownLink(Owner.ACTIVITIES, 5), text: '最强小队还能打！' },
  { id: 32, link: 12_401, text: '今天还有封印妖王的次数！' },
  { id: 33, link: 12_401, text: '封印妖王有消息！' },
  { id: 17, link: MODE_LIST, mode: 13, text: '天梯排名下降了！' },
  { id: 6, link: iconLink(Icon.$_BABYBOSS_CREATE), text: '夺宝首领等你来！', hasTime: true },
  { id: 19, link: 5500, text: '公会副本有奖励！' },
  { id: 20, link: iconLink(Icon.$_GUILD_RED_PACKET), text: '公会里有红包！' },
  { id: 18, link: 1201, text: '加入公会，和大家一起冒险吧！', pause: 120 },
  { id: 1, link: PRIVILEGES, text: '成长特权到期啦！', pause: 720 },
  { id: 2, link: PRIVILEGES, text: '副本特权到期啦！', pause: 720 },
  { id: 3, link: PRIVILEGES, text: '召唤特权到期啦！', pause: 720 },
  { id: 27, link: PRIVILEGES, text: '挂机特权到期啦！', pause: 720 },
  { id: 4, link: MONTH_CARDS, text: '钻石月卡到期啦！', pause: 720 },
  { id: 5, link: MONTH_CARDS, text: '至尊月卡到期啦！', pause: 720 },
  {
    id: 21,
    link: ownLink(Owner.ACTIVITIES, 4),
    text: '今天的任务都完成了吗？|每日任务有很多奖励哦！',
    pause: 60,
    maxDuration: 1,
  },
];
const reminderRows = block(
  ActPushTipCVO,
  reminders.map(({ id, link, mode = 0, text, hasTime = false, pause = 10, maxDuration = 0, rule = 0 }, i) => ({
    id,
    $_listId: mode,
    $_sort: i + 1,
    $_isShowTime: hasTime,
    $_linkId: link,
    $_bubbleStr: text,
    $_nextTimeSec: pause * MINUTE,
    $_autoTimeSec: maxDuration * MINUTE,
    $_openId: rule,
  })),
);

interface Mode {
  id: number;
  name: string;
  thing: Thing;
  link: number;
  /** Unlock rule; 0 for none. */
  rule: number;
  gains: string;
  /**
   * Text with the number of remaining attempts, or with the player's amount of the currency that attempts cost. {0}
   * stands for the number.
   */
  count?: string;
  /** Additional text. For some modes, the client only shows it under a condition. */
  note?: string;
  /** Text while the mode is closed. */
  closed?: string;
}
const ATTEMPTS_LEFT = '剩余次数：{0}';
const mode = (id: number, name: string, thing: Thing, link: number, rule: number, gains: string, more = {}): Mode => ({
  id,
  name,
  thing,
  link,
  rule,
  gains,
  count: ATTEMPTS_LEFT,
  ...more,
});
const DUNGEONS = linkOf(2, 5);
/**
 * All entries of the list, in order. The campaign is the first, because a victory over one of its bosses brings more
 * than any other fight.
 */
const modes: readonly Mode[] = [
  mode(14, '征战', ['sword-clash', 'gold'], 3700, 0, goods(60, 'coin', 'hero_exp'), {
    note: '击败首领<br/>奖励最丰厚',
  }),
  mode(16, '公会战', ['knight-banner', 'red'], iconLink(Icon.$_GUILD_BATTLE), 84, goods(60, 'guild_coin', 'coin'), {
    closed: '周二、周五<br/>10点开启',
  }),
  mode(17, '据点争夺', ['castle', 'silver'], linkOf(3, 7), 104, goods(60, 'guild_coin', 'coin'), {
    closed: '周三、周六<br/>21点开启',
  }),
  mode(18, '公会首领', ['minotaur', 'red'], linkOf(3, 5), 12, goods(60, NOTES, 'guild_coin'), {
    closed: '每天12点、<br/>20点开启',
  }),
  mode(19, '公会守卫', ['round-shield', 'blue'], iconLink(Icon.$_GWARD), 5, goods(60, 'shouwei', 'guild_coin'), {
    closed: '周一、周四<br/>10点开启',
  }),
  mode(21, '冠军赛', ['crossed-swords', 'red'], iconLink(Icon.$_KF1V1WEEK), 80, goods(60, 'kf1v1_coin', 'coin'), {
    closed: '周末19点<br/>开启竞猜',
  }),
  mode(20, '夺宝首领', ['dragon-spiral', 'green'], iconLink(Icon.$_BABYBOSS_CREATE), 113, goods(60, 'gold', 'coin')),
  mode(7, '世界首领', ['dragon-head', 'red'], 2700, 6, goods(60, 40_000_021, 'coin'), {
    note: '关注的首领<br/>已出现',
    closed: '每天10点至<br/>22点开启',
  }),
  mode(11, '竞技场', ['trophy', 'gold'], 1900, 3, goods(60, 'honor', 'coin'), { note: '排名上升了' }),
  mode(13, '天梯赛', ['globe', 'teal'], ownLink(Owner.ACTIVITIES, 1), 80, goods(60, 'kf1v1_coin', 'coin'), {
    note: '排名下降了',
  }),
  mode(12, '魔龙窟', ['sea-serpent', 'green'], linkOf(2, 9), 8, goods(60, 'stone', 'coin'), {
    note: '洞窟被抢了',
    closed: '新赛季<br/>即将开启',
  }),
  mode(8, '战争学院', ['diploma', 'gold'], linkOf(2, 15), 89, goods(60, 40_000_021, 'hero_exp'), {
    note: '名师正在授课',
    closed: '周一零点<br/>重新开馆',
  }),
  mode(9, '冒险', ['treasure-map', 'brown'], ownLink(Owner.ADVENTURE, 1), 9, goods(60, 'hero_exp', 'coin'), {
    count: '情报：{0}',
  }),
  mode(10, '悬赏任务', ['scroll-quill', 'brown'], linkOf(2, 10), 39, goods(60, 'hero_exp', 'coin'), {
    count: '悬赏币：{0}',
  }),
  mode(1, '英雄经验', ['upgrade', 'green'], DUNGEONS, 40, 'hero_exp,1'),
  mode(2, '英雄碎片', ['three-friends', 'purple'], DUNGEONS, 40, 'soul,1'),
  mode(3, '进阶副本', ['gem-chain', 'gold'], DUNGEONS, 40, goods(40, 40_000_021)),
  mode(4, '金币副本', ['coins', 'gold'], DUNGEONS, 40, 'coin,1'),
  mode(5, '神纹副本', ['rune-stone', 'teal'], DUNGEONS, 40, goods(40, 40_000_041)),
  mode(6, '装备副本', ['anvil', 'silver'], DUNGEONS, 40, goods(40, 40_000_031)),
  mode(15, '阵营副本', ['flying-flag', 'blue'], ownLink(Owner.ACTIVITIES, 6), 101, goods(60, STAMP_STONE, STAMP_HEART)),
];
const modeRows = block(
  ActPushListCVO,
  modes.map(({ id, link, rule, gains, count = '', note = '', closed = '' }, i) => ({
    id,
    $_sort: i + 1,
    $_icon: `actpush_icon_${id}`,
    // Show each reward without its amount, which depends on the player's progress.
    $_gains: gains.replace(/,\d+(?=\||$)/g, ',1'),
    $_linkId: link,
    $_openId: rule,
    $_countStr: count,
    $_ruleStr: note,
    $_noOpenStr: closed,
    $_isShowTime: true,
    $_isShow: true,
  })),
);
/** The lower edge stays empty, because some entries show the remaining time there. */
const icon = ({ thing, name }: Mode): Look =>
  look(100, 100, (pen, w) => {
    drawThing(pen, thing, w / 2, 34, 66);
    write(pen, name, w / 2, 80, w, { ...inks.title, size: 23 });
  });
const settings = block(WideLabelCVO, [
  { id: 1, $_valueStr: `${MASCOT}` },
  { id: 2, $_valueStr: `${0x5b3414}` },
]);

export const mascot: WorldFeature = {
  tables: { f_getActPush: [reminderRows, modeRows, settings] },
  art: [
    [/^actpush_icon_(\d+)/, (_, id) => icon(modes.find((one) => `${one.id}` === id) ?? modes[0])],
    [/^actpush_open/, () => corner('开放中', ['#7fd66b', '#3c8f2f'])],
  ],
};
