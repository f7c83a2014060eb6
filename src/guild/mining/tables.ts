import { byKey, column, ints } from '../../core/config/columns';
import { type GainLossVO, gain, gains } from '../../core/config/GainLossVO';
import { LabelCVO } from '../../core/config/LabelCVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, row, rows, text } from '../../framework/layout';
import { f_readBezierPos, f_reverseBezierPos, f_reverseLen, type Segment } from './curves';
import { GMingLabel } from './GMingConst';
import { type Yield, yieldAfter } from './reward';

/** Offset of a figure from the position of its point. */
const FIGURE_OFFSET = { x: -66, y: 30 };

/** A mine with its pits, or the base (id 0). */
export class GMingCVO extends row({
  id: i8,
  $_name: text,
  $_quality: i8,
  /** Reward per step. Only the first entry is used. */
  $_reward: gains,
  $_battleWinGain: gains,
  $_battleLoseGain: gains,
  $_rewardMax: i32,
  $_rewardOneMinute: i8,
  $_maxNum: i32,
  // Picture names without "_png"
  $_pointImg: text,
  $_pitImg: text,
  $_pointName: text,
  $_pointNameWidth: i16,
  $_pointTitle: text,
  $_place: ints,
}) {
  get $_posX(): number {
    return this.$_place[0] ?? 0;
  }
  get $_posY(): number {
    return this.$_place[1] ?? 0;
  }
  get f_posDX(): number {
    return this.$_posX + FIGURE_OFFSET.x;
  }
  get f_posDY(): number {
    return this.$_posY + FIGURE_OFFSET.y;
  }

  get f_yield(): Yield {
    return { step: this.$_reward[0]?.num ?? 0, steps: this.$_rewardMax, minutes: this.$_rewardOneMinute };
  }
  f_getMaxReward(): number {
    return (this.$_reward[0]?.num ?? 0) * this.$_rewardMax;
  }
  f_getRewardByTime(minutes: number): number {
    return yieldAfter(this.f_yield, 60 * minutes);
  }
}

/** Price of a unit, up to a total of `$_num` purchases. */
export class GMingBuyCVO extends row({ $_type: i8, $_num: i32, $_price: gain }) {}

// Ways between points

const curve = column(f_readBezierPos);
/** Lengths of the curves, in the same order as the four kinds of curves. */
const lengths = column((text) => text.split('|').map((group) => (group ? group.split('+').map(Number) : [])));

/**
 * The way between two points. There are four kinds of curves: from figure position to figure position (PaPb), with another
 * section behind it (PaB), with one before it (APb), and in the middle of a longer way (AB).
 */
export class GMingPathCVO extends row({
  $_fromId: i8,
  $_toId: i8,
  $_bezierPaPb: curve,
  $_bezierPaB: curve,
  $_bezierAPb: curve,
  $_bezierAB: curve,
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
  readonly $_pathData = new Map<string, GMingPathCVO>();

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    for (const point of this.$_points) this.$_data.set(point.id, point);
    this.$_pointIdList = this.$_points.map(({ id }) => id);
    this.$_pointTypeList = this.$_pointIdList.filter((id) => id > 0).sort((a, b) => a - b);
    this.$_prices.sort((a, b) => a.$_num - b.$_num);
    // A way that is defined in the table takes precedence over a reversed one.
    const back = this.$_ways.map((way) => way.reverse);
    for (const way of [...back, ...this.$_ways]) this.$_pathData.set(`${way.$_fromId},${way.$_toId}`, way);
  }

  /** Returns a setting. `id` is a value of `GMingLabel`. */
  f_number(id: number): number {
    return Number(this.$_labelData.f_get(id)?.$_valueStr ?? 0);
  }
  f_getCVO(id: number): GMingCVO | undefined {
    return this.$_data.get(id);
  }
  f_getZeroCVO(): GMingCVO | undefined {
    return this.f_getCVO(0);
  }
  f_getPathData(from: number, to: number): GMingPathCVO | undefined {
    return this.$_pathData.get(`${from},${to}`);
  }
  /** Price of the next unit after a number of purchases. */
  f_getBuyCost(type: number, purchases: number): GainLossVO | undefined {
    const prices = this.$_prices.filter(({ $_type }) => $_type === type);
    return (prices.find(({ $_num }) => $_num >= Math.max(1, purchases)) ?? prices.at(-1))?.$_price;
  }
  f_getPersonRate(holders: number): number {
    return Math.max(0, holders - this.f_number(GMingLabel.CROWD_SIZE)) * this.f_number(GMingLabel.CROWD_CUT);
  }
  /** Milliseconds needed to walk a length. */
  f_getSpeed(length: number): number {
    return Math.floor(length / this.f_number(GMingLabel.SPEED));
  }

  /** Curves along a way over several points, with their lengths. Unknown sections are left out. */
  f_segments(path: readonly number[]): { segment: Segment; length: number }[] {
    const last = path.length - 2;
    return path.slice(1).flatMap((to, i) => {
      const way = this.f_getPathData(path[i], to);
      if (!way) return [];
      const [curve, lengths] =
        last === 0
          ? [way.$_bezierPaPb, way.$_lenPaPb]
          : i === 0
            ? [way.$_bezierPaB, way.$_lenPaB]
            : i === last
              ? [way.$_bezierAPb, way.$_lenAPb]
              : [way.$_bezierAB, way.$_lenAB];
      return curve.map((segment, n) => ({ segment, length: lengths[n] ?? 0 }));
    });
  }
}
