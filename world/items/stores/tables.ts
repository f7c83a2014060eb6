import { DailyActivityId } from '../../../src/home/icons/IconConst';
import { ItemsConst as Kind } from '../../../src/items/stores/ItemsConst';
import { HechengCVO, ItemGiftCVO, ItemsCVO, ItemTujingCVO } from '../../../src/items/stores/tables';
import { allGoods, fragmentsOf, type Good, goods, moneys } from '../../content/goods';
import { heroFragment, Owner, ownItem, ownLink, pieceFragment, Shop, spiritFragment } from '../../content/ids';
import { PAYS } from '../../pve/adventure/goods';
import { linkOf } from '../../scene/buildings/places';
import { block, type TableRows } from '../../tables/write';
import { partsOfAwards } from '../../tasks/artifacts/parts';
import { EventShop, shopGoods } from '../shop/tables';
import { choices, SOUL_BOX } from './gifts';
import { isSingle, kindOf } from './kinds';
import { purposeOf } from './purposes';

export type ItemRow = Parameters<typeof block<(typeof ItemsCVO)['fields']>>[1][number];

/** Where things are found: the name of the place and the link that leads there. */
const Source = {
  IDLE: 1,
  RECRUIT: 2,
  HEROES: 3,
  EQUIPMENT: 4,
  GUILD: 5,
  ARENA: 6,
  RUNES: 7,
  CHARGE: 8,
  BOSS: 9,
  EVENTS: 10,
  OLD_HEROES: 11,
  OLD_EQUIPMENT: 12,
  OLD_TREASURES: 13,
  GOALS: 14,
  DIAMONDS: 15,
  TREASURES: 16,
  // Told by the goods themselves
  ASTROLABE: 17,
  CAMP_DUNGEON: 18,
  COSTUMES: 19,
  WEEKLY: 20,
  PETS: 21,
  // What brings a money of its own
  FRIENDS: 22,
  DONATIONS: 23,
  ARENA_FIGHTS: 24,
  LADDER: 25,
  GUILD_HOME: 26,
  GUARD: 27,
  DUNGEONS: 28,
  WARDROBE: 29,
  CRAWL: 30,
  ADVENTURES: 31,
  MAIN_LINE: 32,
  CROSS_SERVER: 33,
  RECRUITING: 34,
};
const sources = block(ItemTujingCVO, [
  { id: Source.IDLE, $_name: '挂机收益', $_linkId: 3700 },
  { id: Source.RECRUIT, $_name: '英雄招募', $_linkId: 300 },
  { id: Source.HEROES, $_name: '英雄商店', $_linkId: 901 },
  { id: Source.EQUIPMENT, $_name: '装备商店', $_linkId: 902 },
  { id: Source.GUILD, $_name: '公会商店', $_linkId: 903 },
  { id: Source.ARENA, $_name: '竞技商店', $_linkId: 904 },
  { id: Source.RUNES, $_name: '神纹商店', $_linkId: 906 },
  { id: Source.CHARGE, $_name: '充值', $_linkId: 3100 },
  { id: Source.BOSS, $_name: '世界首领', $_linkId: 2700 },
  { id: Source.EVENTS, $_name: '限时活动', $_linkId: 2800 },
  { id: Source.OLD_HEROES, $_name: '分解英雄', $_linkId: 801 },
  { id: Source.OLD_EQUIPMENT, $_name: '分解装备', $_linkId: 802 },
  { id: Source.OLD_TREASURES, $_name: '分解宝物', $_linkId: 803 },
  { id: Source.GOALS, $_name: '目标任务', $_linkId: 7000 },
  { id: Source.DIAMONDS, $_name: '钻石商店', $_linkId: 21_401 },
  { id: Source.COSTUMES, $_name: '钻石商店', $_linkId: ownLink(Owner.COSTUMES, 1) },
  { id: Source.WEEKLY, $_name: '钻石商店', $_linkId: ownLink(Owner.COSTUMES, 3) },
  { id: Source.PETS, $_name: '钻石商店', $_linkId: ownLink(Owner.COSTUMES, 4) },
  { id: Source.TREASURES, $_name: '宝物商店', $_linkId: 905 },
  { id: Source.ASTROLABE, $_name: '星盘兑换', $_linkId: ownLink(Owner.RUNES, 2) },
  { id: Source.CAMP_DUNGEON, $_name: '阵营副本', $_linkId: ownLink(Owner.ACTIVITIES, 6) },
  { id: Source.FRIENDS, $_name: '好友赠送', $_linkId: ownLink(Owner.SOCIAL, 1) },
  { id: Source.DONATIONS, $_name: '公会建设', $_linkId: ownLink(Owner.GUILD, 1) },
  { id: Source.ARENA_FIGHTS, $_name: '竞技场', $_linkId: 1900 },
  { id: Source.LADDER, $_name: '天梯赛', $_linkId: ownLink(Owner.ACTIVITIES, 1) },
  { id: Source.GUILD_HOME, $_name: '公会活动', $_linkId: 1201 },
  { id: Source.GUARD, $_name: '公会守卫', $_linkId: ownLink(Owner.HOME, DailyActivityId.$_GWARD) },
  { id: Source.DUNGEONS, $_name: '日常副本', $_linkId: linkOf(2, 5) },
  { id: Source.CRAWL, $_name: '奇险地牢', $_linkId: linkOf(2, 13) },
  { id: Source.ADVENTURES, $_name: '冒险', $_linkId: ownLink(Owner.ADVENTURE, 1) },
  { id: Source.WARDROBE, $_name: '时装', $_linkId: ownLink(Owner.COSTUMES, 2) },
  { id: Source.MAIN_LINE, $_name: '主线奖励', $_linkId: 3700 },
  { id: Source.CROSS_SERVER, $_name: '跨服商店', $_linkId: 911 },
  { id: Source.RECRUITING, $_name: '招募商店', $_linkId: 912 },
]);

/** The shops among them; each is named for what it sells, and for nothing else. */
const SHOPS: readonly (readonly [source: number, shop: number])[] = [
  [Source.DIAMONDS, Shop.DIAMONDS],
  [Source.HEROES, Shop.HEROES],
  [Source.EQUIPMENT, Shop.EQUIPMENT],
  [Source.TREASURES, Shop.TREASURES],
  [Source.RUNES, Shop.RUNES],
  [Source.ARENA, Shop.ARENA],
  [Source.GUILD, Shop.GUILD],
  [Source.CROSS_SERVER, Shop.CROSS_SERVER],
  [Source.RECRUITING, EventShop.RECRUIT],
];
/** The tabs of the diamond shop, from 1 on. */
const DIAMOND_TABS = [Source.DIAMONDS, Source.WEEKLY, Source.PETS, Source.COSTUMES];
const shopsWith = (item: number): number[] =>
  SHOPS.flatMap(([source, shop]) => {
    const offer = shopGoods.rows.find(({ $_shop_id, $_base_id }) => $_shop_id === shop && $_base_id === item);
    if (!offer) return [];
    return source === Source.DIAMONDS ? DIAMOND_TABS[offer.$_index - 1] : source;
  });

/** Where there is more of a money than idling and events give. */
const moneySources: Readonly<Record<string, readonly number[]>> = {
  gold: [Source.CHARGE, Source.EVENTS],
  soul: [Source.OLD_HEROES],
  iron: [Source.OLD_EQUIPMENT],
  gouyu: [Source.OLD_TREASURES],
  stone: [Source.DUNGEONS],
  honor: [Source.ARENA_FIGHTS],
  donate: [Source.DONATIONS],
  guild_coin: [Source.GUILD_HOME],
  shouwei: [Source.GUARD],
  yuanzheng: [Source.CRAWL],
  charm: [Source.WARDROBE],
  zhaomu_coin: [Source.RECRUIT],
  kf1v1_coin: [Source.LADDER],
  friend_xin: [Source.FRIENDS],
};

/** Medals and what artifacts take, which no shop sells; those of the ninth artifact on are for events. */
const isOfGoals = (id: number): boolean => id > ownItem(Owner.TASKS, 0) && id < ownItem(Owner.TASKS, 90);
const ofMainLine = Object.values(partsOfAwards);

function sourcesOf(id: number): readonly number[] {
  const { group, object } = kindOf(id);
  switch (group) {
    case Kind.$_GROUP_HERO:
      // Copies for his stars are sure in shops, whole or in fragments.
      return [...new Set([...shopsWith(id), ...shopsWith(heroFragment(object)), Source.RECRUIT])];
    case Kind.$_GROUP_EQUIP: {
      const isWorn = id < 11_050_000;
      return [...(isWorn ? [Source.IDLE] : []), ...shopsWith(id), ...(isWorn ? [] : [Source.EVENTS])];
    }
    case Kind.$_GROUP_JINGLING:
      return [...shopsWith(spiritFragment(object)), Source.EVENTS];
    case Kind.$_GROUP_EQM_CLIP:
      return [...shopsWith(id), Source.BOSS];
    case Kind.$_GROUP_MONEY:
      return moneySources[moneys.find((money) => money.id === id)?.label ?? ''] ?? [Source.IDLE, Source.EVENTS];
    case Kind.$_GROUP_MAOXIAN:
      return [Source.ADVENTURES];
    case Kind.$_GROUP_COMMON:
      if (ofMainLine.includes(id)) return [Source.MAIN_LINE];
      return isOfGoals(id) ? [Source.GOALS] : placesOrEvents(id);
    default:
      return placesOrEvents(id);
  }
}
/** Events bring something else each week: who is sent there may look for it in vain. */
function placesOrEvents(id: number): readonly number[] {
  const known = [...shopsWith(id), ...(PAYS.includes(id) ? [Source.ADVENTURES] : [])];
  return known.length ? known : [Source.EVENTS];
}

/** Any war soul comes from so many of them. */
const SOUL_FRAGMENT = 40_000_062;

/** Half of what it is worth comes back as the money of its kind. */
export function smelt({ id, worth }: Good): string {
  const { group, type } = kindOf(id);
  if (group === Kind.$_GROUP_ZHANLING) return goods(worth / 2, SOUL_FRAGMENT);
  const isPiece = group === Kind.$_GROUP_EQUIP;
  const label = group === Kind.$_GROUP_HERO ? 'soul' : Kind.f_isEqm(type) ? 'iron' : type === 7 ? 'stone' : 'gouyu';
  return worth && (isPiece || group === Kind.$_GROUP_HERO) ? goods(worth / 2, label) : '';
}

/** The window of an item has room for two places; a third, which it cuts a little, is worth it for heroes. */
const mostSources = (group: number): number => (group === Kind.$_GROUP_HERO ? 3 : 2);
const rowOf = (good: Good, $_sort: number): ItemRow => {
  const { group, type, object } = kindOf(good.id);
  return {
    id: good.id,
    $_imgId1: good.image,
    $_name: good.name,
    $_quality: good.quality,
    $_desc: good.text,
    $_sort,
    $_group: group,
    $_type: type,
    $_objBase: object,
    $_overlap: isSingle(good.id) ? 1 : 9999,
    $_smelt: smelt(good),
    $_desc_output: sourcesOf(good.id).slice(0, mostSources(group)).join('|'),
    $_iconSize: '92x97',
    ...(!good.row?.$_usable && purposeOf(good.id, good.row?.$_group ?? group)),
    ...good.row,
  };
};

/** What fragments become. */
export const recipes = block(HechengCVO, [
  { $_itemBase: SOUL_BOX, f_loss: `item,${SOUL_FRAGMENT},5` },
  ...allGoods().flatMap(({ id }) => {
    const { group, type, object } = kindOf(id);
    const isPiece = group === Kind.$_GROUP_EQUIP && !Kind.f_isShenwen(type);
    const part =
      (group === Kind.$_GROUP_HERO && heroFragment(object)) ||
      (group === Kind.$_GROUP_JINGLING && spiritFragment(object)) ||
      (isPiece && pieceFragment(id));
    return part ? { $_itemBase: id, f_loss: `item,${part},${fragmentsOf(id)}` } : [];
  }),
]);

const gifts = Object.entries(choices).flatMap(([gift, offers]) =>
  offers.map(($_gains, i) => ({ $_itemBase: Number(gift), $_index: i + 1, $_gains })),
);

/** The rows of all goods, whoever has brought them: they are made when the file is written. */
export const itemTables: TableRows = {
  get item_data() {
    return [block(ItemsCVO, allGoods().map(rowOf))];
  },
  item_gift_data: [block(ItemGiftCVO, gifts)],
  item_util_data: [sources],
  f_getHecheng: [recipes],
};
