import { TuijianTeamCVO } from '../../../../src/hero/recruit/lineups/tables';
import { card, isBest, Location } from '../../../content/cast';
import { goods } from '../../../content/goods';
import { block } from '../../../tables/write';

/**
 * Recommended line-ups, as lists of cards. The screen shows the first card of a line-up as a large figure. There are
 * three levels (for beginners, for advanced players, and with the best heroes), each with a list for each camp.
 */
const teams = [
  [
    [
      [107, 106, 104, 105],
      [108, 107, 105, 101],
    ],
    [
      [206, 207, 203, 205],
      [207, 208, 205, 201],
    ],
    [
      [307, 308, 303, 305],
      [308, 306, 304, 301],
    ],
  ],
  [
    [
      [106, 109, 108, 103],
      [109, 108, 107, 106],
    ],
    [
      [208, 209, 206, 204],
      [209, 206, 207, 208],
    ],
    [
      [309, 307, 308, 305],
      [308, 309, 307, 302],
    ],
  ],
  [
    [
      [111, 109, 108, 110],
      [110, 111, 109, 108],
    ],
    [
      [211, 210, 208, 209],
      [210, 208, 209, 211],
    ],
    [
      [311, 310, 308, 309],
      [310, 308, 309, 311],
    ],
  ],
];

/**
 * Locations of the partners for combination skills. The partner of a hero has the location that follows the hero's own
 * location in this list. The partner of a supporter is a tank. Both heroes must have quality S or better.
 */
const PARTNER_ORDER: readonly number[] = [Location.TANK, Location.WARRIOR, Location.RANGED, Location.SUPPORT];
/** Returns the first two combination skills of a line-up, as texts such as "110,109". */
const combinationSkills = (team: readonly number[]) =>
  team
    .flatMap((id) => {
      const partnerPlace = PARTNER_ORDER[(PARTNER_ORDER.indexOf(card(id).location) + 1) % PARTNER_ORDER.length];
      const partner = team.find((other) => isBest(card(other)) && card(other).location === partnerPlace);
      return isBest(card(id)) && partner ? [`${id},${partner}`] : [];
    })
    .slice(0, 2);

/**
 * Values in diamonds of the rewards for having owned one, two, three and four heroes of a line-up. `LEVEL_FACTORS`
 * multiplies them, depending on the level of the line-up.
 */
const REWARD_VALUES = [30, 60, 150, 300];
const LEVEL_FACTORS = [1, 2, 4];
/** Items of the four rewards. The first three rewards also contain the currency `soul`, the last one diamonds. */
const REWARD_ITEMS = [40_000_021, 40_000_031, 40_000_001, 40_000_002];

export const lineUps = block(
  TuijianTeamCVO,
  teams.flatMap((camps, level) =>
    camps.flatMap((list, camp) =>
      list.map((team, i) => {
        const [award1, award2, award3, award4] = REWARD_VALUES.map((value, n) =>
          goods(value * LEVEL_FACTORS[level], REWARD_ITEMS[n], n < 3 ? 'soul' : 'gold'),
        );
        return {
          id: 100 * (level + 1) + 10 * (camp + 1) + i,
          $_type: level + 1,
          $_camp: camp + 1,
          $_heroId: team[0],
          $_conds: team.slice(1).join('|'),
          $_composeSkill: combinationSkills(team).join('|'),
          $_award1: award1,
          $_award2: award2,
          $_award3: award3,
          $_award4: award4,
        };
      }),
    ),
  ),
);
