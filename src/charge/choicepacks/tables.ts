import { byGroup, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i32, row, text } from '../../framework/layout';

/** One of the packs of an offer. */
export class DxlbCVO extends row({
  $_groupid: i32,
  id: i32,
  $_ctype: i8,
  $_money: i32,
  $_gold: i32,
  $_gain: gains,
  $_gaineff: texts,
  /** Duration of the offer in hours. */
  $_time: i32,
  $_textpic: text,
  $_dispic: text,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
}) {}

export class DxlbDicCVO extends row({ $_groups: byGroup(DxlbCVO, (r) => r.$_groupid) }) {
  f_getSinglyInfo(group: number): readonly DxlbCVO[] {
    return this.$_groups.get(group) ?? [];
  }
  f_getAllInfo(): ReadonlyMap<number, readonly DxlbCVO[]> {
    return this.$_groups;
  }
  f_getInfo(id: number): DxlbCVO | undefined {
    return [...this.$_groups.values()].flat().find((row) => row.id === id);
  }
}
