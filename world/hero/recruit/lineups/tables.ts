import { TuijianTeamCVO } from '../../../../src/hero/recruit/lineups/tables';
import { card, isBest, Place } from '../../../content/cast';
import { goods } from '../../../content/goods';
import { block } from '../../../tables/write';

/** Line-ups by level and camp. The first card is the main hero. */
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

const ROUND: readonly number[] = [Place.TANK, Place.WARRIOR, Place.RANGED, Place.SUPPORT];
/**
 * Returns the first two combination skills of a team. The partner of a hero is one of the best heroes at the next
 * location in `ROUND`.
 */
const pairs = (team: readonly number[]) =>
  team
    .flatMap((one) => {
      const next = ROUND[(ROUND.indexOf(card(one).place) + 1) % ROUND.length];
      const partner = team.find((other) => isBest(card(other)) && card(other).place === next);
      return isBest(card(one)) && partner ? [`${one},${partner}`] : [];
    })
    .slice(0, 2);

/**
 * Value of the rewards for one to four heroes, and its multiplier by level. Only the reward for the whole team contains
 * diamonds.
 */
const WORTH = [30, 60, 150, 300];
const TIMES = [1, 2, 4];
const GIFTS = [40_000_021, 40_000_031, 40_000_001, 40_000_002];

export const lineUps = block(
  TuijianTeamCVO,
  teams.flatMap((camps, level) =>
    camps.flatMap((list, camp) =>
      list.map((team, i) => {
        const [award1, award2, award3, award4] = WORTH.map((worth, n) =>
          goods(worth * TIMES[level], GIFTS[n], n < 3 ? 'soul' : 'gold'),
        );
        return {
          id: 100 * (level + 1) + 10 * (camp + 1) + i,
          $_type: level + 1,
          $_camp: camp + 1,
          $_heroId: team[0],
          $_conds: team.slice(1).join('|'),
          $_composeSkill: pairs(team).join('|'),
          $_award1: award1,
          $_award2: award2,
          $_award3: award3,
          $_award4: award4,
        };
      }),
    ),
  ),
);
