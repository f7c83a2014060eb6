import { byGroup, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i32, row, text } from '../../framework/layout';

/** A pack. For the columns about its price, see `PaidOffer`. */
export class DxlbCVO extends row({
  /** Offer that contains the pack. */
  $_groupid: i32,
  id: i32,
  $_ctype: i8,
  $_money: i32,
  $_gold: i32,
  $_gain: gains,
  /** Names of the effects around the items. */
  $_gaineff: texts,
  /** Duration of the offer in hours. */
  $_time: i32,
  /** Picture with the name of the pack. */
  $_textpic: text,
  /** Not used by the client. */
  $_dispic: text,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
}) {}

export class DxlbDicCVO extends row({ $_groups: byGroup(DxlbCVO, (r) => r.$_groupid) }) {
  /** Returns the packs of an offer. */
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
