import { ConditionVO, conditions } from '../../core/config/ConditionVO';
import { byKey, byPair } from '../../core/config/columns';
import { LabelCVO } from '../../core/config/LabelCVO';
import { i8, i16, i32, row, text } from '../../framework/layout';

/** Id of the constant that `f_openTimesLimit` returns. */
const OPENINGS = 1;

/**
 * A presentation: title, text, link and conditions of a window that shows the best players. `$_typeId` says which
 * players these are, for example the three strongest ones, or the best player of a new server. In the second case,
 * `$_groupId` says what makes him the best, for example the highest power or level.
 */
export class XuanyaoCVO extends row({
  id: i16,
  $_groupId: i32,
  /** Order of the presentations, lowest first. */
  $_sort: i8,
  $_topRes: text,
  $_desc: text,
  $_typeId: i8,
  /** Id of the link that the button opens, as text. */
  $_link: text,
  $_conds: conditions,
}) {
  get f_isCondOk(): boolean {
    return ConditionVO.f_isAllSatisfy(this.$_conds);
  }
}
export class XuanyaoDicCVO extends row({
  $_labels: byKey(LabelCVO, (r) => r.id),
  $_rows: byPair(
    XuanyaoCVO,
    (r) => r.$_typeId,
    (r) => r.$_groupId,
  ),
}) {
  f_getCVO(type: number, group: number): XuanyaoCVO | undefined {
    return this.$_rows[type]?.[group];
  }
  /** Maximum number of presentations that open by themselves after a login. */
  get f_openTimesLimit(): number {
    return this.$_labels.f_get(OPENINGS)?.f_getNumber() ?? 0;
  }
}
