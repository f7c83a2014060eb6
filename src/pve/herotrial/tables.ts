import { byGroup, byKey, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i16, i32, i64, row, text } from '../../framework/layout';
import type { KeysObject } from '../../framework/util/KeysObject';

/** A trial with its boss and period. */
export class YxslResCVO extends row({
  id: i32,
  /** Card of the boss. */
  $_monsterid: i32,
  /** Rewards of the highest damage level, for display. */
  $_gain: gains,
  /** Effects on the icons of these rewards. */
  $_gain_eff: texts,
  $_timeType: i8,
  $_open_day: i8,
  $_begin: text,
  $_end: text,
  // Images, without their file extensions
  $_icon: text,
  $_icontext: text,
  $_title: text,
  bg: text,
  /** The trials in a group are shown one after another: see `f_runs` in `YxslModel.ts`. */
  $_group: i32,
  /** First and last server day, for example "1|3". */
  $_openday: text,
  /** One of `TitleActivityConst`. */
  $_viewIndex: i8,
}) {
  /** First and last server day. */
  get f_days(): readonly number[] {
    return this.$_openday.split('|').map(Number);
  }
}

/** A damage level: its limits and its rewards. */
export class YxslHurCVO extends row({
  /** Id of the trial. */
  id: i32,
  lv: i8,
  /** Damage at which the level begins and ends. */
  $_hurtdown: i64,
  $_hurtup: i64,
  $_gian: gains,
}) {}

/** A constant. `id` is one of `YxslNumber`. */
export class YxslOtherCVO extends row({ id: i16, num: i32 }) {}

export class YxslDictCVO extends row({
  $_resdata: byKey(YxslResCVO, (r) => r.id),
  $_hurdata: byGroup(YxslHurCVO, (r) => r.id),
  $_otherdata: byKey(YxslOtherCVO, (r) => r.id),
}) {
  f_getAllInfo(): KeysObject<number, YxslResCVO> {
    return this.$_resdata;
  }
  f_getSinglyInfo(id: number): YxslResCVO | undefined {
    return this.$_resdata.f_get(id);
  }
  /** Returns the damage levels of a trial. */
  f_getSinglyHurtInfo(id: number): readonly YxslHurCVO[] {
    return this.$_hurdata.get(id) ?? [];
  }
  /** Returns a damage level. `id` is the id of the trial. */
  f_getLevel(id: number, level: number): YxslHurCVO | undefined {
    return this.f_getSinglyHurtInfo(id).findLast(({ lv }) => lv === level);
  }
  f_getSinglyOtherInfo(id: number): YxslOtherCVO | undefined {
    return this.$_otherdata.f_get(id);
  }
  /** Returns the value of a constant, or 0. `id` is one of `YxslNumber`. */
  f_number(id: number): number {
    return this.f_getSinglyOtherInfo(id)?.num ?? 0;
  }
}
