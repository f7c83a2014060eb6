import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { Owner, ownItem, ownLink } from '../../content/ids';
import { linkOf } from '../../scene/buildings/places';

// Ids of links: see `core/viewLinks.ts`
const HEROES = 400;
const FORGE = linkOf(1, 1);
const RUNES = linkOf(1, 5);
const BEYOND = linkOf(1, 7); // growth of heroes beyond 10 stars
const COSTUMES = ownLink(Owner.COSTUMES, 2);
const SPIRITS = 6200;
const DUNGEON_CRAWL = linkOf(2, 13);

/** Links to the screens on which players use items, each with the first and the last id of these items. */
const linksByItem: readonly (readonly [link: number, first: number, last?: number])[] = [
  [300, 40_000_001, 40_000_002], // recruiting
  [ownLink(Owner.SOCIAL, 4), 40_000_011], // changing the name
  [HEROES, 40_000_021, 40_000_022],
  [ownLink(Owner.EQUIPMENT, 3), 40_000_031],
  [ownLink(Owner.EQUIPMENT, 4), 40_000_032],
  [RUNES, 40_000_041, 40_000_042],
  [SPIRITS, 40_000_051, 40_000_052],
  [HEROES, 40_000_061],
  [linkOf(2, 10), 40_000_067], // bounties
  [DUNGEON_CRAWL, 40_000_068, 40_000_072],
  [FORGE, ownItem(Owner.EQUIPMENT, 1), ownItem(Owner.EQUIPMENT, 2)],
  [linkOf(1, 9), ownItem(Owner.RECRUITING, 1)], // targeted recruiting
  [ownLink(Owner.RECRUITING, 2), ownItem(Owner.RECRUITING, 2)], // targeted recruiting: exchanging heroes
  [ownLink(Owner.RECRUITING, 3), ownItem(Owner.RECRUITING, 3)], // hero house: exchanging heroes
  [BEYOND, ownItem(Owner.HEROES, 501), ownItem(Owner.HEROES, 503)],
  [2900, ownItem(Owner.HEROES, 601), ownItem(Owner.HEROES, 602)], // adventurer's guild
  [7000, ownItem(Owner.TASKS, 1)], // goals
  [ownLink(Owner.TASKS, 3), ownItem(Owner.TASKS, 2)], // infusing artifacts
  [ownLink(Owner.TASKS, 2), ownItem(Owner.TASKS, 11), ownItem(Owner.TASKS, 199)], // artifact parts
  [SPIRITS, ownItem(Owner.SPIRITS, 1)],
  [ownLink(Owner.RUNES, 1), ownItem(Owner.RUNES, 121), ownItem(Owner.RUNES, 122)], // astrolabe
  [COSTUMES, ownItem(Owner.COSTUMES, 1), ownItem(Owner.COSTUMES, 2)],
  [DUNGEON_CRAWL, ownItem(Owner.DUNGEONS, 11)],
  [ownLink(Owner.DUNGEONS, 1), ownItem(Owner.DUNGEONS, 109), ownItem(Owner.DUNGEONS, 110)], // camp stamps
  [2701, ownItem(Owner.BOSSES, 1)], // world bosses for VIPs
  [12_401, ownItem(Owner.BOSSES, 11)], // seal map
  [linkOf(2, 15), ownItem(Owner.TRIALS, 11), ownItem(Owner.TRIALS, 13)], // war college
  [linkOf(2, 16), ownItem(Owner.TREASURE, 1), ownItem(Owner.TREASURE, 2)], // treasure dig
  [ownLink(Owner.ACTIVITIES, 1), ownItem(Owner.CROSS_SERVER, 1)], // cross-server ladder
  [linkOf(3, 3), ownItem(Owner.GUILD_GROWTH, 42), ownItem(Owner.GUILD_GROWTH, 43)], // guild technology
];
const linksByGroup: Readonly<Record<number, number>> = {
  [ItemsConst.$_GROUP_SANTA_STONE]: BEYOND,
  [ItemsConst.$_GROUP_SANTA_SKILL]: BEYOND,
  [ItemsConst.$_GROUP_BAOWU_SKILL]: FORGE,
};

/** Returns the columns of the item table that contain the link of an item. */
export function purposeOf(id: number, group: number) {
  const entry = linksByItem.find(([, first, last = first]) => id >= first && id <= last);
  const link = entry?.[0] ?? linksByGroup[group];
  return link ? { $_isPrompt: 1, $_viewLinkId: link } : {};
}
