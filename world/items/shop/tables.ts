import { QuanMingConst as Kind } from '../../../src/activity/goalrace/QuanMingConst';
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { MoneyConst } from '../../../src/items/money/MoneyConst';
import { ShopConst } from '../../../src/items/shop/ShopConst';
import { ShopIndexCVO, ShopItemCvo, ShopTypeCVO } from '../../../src/items/shop/tables';
import { CAPSULE, WISH } from '../../activity/draws/tickets';
import { races } from '../../activity/goalrace/tables';
import { packShopGoods, packShops, packShopTabs } from '../../activity/packs/groups/shop';
import { periods } from '../../content/calendar';
import { heroes, isBest } from '../../content/cast';
import { joiningHeroes, opensAt } from '../../content/curve';
import { averageTier, equipment, findGood, findMoney, fullPrice, roundToTwoDigits, TIERS } from '../../content/goods';
import {
  eventShop,
  gift,
  heroFragment,
  heroItem,
  moneyItem,
  Owner,
  petCostumeItem,
  piece,
  pieceFragment,
  Shop,
  spiritFragment,
} from '../../content/ids';
import { sold as costumesSold } from '../../growth/costumes/goods';
import { PET_PRICES } from '../../growth/pets/goods';
import { CHEST } from '../../growth/spirits/equipment/pieces';
import { DUST } from '../../growth/spirits/goods';
import { BLUEPRINT, NOTES } from '../../guild/science/goods';
import { DRILL, TONGS, skills as treasureSkills } from '../../hero/equipment/tables';
import { bookItem, books, FORGE_STONE, HOLE_STONE, LOCK_CHAIN, stoneItem, TYPES } from '../../hero/growth/beyond/items';
import { MIRROR } from '../../hero/house/goods';
import { ORB, PILL } from '../../hero/recruit/target/goods';
import { merchantGoods, propGoods } from '../../pve/adventure/goods';
import { STAMP_HEART, STAMP_STONE } from '../../pve/campstamps/goods';
import { RESET } from '../../pve/crawl/goods';
import { LENS, MAP } from '../../pve/treasure/goods';
import { BLUE_ORB, RED_ORB, TICKET } from '../../pve/warcollege/goods';
import { TICKET as CHALLENGE } from '../../pvp/crossladder/goods';
import { block } from '../../tables/write';
import { partOf } from '../../tasks/artifacts/parts';
// Registers the gifts that are sold here.
import '../stores/gifts';

/** Tabs that the player can refresh show at most this many of their goods, chosen at random. */
export const GOODS_AFTER_REFRESH = 9;
/** For each VIP level, the number of refreshes that the player can pay for. */
const PAID_REFRESHES = Array.from({ length: 16 }, (_, vip) => `${vip},${2 + vip}`).join('|');

export const EventShop = {
  /** Sells goods for the items that the player collects in the event "idle drop". */
  EXCHANGE: eventShop(Owner.ACTIVITIES, 1),
  TITLE: eventShop(Owner.ACTIVITIES, 2),
  SECRET: eventShop(Owner.ACTIVITIES, 3),
  RANK: eventShop(Owner.ACTIVITIES, 4),
  HOLIDAY: eventShop(Owner.ACTIVITIES, 5),
  /**
   * Sells the goods that the seven-day targets ask the player to buy. The first and the second week of a server have
   * their own targets.
   */
  TARGETS: eventShop(Owner.TASKS, 1),
  /** The merchants in adventures. */
  ADVENTURE: eventShop(Owner.ADVENTURE, 1),
} as const;

/** By shop, the event during which it is open. Each round of the event has its own shop. */
const EVENTS = {
  [EventShop.EXCHANGE]: 'idleDrop',
  [EventShop.TITLE]: 'taskList',
  [EventShop.RANK]: 'race',
  [EventShop.HOLIDAY]: 'holiday',
} as const;
/**
 * Returns the id of the shop in round `n` of its event, 1-based. The ids of shop 13004 in the first three rounds are
 * 13004, 13402 and 13403.
 */
export const shopOf = (shop: keyof typeof EVENTS, n: number): number => (n === 1 ? shop : shop + 99 * (shop % 100) + n);
/**
 * Returns one result of `make` for each round. `make` receives the id of the shop and the first and last server day.
 */
const eachRound = <T>(shop: keyof typeof EVENTS, make: (id: number, first: number, last: number) => T): T[] =>
  periods(EVENTS[shop]).map(({ n, first, last }) => make(shopOf(shop, n), first, last));

// Shops

const shop = (id: number, name: string, level: number, $_type: number = ShopConst.$_SHOP_TYPE_NORMAL) => ({
  id,
  $_shop_id: id,
  $_type,
  $_shop_title: name,
  $_shop_icon: `shop_icon_${id}_png`,
  $_shop_name_icon: `label_shop_${id}_png`,
  ...(level > 1 && { $_cond: `lev,${level}`, $_desc: `${level}级开启` }),
});
export const shopTypes = block(ShopTypeCVO, [
  shop(Shop.DIAMONDS, '钻石商店', 1),
  shop(Shop.HEROES, '英雄商店', 14),
  shop(Shop.EQUIPMENT, '装备商店', 14),
  shop(Shop.ARENA, '竞技商店', 15),
  shop(Shop.GUILD, '公会商店', 18),
  shop(Shop.TREASURES, '宝物商店', 48),
  // Opens with the dungeon crawl, whose coins this shop also takes. The runes are unlocked later.
  shop(Shop.RUNES, '神纹商店', 32),
  shop(Shop.CROSS_SERVER, '跨服商店', 50),
  shop(Shop.RECRUIT, '招募商店', 14),
  ...eachRound(EventShop.EXCHANGE, (id) => shop(id, '活动兑换', 1, ShopConst.$_SHOP_TYPE_ACT_CHANGE)),
  ...eachRound(EventShop.TITLE, (id) => ({
    ...shop(id, '庆典兑换', 1, ShopConst.$_SHIO_TYPE_TITLEACT_CHANGE),
    $_banner: 'banner_title',
  })),
  { ...shop(EventShop.SECRET, '神秘商店', 1, ShopConst.$_SHOP_TYPE_SECRET_CHANGE), $_banner: 'banner_secret' },
  ...eachRound(EventShop.RANK, (id) => shop(id, '冲榜折扣', 1, ShopConst.$_SHOP_TYPE_ACTIVITY_RANK_CHANGE)),
  ...packShops,
]);

// Tabs

type Tab = Parameters<typeof block<(typeof ShopIndexCVO)['fields']>>[1][number];
const label = (name: string) => ({ $_icon1: `label_tab_shop${name}_1_png`, $_icon2: `label_tab_shop${name}_2_png` });
const { $_MONEY_GOLD, $_MONEY_COIN } = MoneyConst;
const tab = ($_shop_id: number, $_index: number, money: string, columns: Tab): Tab => {
  const currency = findMoney(money)?.type ?? 0;
  return {
    $_shop_id,
    $_index,
    $_money_icon1: currency,
    $_money_icon2: currency === $_MONEY_GOLD ? $_MONEY_COIN : $_MONEY_GOLD,
    ...columns,
  };
};
/** Columns of a tab that the player can refresh. */
const refreshable: Tab = {
  $_refresh_type: ShopConst.$_REFRESH_BY_PLAYER,
  $_free_count: 2,
  $_refresh_count: PAID_REFRESHES,
  $_label: 'gold',
  $_price: 20,
};
const daily: Tab = { $_refresh_type: ShopConst.$_REFRESH_TIME_DAY };
const weekly: Tab = { $_refresh_type: ShopConst.$_REFRESH_TIME_WEEK };
const monthly: Tab = { $_refresh_type: ShopConst.$_REFRESH_TIME_MONTH };
/** Columns of a tab whose goods never change. Its type is "refreshed by the player", but it allows no refreshes. */
const permanent = ($_desc: string): Tab => ({ $_refresh_type: ShopConst.$_REFRESH_BY_PLAYER, $_desc });
const onDays = (first: number, last: number): Tab => ({
  $_refresh_type: ShopConst.$_OPEN_DAYS,
  $_time: `{open,{${first},${last}}}`,
});

export const shopTabs = block(ShopIndexCVO, [
  tab(Shop.DIAMONDS, 1, 'gold', { ...label('daily'), ...daily }),
  tab(Shop.DIAMONDS, 2, 'gold', { ...label('weekly'), ...weekly }),
  tab(Shop.DIAMONDS, 3, 'gold', { ...label('pets'), ...permanent('每只宠物都会带回更多挂机收益') }),
  tab(Shop.DIAMONDS, 4, 'gold', { ...label('costumes'), ...weekly }),
  tab(Shop.HEROES, 1, 'soul', refreshable),
  tab(Shop.EQUIPMENT, 1, 'iron', refreshable),
  tab(Shop.ARENA, 1, 'honor', { ...label('goods'), ...daily }),
  tab(Shop.ARENA, 2, 'honor', { ...label('deals'), ...permanent('每件限购一次，等级越高，商品越好') }),
  tab(Shop.GUILD, 1, 'guild_coin', { ...label('goods'), ...daily }),
  tab(Shop.GUILD, 2, 'guild_coin', { ...label('monthly'), ...monthly }),
  tab(Shop.TREASURES, 1, 'gouyu', { ...label('goods'), ...weekly }),
  tab(Shop.TREASURES, 2, 'gouyu', { ...label('skills'), ...weekly }),
  tab(Shop.RUNES, 1, 'stone', { ...label('goods'), ...refreshable }),
  tab(Shop.RUNES, 2, 'yuanzheng', { ...label('crawl'), ...weekly }),
  tab(Shop.CROSS_SERVER, 1, 'kf1v1_coin', { ...label('goods'), ...weekly }),
  tab(Shop.CROSS_SERVER, 2, 'kf1v1_coin', { ...label('beyond'), ...weekly }),
  tab(Shop.RECRUIT, 1, 'zhaomu_coin', { ...label('goods'), ...weekly }),
  tab(Shop.RECRUIT, 2, 'gold', { ...label('weekly'), ...weekly }),
  ...eachRound(EventShop.EXCHANGE, (id, ...days) => tab(id, 1, 'gold', onDays(...days))),
  ...eachRound(EventShop.HOLIDAY, (id, ...days) => tab(id, 1, 'gold', onDays(...days))),
  ...eachRound(EventShop.TITLE, (id, ...days) => tab(id, 1, 'gold', onDays(...days))),
  tab(EventShop.SECRET, 1, 'gold', weekly),
  ...eachRound(EventShop.RANK, (id, ...days) => tab(id, 1, 'gold', onDays(...days))),
  tab(EventShop.TARGETS, 1, 'gold', onDays(1, 14)),
  tab(EventShop.ADVENTURE, 1, 'gold', daily),
  ...packShopTabs,
]);

// Goods

type Row = Parameters<typeof block<(typeof ShopItemCvo)['fields']>>[1][number];
interface Offer {
  /** Item id. */
  item: number;
  /** Number of items for one purchase. */
  count?: number;
  /** Maximum number of purchases, 0 for no limit. */
  limit?: number;
  /** Price in tenths of the full price. */
  discount?: number;
  /** Columns of the row that differ from the default. */
  columns?: Row;
}
const offer = (item: number, count = 1, limit = 0, discount = 10, columns: Row = {}): Offer => ({
  item,
  count,
  limit,
  discount,
  columns,
});

/** Returns the id of an item from the list in `content/goods.ts`. */
const common = (n: number) => 40_000_000 + n;
/** Columns of goods that players can buy from this level on. */
const fromLevel = (level: number): Row => ({ $_cond: `lev,${level}`, $_cond_desc: `${level}级可购买` });
/** Columns of goods for which the player pays with items. */
const exchange: Row = { $_type: 2 };
/** By item id, the unlock rule of the function that needs the item. Players can buy the item when the rule is met. */
const ruleOfItem: Readonly<Record<number, number>> = {
  [common(31)]: OpenCVO.$_EQM_JL_EQM,
  [common(32)]: OpenCVO.$_EQM_JL_BW,
  [common(41)]: OpenCVO.$_SHENWEN_QIANGHUA,
  [common(42)]: OpenCVO.$_SHENWEN_XILIAN,
  [common(51)]: OpenCVO.$_JINGLING,
  [common(52)]: OpenCVO.$_JINGLING,
  [common(61)]: OpenCVO.$_HERO_JUEXING,
  [common(62)]: OpenCVO.$_HERO_SOUL,
  [common(67)]: OpenCVO.$_REWARD_TASK,
  [common(68)]: OpenCVO.$_DILAO,
  [common(71)]: OpenCVO.$_DILAO,
  [common(72)]: OpenCVO.$_DILAO,
};

/**
 * Creates the goods of a tab, which are all sold for the same currency or item. Add new offers at the end: the id of a
 * good follows from its place in the list, and roles save their purchases by this id.
 */
function sell(shop: number, $_index: number, money: string, offers: readonly Offer[]): Row[] {
  const currency = findMoney(money) ?? findGood(Number(money));
  if (!currency?.worth) {
    throw new Error(`${money} has no worth, so prices in it cannot be calculated. Set its worth where it is defined.`);
  }
  return offers.map(({ item, count = 1, limit = 0, discount = 10, columns }, i) => {
    const full = fullPrice(`item,${item},${count}`);
    const rule = ruleOfItem[item];
    if (!full) {
      throw new Error(
        `Item ${item} has no worth, so its price cannot be calculated. Set its worth where it is defined.`,
      );
    }
    const price = Math.max(1, roundToTwoDigits((full * discount) / 10 / currency.worth));
    const terms = { ...(rule && fromLevel(opensAt(rule))), ...columns };
    return {
      id: shop * 1000 + 100 * $_index + i + 1,
      $_shop_id: shop,
      $_index,
      sort: i + 1,
      $_base_id: item,
      $_item_count: count,
      $_limit: limit,
      $_discount: discount,
      $_label1: money,
      $_price1: price,
      ...terms,
      // While the goods are locked, show their price below the condition, so that the player can save for them.
      $_cond_desc: terms.$_cond_desc && `${terms.$_cond_desc}<br/>${price}${currency.name}`,
    };
  });
}
const ofCamp = ($_camp: number): Row => ({ $_camp });

const heroFragments = heroes
  .filter((hero) => hero.quality !== 'C' && hero.quality !== 'B' && hero.quality !== 'SSS')
  .map((hero) => offer(heroFragment(hero.id), isBest(hero) ? 5 : 10, 1, 10, ofCamp(hero.camp)));
const SLOTS = [1, 2, 3, 4];
/** Tiers of the equipment, by item id. */
const tiers = new Map(TIERS.flatMap((_, i) => SLOTS.map((slot) => [equipment(slot, i + 1), i + 1] as const)));
/**
 * Offers of equipment in all tiers. A player can buy only two tiers: the one that average players of his level wear,
 * and the next one. `fromLevel` locks the higher tiers, and `isOutdated` removes the lower ones.
 */
const pieces = [...tiers].map(([item, tier]) => offer(item, 1, 2, 10, tier > 2 ? fromLevel(10 * tier - 15) : {}));
/** Returns whether these goods are equipment that is worse than that of an average player at this role level. */
export const isOutdated = ({ $_base_id }: { $_base_id: number }, level: number): boolean =>
  (tiers.get($_base_id) ?? TIERS.length) < averageTier(level);

/** Columns of goods that players of all levels can buy, regardless of `ruleOfItem`. */
const forAllLevels: Row = { $_cond: '', $_cond_desc: '' };
/** For each of the first 14 server days, one free item and one for half the price. */
const targets = sell(
  EventShop.TARGETS,
  1,
  'gold',
  Array.from({ length: 14 }, (_, i) => [
    offer(common([21, 31, 81][i % 3]), i % 3 === 2 ? 1 : 10, 1, 0, { $_price1: 0, ...forAllLevels }),
    offer(common([1, 2, 22, 32][i % 4]), [2, 1, 10, 20][i % 4], 1, 5, forAllLevels),
  ]).flat(),
);
/** Returns the two goods of a server day. */
export const targetGoods = (day: number): readonly Row[] => targets.slice(2 * (day - 1), 2 * day);

/** Goods that help in a race, by the kind of the race. */
const raceGoods: Readonly<Record<number, readonly Offer[]>> = {
  [Kind.$_QUANMING]: [offer(common(2), 5, 2, 6)],
  [Kind.$_QUANMING_ZHUANGBEI]: [offer(common(31), 100, 3, 4), offer(common(32), 50, 3, 5)],
  [Kind.$_QUANMING_SHENWEN]: [offer(common(41), 100, 3, 4), offer(common(42), 50, 3, 5)],
  [Kind.$_QUANMING_LONGYIN]: [offer(STAMP_STONE, 100, 3, 4), offer(STAMP_HEART, 50, 3, 5)],
  [Kind.$_QUANMING_JINGLING]: [offer(common(51), 100, 3, 4), offer(common(52), 50, 3, 5)],
};

/** Returns offers for the three parts of an event artifact. Players get the parts of other artifacts as rewards. */
const artifactParts = (id: number): Offer[] =>
  [1, 2, 3].map((slot) => ({ ...offer(partOf(id, slot), 1, 1), columns: exchange }));

export const shopGoods = block(ShopItemCvo, [
  ...targets,
  ...packShopGoods,
  ...[...merchantGoods, ...propGoods].map(({ id, item, price, limit, discount }, i) => ({
    id,
    $_shop_id: EventShop.ADVENTURE,
    $_index: 1,
    sort: i + 1,
    $_base_id: item,
    $_item_count: 1,
    $_limit: limit,
    $_discount: discount,
    $_label1: 'gold',
    $_price1: price,
  })),
  // If you change the discount of `common(1)`, `common(2)` or `gift(1)` here, also change it in `EventShop.SECRET` and
  // `EventShop.RANK`.
  ...sell(Shop.DIAMONDS, 1, 'gold', [
    offer(common(1), 1, 2, 5),
    offer(common(81), 1, 3),
    offer(common(21), 20, 2, 7),
    offer(common(31), 20, 2, 7),
    offer(gift(2), 1, 5, 5),
    offer(common(12), 5, 5, 8),
    offer(common(67), 1, 3, 8),
    offer(common(72), 2, 5),
    offer(common(68), 2, 5),
    offer(BLUE_ORB.id, 1, 2, 5, fromLevel(52)),
    offer(RED_ORB.id, 1, 2, 8, fromLevel(52)),
    offer(TICKET.id, 1, 3, 8, fromLevel(52)),
    offer(CHALLENGE.id, 1, 10, 10, fromLevel(50)),
  ]),
  ...sell(Shop.DIAMONDS, 2, 'gold', [
    offer(common(2), 1, 5, 6),
    offer(gift(1), 1, 3, 5),
    offer(common(22), 20, 3, 7, fromLevel(30)),
    offer(common(32), 20, 3, 7, fromLevel(48)),
    offer(common(42), 20, 3, 7, fromLevel(38)),
    offer(common(52), 20, 3, 7, fromLevel(41)),
    offer(DUST.id, 5, 3, 8, fromLevel(41)),
    offer(spiritFragment(6), 5, 2, 8, fromLevel(41)),
    offer(MAP.id, 1, 2, 10, fromLevel(33)),
    offer(LENS.id, 1, 5, 10, fromLevel(33)),
    offer(gift(12), 2, 3, 8, fromLevel(48)),
    offer(CHEST.id, 1, 5, 8, fromLevel(58)),
    offer(common(11), 1, 1),
  ]),
  ...sell(
    Shop.DIAMONDS,
    3,
    'gold',
    Object.keys(PET_PRICES).map((pet) => offer(petCostumeItem(Number(pet)), 1, 1, 10, fromLevel(31))),
  ),
  ...sell(
    Shop.DIAMONDS,
    4,
    'gold',
    costumesSold.map(([item, count, limit]) => offer(item, count, limit, 10, fromLevel(26))),
  ),
  ...sell(Shop.HEROES, 1, 'soul', [offer(MIRROR.id, 1, 5, 10, { ...fromLevel(44), $_camp: 0 }), ...heroFragments]),
  ...sell(Shop.RECRUIT, 1, 'zhaomu_coin', [
    offer(PILL.id, 1, 10),
    ...[106, 207, 308].map((card) => offer(heroFragment(card), 5, 2)),
    offer(common(1), 1, 3),
    offer(ORB.id, 1, 1),
  ]),
  ...sell(Shop.RECRUIT, 2, 'gold', [offer(ORB.id, 1, 5, 8), offer(PILL.id, 2, 10, 8)]),
  ...sell(Shop.EQUIPMENT, 1, 'iron', [
    // Stones for refining equipment and treasures. Even players who already wear the best pieces need these stones.
    ...[5, 10, 20, 30].map((count) => offer(common(31), count, 2)),
    offer(common(31), 20, 1, 8),
    ...[5, 10, 20].map((count) => offer(common(32), count, 2)),
    ...pieces,
  ]),
  ...sell(Shop.ARENA, 1, 'honor', [
    offer(common(21), 10, 5),
    offer(common(31), 10, 5),
    offer(common(1), 1, 1),
    // Fragments of the heroes who join the player during the campaign. They raise the stars of these heroes.
    ...joiningHeroes.map(([, card]) => offer(heroFragment(card), 10, 2)),
    offer(common(71), 1, 5),
    offer(common(72), 1, 5),
    ...[3, 4].map((spirit) => offer(spiritFragment(spirit), 4, 1, 10, fromLevel(41))),
  ]),
  ...sell(
    Shop.ARENA,
    2,
    'honor',
    [20, 30, 40, 50, 60, 70].map((level, i) => ({
      ...offer([heroItem(105), equipment(1, 4), heroItem(305), equipment(3, 6), heroItem(106), equipment(4, 8)][i]),
      limit: 1,
      discount: 5,
      columns: fromLevel(level),
    })),
  ),
  ...sell(Shop.GUILD, 1, 'guild_coin', [
    offer(NOTES, 10, 3, 10, fromLevel(35)),
    offer(BLUEPRINT, 1, 3, 10, fromLevel(35)),
    offer(common(22), 5, 5),
    offer(common(41), 10, 5),
    offer(common(51), 10, 5),
    ...[1, 2, 5].map((spirit) => offer(spiritFragment(spirit), 4, 1, 10, fromLevel(41))),
    offer(heroFragment(107), 5, 1),
    offer(heroFragment(207), 5, 1),
    offer(heroFragment(307), 5, 1),
  ]),
  ...sell(Shop.GUILD, 2, 'guild_coin', [
    offer(common(2), 2, 3, 8),
    ...[7, 9, 11].map((spirit) => offer(spiritFragment(spirit), 2, 4, 10, fromLevel(41))),
    ...SLOTS.map((slot) => offer(pieceFragment(equipment(slot, 8)), 10, 4, 10, fromLevel(55))),
  ]),
  ...sell(Shop.TREASURES, 1, 'gouyu', [
    ...[5, 6].flatMap((slot) => [3, 4, 5].map((quality) => offer(piece(slot, quality), 1, 2))),
    ...[5, 6].map((slot) => offer(pieceFragment(piece(slot, 6)), 5, 4)),
    ...[5, 6].map((slot) => offer(pieceFragment(piece(slot, 7)), 5, 4, 10, fromLevel(80))),
    offer(common(32), 10, 10),
  ]),
  ...sell(Shop.TREASURES, 2, 'gouyu', [
    offer(DRILL.id, 1, 2),
    offer(TONGS.id, 1, 5),
    // Cheap skills come first.
    ...[4, 5, 6].flatMap((color) =>
      treasureSkills.rows.filter(({ $_color }) => $_color === color).map(({ $_itemId }) => offer($_itemId, 1, 1)),
    ),
  ]),
  ...sell(Shop.RUNES, 1, 'stone', [
    ...[5, 10, 20, 30].map((count) => offer(common(41), count, 2)),
    ...[2, 5, 10, 20].map((count) => offer(common(42), count, 2)),
    offer(common(41), 20, 1, 8),
    offer(common(42), 10, 1, 8),
    offer(common(61), 5, 1),
    offer(common(62), 5, 1),
  ]),
  // The currency "yuanzheng" comes from the dungeon crawl.
  ...sell(Shop.RUNES, 2, 'yuanzheng', [
    offer(RESET.id, 1, 1),
    ...[68, 71, 72].map((potion) => offer(common(potion), 1, 5)),
    offer(common(41), 10, 5),
    offer(common(42), 5, 5),
    offer(common(22), 5, 3),
    offer(common(2), 1, 1),
  ]),
  ...sell(Shop.CROSS_SERVER, 1, 'kf1v1_coin', [
    offer(heroFragment(109), 5, 5),
    offer(heroFragment(209), 5, 5),
    offer(heroFragment(309), 5, 5),
    offer(common(2), 1, 3),
    offer(common(62), 20, 5),
    offer(common(61), 20, 5),
    ...[8, 10, 12].map((spirit) => offer(spiritFragment(spirit), 2, 4)),
  ]),
  // These items upgrade heroes with more than ten stars.
  ...sell(Shop.CROSS_SERVER, 2, 'kf1v1_coin', [
    offer(FORGE_STONE, 10, 10, 10, fromLevel(70)),
    offer(HOLE_STONE, 5, 10, 10, fromLevel(70)),
    offer(LOCK_CHAIN, 1, 3, 10, fromLevel(70)),
    // Three stones of one quality can be combined into a better one.
    ...TYPES.map((type) => offer(stoneItem(type, 3), 1, 20, 10, fromLevel(70))),
    ...books.map((_, i) => offer(bookItem(i + 1), 1, 1, 10, fromLevel(70))),
  ]),

  // Events
  ...eachRound(EventShop.EXCHANGE, (id) =>
    sell(id, 1, `${moneyItem(234)}`, [
      { ...offer(heroItem(106), 1, 1, 5), columns: exchange },
      { ...offer(common(1), 1, 3), columns: exchange },
      { ...offer(common(21), 20, 3, 5), columns: exchange },
      { ...offer(common(31), 20, 3, 5), columns: exchange },
      { ...offer(common(81), 1, 3, 5), columns: exchange },
      { ...offer(heroFragment(207), 10, 2, 5), columns: exchange },
      { ...offer(common(72), 2, 5), columns: exchange },
      { ...offer(common(71), 2, 5), columns: exchange },
      { ...offer(common(12), 5), columns: exchange },
      { ...offer(WISH.id, 1, 10, 8), columns: { ...exchange, sort: 0 } },
    ]),
  ).flat(),
  ...eachRound(EventShop.HOLIDAY, (id) =>
    sell(id, 1, `${moneyItem(241)}`, [
      { ...offer(common(1), 1, 2, 8), columns: exchange },
      { ...offer(common(2), 1, 1, 8), columns: exchange },
      { ...offer(common(22), 5, 3, 5), columns: exchange },
      { ...offer(common(72), 2, 5, 5), columns: exchange },
      { ...offer(common(12), 5), columns: exchange },
      ...artifactParts(1002),
    ]),
  ).flat(),
  ...eachRound(EventShop.TITLE, (id) =>
    sell(id, 1, `${moneyItem(17)}`, [
      { ...offer(heroItem(206)), limit: 1, columns: exchange },
      { ...offer(common(2), 3), limit: 3, columns: exchange },
      { ...offer(common(31), 20), limit: 10, columns: exchange },
      { ...offer(common(72), 5), columns: exchange },
      { ...offer(CAPSULE.id), limit: 10, columns: { ...exchange, sort: 0 } },
      ...artifactParts(1001),
    ]),
  ).flat(),
  ...sell(EventShop.SECRET, 1, 'gold', [
    offer(common(1), 10, 1, 5),
    offer(common(2), 5, 1, 6),
    offer(common(22), 50, 2, 4),
    offer(gift(1), 3, 1, 5),
    // Tickets of the card flip
    offer(moneyItem(239), 5, 2, 8),
  ]),
  ...periods('race').flatMap(({ n }) =>
    sell(shopOf(EventShop.RANK, n), 1, 'gold', [
      ...(raceGoods[races.find((race) => race.n === n)?.kind ?? 0] ?? []),
      offer(common(1), 5, 2, 5),
      offer(common(81), 5, 2, 6),
      offer(common(21), 100, 3, 4),
      offer(common(22), 50, 2, 4),
      offer(common(12), 10, 0, 6),
    ]),
  ),
]);
