import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i16, i32, list, row, rows } from '../../framework/layout';
import { type GainLossVO, gain } from './GainLossVO';

/** One possible reward of a drop. */
export class DropCVO extends row({
  /** Id of the drop. All rows with the same id belong together. */
  id: i32,
  $_gain: gain,
  $_unused: i16,
  /** Chance per 10,000. The reward is certain from 10,000 on. */
  $_rate: i16,
}) {}

const block = list(rows(DropCVO));

/** Drops: lists of rewards that the player gets by chance, for example after a battle. */
export class DropDictCVO {
  /** The rewards of each drop. */
  readonly $_data = new Map<number, GainLossVO[]>();
  /** The chances of each drop, in the same order as its rewards. */
  readonly $_maxData = new Map<number, number[]>();

  /** Reads all rows. They are stored in one or more lists, which are called blocks. */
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
