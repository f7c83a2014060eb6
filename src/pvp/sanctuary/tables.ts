import { CVOUtil } from '../../core/config/CVOUtil';
import { attrs, byKey, type Column, column } from '../../core/config/columns';
import { LabelCVO } from '../../core/config/LabelCVO';
import { i8, i16, i32, row, text } from '../../framework/layout';

/** Cards: 601001|502001. They fight in one wave. */
const wave: Column<number[][]> = {
  ...column(
    (t) => [CVOUtil.f_toIntArr(t)],
    (t) => (/^\d+(\|\d+)*$/.test(t) ? undefined : `"${t}" is no list of cards`),
  ),
  write: (b, v) => text.write(b, Array.isArray(v) ? v.flat().join('|') : String(v ?? '')),
};

export class ShengDianCvo extends row({
  id: i8,
  /** From this rank in the arena on. */
  $_enterRank: i16,
  /** Of its title: 1 is the highest. */
  $_level: i8,
  /** The boss as the screens show him. */
  $_monsterId: i32,
  /** What he has from the start; 0 for nothing. */
  $_buffId: i32,
  $_bossIdLiist: wave,
  /** Milliseconds. */
  $_time: i32,
  $_sceneId: i16,
  /** What the title adds. */
  $_attr: attrs,
}) {}
export class ShengDianDictCvo extends row({ $_rows: byKey(ShengDianCvo, (r) => r.id) }) {
  get f_rows(): readonly ShengDianCvo[] {
    return this.$_rows.f_values;
  }
  f_getCvo(id: number): ShengDianCvo | undefined {
    return this.$_rows.f_get(id);
  }
}

export class ShengDianDefDicCVO extends row({ $_labels: byKey(LabelCVO, (r) => r.id) }) {
  /** One of `ShengDianLabel`. */
  f_getValue(id: number): number {
    return this.$_labels.f_get(id)?.f_getNumber() ?? 0;
  }
}
