import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { type Segment, type Spot, spotOn } from '../../../src/guild/mining/curves';
import { GMingConst, GMingLabel } from '../../../src/guild/mining/GMingConst';
import { GMingBuyCVO, GMingCVO, GMingPathCVO } from '../../../src/guild/mining/tables';
import { Scene } from '../../content/ids';
import { pseudoRandom } from '../../content/pseudoRandom';
import { block } from '../../tables/write';

// A visit to a near mine and back costs two of ten moves. A beaten player returns with too little HP to leave the base at
// once.
export const label = {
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
const labels = block(
  LabelCVO,
  Object.entries(label).map(([id, value]) => ({ id: Number(id), $_valueStr: `${value}` })),
);

// Points of the map in staggered rows. The base is at the lower left, and the best mines are far from it.

interface Mine {
  name: string;
  /** Quality of the ore: 1 (iron) to 4 (rubies). */
  quality: number;
}
const mine = (name: string, quality: number): Mine => ({ name, quality });
const LINES: readonly (readonly Mine[])[] = [
  [mine('大本营', 0), mine('黑石矿', 1), mine('老井矿', 1), mine('银沙矿', 2)],
  [mine('赤铁矿', 1), mine('风蚀矿', 1), mine('月银矿', 2)],
  [mine('雾谷矿', 1), mine('碎星矿', 2), mine('镜湖矿', 2), mine('金鳞矿', 3)],
  [mine('霜银矿', 2), mine('落日矿', 3), mine('龙脊矿', 3)],
  [mine('流金矿', 3), mine('炽心矿', 4), mine('王冠矿', 4), mine('熔岩矿', 4)],
];
const FIRST = { x: 140, y: 1256 };
const STEP = { x: 340, y: 240 };
const placed = LINES.flatMap((line, row) =>
  line.map((one, i) => ({
    ...one,
    row,
    i,
    x: FIRST.x + STEP.x * (i + (row % 2) / 2),
    y: FIRST.y - STEP.y * row,
  })),
);
export const NAME_WIDTH = 130;
const PITS = [0, 9, 9, 9, 12];
const steps = [0, 3, 4, 6, 9];

export const points = block(
  GMingCVO,
  placed.map(({ name, quality, x, y }, id) => ({
    id,
    $_name: name,
    $_quality: quality,
    $_maxNum: PITS[quality],
    $_place: `${x}|${y}`,
    $_reward: quality ? `donate,${steps[quality]}` : '',
    $_battleWinGain: quality ? `donate,${10 * quality}|coin,${5000 * quality}` : '',
    $_battleLoseGain: quality ? `donate,${2 * quality}` : '',
    // 48 steps of 10 minutes, which is eight hours
    $_rewardMax: quality ? 48 : 0,
    $_rewardOneMinute: quality ? 10 : 0,
    $_pointImg: `jtwk_point${quality}`,
    $_pitImg: `jtwk_pit${quality}`,
    $_pointName: `jtwk_name${id}`,
    $_pointNameWidth: NAME_WIDTH,
    $_pointTitle: `jtwk_title${id}`,
  })),
);

const price = ($_type: number, prices: readonly (readonly [from: number, gold: number])[]) =>
  prices.map(([$_num, gold]) => ({ $_type, $_num, $_price: `gold,${gold}` }));
export const prices = block(GMingBuyCVO, [
  ...price(GMingConst.$_TYPE_MOVE, [
    [5, 5],
    [15, 10],
    [30, 20],
  ]),
  ...price(GMingConst.$_TYPE_ATK, [
    [3, 20],
    [8, 40],
    [15, 80],
  ]),
  ...price(GMingConst.$_TYPE_HP, [
    [100, 1],
    [300, 2],
  ]),
]);

// Ways

const FIGURE_OFFSET = { x: -66, y: 30 };
/** Offset from a point to the way that passes it, at the foot of its mine. */
const WAY_OFFSET = { x: 11, y: 40 };
const at = (id: number, { x, y }: Spot): Spot => ({ x: placed[id].x + x, y: placed[id].y + y });
const BEND = 70;
const SAMPLES = 24;

/** Neighbouring points in adjacent rows are connected. */
const pairs = placed.flatMap((one, from) =>
  placed.flatMap((other, to) => {
    const side = other.x - one.x;
    return other.row === one.row + 1 && Math.abs(side) < STEP.x ? [[from, to] as const] : [];
  }),
);
function curve(from: number, to: number, stops: boolean, starts: boolean): Segment {
  const [a, d] = [at(from, WAY_OFFSET), at(to, WAY_OFFSET)];
  const [dx, dy] = [d.x - a.x, d.y - a.y];
  const length = Math.hypot(dx, dy);
  const bend = BEND * (pseudoRandom(from, to) < 0.5 ? 1 : -1) * (0.7 + 0.5 * pseudoRandom(to, from));
  const side = (t: number, by: number) => ({
    x: Math.round(a.x + dx * t - (dy / length) * by),
    y: Math.round(a.y + dy * t + (dx / length) * by),
  });
  return [starts ? at(from, FIGURE_OFFSET) : a, side(0.33, bend), side(0.67, -bend), stops ? at(to, FIGURE_OFFSET) : d];
}
function lengthOf(segment: Segment): number {
  const spots = Array.from({ length: SAMPLES + 1 }, (_, i) => spotOn(segment, i / SAMPLES));
  return Math.round(
    spots.reduce((sum, { x, y }, i) => sum + (i ? Math.hypot(x - spots[i - 1].x, y - spots[i - 1].y) : 0), 0),
  );
}
const written = (segment: Segment) => segment.map(({ x, y }) => `${x},${y}`).join('|');
export const roads: readonly Segment[] = pairs.map(([from, to]) => curve(from, to, false, false));
const ways = block(
  GMingPathCVO,
  pairs.map(([$_fromId, $_toId]) => {
    const kinds = [
      curve($_fromId, $_toId, true, true),
      curve($_fromId, $_toId, false, true),
      curve($_fromId, $_toId, true, false),
      curve($_fromId, $_toId, false, false),
    ];
    const [$_bezierPaPb, $_bezierPaB, $_bezierAPb, $_bezierAB] = kinds.map(written);
    const $_lens = kinds.map(lengthOf).join('|');
    return { $_fromId, $_toId, $_bezierPaPb, $_bezierPaB, $_bezierAPb, $_bezierAB, $_lens };
  }),
);
export const mineTables = [labels, points, prices, ways];

/** Shortest way between two points, including both. Empty if there is none. */
export function wayBetween(from: number, to: number): number[] {
  const before = new Map([[from, from]]);
  for (const at of before.keys()) {
    for (const [a, b] of pairs) {
      const next = a === at ? b : b === at ? a : undefined;
      if (next !== undefined && !before.has(next)) before.set(next, at);
    }
  }
  if (!before.has(to) || from === to) return [];
  const way = [to];
  while (way[0] !== from) way.unshift(before.get(way[0]) ?? from);
  return way;
}
