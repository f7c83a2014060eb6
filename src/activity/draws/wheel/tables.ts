import { conditions } from '../../../core/config/ConditionVO';
import { byGroup, byKey, picture } from '../../../core/config/columns';
import { gain, gains } from '../../../core/config/GainLossVO';
import { i8, i16, i32, list, row, rows, text } from '../../../framework/layout';
import { PayTableAwardCVO, PayTableResCVO, PayTableTaskEnumCVO, PayTableTaskInfoCVO } from '../rechargewheel/tables';

/** Schedule, prices and pictures of a lucky wheel. */
export class LuckyTableResCVO extends row({
  id: i8,
  /** Icon of the tab. */
  $_bannerid: text,
  /** Picture with the title of the tab. */
  $_banner_text: picture,
  $_backid: text,
  $_freeCnt: i8,
  /** Price of one draw in items, such as lucky coins. */
  $_loss1Item: gain,
  /** Price of one draw in money. */
  $_loss1Asset: gain,
  /** Price of ten draws in items. */
  $_loss2Item: gain,
  /** Price of ten draws in money. */
  $_loss2Asset: gain,
  /** Type of the schedule, see `GameConst.$_SERVER_TIME`. */
  $_timeType: i8,
  $_round: i8,
  $_begin: text,
  /**
   * If this is a server day, the wheel runs until the end of that day. If it is a date, the wheel ends when that day
   * begins.
   */
  $_end: text,
  /** Maximum number of draws per player; 0 for unlimited. */
  $_max: i32,
  /** Picture that marks the grand prize in the middle. */
  $_extra_res: text,
  // Pictures that mark the awards of grade 1, 2 and 3
  $_first_res: text,
  $_second_res: text,
  $_third_res: text,
  /** Icon next to the score. */
  $_jifen_res: picture,
  /** Number of the text with the rules: 101 is `xyzpIV101` in the language table. */
  $_rule: i32,
}) {}

/** An award of a wheel. */
export class LuckyTablePanMsgCVO extends row({
  /** Id of the wheel. */
  id: i8,
  /** `ON_FACE` if the wheel shows this award. Players can also win the awards that it does not show. */
  $_type: i8,
  /** Id of the award. */
  $_payid: i16,
  /** Background of the slot: 1 to 3. */
  $_color: i8,
  $_gains: gains,
  /** Grade of the award. Slots with an award of grade 1, 2 or 3 have a mark. */
  $_reward: i8,
  /** Chance per 10,000. */
  $_rate: i16,
}) {
  static readonly ON_FACE = 1;
}

/** A box that the player can claim when he has reached a certain score. */
export class LuckyTableBoxCVO extends row({
  $_zhuanpanid: i8,
  id: i32,
  /** The first condition is the score. */
  $_conds: conditions,
  $_boxRes: picture,
  $_bosOpenRes: picture,
  /** Effect that plays while the box can be claimed. */
  $_boxEff: text,
  $_gains: gains,
}) {
  get f_score(): number {
    return this.$_conds[0]?.$_value ?? 0;
  }
}

/** Table of the lucky wheels and the recharge wheels. */
export class LuckyTableDictCVO extends row({
  $_wheels: byKey(LuckyTableResCVO, (r) => r.id),
  $_slots: list(rows(LuckyTablePanMsgCVO)),
  $_boxes: byGroup(LuckyTableBoxCVO, (r) => r.$_zhuanpanid),
  $_payWheels: byKey(PayTableResCVO, (r) => r.$_id),
  $_payAwards: byGroup(PayTableAwardCVO, (r) => r.$_pool_id),
  $_payKinds: byKey(PayTableTaskEnumCVO, (r) => r.$_type),
  $_payTasks: byGroup(PayTableTaskInfoCVO, (r) => r.$_actid),
}) {
  /** Returns the wheels ordered by id. */
  f_getAllresCvo(): LuckyTableResCVO[] {
    return [...this.$_wheels.f_values].sort((a, b) => a.id - b.id);
  }
  f_getTableRes(id: number): LuckyTableResCVO | undefined {
    return this.$_wheels.f_get(id);
  }
  /** Returns the awards on the wheel: ten in the ring, then the one in the middle. */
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
