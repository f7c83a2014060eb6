import { byKey } from '../../../core/config/columns';
import { i16, row, text } from '../../../framework/layout';

/** What so many login days bring. */
export class ShiwanYuanbaoCVO extends row({
  $_day: i16,
  /** VIP experience, 0 for none. */
  $_exp: i16,
  $_gold: i16,
  /** Stands beside the days, if anything. */
  $_desc: text,
}) {}

export class ShiwanYuanbaoDicCVO extends row({ $_rows: byKey(ShiwanYuanbaoCVO, (r) => r.$_day) }) {
  /** By rising days. */
  f_getAllInfo(): ShiwanYuanbaoCVO[] {
    return [...this.$_rows.f_values].sort((a, b) => a.$_day - b.$_day);
  }
}
