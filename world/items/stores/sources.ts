import { DailyActivityId as Icon } from '../../../src/home/icons/IconConst';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { ItemTujingCVO } from '../../../src/items/stores/tables';
import { moneys } from '../../content/goods';
import {
  heroFragment,
  Owner,
  ownItem,
  ownLink,
  piece,
  pieceFragment,
  pieceOfFragment,
  Shop,
  spiritFragment,
} from '../../content/ids';
import { stoneItem } from '../../hero/growth/beyond/items';
import { REWARD_MATERIALS } from '../../pve/adventure/goods';
import { linkOf } from '../../scene/buildings/places';
import { block } from '../../tables/write';
import { artifacts, partOf, partsOfAwards } from '../../tasks/artifacts/parts';
import { EventShop, shopGoods } from '../shop/tables';
import { FRAGMENT_BOX, SOUL_BOX } from './gifts';
import { kindOf } from './kinds';

/*
 * The tip of an item lists its sources: places where the player can get the item, each with a link. Most sources give
 * the item itself or something from which the player can make it, such as fragments. The function `origins` in
 * `src/items/tips/sources.test.ts` lists the exceptions.
 */

/**
 * Ids of the sources that are not shops. Do not change them, because some features write these numbers into the column
 * `$_desc_output` of their goods.
 */
export const Source = {
  IDLE: 1,
  RECRUIT: 2,
  CHARGE: 8,
  BOSS: 9,
  OLD_HEROES: 11,
  OLD_EQUIPMENT: 12,
  OLD_TREASURES: 13,
  GOALS: 14,
  ASTROLABE: 17,
  CAMP_DUNGEON: 18,
  FRIENDS: 22,
  DONATIONS: 23,
  ARENA_FIGHTS: 24,
  LADDER: 25,
  GUILD_HOME: 26,
  GUARD: 27,
  WARDROBE: 29,
  CRAWL: 30,
  ADVENTURES: 31,
  MAIN_LINE: 32,
  COMMISSIONS: 40,
  ADVENTURERS: 41,
  TOWER: 42,
  DAILY_TASKS: 43,
  PETS: 44,
  PASS: 45,
  WAR_COLLEGE: 46,
  DREAM_BOSS: 47,
  GUILD_BOSS: 48,
  GUILD_DUNGEON: 49,
  CHAMPIONSHIP: 50,
  // Daily dungeons
  EXP_DUNGEON: 51,
  HERO_DUNGEON: 52,
  COIN_DUNGEON: 53,
  RUNE_DUNGEON: 54,
  EQUIPMENT_DUNGEON: 55,
  SEAL_MAP: 56,
  // Events
  IDLE_DROP: 60,
  HOLIDAY_DROP: 61,
  LUCKY_WHEEL: 62,
  RECHARGE_WHEEL: 63,
  TREASURE: 66,
  PACK_GROUP: 67,
  EVENT_DRAW: 68,
} as const;

/** The tabs of the shops, which are sources, too. `id` is the source id, `tab` is 1-based. */
const SHOP_TABS: readonly (readonly [id: number, name: string, link: number, shop: number, tab: number])[] = [
  [15, '钻石商店', 21_401, Shop.DIAMONDS, 1],
  [20, '钻石商店', ownLink(Owner.COSTUMES, 3), Shop.DIAMONDS, 2],
  [21, '钻石商店', ownLink(Owner.COSTUMES, 4), Shop.DIAMONDS, 3],
  [19, '钻石商店', ownLink(Owner.COSTUMES, 1), Shop.DIAMONDS, 4],
  [16, '宝物商店', 905, Shop.TREASURES, 1],
  [38, '宝物商店', 910, Shop.TREASURES, 2],
  [7, '神纹商店', 906, Shop.RUNES, 1],
  [37, '神纹商店', 909, Shop.RUNES, 2],
  [6, '竞技商店', 904, Shop.ARENA, 1],
  [36, '竞技商店', 908, Shop.ARENA, 2],
  [5, '公会商店', 903, Shop.GUILD, 1],
  [35, '公会商店', 907, Shop.GUILD, 2],
  [33, '跨服商店', 911, Shop.CROSS_SERVER, 1],
  [39, '跨服商店', 913, Shop.CROSS_SERVER, 2],
  [34, '招募商店', 912, Shop.RECRUIT, 1],
  // These two come last, because they show only some of their goods at a time.
  [3, '英雄商店', 901, Shop.HEROES, 1],
  [4, '装备商店', 902, Shop.EQUIPMENT, 1],
];
/** Source id of the secret shop. */
const SECRET_SHOP = 73;
/** The event shops. They are sources only of goods that no other shop sells. */
const EVENT_SHOPS: readonly (readonly [id: number, name: string, link: number, shop: number])[] = [
  [70, '活动兑换', ownLink(Owner.DRAWS, 8), EventShop.EXCHANGE],
  [71, '庆典兑换', ownLink(Owner.ACTIVITIES, 9), EventShop.TITLE],
  [72, '新春商店', ownLink(Owner.ACTIVITIES, 2), EventShop.HOLIDAY],
  [SECRET_SHOP, '神秘商店', ownLink(Owner.ACTIVITIES, 12), EventShop.SECRET],
];

const source = (id: number, $_name: string, $_linkId: number) => ({ id, $_name, $_linkId });
const icon = (id: number): number => ownLink(Owner.HOME, id);
const dungeon = (tab: number): number => ownLink(Owner.DUNGEONS, tab);
export const sources = block(ItemTujingCVO, [
  ...[...SHOP_TABS, ...EVENT_SHOPS].map(([id, name, link]) => source(id, name, link)),
  source(Source.IDLE, '挂机收益', 3700),
  source(Source.RECRUIT, '英雄招募', 300),
  source(Source.CHARGE, '充值', 2817),
  source(Source.BOSS, '世界首领', 2700),
  source(Source.OLD_HEROES, '分解英雄', 801),
  source(Source.OLD_EQUIPMENT, '分解装备', 802),
  source(Source.OLD_TREASURES, '分解宝物', 803),
  source(Source.GOALS, '目标任务', 7000),
  source(Source.ASTROLABE, '星盘兑换', ownLink(Owner.RUNES, 1)),
  source(Source.CAMP_DUNGEON, '阵营副本', ownLink(Owner.ACTIVITIES, 6)),
  source(Source.FRIENDS, '好友赠送', ownLink(Owner.SOCIAL, 1)),
  source(Source.DONATIONS, '公会建设', ownLink(Owner.GUILD, 1)),
  source(Source.ARENA_FIGHTS, '竞技场', 1900),
  source(Source.LADDER, '天梯赛', ownLink(Owner.ACTIVITIES, 1)),
  source(Source.GUILD_HOME, '公会活动', 1201),
  source(Source.GUARD, '公会守卫', icon(Icon.$_GWARD)),
  source(Source.WARDROBE, '时装', ownLink(Owner.COSTUMES, 2)),
  source(Source.CRAWL, '奇险地牢', linkOf(2, 13)),
  source(Source.ADVENTURES, '冒险', ownLink(Owner.ADVENTURE, 1)),
  source(Source.MAIN_LINE, '主线奖励', 3700),
  source(Source.COMMISSIONS, '公会委托', ownLink(Owner.HEROES, 1)),
  source(Source.ADVENTURERS, '冒险者公会兑换', 2900),
  source(Source.TOWER, '无尽之塔', 1801),
  source(Source.DAILY_TASKS, '每日任务', ownLink(Owner.ACTIVITIES, 4)),
  source(Source.PETS, '宠物', ownLink(Owner.COSTUMES, 5)),
  source(Source.PASS, '勇者之证', icon(Icon.$_BRAVE)),
  source(Source.WAR_COLLEGE, '战争学院', linkOf(2, 15)),
  source(Source.DREAM_BOSS, '深渊梦境', linkOf(2, 17)),
  source(Source.GUILD_BOSS, '公会首领', linkOf(3, 5)),
  source(Source.GUILD_DUNGEON, '公会副本', 5500),
  source(Source.CHAMPIONSHIP, '冠军赛', icon(Icon.$_KF1V1WEEK)),
  source(Source.EXP_DUNGEON, '日常副本', dungeon(59)),
  source(Source.HERO_DUNGEON, '日常副本', dungeon(60)),
  source(Source.COIN_DUNGEON, '日常副本', dungeon(62)),
  source(Source.RUNE_DUNGEON, '日常副本', dungeon(63)),
  source(Source.EQUIPMENT_DUNGEON, '日常副本', dungeon(64)),
  source(Source.SEAL_MAP, '封印妖王', 12_401),
  source(Source.IDLE_DROP, '挂机掉落', ownLink(Owner.ACTIVITIES, 10)),
  source(Source.HOLIDAY_DROP, '挂机掉落', ownLink(Owner.ACTIVITIES, 11)),
  source(Source.LUCKY_WHEEL, '幸运转盘', icon(Icon.$_LUCKYTABLE)),
  source(Source.RECHARGE_WHEEL, '充值转盘', icon(Icon.$_PAYTABLE)),
  source(Source.TREASURE, '寻宝任务', icon(Icon.$_LOST_TREASURE)),
  source(Source.PACK_GROUP, '限时礼包', ownLink(Owner.ACTIVITIES, 13)),
  source(Source.EVENT_DRAW, '限时招募', ownLink(Owner.RECRUITING, 1)),
]);

/**
 * Returns the source ids of the shops that sell one of these items. If several tabs of a shop do, returns the first
 * one.
 */
function shopsWith(...items: readonly number[]): number[] {
  const goods = shopGoods.rows.filter(({ $_base_id }) => items.includes($_base_id));
  const sells = (shop: number, tab: number) =>
    goods.some(({ $_shop_id, $_index }) => $_shop_id === shop && $_index === tab);
  const tabs = SHOP_TABS.filter(([, , , shop, tab]) => sells(shop, tab));
  const firstTabs = tabs.filter(([, , , shop], i) => tabs.findIndex((other) => other[3] === shop) === i);
  return (firstTabs.length ? firstTabs : EVENT_SHOPS.filter(([, , , shop]) => sells(shop, 1))).map(([id]) => id);
}

/** Sources of currencies, by label. */
const moneySources: Readonly<Record<string, readonly number[]>> = {
  gold: [Source.CHARGE, Source.DAILY_TASKS],
  coin: [Source.IDLE, Source.COIN_DUNGEON],
  qingbao: [Source.IDLE],
  reward_coin: [Source.IDLE],
  exp: [Source.IDLE, Source.DAILY_TASKS],
  hero_exp: [Source.IDLE, Source.EXP_DUNGEON, Source.TOWER],
  soul: [Source.OLD_HEROES, Source.HERO_DUNGEON],
  iron: [Source.OLD_EQUIPMENT, Source.EQUIPMENT_DUNGEON],
  gouyu: [Source.OLD_TREASURES],
  stone: [Source.RUNE_DUNGEON],
  honor: [Source.ARENA_FIGHTS],
  donate: [Source.DONATIONS],
  guild_coin: [Source.GUILD_HOME],
  shouwei: [Source.GUARD],
  yuanzheng: [Source.CRAWL],
  charm: [Source.WARDROBE],
  zhaomu_coin: [Source.RECRUIT],
  kf1v1_coin: [Source.LADDER],
  kf1v1_guess: [Source.CHAMPIONSHIP],
  friend_xin: [Source.FRIENDS],
  xyb: [Source.LUCKY_WHEEL],
  heart_stone: [Source.RECHARGE_WHEEL],
  fanpai: [SECRET_SHOP],
  jinlin: [Source.IDLE_DROP],
  qiqiu: [Source.HOLIDAY_DROP],
  xslg: [Source.PACK_GROUP],
};

/** Sources of other goods by item id, in addition to the shops. */
const goodsSources: Readonly<Record<number, readonly number[]>> = {
  ...Object.fromEntries(
    artifacts.flatMap(({ id }) => [1, 2, 3].map((slot) => [partOf(id, slot), id < 1000 ? [Source.GOALS] : []])),
  ),
  ...Object.fromEntries(Object.values(partsOfAwards).map((part) => [part, [Source.MAIN_LINE]])),
  [ownItem(Owner.TASKS, 1)]: [Source.GOALS],
  [ownItem(Owner.TASKS, 2)]: [Source.GOALS],
  [ownItem(Owner.TASKS, 9)]: [Source.PASS],
  [ownItem(Owner.HEROES, 601)]: [Source.COMMISSIONS],
  [ownItem(Owner.HEROES, 602)]: [Source.ADVENTURERS],
  [ownItem(Owner.TRIALS, 1)]: [Source.DREAM_BOSS],
  [ownItem(Owner.TRIALS, 13)]: [Source.WAR_COLLEGE],
  [ownItem(Owner.ACTIVITIES, 1)]: [Source.TREASURE],
  [ownItem(Owner.RECRUITING, 51)]: [Source.EVENT_DRAW],
  [ownItem(Owner.GUILD_GROWTH, 1)]: [Source.GUILD_DUNGEON],
  [ownItem(Owner.GUILD_GROWTH, 41)]: [Source.GUILD_BOSS],
  [ownItem(Owner.GUILD_WARS, 1)]: [Source.GUARD],
  [ownItem(Owner.BOSSES, 2)]: [Source.BOSS],
  [FRAGMENT_BOX]: [Source.HERO_DUNGEON],
  // Points for daily and weekly tasks, and VIP experience
  90000010: [Source.DAILY_TASKS],
  90000024: [Source.DAILY_TASKS],
  90000099: [Source.CHARGE],
};

/** Returns the source ids of a good, best first. The list is empty if players cannot get it anywhere. */
export function sourcesOf(id: number): readonly number[] {
  const { group, object } = kindOf(id);
  switch (group) {
    case ItemsConst.$_GROUP_HERO:
      // The player has the main role from the start.
      if (object < 100) return [];
      // Shops come first, because recruiting gives random heroes.
      return [...shopsWith(id, heroFragment(object)), Source.RECRUIT];
    case ItemsConst.$_GROUP_HERO_CLIP:
      // In adventures, the player meets heroes who give him their fragments in return for sweets.
      return [...shopsWith(id), Source.ADVENTURES];
    case ItemsConst.$_GROUP_EQUIP: {
      const isTreasure = id >= piece(5, 0);
      if (!isTreasure) return [Source.IDLE, ...shopsWith(id, pieceFragment(id))];
      const shops = shopsWith(id, pieceFragment(id));
      // No shop sells treasures of quality 2, the lowest one. Their source is the shop with better ones.
      return shops.length ? shops : shopsWith(piece(5, 3));
    }
    case ItemsConst.$_GROUP_EQM_CLIP: {
      const shops = shopsWith(id);
      return shops.length ? shops : sourcesOf(pieceOfFragment(id));
    }
    case ItemsConst.$_GROUP_JINGLING:
      return shopsWith(spiritFragment(object));
    case ItemsConst.$_GROUP_ZHANLING:
      return shopsWith(SOUL_BOX);
    case ItemsConst.$_GROUP_SANTA_STONE:
      // The shops sell only stones of quality 3. Players make better ones from these.
      return shopsWith(stoneItem(Math.floor((id % 1_000_000) / 100), 3));
    case ItemsConst.$_GROUP_DRESS:
    case ItemsConst.$_GROUP_PET_DRESS: {
      const shops = shopsWith(id);
      if (shops.length) return shops;
      return [group === ItemsConst.$_GROUP_DRESS ? Source.WARDROBE : Source.PETS];
    }
    case ItemsConst.$_GROUP_MONEY:
      return moneySources[moneys.find((money) => money.id === id)?.label ?? ''] ?? goodsSources[id] ?? [];
    case ItemsConst.$_GROUP_MAOXIAN:
      return [Source.ADVENTURES];
    default:
      return [
        ...(goodsSources[id] ?? []),
        ...shopsWith(id),
        ...(REWARD_MATERIALS.includes(id) ? [Source.ADVENTURES] : []),
      ];
  }
}
