import { byKey, ints } from '../../core/config/columns';
import { i16, i32, row, text } from '../../framework/layout';

/** Which windows an activity of the server opens. */
export class SjjlIdCVO extends row({ id: i32, $_ids: ints }) {}

/** What a mode gives more, or costs less, and how that is shown. */
export class SjjlCVO extends row({
  id: i16,
  $_name: text,
  $_addType: text,
  /** Per 10000. */
  $_addValue: i32,
  /** With {0} for the percentage. */
  $_addDesc: text,
  // Pictures of sheets, without their endings
  $_icon: text,
  $_iconLabel: text,
  // Pictures of the bonus folder; there need not be a frame.
  $_titleRes: text,
  bg: text,
  $_formRes: text,
  $_npcRes: text,
  $_linkId: i32,
  $_desc: text,
}) {
  /** 12.5% */
  get $_percent(): string {
    return `${this.$_addValue / 100}%`;
  }
}

export class SjjlDicCVO extends row({
  $_idMap: byKey(SjjlIdCVO, (r) => r.id),
  $_rows: byKey(SjjlCVO, (r) => r.id),
}) {
  f_getCVO(id: number): SjjlCVO | undefined {
    return this.$_rows.f_get(id);
  }
}
