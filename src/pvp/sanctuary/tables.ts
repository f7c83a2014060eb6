import { CVOUtil } from '../../core/config/CVOUtil';
import { attrs, byKey, type Column, column } from '../../core/config/columns';
import { LabelCVO } from '../../core/config/LabelCVO';
import { i8, i16, i32, row, text } from '../../framework/layout';

/** Cards of the enemies, separated by "|": 601001|502001. They all appear in one wave. */
const wave: Column<number[][]> = {
  ...column(
    (t) => [CVOUtil.f_toIntArr(t)],
    (t) => (/^\d+(\|\d+)*$/.test(t) ? undefined : `"${t}" is no list of cards`),
  ),
  write: (b, v) => text.write(b, Array.isArray(v) ? v.flat().join('|') : String(v ?? '')),
};

/** A sanctuary. */
export class ShengDianCvo extends row({
  id: i8,
  /** A player needs this arena rank or a better one to fight for it. */
  $_enterRank: i16,
  /** Level of the title that a player has while he holds the sanctuary; 1 is the highest. */
  $_level: i8,
  /** Card of the boss whose figure and skills the screens show. */
  $_monsterId: i32,
  /** Buff that the boss has from the start; 0 for none. */
  $_buffId: i32,
  $_bossIdLiist: wave,
  /** Time limit of the fight in milliseconds. */
  $_time: i32,
  $_sceneId: i16,
  /** Attributes that the title adds. */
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
  /** Returns a setting. `id` is a value of `ShengDianLabel`. */
  f_getValue(id: number): number {
    return this.$_labels.f_get(id)?.f_getNumber() ?? 0;
  }
}
