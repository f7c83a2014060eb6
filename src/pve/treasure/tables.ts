import { CVOUtil } from '../../core/config/CVOUtil';
import { byKey, column } from '../../core/config/columns';
import { GainLossVO, gains } from '../../core/config/GainLossVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, row, text } from '../../framework/layout';
import { SpiritTreasureConst } from './SpiritTreasureConst';

const commaSeparated = column((t) => (t ? t.split(',') : []));

export class SpiritTreasureConstCVO extends row({ id: i16, $_value: text }) {}
export class SpiritTreasureConstDicCVO extends row({ $_rows: byKey(SpiritTreasureConstCVO, (r) => r.id) }) {
  /** `id` is a value of `DigConstant`. */
  f_getInfo(id: number): string {
    return this.$_rows.f_get(id)?.$_value ?? '';
  }
  f_getNumber(id: number): number {
    return Number(this.f_getInfo(id)) || 0;
  }
  f_getCosts(id: number): GainLossVO[] {
    return GainLossVO.f_parse(this.f_getInfo(id));
  }
}

/** The maps that players get at a level of the treasure dig. */
export class SpiritTreasurePhaseCVO extends row({
  /** The level. */
  $_phase: i8,
  id: i16,
  /** Number of spots at which the player can dig on each map. */
  num: i8,
  $_eventList: commaSeparated,
  $_mapId: commaSeparated,
  $_islandRes: text,
}) {}
const FIRST_ID = 1;
export class SpiritTreasurePhaseDicCVO extends row({ $_rows: byKey(SpiritTreasurePhaseCVO, (r) => r.id) }) {
  f_getInfo(id: number): SpiritTreasurePhaseCVO | undefined {
    return this.$_rows.f_get(id) ?? this.$_rows.f_get(FIRST_ID);
  }
}

/** Something that the player can find under a spot. */
export class SpiritTreasureEventCVO extends row({
  id: i16,
  /** One of the event types in `SpiritTreasureConst`. */
  $_type: i8,
  $_monster: i32,
  $_reward: gains,
  $_score: i16,
}) {}
export class SpiritTreasureEventDicCVO extends row({ $_rows: byKey(SpiritTreasureEventCVO, (r) => r.id) }) {
  f_getInfo(id: number): SpiritTreasureEventCVO | undefined {
    return this.$_rows.f_get(id);
  }
}

/** Position of a spot on the screen. A map has up to seven spots. */
const point = column((t) => CVOUtil.f_toIntArr(t, ','));
export class SpiritTreasureMapCVO extends row({
  id: i16,
  $_pos1: point,
  $_pos2: point,
  $_pos3: point,
  $_pos4: point,
  $_pos5: point,
  $_pos6: point,
  $_pos7: point,
  $_back: text,
  $_showAward: gains,
}) {
  get $_arPoss(): number[][] {
    const { $_pos1, $_pos2, $_pos3, $_pos4, $_pos5, $_pos6, $_pos7 } = this;
    return [$_pos1, $_pos2, $_pos3, $_pos4, $_pos5, $_pos6, $_pos7];
  }
  get f_posLen(): number {
    return this.$_arPoss.filter(({ length }) => length > 1).length;
  }
}
export class SpiritTreasureMapDicCVO extends row({ $_rows: byKey(SpiritTreasureMapCVO, (r) => r.id) }) {
  f_getInfo(id: number): SpiritTreasureMapCVO | undefined {
    return this.$_rows.f_get(id);
  }
}

/** A gift that the player can claim when he has the required score. */
export class SpiritTreasureGiftCVO extends row({
  id: i16,
  $_need: i32,
  $_reward: gains,
  /** Name of the effect on the icon of each reward. */
  $_rewardAni: column((t) => t.split('|')),
  $_giftRes: text,
  $_openRes: text,
  ani: text,
}) {
  $_group = 0;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.$_giftRes += '_png';
    this.$_openRes += '_png';
  }
}
export class SpiritTreasureGiftDicCVO extends row({ $_rows: byKey(SpiritTreasureGiftCVO, (r) => r.id) }) {
  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    for (const [i, gift] of this.$_rows.f_values.entries())
      gift.$_group = Math.floor(i / SpiritTreasureConst.$_GIFT_COUNT);
  }
  f_getInfo(id: number): SpiritTreasureGiftCVO | undefined {
    return this.$_rows.f_get(id);
  }
  f_getAllInfo(): SpiritTreasureGiftCVO[] {
    return [...this.$_rows.f_values].sort((a, b) => a.id - b.id);
  }
  f_getGroupInfo(group: number): SpiritTreasureGiftCVO[] {
    return this.$_rows.f_values.filter(({ $_group }) => $_group === group);
  }
  f_getMaxGroup(): number {
    return this.$_rows.f_values.at(-1)?.$_group ?? 0;
  }
}

/** A level of the treasure dig. Players reach the next one by finishing maps. */
export class SpiritTreasureLimitCVO extends row({
  $_phase: i8,
  /** Number of finished maps that takes the player to the next level. */
  $_need: i16,
  $_showAward: gains,
}) {}
export class SpiritTreasureLimitDicCVO extends row({ $_rows: byKey(SpiritTreasureLimitCVO, (r) => r.$_phase) }) {
  f_getInfo(level: number): SpiritTreasureLimitCVO | undefined {
    return this.$_rows.f_get(level);
  }
  f_getAllInfo(): SpiritTreasureLimitCVO[] {
    return [...this.$_rows.f_values].sort((a, b) => a.$_phase - b.$_phase);
  }
  f_getMaxCvo(): SpiritTreasureLimitCVO | undefined {
    return this.$_rows.f_values.at(-1);
  }
}
