import { byKey } from '../../core/config/columns';
import { LabelCVO } from '../../core/config/LabelCVO';
import { row } from '../../framework/layout';

export class GnygConstCVO extends LabelCVO {
  /** From which role level on the home screen shows the function that opens next, and up to which. */
  f_analysisLevel(): number[] {
    return this.f_getNumArr(',');
  }
}

/** Constants of the function preview: row 1 are those levels. */
export class GnygConstDicCVO extends row({ $_data: byKey(GnygConstCVO, (r) => r.id) }) {
  f_getCVO(id: number): GnygConstCVO | undefined {
    return this.$_data.f_get(id);
  }
}
