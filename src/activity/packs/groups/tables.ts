import { byKey, texts } from '../../../core/config/columns';
import { gain, gains } from '../../../core/config/GainLossVO';
import { i8, i16, i32, row, text } from '../../../framework/layout';
import { XslgConst } from './XslgConst';

/** A pack with two follow-up rewards. */
export class XslgCVO extends row({
  $_groupId: i16,
  id: i32,
  $_chargeType: i8,
  $_money: i32,
  $_gold: i32,
  /** One of `XslgConst`. */
  $_type: i8,
  $_name: text,
  $_limitBuyCount: i8,
  $_gain: gains,
  /** Names of the animations over the rewards, in the same order; an empty name for none. */
  $_gainEff: texts,
  // Follow-up rewards, and how many days after the purchase each of them becomes available
  $_day1: i32,
  $_dayGain1: gain,
  $_day2: i32,
  $_dayGain2: gain,
  $_zheKou: text,
  $_tagSource: text,
  /** Id of the shop in which the player spends pack coins. Only set in the row for buying all packs. */
  $_shopId: i8,
  /** Size of the price picture: width, height. */
  $_moneySize: text,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
}) {
  /** `$_chargeType` under the name that `PaidOffer` requires. */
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
  /** Returns the ids of the single packs of a group. */
  f_getCVOList(group: number): number[] {
    return this.rowsOf(group, false).map(({ id }) => id);
  }
  /** Returns the row for buying all packs of a group at once. */
  f_getAllCVO(group: number): XslgCVO | undefined {
    return this.rowsOf(group, true).at(-1);
  }
}
