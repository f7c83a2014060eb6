import { MoneyConst } from '../../../src/items/money/MoneyConst';
import type { Thing } from '../../art/things';

/** A tab of an activity hub. It only shows while its feature has something to show. */
interface Tab {
  id: number;
  /** One of the hubs in `ActivityConst`. */
  hub: number;
  name: string;
  thing: Thing;
}
const all: Tab[] = [];
/**
 * Adds a tab for each id of `ids`, in display order. `hubs` is the hub of all these tabs, or a list with one hub for
 * each.
 *
 * Hubs: 1 main hub, 2 welfare, 3 VIP funds, 4 recharge, 5 and 8 themes, 6 daily dungeons, 7 goal races, 9 cross-server
 * goal races.
 */
function tabs(ids: readonly number[], hubs: number | readonly number[], name: string, ...thing: Thing): void {
  for (const [i, id] of ids.entries()) all.push({ id, hub: typeof hubs === 'number' ? hubs : hubs[i], name, thing });
}

// Activities
tabs([143, 152, 153], 1, '分享有礼', 'thumb-up', 'blue');
tabs([37, 44], 1, '限时招募', 'three-friends', 'orange');
tabs([0], 1, '累充好礼', 'calendar', 'gold');
tabs([1], 1, '登录好礼', 'calendar', 'red');
// Flash sales (抢购) and recharge gifts (累充). Some run on fixed dates (岁末), some on certain server days (开服), others
// in rounds. Each of these schedules has three tabs for flash sales, because three can run at the same time.
tabs([2, 3, 4], 1, '岁末抢购', 'price-tag', 'red');
tabs([5, 6, 7], 1, '开服抢购', 'price-tag', 'orange');
tabs([8, 9, 10], 1, '限时抢购', 'price-tag', 'red');
tabs([11], 1, '岁末累充', 'coins', 'gold');
tabs([12], 1, '开服累充', 'coins', 'gold');
tabs([13], 1, '累计充值', 'coins', 'gold');
tabs([17, 18, 19], 1, '活动兑换', 'swap-bag', 'purple');
tabs([57], 1, '神秘商店', 'shop', 'purple');
tabs([35], 1, '周末福利', 'present', 'orange');
tabs([36], 1, '夺宝首领', 'dragon-spiral', 'gold');
tabs([47], 1, '新服礼包', 'open-treasure-chest', 'gold');
tabs([65, 66, 108, 109], [1, 1, 8, 8], '挂机掉落', 'sands-of-time', 'gold');

// Welfare
tabs([14], 2, '每日签到', 'checklist', 'red');
tabs([41], 2, '每日礼包', 'present', 'red');
tabs([15], 2, '月卡', 'ticket', 'gold');
tabs([16], 2, '成长基金', 'piggy-bank', 'pink');
tabs([71], 2, '爬塔基金', 'stone-tower', 'silver');
tabs([20], 2, '许愿池', 'water-fountain', 'blue');
tabs([27], 3, '钻石基金', 'piggy-bank', 'blue');
tabs([29], 3, '尊享基金', 'piggy-bank', 'gold');
tabs([97, 154, 155], [2, 5, 8], '钻石狂欢', 'cut-diamond', 'purple');

// Recharge
tabs([39], 4, '充值', 'cut-diamond', 'blue');
tabs([40], 4, 'VIP', 'queen-crown', 'gold');
tabs([42], 4, '特权', 'crown', 'purple');
tabs([67], 4, '限时礼包', 'swap-bag', 'orange');
tabs([21, 22, 23], 4, '每周抢购', 'price-tag', 'blue');
tabs([24, 25, 26], 4, '每月抢购', 'price-tag', 'purple');

// Activities of the theme hubs (5 and 8). Some have a tab in both hubs.
tabs([45, 46, 89], [1, 5, 8], '限时特惠', 'shopping-bag', 'orange');
tabs([52, 53], [5, 8], '庆典兑换', 'asian-lantern', 'red');
tabs([48, 100], [5, 8], '庆典任务', 'scroll-quill', 'brown');
tabs([49, 50], 5, '英雄试炼', 'gladius', 'red');
tabs([51, 101], [5, 8], '定制礼包', 'box-unpacking', 'purple');
tabs([54, 55], [5, 8], '时装礼包', 'robe', 'pink');
tabs([56, 98], [5, 8], '幸运翻牌', 'card-pickup', 'gold');
tabs([68, 69], [5, 8], '幸运扭蛋', 'egg-clutch', 'pink');
tabs([72, 99], [5, 8], '心愿召唤', 'magic-gate', 'purple');
tabs([149, 150, 151], [1, 5, 8], '购物车', 'shopping-cart', 'gold');
tabs([115, 116], 8, '新春商店', 'shop', 'red');
tabs([117], 8, '新春签到', 'firework-rocket', 'red');
tabs([118], 8, '年兽来袭', 'dragon-head', 'red');

// Daily dungeons, in the order in which they are unlocked
tabs([62], 6, '金币', 'coins', 'gold');
tabs([59], 6, '英雄经验', 'upgrade', 'blue');
tabs([61], 6, '进阶材料', 'gem-chain', 'gold');
tabs([64], 6, '装备', 'anvil', 'silver');
tabs([60], 6, '英雄碎片', 'three-friends', 'purple');
tabs([63], 6, '神纹', 'rune-stone', 'teal');

/**
 * Goal races, in which players compete in one kind of activity for some days. The numbers are tab ids. The first three
 * tabs are for races on a single server, the last two for cross-server races.
 */
const races: readonly (readonly [
  name: string,
  thing: Thing,
  inMainHub: number,
  inRaceHub: number,
  ranking: number,
  cross: number,
  crossRanking: number,
])[] = [
  ['招募', ['card-pickup', 'purple'], 28, 81, 73, 131, 119],
  ['首领', ['dragon-head', 'red'], 30, 82, 74, 132, 120],
  ['冒险', ['treasure-map', 'brown'], 31, 83, 75, 133, 121],
  ['悬赏', ['scroll-quill', 'brown'], 32, 84, 76, 134, 122],
  ['许愿', ['water-fountain', 'blue'], 33, 85, 77, 135, 123],
  ['作战', ['fast-arrow', 'orange'], 34, 86, 78, 136, 124],
  ['试炼', ['infinity', 'purple'], 58, 87, 79, 137, 125],
  ['导师', ['diploma', 'gold'], 70, 88, 80, 138, 126],
  ['装备', ['anvil', 'silver'], 91, 93, 95, 139, 127],
  ['神纹', ['rune-stone', 'teal'], 92, 94, 96, 140, 128],
  ['印记', ['dragon-spiral', 'green'], 102, 103, 104, 141, 129],
  ['精灵', ['fairy', 'teal'], 105, 106, 107, 142, 130],
];
for (const [name, thing, inMainHub, inRaceHub, ranking, cross, crossRanking] of races) {
  tabs([inMainHub, inRaceHub], [1, 7], `全民${name}`, ...thing);
  tabs([ranking], 7, `${name}排行`, ...thing);
  tabs([cross], 9, `跨服${name}`, ...thing);
  tabs([crossRanking], 9, `${name}排行`, ...thing);
}
// The single-server race for spending diamonds, which has no tab for its ranking
tabs([113, 114, 148], [1, 8, 5], '消费送礼', 'coins', 'red');
tabs([90], 7, '冲榜折扣', 'shop', 'orange');
/** The cross-server races that `races` does not contain. */
const otherCrossRaces: readonly (readonly [name: string, thing: Thing, cross: number, crossRanking: number])[] = [
  ['充值', ['cut-diamond', 'blue'], 144, 145],
  ['消费', ['coins', 'red'], 146, 147],
  ['宝藏', ['open-treasure-chest', 'gold'], 156, 158],
  ['心愿', ['magic-gate', 'purple'], 157, 159],
];
for (const [name, thing, cross, crossRanking] of otherCrossRaces) {
  tabs([cross], 9, `跨服${name}`, ...thing);
  tabs([crossRanking], 9, `${name}排行`, ...thing);
}

export const hubTabs: readonly Tab[] = all;

const { $_MONEY_JISHI_JINLIN: SCALES, $_MONEY_JIERIQIQIU: BALLOONS } = MoneyConst;
/** Additional currency in the money bar at the top of the screen while a tab is open, by tab id. */
export const currencyOfTab: Partial<Record<number, number>> = {
  17: SCALES,
  18: SCALES,
  19: SCALES,
  115: BALLOONS,
  116: BALLOONS,
};
