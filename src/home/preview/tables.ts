import { byKey } from '../../core/config/columns';
import { LabelCVO } from '../../core/config/LabelCVO';
import { row } from '../../framework/layout';

export class GnygConstCVO extends LabelCVO {
  /**
   * Returns two role levels. When the player has reached the first one, the home screen announces the next function to
   * be unlocked. At the second one, it stops.
   */
  f_analysisLevel(): number[] {
    return this.f_getNumArr(',');
  }
}

/** Constants for the announcement of functions. Row 1 contains the levels that `f_analysisLevel` returns. */
export class GnygConstDicCVO extends row({ $_data: byKey(GnygConstCVO, (r) => r.id) }) {
  f_getCVO(id: number): GnygConstCVO | undefined {
    return this.$_data.f_get(id);
  }
}
