import { byKey } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i16, i32, row, text } from '../../framework/layout';

/** A day of the sign-in. */
export class NewYearQiandaoCVO extends row({ id: i8, $_date: text, $_gain: gains, $_desc: text }) {}
export class NewYearQiandaoDicCVO extends row({ $_rows: byKey(NewYearQiandaoCVO, (r) => r.id) }) {
  f_getInfo(day: number): NewYearQiandaoCVO | undefined {
    return this.$_rows.f_get(day);
  }
}

/** A possible boss. */
export class NewYearBossCVO extends row({
  id: i8,
  /** Id of the boss's card. */
  $_bossId: i32,
  $_atkCd: i16,
  $_harm: text,
  $_icon: i16,
}) {}
export class NewYearBossDicCVO extends row({ $_rows: byKey(NewYearBossCVO, (r) => r.id) }) {
  f_getInfo(id: number): NewYearBossCVO | undefined {
    return this.$_rows.f_get(id);
  }
}

/** A constant of the holiday, with its id in `HolidayConstant`. */
export class NewYearConstCVO extends row({ id: i8, $_value: text }) {}
export class NewYearConstDicCVO extends row({ $_rows: byKey(NewYearConstCVO, (r) => r.id) }) {
  f_getInfo(id: number): string {
    return this.$_rows.f_get(id)?.$_value ?? '';
  }
}

/** Schedule and pictures of a holiday. */
export class NewYearActCVO extends row({
  $_actid: i32,
  /** Type of the schedule, see `GameConst.$_SERVER_TIME`: server days or dates. */
  $_timeType: i8,
  $_begin: text,
  $_end: text,
  $_icon0: text,
  $_icontext0: text,
  $_icon1: text,
  $_icontext1: text,
  /** Title picture above the sign-in, without its file extension. */
  $_midpic: text,
  // The sign-in shows three days at a time. These are the names of their effects.
  $_eff0: text,
  $_eff1: text,
  $_eff2: text,
  $_bg0: text,
  $_bg1: text,
}) {}
export class NewYearActDicCVO extends row({ $_rows: byKey(NewYearActCVO, (r) => r.$_actid) }) {
  f_getAllInfo(): readonly NewYearActCVO[] {
    return this.$_rows.f_values;
  }
  f_getSinglyInfo(id: number): NewYearActCVO | undefined {
    return this.$_rows.f_get(id);
  }
}
