import { byKey, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i16, row, text } from '../../framework/layout';

/** A reward of the tower fund. */
export class TowerFunCVO extends row({
  $_id: i16,
  /** Number of the floor that the player must complete. */
  $_cond: i16,
  $_gain: gains,
  /** Names of the effects around the items. */
  $_gaineff: texts,
  /** Description of the task. `{0}` is the floor. */
  $_text: text,
}) {}

export class TowerFunDicCVO extends row({ $_rows: byKey(TowerFunCVO, (r) => r.$_id) }) {
  /** Returns the rewards ordered by id. */
  f_getAllInfo(): TowerFunCVO[] {
    return this.$_rows.f_values.sort((a, b) => a.$_id - b.$_id);
  }
}
