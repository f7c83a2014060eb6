import { byKey, ints } from '../../core/config/columns';
import { i16, i32, row, text } from '../../framework/layout';

/** An activity (`id`) and its bonuses (`$_ids`). */
export class SjjlIdCVO extends row({ id: i32, $_ids: ints }) {}

/** The bonus of a mode and how it is displayed. */
export class SjjlCVO extends row({
  id: i16,
  $_name: text,
  $_addType: text,
  /** Discount on the costs or increase of the rewards, in parts per 10,000. */
  $_addValue: i32,
  /** {0} is replaced by the percentage. */
  $_addDesc: text,
  // Sprite names without their file extension
  $_icon: text,
  $_iconLabel: text,
  // Names of pictures for `f_getSjjlPath`. `$_formRes` is the frame around the bonus text; it may be empty.
  $_titleRes: text,
  bg: text,
  $_formRes: text,
  $_npcRes: text,
  $_linkId: i32,
  $_desc: text,
}) {
  /** For example "12.5%". */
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
