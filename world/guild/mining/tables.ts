import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { type Curve, type Spot, spotOn } from '../../../src/guild/mining/curves';
import { GMingConst, GMingLabel } from '../../../src/guild/mining/GMingConst';
import { GMingBuyCVO, GMingCVO, GMingPathCVO } from '../../../src/guild/mining/tables';
import { Scene } from '../../content/ids';
import { pseudoRandom } from '../../content/pseudoRandom';
import { block } from '../../tables/write';

/**
 * Settings by their id. With these values, a visit to a near mine and back costs two of ten moves, and a beaten player
 * returns with too little HP to leave the base at once.
 */
export const settings = {
  [GMingLabel.MOVES]: 10,
  [GMingLabel.MOVE_COST]: 1,
  [GMingLabel.MOVE_PERIOD]: 600,
  [GMingLabel.MAX_MOVES]: 10,
  [GMingLabel.ATTACKS]: 5,
  [GMingLabel.ATTACK_PERIOD]: 1800,
  [GMingLabel.MAX_ATTACKS]: 10,
  [GMingLabel.HP]: 100,
  [GMingLabel.HP_BEATEN]: 20,
  [GMingLabel.HP_PERIOD]: 60,
  [GMingLabel.MAX_HP]: 100,
  [GMingLabel.CROWD_SIZE]: 6,
  [GMingLabel.CROWD_CUT]: 500,
  [GMingLabel.HOLDER_BONUS]: 2000,
  [GMingLabel.GUILD_BONUS]: 5000,
  [GMingLabel.HP_WON]: 5,
  [GMingLabel.HP_LOST]: 20,
  [GMingLabel.HP_DEFENDED]: 3,
  [GMingLabel.HP_DEFEATED]: 25,
  [GMingLabel.POWER_GAP]: 20_000,
  [GMingLabel.HP_DEFEATED_STRONGER]: 35,
  [GMingLabel.SPEED]: 0.2,
  [GMingLabel.FIGHT_TIME]: 90,
  /** The lava field. */
  [GMingLabel.FIGHT_SCENE]: Scene.BATTLE + 4,
  [GMingLabel.MIN_HP_OUTSIDE]: 40,
} as const;
const settingRows = block(
  LabelCVO,
  Object.entries(settings).map(([id, value]) => ({ id: Number(id), $_valueStr: `${value}` })),
);

// Points of the map in staggered rows. The base is at the lower left, and the best mines are far from it.

/** A mine, or the base. */
interface Mine {
  name: string;
  /** Quality of the ore: 1 (iron) to 4 (rubies). 0 for the base. */
  quality: number;
}
const mine = (name: string, quality: number): Mine => ({ name, quality });
/** The points of each row of the map, from left to right. The first row is at the bottom. */
const POINT_ROWS: readonly (readonly Mine[])[] = [
  [mine('大本营', 0), mine('黑石矿', 1), mine('老井矿', 1), mine('银沙矿', 2)],
  [mine('赤铁矿', 1), mine('风蚀矿', 1), mine('月银矿', 2)],
  [mine('雾谷矿', 1), mine('碎星矿', 2), mine('镜湖矿', 2), mine('金鳞矿', 3)],
  [mine('霜银矿', 2), mine('落日矿', 3), mine('龙脊矿', 3)],
  [mine('流金矿', 3), mine('炽心矿', 4), mine('王冠矿', 4), mine('熔岩矿', 4)],
];
const BASE_POSITION = { x: 140, y: 1256 };
/** Distance between two points of a row, and between two rows. */
const DISTANCE = { x: 340, y: 240 };
const placedPoints = POINT_ROWS.flatMap((mines, row) =>
  mines.map((mine, i) => ({
    ...mine,
    row,
    x: BASE_POSITION.x + DISTANCE.x * (i + (row % 2) / 2),
    y: BASE_POSITION.y - DISTANCE.y * row,
  })),
);
export const NAME_WIDTH = 130;
// By quality: the number of pits, in each of which one player can work, and his reward for ten minutes of work
const PITS = [0, 9, 9, 9, 12];
const REWARDS = [0, 3, 4, 6, 9];

export const points = block(
  GMingCVO,
  placedPoints.map(({ name, quality, x, y }, id) => ({
    id,
    $_name: name,
    $_quality: quality,
    $_maxNum: PITS[quality],
    $_place: `${x}|${y}`,
    $_reward: quality ? `donate,${REWARDS[quality]}` : '',
    $_battleWinGain: quality ? `donate,${10 * quality}|coin,${5000 * quality}` : '',
    $_battleLoseGain: quality ? `donate,${2 * quality}` : '',
    // The reward grows every ten minutes, at most 48 times. So after eight hours, the player must claim it to earn
    // more.
    $_rewardMax: quality ? 48 : 0,
    $_rewardOneMinute: quality ? 10 : 0,
    $_pointImg: `jtwk_point${quality}`,
    $_pitImg: `jtwk_pit${quality}`,
    $_pointName: `jtwk_name${id}`,
    $_pointNameWidth: NAME_WIDTH,
    $_pointTitle: `jtwk_title${id}`,
  })),
);

/** All points except the base. */
export const mines = points.rows.filter(({ id }) => id > 0);
/** Returns the numbers of the pits of a mine, from 1. */
export const pitsOf = (point: number): number[] => Array.from({ length: points.rows[point].$_maxNum }, (_, i) => i + 1);

/**
 * Creates the prices of one type. Each price applies while the player has bought at most `maxPurchases` moves, attacks
 * or HP that day.
 */
const pricesOf = ($_type: number, prices: readonly (readonly [maxPurchases: number, gold: number])[]) =>
  prices.map(([$_num, gold]) => ({ $_type, $_num, $_price: `gold,${gold}` }));
export const prices = block(GMingBuyCVO, [
  ...pricesOf(GMingConst.$_TYPE_MOVE, [
    [5, 5],
    [15, 10],
    [30, 20],
  ]),
  ...pricesOf(GMingConst.$_TYPE_ATK, [
    [3, 20],
    [8, 40],
    [15, 80],
  ]),
  ...pricesOf(GMingConst.$_TYPE_HP, [
    [100, 1],
    [300, 2],
  ]),
]);

// Ways

/** Offset from a point to the place where a figure stands. */
const FIGURE_OFFSET = { x: -66, y: 30 };
/** Offset from a point to the place where its ways meet. */
const WAY_OFFSET = { x: 11, y: 40 };
const spotAt = (id: number, { x, y }: Spot): Spot => ({ x: placedPoints[id].x + x, y: placedPoints[id].y + y });
/** Average distance of the control points of a curve from the straight line, in pixels. */
const BEND = 70;
/** Number of straight lines with which the length of a curve is measured. */
const SAMPLES = 24;

/** Pairs of points that are connected by a way, given by their ids. The two points are in adjacent rows. */
const neighbours = placedPoints.flatMap((point, from) =>
  placedPoints.flatMap((other, to) => {
    const isNear = other.row === point.row + 1 && Math.abs(other.x - point.x) < DISTANCE.x;
    return isNear ? [[from, to] as const] : [];
  }),
);
/**
 * Creates the curve of a way between two points. With `startsAtFigure` or `endsAtFigure`, it starts or ends beside the
 * point, where a figure stands.
 */
function createCurve(from: number, to: number, startsAtFigure: boolean, endsAtFigure: boolean): Curve {
  const [a, d] = [spotAt(from, WAY_OFFSET), spotAt(to, WAY_OFFSET)];
  const [dx, dy] = [d.x - a.x, d.y - a.y];
  const length = Math.hypot(dx, dy);
  const bend = BEND * (pseudoRandom(from, to) < 0.5 ? 1 : -1) * (0.7 + 0.5 * pseudoRandom(to, from));
  /** Returns a position beside the straight line. `t` is 0 at its start and 1 at its end. */
  const beside = (t: number, distance: number) => ({
    x: Math.round(a.x + dx * t - (dy / length) * distance),
    y: Math.round(a.y + dy * t + (dx / length) * distance),
  });
  const start = startsAtFigure ? spotAt(from, FIGURE_OFFSET) : a;
  const end = endsAtFigure ? spotAt(to, FIGURE_OFFSET) : d;
  return [start, beside(0.33, bend), beside(0.67, -bend), end];
}
function lengthOf(curve: Curve): number {
  const spots = Array.from({ length: SAMPLES + 1 }, (_, i) => spotOn(curve, i / SAMPLES));
  const lengths = spots.slice(1).map(({ x, y }, i) => Math.hypot(x - spots[i].x, y - spots[i].y));
  return Math.round(lengths.reduce((sum, length) => sum + length, 0));
}
/** Writes a curve as `f_readBezierPos` reads it. */
const curveText = (curve: Curve) => curve.map(({ x, y }) => `${x},${y}`).join('|');
/** The curve of each way, from point to point. The picture of the map shows them as roads. */
export const roads: readonly Curve[] = neighbours.map(([from, to]) => createCurve(from, to, false, false));
const ways = block(
  GMingPathCVO,
  neighbours.map(([$_fromId, $_toId]) => {
    const curves = [
      createCurve($_fromId, $_toId, true, true),
      createCurve($_fromId, $_toId, true, false),
      createCurve($_fromId, $_toId, false, true),
      createCurve($_fromId, $_toId, false, false),
    ];
    const [$_bezierPaPb, $_bezierPaB, $_bezierAPb, $_bezierAB] = curves.map(curveText);
    const $_lens = curves.map(lengthOf).join('|');
    return { $_fromId, $_toId, $_bezierPaPb, $_bezierPaB, $_bezierAPb, $_bezierAB, $_lens };
  }),
);
export const mineTables = [settingRows, points, prices, ways];

/**
 * Returns the points on the shortest way between two points, including both. Returns an empty list if there is no way.
 */
export function wayBetween(from: number, to: number): number[] {
  /** For each point that has been reached, the point before it. */
  const previous = new Map([[from, from]]);
  // This loop also visits the points that it adds to the map.
  for (const point of previous.keys()) {
    for (const pair of neighbours) {
      if (!pair.includes(point)) continue;
      const next = pair[0] === point ? pair[1] : pair[0];
      if (!previous.has(next)) previous.set(next, point);
    }
  }
  if (!previous.has(to) || from === to) return [];
  const way = [to];
  while (way[0] !== from) way.unshift(previous.get(way[0]) ?? from);
  return way;
}
