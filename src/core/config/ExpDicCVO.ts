import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i16, i64, row } from '../../framework/layout';
import { byKey } from './columns';

export class ExpCVO extends row({
  $_level: i16,
  /** Experience needed to complete this level. */
  exp: i64,
}) {}

/** The levels that a role can reach. */
export class ExpDicCVO extends row({ $_data: byKey(ExpCVO, (r) => r.$_level) }) {
  $_maxLv = 0;
  /** Experience needed for the level that needs most. */
  $_maxExp = 0;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    for (const { $_level, exp } of this.$_data.f_values) {
      this.$_maxLv = Math.max(this.$_maxLv, $_level);
      this.$_maxExp = Math.max(this.$_maxExp, exp);
    }
  }
  f_getInfo(level: number): ExpCVO | undefined {
    return this.$_data.f_get(level);
  }
  get f_maxLv(): number {
    return this.$_maxLv;
  }
  get f_maxExp(): number {
    return this.$_maxExp;
  }
}
