import { ItemsConst as Kind } from '../../../src/items/stores/ItemsConst';
import { ownItem, ownLink } from '../../content/ids';
import { linkOf } from '../../scene/buildings/places';

const HEROES = 400;
const FORGE = linkOf(1, 1);
const RUNES = linkOf(1, 5);
const BEYOND = linkOf(1, 7);
const COSTUMES = ownLink(21, 2);
const SPIRITS = 6200;
const CRAWL = linkOf(2, 13);

/** Where things in the bag are used, from one number to another: rows of `core/viewLinks.ts`. */
const places: readonly (readonly [link: number, first: number, last?: number])[] = [
  [300, 40_000_001, 40_000_002], // recruiting
  [ownLink(17, 4), 40_000_011], // a new name
  [ownLink(17, 3), 40_000_012], // chat
  [HEROES, 40_000_021, 40_000_022],
  [FORGE, 40_000_031, 40_000_032],
  [RUNES, 40_000_041, 40_000_042],
  [SPIRITS, 40_000_051, 40_000_052],
  [HEROES, 40_000_061],
  [linkOf(2, 10), 40_000_067], // bounties
  [CRAWL, 40_000_068, 40_000_072],
  [FORGE, ownItem(6, 1), ownItem(6, 2)],
  [linkOf(1, 9), ownItem(11, 1), ownItem(11, 2)], // the astrologer
  [linkOf(1, 12), ownItem(11, 3)], // house of heroes
  [BEYOND, ownItem(12, 501), ownItem(12, 503)],
  [2900, ownItem(12, 601), ownItem(12, 602)], // adventurer's guild
  [7000, ownItem(14, 1)], // goals
  [ownLink(14, 3), ownItem(14, 2)], // infusing artifacts
  [ownLink(14, 2), ownItem(14, 11), ownItem(14, 199)], // their parts
  [SPIRITS, ownItem(19, 1)],
  [ownLink(20, 1), ownItem(20, 121), ownItem(20, 122)], // astrolabe
  [COSTUMES, ownItem(21, 1), ownItem(21, 2)],
  [CRAWL, ownItem(22, 11)],
  [ownLink(22, 1), ownItem(22, 109), ownItem(22, 110)], // camp stamps
  [2701, ownItem(24, 1)], // world bosses for VIPs
  [12_401, ownItem(24, 11)], // seal-monster map
  [linkOf(2, 15), ownItem(25, 11), ownItem(25, 13)], // war college
  [linkOf(2, 16), ownItem(26, 1), ownItem(26, 2)], // treasure dig
  [ownLink(13, 1), ownItem(27, 1)], // cross-server ladder
  [linkOf(3, 3), ownItem(28, 42), ownItem(28, 43)], // science of the guild
];
const byGroup: Readonly<Record<number, number>> = {
  [Kind.$_GROUP_SANTA_STONE]: BEYOND,
  [Kind.$_GROUP_SANTA_SKILL]: BEYOND,
  [Kind.$_GROUP_BAOWU_SKILL]: FORGE,
};

/** What leads there from the window of a thing that is not simply used up. */
export function purposeOf(id: number, group: number) {
  const place = places.find(([, first, last = first]) => id >= first && id <= last);
  const link = place?.[0] ?? byGroup[group];
  return link ? { $_isPrompt: 1, $_viewLinkId: link } : {};
}
