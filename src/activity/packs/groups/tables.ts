import { byKey, texts } from '../../../core/config/columns';
import { gain, gains } from '../../../core/config/GainLossVO';
import { i8, i16, i32, row, text } from '../../../framework/layout';
import { XslgConst } from './XslgConst';

/** A pack, after which two more rewards follow. */
export class XslgCVO extends row({
  $_groupId: i16,
  id: i32,
  $_chargeType: i8,
  $_money: i32,
  $_gold: i32,
  /** Of `XslgConst`. */
  $_type: i8,
  $_name: text,
  $_limitBuyCount: i8,
  $_gain: gains,
  /** Over each of those, empty for none. */
  $_gainEff: texts,
  // So many days after the purchase each can be claimed.
  $_day1: i32,
  $_dayGain1: gain,
  $_day2: i32,
  $_dayGain2: gain,
  $_zheKou: text,
  $_tagSource: text,
  /** Where the group's coins are spent; the row of all packs says it. */
  $_shopId: i8,
  /** Of the drawn price: width, height */
  $_moneySize: text,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
}) {
  /** As all that is sold for money calls it. */
  get $_ctype(): number {
    return this.$_chargeType;
  }
}

export class XslgCVODic extends row({ $_data: byKey(XslgCVO, (r) => r.id) }) {
  private rowsOf(group: number, isAll: boolean): XslgCVO[] {
    return this.$_data.f_values.filter(
      ({ $_groupId, $_type }) => $_groupId === group && ($_type === XslgConst.$_TYPE_ALL) === isAll,
    );
  }
  f_getCVO(id: number): XslgCVO | undefined {
    return this.$_data.f_get(id);
  }
  /** The ids of its packs, without that of all. */
  f_getCVOList(group: number): number[] {
    return this.rowsOf(group, false).map(({ id }) => id);
  }
  f_getAllCVO(group: number): XslgCVO | undefined {
    return this.rowsOf(group, true).at(-1);
  }
}
