import { byKey } from '../../../core/config/columns';
import { i16, row, text } from '../../../framework/layout';

/** Gift for a number of login days. */
export class ShiwanYuanbaoCVO extends row({
  $_day: i16,
  /** VIP experience; 0 for none. */
  $_exp: i16,
  $_gold: i16,
  /** Text next to the number of days; may be empty. */
  $_desc: text,
}) {}

export class ShiwanYuanbaoDicCVO extends row({ $_rows: byKey(ShiwanYuanbaoCVO, (r) => r.$_day) }) {
  /** Returns the gifts ordered by day. */
  f_getAllInfo(): ShiwanYuanbaoCVO[] {
    return [...this.$_rows.f_values].sort((a, b) => a.$_day - b.$_day);
  }
}
