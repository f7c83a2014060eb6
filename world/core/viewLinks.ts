import { ViewLinkCVO } from '../../src/core/config/ViewLinkCVO';
import { raceLinks } from '../activity/goalrace/links';
import { Owner, ownLink } from '../content/ids';
import { iconLinks } from '../home/icons/tables';
import { buildingLinks } from '../scene/buildings/tables';
import { block } from '../tables/write';

/**
 * Targets of "go there" buttons: the unlock rule (`$_openId`), the kind of the target (`LinkType`, in `$_viewId`) and
 * its parameters.
 */
export const viewLinks = block(ViewLinkCVO, [
  { id: 200, $_openId: 19, $_viewId: 3 }, // bag
  { id: 300, $_openId: 21, $_viewId: 4 }, // recruitment
  { id: 400, $_openId: 22, $_viewId: 5 }, // heroes
  { id: 402, $_openId: 24, $_viewId: 5, $_params: '2' }, // hero stars
  { id: 403, $_openId: 78, $_viewId: 5, $_params: '3' }, // war souls
  { id: 404, $_openId: 121, $_viewId: 5, $_params: '4' }, // awakening
  { id: 801, $_openId: 75, $_viewId: 51, $_params: '22' }, // decomposing heroes
  // Decomposing items. The first parameter is the tab, the last one is the kind of items.
  { id: 802, $_openId: 29, $_viewId: 9, $_params: '3|1||5' }, // equipment
  { id: 803, $_openId: 29, $_viewId: 9, $_params: '3|1||2' }, // treasures
  { id: 901, $_openId: 29, $_viewId: 10, $_params: '2' }, // shops: heroes
  { id: 902, $_openId: 29, $_viewId: 10, $_params: '3' }, // equipment
  { id: 903, $_openId: 2, $_viewId: 10, $_params: '5' }, // guild
  { id: 904, $_openId: 3, $_viewId: 10, $_params: '4' }, // arena
  { id: 905, $_openId: 70, $_viewId: 10, $_params: '6' }, // treasures
  { id: 906, $_openId: 14, $_viewId: 10, $_params: '7' }, // runes
  // The second tabs of the shops. Parameters: shop, camp (0 for none), 0-based index of the tab
  { id: 907, $_openId: 2, $_viewId: 10, $_params: '5|0|1' }, // guild
  { id: 908, $_openId: 3, $_viewId: 10, $_params: '4|0|1' }, // arena
  { id: 909, $_openId: 14, $_viewId: 10, $_params: '7|0|1' }, // runes
  { id: 910, $_openId: 70, $_viewId: 10, $_params: '6|0|1' }, // treasures
  { id: 913, $_openId: 80, $_viewId: 10, $_params: '8|0|1' }, // cross-server ladder
  { id: 911, $_openId: 80, $_viewId: 10, $_params: '8' }, // first tab of the shop for the cross-server ladder
  { id: 912, $_openId: 29, $_viewId: 10, $_params: '9' }, // recruitment shop
  { id: 1201, $_openId: 2, $_viewId: 12 }, // guild
  { id: 1503, $_openId: 2, $_viewId: 16, $_params: '5|0' }, // sending red packets to the guild
  { id: 1801, $_openId: 18, $_viewId: 19 }, // tower
  { id: 1900, $_openId: 3, $_viewId: 20 }, // arena
  { id: 2001, $_openId: 4, $_viewId: 21, $_params: '1' }, // rankings: power
  { id: 2002, $_openId: 4, $_viewId: 21, $_params: '2' }, // level
  { id: 2003, $_openId: 4, $_viewId: 21, $_params: '3' }, // stages
  { id: 2700, $_openId: 6, $_viewId: 28, $_params: '1' }, // world bosses
  { id: 2701, $_openId: 6, $_viewId: 28, $_params: '2' }, // world bosses for VIPs
  { id: 2800, $_viewId: 29 }, // timed activities
  { id: 2817, $_viewId: 32, $_params: '39' }, // where to get diamonds
  { id: 3100, $_viewId: 32 }, // recharge
  { id: 3102, $_viewId: 32, $_params: '42' }, // privileges
  { id: 3500, $_openId: 15, $_viewId: 36 }, // sanctuary
  { id: 3700, $_viewId: 38 }, // idle map
  { id: 2900, $_openId: 41, $_viewId: 30 }, // adventurer's guild
  { id: ownLink(Owner.HEROES, 1), $_openId: 1201, $_viewId: 30, $_params: '2' }, // commissions of the adventurer's guild
  { id: 5500, $_openId: 2, $_viewId: 56 }, // guild dungeon
  { id: 6200, $_openId: 86, $_viewId: 63 }, // spirits
  { id: 7000, $_viewId: 71 }, // goal tasks
  { id: 11300, $_openId: 115, $_viewId: 100 }, // activity reminder
  { id: 12401, $_openId: 124, $_viewId: 110 }, // seal map
  // Goal races on this server. The parameter is the tab.
  { id: 12200, $_viewId: 104, $_params: '73' }, // recruitment
  { id: 12201, $_viewId: 104, $_params: '95' }, // equipment
  { id: 12202, $_viewId: 104, $_params: '96' }, // runes
  { id: 12203, $_viewId: 104, $_params: '104' }, // camp stamps
  { id: 12204, $_viewId: 104, $_params: '107' }, // spirits
  // Goal races across servers
  { id: 12501, $_viewId: 111, $_params: '126' }, // war college
  { id: 12502, $_viewId: 111, $_params: '121' }, // adventure
  { id: 12504, $_viewId: 111, $_params: '123' }, // wishing pool
  { id: 12505, $_viewId: 111, $_params: '122' }, // bounties
  { id: 12506, $_viewId: 111, $_params: '124' }, // quick fights
  { id: 12507, $_viewId: 111, $_params: '158' }, // flipping cards
  { id: 12508, $_viewId: 111, $_params: '159' }, // wish summons
  { id: 13000, $_viewId: 11, $_params: '71' }, // tower fund
  { id: 21401, $_viewId: 10, $_params: '1' }, // diamond shop
  { id: ownLink(Owner.COSTUMES, 3), $_viewId: 10, $_params: '1|0|1' }, // diamond shop: weekly goods
  { id: ownLink(Owner.COSTUMES, 4), $_viewId: 10, $_params: '1|0|2' }, // diamond shop: pets
  { id: ownLink(Owner.COSTUMES, 1), $_viewId: 10, $_params: '1|0|3' }, // diamond shop: costumes
  { id: ownLink(Owner.ACTIVITIES, 2), $_viewId: 77, $_params: '115' }, // holiday shop
  { id: ownLink(Owner.ACTIVITIES, 3), $_viewId: 11, $_params: '15' }, // month cards
  { id: ownLink(Owner.ACTIVITIES, 4), $_viewId: 25 }, // daily tasks
  { id: ownLink(Owner.ACTIVITIES, 6), $_openId: 101, $_viewId: 81 }, // camp dungeon
  { id: ownLink(Owner.ACTIVITIES, 5), $_openId: 127, $_viewId: 114 }, // team contest
  { id: ownLink(Owner.ACTIVITIES, 1), $_openId: 80, $_viewId: 54 }, // cross-server ladder
  { id: ownLink(Owner.ACTIVITIES, 7), $_viewId: 77, $_params: '98' }, // card-flip board
  { id: ownLink(Owner.ACTIVITIES, 8), $_viewId: 77, $_params: '99' }, // wish summon
  { id: ownLink(Owner.ACTIVITIES, 9), $_openId: 100, $_viewId: 76, $_params: '52' }, // exchange shop of the celebration
  { id: ownLink(Owner.ACTIVITIES, 10), $_viewId: 29, $_params: '65' }, // idle drops
  { id: ownLink(Owner.ACTIVITIES, 11), $_openId: 119, $_viewId: 77, $_params: '108' }, // idle drops of the holiday
  { id: ownLink(Owner.ACTIVITIES, 12), $_viewId: 29, $_params: '57' }, // secret shop
  { id: ownLink(Owner.ACTIVITIES, 13), $_viewId: 32, $_params: '67' }, // pack groups
  { id: ownLink(Owner.RECRUITING, 1), $_openId: 21, $_viewId: 69 }, // event draw
  // targeted recruiting: exchanging heroes
  { id: ownLink(Owner.RECRUITING, 2), $_openId: 21, $_viewId: 49, $_params: '1' },
  { id: ownLink(Owner.RECRUITING, 3), $_openId: 74, $_viewId: 51, $_params: '23' }, // hero house: exchanging heroes
  { id: ownLink(Owner.EQUIPMENT, 3), $_openId: 28, $_viewId: 8, $_params: '3' }, // refining equipment
  { id: ownLink(Owner.EQUIPMENT, 4), $_openId: 71, $_viewId: 8, $_params: '4' }, // refining treasures
  // Daily dungeons, by tab
  ...[59, 60, 62, 63, 64].map((tab) => ({
    id: ownLink(Owner.DUNGEONS, tab),
    $_openId: 40,
    $_viewId: 27,
    $_params: `${tab}`,
  })),
  { id: ownLink(Owner.SOCIAL, 1), $_openId: 31, $_viewId: 24 }, // friends
  { id: ownLink(Owner.SOCIAL, 2), $_viewId: 95 }, // mails
  { id: ownLink(Owner.SOCIAL, 4), $_viewId: 43 }, // renaming
  { id: ownLink(Owner.TASKS, 2), $_viewId: 83 }, // artifacts
  { id: ownLink(Owner.TASKS, 3), $_viewId: 84 }, // infusing artifacts
  { id: ownLink(Owner.GUILD, 1), $_openId: 2, $_viewId: 14 }, // guild donations
  { id: ownLink(Owner.RUNES, 1), $_openId: 108, $_viewId: 91 }, // astrolabe
  { id: ownLink(Owner.COSTUMES, 2), $_openId: 66, $_viewId: 50 }, // costumes
  { id: ownLink(Owner.COSTUMES, 5), $_viewId: 105 }, // idle income
  { id: ownLink(Owner.DUNGEONS, 1), $_openId: 103, $_viewId: 82 }, // camp stamps
  { id: ownLink(Owner.ADVENTURE, 1), $_openId: 9, $_viewId: 34 }, // adventures
  { id: ownLink(Owner.TRIALS, 1), $_openId: 102, $_viewId: 85 }, // endless trial
  { id: ownLink(Owner.DRAWS, 8), $_viewId: 29, $_params: '17' }, // exchange shop
  { id: ownLink(Owner.DRAWS, 12), $_openId: 76, $_viewId: 11, $_params: '20' }, // wishing pool
  ...raceLinks,
  ...buildingLinks,
  ...iconLinks,
]);
