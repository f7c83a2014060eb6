import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i16, i32, list, row, rows } from '../../framework/layout';
import { type GainLossVO, gain } from './GainLossVO';

export class DropCVO extends row({
  /** Id of the drop that the reward belongs to. */
  id: i32,
  $_gain: gain,
  $_unused: i16,
  /** Chance per 10,000. The reward is certain from 10,000 on. */
  $_rate: i16,
}) {}

const block = list(rows(DropCVO));

/** The possible rewards of each drop. */
export class DropDictCVO {
  readonly $_data = new Map<number, GainLossVO[]>();
  /** The chances, in the same order as the rewards. */
  readonly $_maxData = new Map<number, number[]>();

  f_parse(b: ByteArrayExtend_T, blocks: number): void {
    for (const { id, $_gain, $_rate } of Array.from({ length: blocks }, () => block.read(b)).flat()) {
      if (!$_gain) continue;
      if (!this.$_data.has(id)) {
        this.$_data.set(id, []);
        this.$_maxData.set(id, []);
      }
      this.$_data.get(id)?.push($_gain);
      this.$_maxData.get(id)?.push($_rate);
    }
  }
  f_getCvo(id: number): GainLossVO[] | undefined {
    return this.$_data.get(id);
  }
  f_getMax(id: number): number[] | undefined {
    return this.$_maxData.get(id);
  }
}
