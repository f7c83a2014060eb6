import { byKey, column, ints } from '../../core/config/columns';
import { type GainLossVO, gain, gains } from '../../core/config/GainLossVO';
import { LabelCVO } from '../../core/config/LabelCVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, row, rows, text } from '../../framework/layout';
import { type Curve, f_readBezierPos, f_reverseBezierPos, f_reverseLen } from './curves';
import { GMingLabel } from './GMingConst';
import { baseReward, type PitReward } from './reward';

/** Offset of a figure from the position of the mine or base at which it stands. */
const FIGURE_OFFSET = { x: -66, y: 30 };

/** A point on the map: a mine with its pits, or the base (id 0). */
export class GMingCVO extends row({
  id: i8,
  $_name: text,
  $_quality: i8,
  /** Reward for each `$_rewardOneMinute` minutes of work in a pit. Only the first entry is used. */
  $_reward: gains,
  $_battleWinGain: gains,
  $_battleLoseGain: gains,
  /** Maximum number of times that `$_reward` is added before the player claims. */
  $_rewardMax: i32,
  $_rewardOneMinute: i8,
  /** Number of pits. */
  $_maxNum: i32,
  // Picture names without "_png"
  $_pointImg: text,
  $_pitImg: text,
  $_pointName: text,
  $_pointNameWidth: i16,
  $_pointTitle: text,
  /** Position on the map: x and y. */
  $_place: ints,
}) {
  get $_posX(): number {
    return this.$_place[0] ?? 0;
  }
  get $_posY(): number {
    return this.$_place[1] ?? 0;
  }
  // Position of a player's figure at this point
  get f_posDX(): number {
    return this.$_posX + FIGURE_OFFSET.x;
  }
  get f_posDY(): number {
    return this.$_posY + FIGURE_OFFSET.y;
  }

  get pitReward(): PitReward {
    return { amount: this.$_reward[0]?.num ?? 0, minutes: this.$_rewardOneMinute, maxSteps: this.$_rewardMax };
  }
  f_getMaxReward(): number {
    return (this.$_reward[0]?.num ?? 0) * this.$_rewardMax;
  }
  f_getRewardByTime(minutes: number): number {
    return baseReward(this.pitReward, 60 * minutes);
  }
}

/**
 * Price of one move, one attack or one HP, depending on `$_type`. The price applies while the player has bought at most
 * `$_num` of them on the same day.
 */
export class GMingBuyCVO extends row({ $_type: i8, $_num: i32, $_price: gain }) {}

// Ways between points

const curves = column(f_readBezierPos);
/** Lengths in pixels of the curves in the columns `$_bezierPaPb`, `$_bezierPaB`, `$_bezierAPb` and `$_bezierAB`. */
const lengths = column((text) => text.split('|').map((group) => (group ? group.split('+').map(Number) : [])));

/**
 * The way between two neighbouring points A and B. A figure stands beside a point: at Pa for A, at Pb for B. A figure
 * that only passes A or B on a longer way walks through the point itself. So the curves have four variants: PaPb if the
 * player only walks from A to B, PaB for the first section of a longer way, APb for the last one, and AB for a section
 * in the middle.
 */
export class GMingPathCVO extends row({
  $_fromId: i8,
  $_toId: i8,
  $_bezierPaPb: curves,
  $_bezierPaB: curves,
  $_bezierAPb: curves,
  $_bezierAB: curves,
  $_lens: lengths,
}) {
  get $_lenPaPb(): readonly number[] {
    return this.$_lens[0] ?? [];
  }
  get $_lenPaB(): readonly number[] {
    return this.$_lens[1] ?? [];
  }
  get $_lenAPb(): readonly number[] {
    return this.$_lens[2] ?? [];
  }
  get $_lenAB(): readonly number[] {
    return this.$_lens[3] ?? [];
  }
  /** The way from B to A. */
  get reverse(): GMingPathCVO {
    const [PaPb, PaB, APb, AB] = this.$_lens;
    return new GMingPathCVO({
      $_fromId: this.$_toId,
      $_toId: this.$_fromId,
      $_bezierPaPb: f_reverseBezierPos(this.$_bezierPaPb),
      $_bezierPaB: f_reverseBezierPos(this.$_bezierAPb),
      $_bezierAPb: f_reverseBezierPos(this.$_bezierPaB),
      $_bezierAB: f_reverseBezierPos(this.$_bezierAB),
      $_lens: [PaPb, APb, PaB, AB].map(f_reverseLen),
    });
  }
  /** Returns the variant for a section of a player's way, with the length of each curve. */
  curvesFor(isFirst: boolean, isLast: boolean): [curves: readonly Curve[], lengths: readonly number[]] {
    if (isFirst && isLast) return [this.$_bezierPaPb, this.$_lenPaPb];
    if (isFirst) return [this.$_bezierPaB, this.$_lenPaB];
    if (isLast) return [this.$_bezierAPb, this.$_lenAPb];
    return [this.$_bezierAB, this.$_lenAB];
  }
}

export class GMingDicCVO extends row({
  $_labelData: byKey(LabelCVO, (r) => r.id),
  $_points: list(rows(GMingCVO)),
  $_prices: list(rows(GMingBuyCVO)),
  $_ways: list(rows(GMingPathCVO)),
}) {
  readonly $_data = new Map<number, GMingCVO>();
  $_pointIdList: readonly number[] = [];
  /** Ids of the mines without the base, sorted. */
  $_pointTypeList: readonly number[] = [];
  /** Ways by the ids of both points, such as "1,2". Contains both directions. */
  readonly $_pathData = new Map<string, GMingPathCVO>();

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    for (const point of this.$_points) this.$_data.set(point.id, point);
    this.$_pointIdList = this.$_points.map(({ id }) => id);
    this.$_pointTypeList = this.$_pointIdList.filter((id) => id > 0).sort((a, b) => a - b);
    this.$_prices.sort((a, b) => a.$_num - b.$_num);
    for (const way of this.$_ways) {
      const { $_fromId, $_toId, reverse } = way;
      this.$_pathData.set(`${$_fromId},${$_toId}`, way);
      // A way that is defined in the table takes precedence over a reversed one.
      const back = `${$_toId},${$_fromId}`;
      if (!this.$_pathData.has(back)) this.$_pathData.set(back, reverse);
    }
  }

  /** Returns a setting. `id` is a value of `GMingLabel`. */
  f_number(id: number): number {
    return Number(this.$_labelData.f_get(id)?.$_valueStr ?? 0);
  }
  f_getCVO(id: number): GMingCVO | undefined {
    return this.$_data.get(id);
  }
  /** Returns the base. */
  f_getZeroCVO(): GMingCVO | undefined {
    return this.f_getCVO(0);
  }
  f_getPathData(from: number, to: number): GMingPathCVO | undefined {
    return this.$_pathData.get(`${from},${to}`);
  }
  /**
   * Returns the price of the next move, attack or HP after a number of purchases. `type` is one of
   * `GMingConst.$_TYPE_…`.
   */
  f_getBuyCost(type: number, purchases: number): GainLossVO | undefined {
    const prices = this.$_prices.filter(({ $_type }) => $_type === type);
    return (prices.find(({ $_num }) => $_num >= Math.max(1, purchases)) ?? prices.at(-1))?.$_price;
  }
  /** Returns the ratio (per 10,000) by which a number of occupied pits reduces the reward. */
  f_getPersonRate(holders: number): number {
    return Math.max(0, holders - this.f_number(GMingLabel.CROWD_SIZE)) * this.f_number(GMingLabel.CROWD_CUT);
  }
  /** Returns the milliseconds that a figure needs to walk a length in pixels. */
  f_getSpeed(length: number): number {
    return Math.floor(length / this.f_number(GMingLabel.SPEED));
  }

  /**
   * Returns the curves along a way over several points, with their lengths. Sections that the table lacks are left out.
   */
  curvesAlong(points: readonly number[]): { curve: Curve; length: number }[] {
    const lastSection = points.length - 2;
    return points.slice(1).flatMap((to, i) => {
      const section = this.f_getPathData(points[i], to);
      if (!section) return [];
      const [curves, lengths] = section.curvesFor(i === 0, i === lastSection);
      return curves.map((curve, n) => ({ curve, length: lengths[n] ?? 0 }));
    });
  }
}
