import { conditions } from '../../../core/config/ConditionVO';
import { byGroup, byKey } from '../../../core/config/columns';
import { gain, gains } from '../../../core/config/GainLossVO';
import { i8, i16, i32, list, row, rows, text } from '../../../framework/layout';
import { PayTableAwardCVO, PayTableResCVO, PayTableTaskEnumCVO, PayTableTaskInfoCVO } from '../rechargewheel/tables';

/** A wheel: when it can be turned, for what, and how it looks. */
export class LuckyTableResCVO extends row({
  id: i8,
  /** The icon and the title of its tab. */
  $_bannerid: text,
  $_banner_text: text,
  $_backid: text,
  $_freeCnt: i8,
  // One draw, then ten: with draw items or money
  $_loss1Item: gain,
  $_loss1Asset: gain,
  $_loss2Item: gain,
  $_loss2Asset: gain,
  /** Of `GameConst`. */
  $_timeType: i8,
  $_round: i8,
  $_begin: text,
  /** The last server day, or the date at whose midnight it is over. */
  $_end: text,
  /** So many draws a player can make; 0 for any number. */
  $_max: i32,
  // The marks of the great prize in the middle and of the next three
  $_extra_res: text,
  $_first_res: text,
  $_second_res: text,
  $_third_res: text,
  /** Beside the score. */
  $_jifen_res: text,
  /** The number of its rules among the texts. */
  $_rule: i32,
}) {}

/** Something that a wheel can win. */
export class LuckyTablePanMsgCVO extends row({
  /** The wheel. */
  id: i8,
  /** `ON_FACE`, or what is won without being shown. */
  $_type: i8,
  $_payid: i16,
  /** The look of its place: 1 to 3. */
  $_color: i8,
  $_gains: gains,
  /** Its grade: 1 to 3 have a mark. */
  $_reward: i8,
  /** In how many of 10,000 draws. */
  $_rate: i16,
}) {
  static readonly ON_FACE = 1;
}

/** A box that opens at a score. */
export class LuckyTableBoxCVO extends row({
  $_zhuanpanid: i8,
  id: i32,
  /** The score comes first. */
  $_conds: conditions,
  $_boxRes: text,
  $_bosOpenRes: text,
  /** Plays while it can be claimed. */
  $_boxEff: text,
  $_gains: gains,
}) {
  get f_score(): number {
    return this.$_conds[0]?.$_value ?? 0;
  }
}

/** The lucky wheels, and the recharge wheels. */
export class LuckyTableDictCVO extends row({
  $_wheels: byKey(LuckyTableResCVO, (r) => r.id),
  $_slots: list(rows(LuckyTablePanMsgCVO)),
  $_boxes: byGroup(LuckyTableBoxCVO, (r) => r.$_zhuanpanid),
  $_payWheels: byKey(PayTableResCVO, (r) => r.$_id),
  $_payAwards: byGroup(PayTableAwardCVO, (r) => r.$_pool_id),
  $_payKinds: byKey(PayTableTaskEnumCVO, (r) => r.$_type),
  $_payTasks: byGroup(PayTableTaskInfoCVO, (r) => r.$_actid),
}) {
  /** By rising ids. */
  f_getAllresCvo(): LuckyTableResCVO[] {
    return [...this.$_wheels.f_values].sort((a, b) => a.id - b.id);
  }
  f_getTableRes(id: number): LuckyTableResCVO | undefined {
    return this.$_wheels.f_get(id);
  }
  /** What lies on the wheel: ten places around, and the one in the middle. */
  f_getTableMsg(id: number): LuckyTablePanMsgCVO[] {
    return this.$_slots.filter((slot) => slot.id === id && slot.$_type === LuckyTablePanMsgCVO.ON_FACE);
  }
  f_getTable_for_payid(award: number): LuckyTablePanMsgCVO | undefined {
    return this.$_slots.findLast(({ $_payid }) => $_payid === award);
  }
  f_isOnWheel(wheel: number | undefined, award: number): boolean {
    return this.$_slots.some(({ id, $_payid }) => id === wheel && $_payid === award);
  }
  f_getTablebox(id: number): readonly LuckyTableBoxCVO[] {
    return this.$_boxes.get(id) ?? [];
  }

  f_getAllPayTableInfo(): PayTableResCVO[] {
    return [...this.$_payWheels.f_values].sort((a, b) => a.$_id - b.$_id);
  }
  f_getPaytableInfo(id: number): PayTableResCVO | undefined {
    return this.$_payWheels.f_get(id);
  }
  f_getPaytableAward(pool: number): readonly PayTableAwardCVO[] {
    return this.$_payAwards.get(pool) ?? [];
  }
  f_getTable_for_id(pool: number, award: number): PayTableAwardCVO | undefined {
    return this.f_getPaytableAward(pool).findLast(({ $_id }) => $_id === award);
  }
  f_getEnumTaskInfo(kind: number): PayTableTaskEnumCVO | undefined {
    return this.$_payKinds.f_get(kind);
  }
  f_getTaskInfo(wheel: number): readonly PayTableTaskInfoCVO[] {
    return this.$_payTasks.get(wheel) ?? [];
  }
}
