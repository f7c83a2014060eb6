import { byKey, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i16, row, text } from '../../framework/layout';

export class TowerFunCVO extends row({
  $_id: i16,
  /** The floor that must have been completed. */
  $_cond: i16,
  $_gain: gains,
  $_gaineff: texts,
  $_text: text,
}) {}

export class TowerFunDicCVO extends row({ $_rows: byKey(TowerFunCVO, (r) => r.$_id) }) {
  /** Returns the rewards ordered by id. */
  f_getAllInfo(): TowerFunCVO[] {
    return this.$_rows.f_values.sort((a, b) => a.$_id - b.$_id);
  }
}
