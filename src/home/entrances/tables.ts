import { gains } from '../../core/config/GainLossVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, list, row, rows, text } from '../../framework/layout';

/** Entrance to a game mode or another feature. `modes.ts` in this folder says what it opens, by the same id. */
export class FubenEnterCVO extends row({
  id: i8,
  /** Number of the screen that lists the entrance: `f_type` in `screens.ts`. */
  $_type: i8,
  /** Position in the list. */
  index: i16,
  $_pic: text,
  $_des: text,
  /** Description while the mode is locked. */
  $_des1: text,
  $_gains: gains,
}) {}

export class FubenEnterDictCVO extends row({ entries: list(rows(FubenEnterCVO)) }) {
  private readonly lists = new Map<number, Record<number, FubenEnterCVO>>();

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    for (const entry of this.entries) {
      const all = this.lists.get(entry.$_type) ?? {};
      this.lists.set(entry.$_type, all);
      all[entry.id] = entry;
    }
  }
  /** Returns the rows of one list by id. */
  f_getAllInfo(type: number): Readonly<Record<number, FubenEnterCVO>> | undefined {
    return this.lists.get(type);
  }
  f_getSinglyInfo(type: number, id: number): FubenEnterCVO | undefined {
    return this.lists.get(type)?.[id];
  }
}
