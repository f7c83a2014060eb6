import { ItemsConst } from '../../src/items/stores/ItemsConst';
import type { RewardItem } from '../../src/items/stores/records';
import type { RoleValues } from '../core/values';
import type { ItemRow } from '../items/stores/tables';
import { cards, findCard, isBest, type Quality } from './cast';
import { heroFragment, heroItem, moneyItem, piece, pieceFragment, rune } from './ids';

/**
 * Goods are items and currencies. Each has a worth in diamonds, so that rewards and prices can be compared. Costs and
 * rewards are texts: "coin,300|item,40000021,5".
 */

export type Hue = 'gold' | 'red' | 'orange' | 'green' | 'teal' | 'blue' | 'purple' | 'pink' | 'silver' | 'brown';

export interface Good {
  /** Id of the item. */
  id: number;
  name: string;
  /** Worth in diamonds of a single item or unit of a currency; 0 if players cannot buy it. */
  worth: number;
  /** Price in diamonds at which players can get the same elsewhere. Only set if it is lower than `worth`. */
  price?: number;
  /** 1 (white) to 7 (gold). */
  quality: number;
  /** Id of the icon. */
  image: number;
  /** Symbol on the icon, from the set `game-icons`. The icons of heroes have a portrait instead. */
  sign?: string;
  /** Colour of the symbol. */
  hue?: Hue;
  /** Description for the player. */
  text: string;
  /** Columns of the item table that differ from the default values for this kind of item. */
  row?: ItemRow;
}

interface Money extends Good {
  /** Name of the currency in texts of costs and rewards, and in the name of its small icon. */
  label: string;
  /** Number of the currency in the client. */
  type: number;
  /** Field of the role that contains the amount. Currencies without a field are items in the bag. */
  field?: keyof RoleValues;
}

// Currencies. `forOne` is the amount that is worth one diamond.

function money(
  label: string,
  name: string,
  type: number,
  forOne: number,
  field: keyof RoleValues | undefined,
  sign: string,
  hue: Hue,
  text: string,
  id = moneyItem(type),
): Money {
  return { id, name, worth: forOne && 1 / forOne, quality: 5, image: id, sign, hue, text, label, type, field };
}
/** Returns an id for a currency or for points. `MoneyConst` of the client contains some of these ids. */
const reservedId = (n: number) => 90_000_000 + n;

export const moneys: readonly Money[] = [
  money('gold', '钻石', 1, 1, 'f_gold', 'cut-diamond', 'blue', '珍贵的宝石，什么都能买到', reservedId(1)),
  money('coin', '金币', 2, 1000, 'f_coin', 'two-coins', 'gold', '通用的货币，培养英雄时大量消耗', reservedId(2)),
  money('qingbao', '情报', 3, 100, 'f_qingbao', 'spyglass', 'brown', '出发冒险需要的消息', reservedId(3)),
  money('exp', '玩家经验', 4, 0, 'exp', 'upgrade', 'green', '积满后玩家升级', reservedId(4)),
  money('donate', '贡献', 5, 10, 'f_donate', 'receive-money', 'teal', '为公会出力的证明，用于公会技能', reservedId(5)),
  money('soul', '魂晶', 6, 10, 'f_soul', 'floating-crystal', 'purple', '分解英雄获得，可在英雄商店使用', reservedId(6)),
  money('iron', '精铁', 7, 10, 'f_iron', 'metal-bar', 'silver', '分解装备获得，可在装备商店使用', reservedId(7)),
  money('stone', '符石', 8, 10, 'f_stone', 'rune-stone', 'teal', '神纹副本获得，可在神纹商店使用', reservedId(8)),
  money('honor', '荣誉', 9, 10, 'f_honor', 'laurels', 'gold', '在竞技场赢得，可在竞技商店使用', reservedId(9)),
  money('gouyu', '玉珏', 10, 10, undefined, 'linked-rings', 'green', '分解宝物获得，可在宝物商店使用'),
  money(
    'shouwei',
    '守卫点',
    11,
    10,
    'f_shouwei',
    'shield-echoes',
    'blue',
    '公会守卫获得，可提升据点战属性',
    reservedId(11),
  ),
  money(
    'guild_coin',
    '公会币',
    12,
    10,
    'f_guildCoin',
    'crown-coin',
    'orange',
    '公会活动获得，可在公会商店使用',
    reservedId(12),
  ),
  money(
    'yuanzheng',
    '地牢币',
    13,
    10,
    'f_yuanzheng',
    'compass',
    'red',
    '奇险地牢获得，可在神纹商店使用',
    reservedId(13),
  ),
  money(
    'guanyin_exp',
    '冒险者经验',
    14,
    0,
    'f_guanyinExp',
    'mountaintop',
    'green',
    '积满后冒险者位阶提升',
    reservedId(16),
  ),
  money('hero_exp', '英雄经验', 15, 100, 'f_heroExp', 'spell-book', 'purple', '提升英雄等级所需的经验'),
  money('charm', '魅力', 16, 0, 'f_charm', 'rose', 'pink', '收集时装获得', reservedId(19)),
  money('zhaomu_coin', '招募币', 17, 10, 'f_zhaomuCoin', 'achievement', 'orange', '招募时附赠，可兑换英雄碎片'),
  money(
    'kf1v1_guess',
    '竞猜币',
    19,
    0,
    'f_kf1v1Guess',
    'perspective-dice-six-faces-random',
    'pink',
    '为冠军赛的选手助威',
  ),
  money('kf1v1_coin', '跨服币', 20, 10, 'f_kf1v1Coin', 'star-medal', 'blue', '天梯赛和冠军赛赢得，可在跨服商店使用'),
  money('friend_xin', '友情之心', 204, 10, undefined, 'hearts', 'pink', '好友互赠的心意，可招募英雄'),
  money('reward_coin', '悬赏币', 208, 100, 'f_rewardCoin', 'wanted-reward', 'brown', '派遣英雄执行悬赏任务所需'),
  money('xyb', '幸运币', 211, 0.02, undefined, 'clover', 'green', '转动幸运转盘所需'),
  money('heart_stone', '心之石', 231, 0.005, undefined, 'glass-heart', 'red', '完成充值转盘的任务获得，可转动充值转盘'),
  money('fanpai', '翻牌券', 239, 0.0125, undefined, 'card-pick', 'purple', '在翻牌活动中翻开一张牌'),
  money('jinlin', '锦鳞', 234, 1, undefined, 'double-fish', 'teal', '挂机掉落活动的纪念品，最后一天只能兑换，不再掉落'),
  money('qiqiu', '节日气球', 241, 1, undefined, 'balloons', 'red', '节日期间挂机掉落，可在新春商店使用'),
  money('xslg', '礼购币', 237, 0, 'f_xslgCoin', 'swap-bag', 'red', '购买限时礼包附赠，可兑换奖励'),
];

// Items

/** Creates an item whose icon has the same id. */
export const good = (
  id: number,
  name: string,
  worth: number,
  quality: number,
  sign: string,
  hue: Hue,
  text: string,
): Good => ({ id, name, worth, quality, image: id, sign, hue, text });

const commonItem = (n: number, ...line: Parameters<typeof good> extends [number, ...infer R] ? R : never) =>
  good(40_000_000 + n, ...line);

/** Items that several features use. */
export const items: readonly Good[] = [
  commonItem(1, '招募券', 100, 5, 'ticket', 'gold', '进行一次高级招募'),
  commonItem(2, '阵营招募券', 150, 5, 'knight-banner', 'purple', '从所选阵营中招募一名英雄'),
  commonItem(11, '改名卡', 100, 4, 'id-card', 'teal', '更改一次角色名字'),
  {
    ...commonItem(12, '喇叭', 5, 3, 'megaphone', 'red', '使用后向本服所有玩家喊话一次，每天最多使用5次'),
    row: { $_usable: true, $_condition: 'use_count,0,5' },
  },
  commonItem(21, '进阶石', 5, 4, 'ore', 'blue', '英雄突破所需的矿石'),
  commonItem(22, '圣阶石', 20, 5, 'crystal-growth', 'gold', '五星以上英雄升星所需的晶石'),
  commonItem(31, '精炼石', 5, 4, 'rock', 'orange', '精炼装备所需'),
  commonItem(32, '宝物精华', 10, 5, 'droplets', 'pink', '精炼宝物所需'),
  commonItem(41, '神纹精华', 5, 4, 'perfume-bottle', 'teal', '在主城的神纹塔合成、强化神纹'),
  commonItem(42, '洗炼石', 10, 5, 'stone-sphere', 'purple', '在主城的神纹塔重新洗炼属性'),
  commonItem(51, '精灵果', 5, 4, 'strawberry', 'red', '精灵爱吃的果子，提升精灵等级'),
  commonItem(52, '精灵羽', 10, 5, 'two-feathers', 'blue', '精灵升阶所需的羽毛'),
  commonItem(61, '觉醒水晶', 10, 5, 'crystal-shine', 'gold', '唤醒阵位中沉睡的力量'),
  {
    ...commonItem(62, '战灵碎片', 10, 5, 'shattered-heart', 'purple', '集齐5个可合成战灵宝匣'),
    row: { $_group: ItemsConst.$_GROUP_CLIP },
  },
  commonItem(67, '悬赏刷新令', 30, 4, 'scroll-unfurled', 'brown', '刷新一次悬赏任务'),
  commonItem(68, '复活药', 20, 5, 'heart-bottle', 'red', '复活地牢中所有倒下的英雄'),
  commonItem(71, '怒气药', 20, 4, 'standing-potion', 'orange', '地牢的下一场战斗以满怒气开始'),
  commonItem(72, '治疗药', 20, 4, 'round-potion', 'green', '地牢中存活的英雄恢复一半生命'),
  {
    ...commonItem(81, '两小时收益', 100, 5, 'sands-of-time', 'gold', '立即获得两小时的挂机收益，每天最多使用5个'),
    // A quick fight (`src/scene/quickfight`) brings the same income. The first paid one of a day costs 20 diamonds.
    price: 20,
    row: { $_usable: true, $_multiUseable: true, $_condition: 'use_count,40000081,5' },
  },
  // Points are items, too, so that the client can show them among the rewards.
  good(reservedId(10), '活跃度', 0, 4, 'flame', 'orange', '完成每日任务获得'),
  good(reservedId(24), '周活跃度', 0, 4, 'burning-forest', 'red', '完成每周任务获得'),
  good(reservedId(99), 'VIP经验', 0, 5, 'crown', 'gold', '积满后VIP等级提升'),
];

/** Returns the worth in diamonds of treasures, spirits, war souls, costumes and similar items, by quality. */
export const worthOfQuality = (quality: number): number => [0, 5, 15, 50, 200, 800, 2000, 5000][quality];

/**
 * Qualities of the eight tiers of equipment. Players combine two pieces of a tier to get one of the next tier. An
 * average player reaches a new tier every ten role levels.
 */
export const TIERS = [2, 3, 4, 4, 5, 5, 6, 7] as const;
/** Returns the item id of a piece of equipment. `slot` is 1 to 4, `tier` 1 to 8. */
export const equipment = (slot: number, tier: number): number => {
  const quality = TIERS[tier - 1];
  return piece(slot, quality, tier - TIERS.indexOf(quality));
};
/** Returns the tier of an average player's equipment at a role level. */
export const averageTier = (level: number): number => Math.min(TIERS.length, Math.max(1, Math.round(level / 10)));

/** First part of the names of equipment, by tier. */
const SETS = ['学徒', '铁卫', '疾风', '骑士', '碎晶', '遗迹', '雷鸣', '天翼'];
const SET_HUES: readonly Hue[] = ['brown', 'silver', 'teal', 'blue', 'pink', 'silver', 'blue', 'gold'];
/** Names of the slots, with a symbol for each tier. */
const SLOTS: readonly (readonly [name: string, signs: string])[] = [
  ['长剑', 'stiletto gladius katana broadsword shard-sword relic-blade zeus-sword winged-sword'],
  ['战靴', 'sandal leather-boot fur-boot steeltoe-boots tabi-boot metal-boot leg-armor wingfoot'],
  ['护甲', 'shirt leather-vest chain-mail leather-armor chest-armor breastplate abdominal-armor cape-armor'],
  ['头盔', 'light-helm gauls-helm barbute horned-helm visored-helm spartan-helmet samurai-helmet warlord-helmet'],
];
/** First part of the names of treasures and runes, by quality. */
const QUALITY_NAMES = ['', '', '朴素', '精巧', '华美', '辉煌', '传世', '神铸'];
/** Kinds of treasures, with a symbol for each quality from 2 to 7. */
const TREASURES: readonly (readonly [name: string, hue: Hue, signs: string])[] = [
  ['护符', 'teal', 'dream-catcher pearl-necklace heart-necklace gem-pendant gem-necklace intricate-necklace'],
  ['指环', 'silver', 'ring linked-rings skull-ring diamond-ring frozen-ring power-ring'],
];
const RUNES: readonly (readonly [name: string, sign: string, hue: Hue])[] = [
  ['烈阳', 'sun', 'orange'],
  ['新月', 'moon', 'blue'],
  ['旋星', 'moebius-star', 'gold'],
  ['藤蔓', 'triple-corn', 'green'],
  ['兽首', 'totem-head', 'brown'],
];

const HERO_WORTH: Record<Quality, number> = { C: 5, B: 15, A: 60, S: 1000, SS: 2000, SSR: 3000, SSS: 8000 };
const HERO_GRADE: Record<Quality, number> = { C: 2, B: 3, A: 4, S: 5, SS: 5, SSR: 5, SSS: 6 };
/** Returns how many fragments a player needs to combine them into this item. */
export const fragmentsOf = (item: number): number => {
  const hero = findCard(item - heroItem(0));
  return hero && isBest(hero) ? 50 : 20;
};
/** Creates the fragment of an item. */
export const fragment = (id: number, completeItem: Good): Good => {
  const needed = fragmentsOf(completeItem.id);
  return {
    ...completeItem,
    id,
    name: `${completeItem.name}碎片`,
    worth: completeItem.worth / needed,
    text: `集齐${needed}个可合成${completeItem.name}`,
  };
};

/** Creates runes, and equipment, treasures and heroes with their fragments. */
function* generatedGoods(): Iterable<Good> {
  for (const [i, [slotName, signs]] of SLOTS.entries()) {
    for (const [t, sign] of signs.split(' ').entries()) {
      const id = equipment(i + 1, t + 1);
      const item = good(id, SETS[t] + slotName, 2 ** (t + 1), TIERS[t], sign, SET_HUES[t], '为阵位上的英雄增添力量');
      yield item;
      yield fragment(pieceFragment(id), item);
    }
  }
  for (const [i, [name, hue, signs]] of TREASURES.entries()) {
    for (const [q, sign] of signs.split(' ').entries()) {
      const quality = q + 2;
      const id = piece(i + 5, quality);
      const item = good(
        id,
        QUALITY_NAMES[quality] + name,
        worthOfQuality(quality),
        quality,
        sign,
        hue,
        '蕴含奇妙力量的宝物',
      );
      yield item;
      yield fragment(pieceFragment(id), item);
    }
  }
  for (const [i, [name, sign, hue]] of RUNES.entries()) {
    for (let quality = 3; quality <= 7; quality++) {
      const text = '佩戴后为英雄增添力量的神纹';
      yield good(
        rune(i + 1, quality),
        `${QUALITY_NAMES[quality]}${name}神纹`,
        worthOfQuality(quality),
        quality,
        sign,
        hue,
        text,
      );
    }
  }
  for (const { id: card, name, quality, type } of cards) {
    if (type !== 0) continue;
    const text = '可上阵的英雄';
    const id = heroItem(card);
    const item = { id, name, worth: HERO_WORTH[quality], quality: HERO_GRADE[quality], image: card, text };
    yield item;
    // The main role has no fragments, because every player has him from the beginning.
    if (card > 100) yield fragment(heroFragment(card), item);
  }
}

const byId = new Map<number, Good>();
/** Adds the items of a feature. Returns them. Throws an error if two items have the same id. */
export function registerGoods<G extends readonly Good[]>(added: G): G {
  for (const good of added) {
    const known = byId.get(good.id);
    if (known) throw new Error(`Item ${good.id} is both ${known.name} and ${good.name}. Use a free id of ids.ts.`);
    byId.set(good.id, good);
  }
  return added;
}
registerGoods(moneys);
registerGoods(items);
registerGoods([...generatedGoods()]);

export const allGoods = (): readonly Good[] => [...byId.values()];
export const findGood = (id: number): Good | undefined => byId.get(id);
const byLabel = new Map(moneys.map((m) => [m.label, m]));
export const findMoney = (label: string): Money | undefined => byLabel.get(label);

// Costs and rewards

/** One entry in a text of costs or rewards. */
interface Gain {
  /** Undefined for an unknown item. */
  good?: Good;
  count: number;
  /** The entry as it stands in the text. */
  text: string;
}
/** Parses a text of costs or rewards. An empty text and "0" have no entries. */
export function gainsOf(text: string): Gain[] {
  if (!text || text === '0') return [];
  return text.split('|').map((entry) => {
    const [kind, idOrCount, count] = entry.split(',').map((part) => part.trim());
    return kind === 'item'
      ? { good: byId.get(Number(idOrCount)), count: Number(count), text: entry }
      : { good: byLabel.get(kind), count: Number(idOrCount), text: entry };
  });
}
/** Returns the total count of each currency and item in a text of costs or rewards, by item id. */
export function totalsOf(text: string): Map<number, number> {
  const totals = new Map<number, number>();
  for (const { good, count } of gainsOf(text)) if (good) totals.set(good.id, (totals.get(good.id) ?? 0) + count);
  return totals;
}

/** Multiplies all numbers in a text of costs, rewards or attributes. They are rounded down. */
export const multiplyCounts = (text: string, factor: number): string =>
  text.replace(/\d+(?=\||$)/g, (count) => `${Math.floor(Number(count) * factor)}`);
/** Converts a text of rewards to the list that messages contain. */
export const toRewardItems = (text: string): RewardItem[] =>
  gainsOf(text).flatMap(({ good, count }) => (good ? [{ f_base_id: good.id, $_quantity: count, f_infoDict: [] }] : []));

/** Returns amounts of currencies as text of costs or rewards: `amounts({ coin: 300 })` is "coin,300". */
export const amounts = (counts: Readonly<Record<string, number>>): string =>
  Object.entries(counts)
    .map((entry) => entry.join(','))
    .join('|');

/** Returns the worth of costs or rewards in diamonds. */
export const worth = (text: string): number =>
  gainsOf(text).reduce((sum, { good, count }) => sum + (good?.worth ?? 0) * count, 0);
/** Returns what these items and currencies normally cost in diamonds. Shops can take a discount from it. */
export const fullPrice = (text: string): number =>
  gainsOf(text).reduce((sum, { good, count }) => sum + (good?.price ?? good?.worth ?? 0) * count, 0);

/**
 * Returns a text of costs or rewards with this worth in diamonds. `kinds` are ids of items and names of currencies.
 * Each of them contributes the same worth: `goods(300, 40000021, 'coin')` is "item,40000021,30|coin,150000". Counts are
 * rounded, and the last kind makes up for the difference. So put the cheapest kind last.
 */
export function goods(worth: number, ...kinds: readonly (number | string)[]): string {
  if (new Set(kinds).size < kinds.length) throw new Error(`Name each kind only once: ${kinds.join(', ')}`);
  let left = worth;
  const parts: string[] = [];
  for (const [i, kind] of kinds.entries()) {
    const worthOfOne = (typeof kind === 'number' ? byId.get(kind) : byLabel.get(kind))?.worth;
    if (!worthOfOne)
      throw new Error(`${kind} is not for sale, so it cannot be part of a price or reward with a given worth`);
    // The text must contain at least one item.
    const minCount = i === kinds.length - 1 && !parts.length ? 1 : 0;
    const count = Math.max(minCount, roundToTwoDigits(left / (kinds.length - i) / worthOfOne));
    if (!count) continue;
    left -= count * worthOfOne;
    parts.push(typeof kind === 'number' ? `item,${kind},${count}` : `${kind},${count}`);
  }
  return parts.join('|');
}
/** Rounds to an integer with at most two digits other than 0, which players can read more easily. */
export function roundToTwoDigits(n: number): number {
  const unit = 10 ** Math.max(0, Math.floor(Math.log10(n)) - 1);
  return Math.round(n / unit) * unit;
}

/**
 * Returns the contents of a pack for this price in yuan. They are worth three times as much as the diamonds that the
 * player could buy instead, which are ten per yuan.
 */
export const pack = (yuan: number, ...kinds: readonly (number | string)[]): string => goods(yuan * 10 * 3, ...kinds);

/** Amount in diamonds that a player must have recharged for each VIP level, from level 1 on. */
export const VIP = [
  60, 300, 1000, 2000, 3000, 6000, 12_000, 20_000, 30_000, 50_000, 80_000, 120_000, 200_000, 300_000, 500_000,
] as const;
