import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { DigConstant, SpiritTreasureConst as Type } from '../../../src/pve/treasure/SpiritTreasureConst';
import {
  SpiritTreasureConstCVO,
  SpiritTreasureEventCVO,
  SpiritTreasureGiftCVO,
  SpiritTreasureLimitCVO,
  SpiritTreasureMapCVO,
  SpiritTreasurePhaseCVO,
} from '../../../src/pve/treasure/tables';
import { bosses, monsters } from '../../content/cast';
import { Difficulty, enemiesOfWave, opensAt } from '../../content/curve';
import { goods } from '../../content/goods';
import { Scene } from '../../content/ids';
import { shopGoods } from '../../items/shop/tables';
import { block } from '../../tables/write';
import { LENS, MAP } from './goods';

// In the treasure dig, players dig at spots on a map. The level of the dig rises with the number of finished maps

/** The dig and the bounties (`pve/bounty`) have the same unlock rule. */
export const UNLOCK_RULE = OpenCVO.$_REWARD_TASK;
const DOUBLE_COST = 'gold,20';

export const constants = block(SpiritTreasureConstCVO, [
  { id: DigConstant.MAP, $_value: `item,${MAP.id},1` },
  { id: DigConstant.DOUBLE, $_value: DOUBLE_COST },
  { id: DigConstant.SCAN, $_value: `item,${LENS.id},1` },
  { id: DigConstant.SCENE, $_value: `${Scene.BATTLE + 3}` },
  { id: DigConstant.LENS_OFFER, $_value: `${shopGoods.rows.find(({ $_base_id }) => $_base_id === LENS.id)?.id}` },
]);
/** `id` is a value of `DigConstant`. */
export const costOf = (id: number): string => constants.get(id).$_value;

/** Number of finished maps at which each level ends. */
const MAPS_UNTIL_NEXT_LEVEL = [3, 8, 15, 25, 40, 60, 85, 115, 150, 200];
export const levelAt = (finished: number): number =>
  MAPS_UNTIL_NEXT_LEVEL.findIndex((need) => need > finished) + 1 || MAPS_UNTIL_NEXT_LEVEL.length;

// Events: the rewards, monsters and bombs that are under the spots. There is one set of events for about every ten role
// levels. The big rewards are an exception: they depend on the level of the dig, not on the role level

/** First role level of each set. */
const LEVEL_BANDS = [opensAt(UNLOCK_RULE), 45, 55, 65, 75, 85];
/** Returns the index of the set for a role level. */
export const bandAt = (level: number): number =>
  Math.max(
    0,
    LEVEL_BANDS.findLastIndex((from) => from <= level),
  );
const IDS_PER_SET = 100;

const SMALL_REWARDS = [['coin'], ['hero_exp'], [40_000_021], [40_000_031], [40_000_051], ['gold']] as const;
const BIG_REWARDS = [
  [40_000_001, 'gold'],
  [40_000_061, 'gold'],
  [40_000_022, 'gold'],
] as const;
/** Value of a reward in diamonds, divided by the role level. */
const WORTH = { small: 0.12, fight: 0.35 };
const bigRewardsAt = (level: number): string[] => BIG_REWARDS.map((things) => goods(95 + 15 * level, ...things));
/** Returns the highest amount of each item among the big rewards. */
function shownRewardsAt(level: number): string {
  const highest = new Map<string, number>();
  for (const gain of bigRewardsAt(level).join('|').split('|')) {
    const end = gain.lastIndexOf(',');
    const kind = gain.slice(0, end);
    highest.set(kind, Math.max(highest.get(kind) ?? 0, Number(gain.slice(end + 1))));
  }
  return Array.from(highest, ([kind, count]) => `${kind},${count}`).join('|');
}
const SCORE = { small: 5, great: 20, fight: 10, boom: 2 };

export const events = block(SpiritTreasureEventCVO, [
  ...LEVEL_BANDS.flatMap((level, band) => {
    const first = IDS_PER_SET * band;
    return [
      ...SMALL_REWARDS.map((things, i) => ({
        id: first + 1 + i,
        $_type: Type.$_EVENT_TYPE_NORMAL,
        $_score: SCORE.small,
        $_reward: goods(WORTH.small * level, ...things),
      })),
      ...[monsters[2].id, monsters[9].id, bosses[band % bosses.length].id].map((card, i) => ({
        id: first + 21 + i,
        $_type: Type.$_EVENT_TYPE_FIGHT,
        $_score: SCORE.fight,
        $_monster: enemiesOfWave(level, i > 1 ? Difficulty.NORMAL : Difficulty.EASY, [card])[0],
        $_reward: goods(WORTH.fight * level, 40_000_021, 'hero_exp'),
      })),
      { id: first + 31, $_type: Type.$_EVENT_TYPE_BOOM, $_score: SCORE.boom },
    ];
  }),
  ...MAPS_UNTIL_NEXT_LEVEL.flatMap((_, set) =>
    bigRewardsAt(set + 1).map(($_reward, i) => ({
      id: IDS_PER_SET * set + 11 + i,
      $_type: Type.$_EVENT_TYPE_AWARD,
      $_score: SCORE.great,
      $_reward,
    })),
  ),
]);
export const eventOf = (id: number) => events.get(id);
/**
 * Returns the ids of the events of a type. `band` is the index of the set for the role level, and `level` the level of
 * the dig.
 */
export function eventsOf(band: number, level: number, type: number): number[] {
  const set = type === Type.$_EVENT_TYPE_AWARD ? level - 1 : band;
  return events.rows
    .filter(({ id, $_type }) => Math.floor(id / IDS_PER_SET) === set && $_type === type)
    .map(({ id }) => id);
}

// Maps

const { $_EVENT_TYPE_NORMAL, $_EVENT_TYPE_AWARD, $_EVENT_TYPE_FIGHT, $_EVENT_TYPE_BOOM } = Type;
/** Types of the events under the spots of a map. A map with fewer spots uses only the first ones. */
export const EVENTS_OF_MAP = [
  $_EVENT_TYPE_AWARD,
  $_EVENT_TYPE_FIGHT,
  $_EVENT_TYPE_NORMAL,
  $_EVENT_TYPE_BOOM,
  $_EVENT_TYPE_NORMAL,
  $_EVENT_TYPE_NORMAL,
  $_EVENT_TYPE_FIGHT,
];

/**
 * Positions of the spots on each background. Leave space to the left of each spot, because a character who gives hints
 * can stand there.
 */
const BACKGROUNDS: readonly (readonly [back: string, ...points: string[]])[] = [
  ['bg1', '84,440', '306,442', '528,436', '110,668', '440,668', '90,894', '410,895'],
  ['bg2', '130,442', '440,436', '100,668', '460,664', '120,894', '410,891'],
  ['bg3', '110,442', '430,436', '84,668', '306,668', '528,664', '130,895', '440,894'],
  ['bg4', '90,436', '420,442', '130,664', '460,668', '90,891', '420,895'],
];
/** Returns the maps of a level. Each level uses all backgrounds. */
export const mapsOf = (level: number): number[] => BACKGROUNDS.map((_, i) => BACKGROUNDS.length * (level - 1) + i + 1);
const backgroundOf = (map: number): number => (map - 1) % BACKGROUNDS.length;
export const maps = block(
  SpiritTreasureMapCVO,
  MAPS_UNTIL_NEXT_LEVEL.flatMap((_, i) =>
    mapsOf(i + 1).map((id) => {
      const [$_back, ...points] = BACKGROUNDS[backgroundOf(id)];
      return {
        id,
        $_back,
        $_showAward: shownRewardsAt(i + 1),
        ...Object.fromEntries(points.map((point, n) => [`$_pos${n + 1}`, point])),
      };
    }),
  ),
);
/** Returns the number of spots on a map. */
export const spotsOf = (map: number): number => BACKGROUNDS[backgroundOf(map)].length - 1;

/** On higher levels, the player can dig at more spots. */
export const phases = block(
  SpiritTreasurePhaseCVO,
  MAPS_UNTIL_NEXT_LEVEL.map((_, i) => ({
    $_phase: i + 1,
    id: i + 1,
    num: 4 + (i > 2 ? 1 : 0) + (i > 6 ? 1 : 0),
    $_mapId: mapsOf(i + 1).join(),
    $_eventList: '',
    $_islandRes: `island${1 + (i % 3)}`,
  })),
);
export const limits = block(
  SpiritTreasureLimitCVO,
  MAPS_UNTIL_NEXT_LEVEL.map(($_need, i) => ({
    $_phase: i + 1,
    $_need,
    $_showAward: shownRewardsAt(i + 1),
  })),
);

const GIFT_COUNT = 20;
const giftRewards = [
  [40_000_021, 'coin'],
  [40_000_031, 'gold'],
  [40_000_051, 'hero_exp'],
  [40_000_061, 'coin'],
  [40_000_001, 40_000_022, 'gold'],
] as const;
export const gifts = block(
  SpiritTreasureGiftCVO,
  Array.from({ length: GIFT_COUNT }, (_, i) => {
    const isGreat = i % 5 === 4;
    return {
      id: i + 1,
      // A map brings about 40 points, so players need several maps for a gift.
      $_need: 50 * (i + 1) + 10 * i * i,
      $_reward: goods((isGreat ? 300 : 80) + 10 * i, ...giftRewards[i % 5]),
      $_rewardAni: isGreat ? 'diamond_orange1' : '',
      $_giftRes: `jlbz_gift${isGreat ? 2 : 1}`,
      $_openRes: `jlbz_gift${isGreat ? 2 : 1}_open`,
      ani: 'jlbz_gift_eff',
    };
  }),
);
