import { gains } from '../../core/config/GainLossVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, list, row, rows, text } from '../../framework/layout';

/** The entrance to a game mode. The mode has the same id in `modes.ts`. */
export class FubenEnterCVO extends row({
  id: i8,
  /** The list that contains the entrance: 1 challenges, 2 guild, 3 astrolabe, 4 guild technology, 5 bosses. */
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
