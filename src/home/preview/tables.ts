import { byKey } from '../../core/config/columns';
import { LabelCVO } from '../../core/config/LabelCVO';
import { row } from '../../framework/layout';

export class GnygConstCVO extends LabelCVO {
  /** Returns the first and the last role level at which the home screen shows the next function. */
  f_analysisLevel(): number[] {
    return this.f_getNumArr(',');
  }
}

/** Constants of the function preview. Row 1 contains the level range above. */
export class GnygConstDicCVO extends row({ $_data: byKey(GnygConstCVO, (r) => r.id) }) {
  f_getCVO(id: number): GnygConstCVO | undefined {
    return this.$_data.f_get(id);
  }
}
