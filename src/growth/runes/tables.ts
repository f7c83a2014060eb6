import { CVOUtil } from '../../core/config/CVOUtil';
import { attrs, byKey, byPair, column } from '../../core/config/columns';
import { gain, gains } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { GameUtil } from '../../core/role/GameUtil';
import { i8, i16, i32, list, mapped, row, rows, text } from '../../framework/layout';
import type { AttrVO } from '../../hero/attributes/AttrVO';

/** Name of a picture. The table contains it without "_png". */
const picture = mapped(
  text,
  (name) => `${name}_png`,
  (name) => name.replace(/_png$/, ''),
);

/**
 * The item that a `SPECIAL` re-roll costs, and the item that a `RARE` one costs (see `RollType`). The table contains
 * them as "id,count|id,count". The counts are ignored, because each of these re-rolls costs one item.
 */
export class HunlianMaterialFix {
  readonly $_itemArr: readonly number[];

  constructor(private readonly source: string) {
    this.$_itemArr = source ? source.split('|').map((entry) => Number(entry.split(',')[0])) : [];
  }
  toString(): string {
    return this.source;
  }
}

/** One grade of a kind of rune. Each grade is an item, whose id is the key. */
export class ShenwenBaseCVO extends row({
  id: i32,
  /** Item of the next grade. For the last grade, an id that does not exist. */
  $_nextId: i32,
  /** Number of the grade: the key in `ShenwenQualityDicCVO`, which has the prices. */
  $_quality: i8,
  /** Letters that the player sees, such as "SS". */
  $_grade: text,
  /** Kind of the rune, 1-based. */
  $_index: i8,
  $_source: text,
  $_nameSource: picture,
  /** Attributes that strengthening adds. They are multiplied by the `$_ratio` of the level, per 10,000. */
  $_strengAttr: attrs,
  /** Attributes that ranks add. They are multiplied by the `$_ratio` of the rank, per 10,000. */
  $_lvUpAttr: attrs,
  /** Highest rank of this grade. */
  $_maxLv: i8,
  /** Number of slots for rolled attributes. */
  $_xilianNum: i8,
  /** Highest strengthening level of this grade. */
  $_maxStreng: i16,
  /**
   * Limit for rolled values, relative to the full value of the attribute. With 10,000, a roll can reach the full value.
   * With 12,000, a roll can reach 1.2 times the full value.
   */
  $_xilianEff: i16,
  $_xilianMaterial: gain,
  $_hunlianMaterial: column((source) => new HunlianMaterialFix(source)),
  $_eff: text,
}) {
  get letter(): string {
    return this.$_grade.toLowerCase();
  }
  get next(): ShenwenBaseCVO | undefined {
    return GameManager.cvo.f_getShenwenBase().f_getInfo(this.$_nextId);
  }
}
export class ShenwenBaseDicCVO extends row({ $_data: byKey(ShenwenBaseCVO, (r) => r.id) }) {
  f_getInfo(id: number): ShenwenBaseCVO | undefined {
    return this.$_data.f_get(id);
  }
  /** Returns the letters of the first grade with this number of slots. */
  f_getQualityByXilianNum(slots: number): string {
    return this.$_data.f_values.find(({ $_xilianNum }) => $_xilianNum === slots)?.$_grade ?? '';
  }
  /** Returns the grade before the one with this item id. */
  f_getInfoByNextId(id: number): ShenwenBaseCVO | undefined {
    return this.$_data.f_values.findLast(({ $_nextId }) => $_nextId === id);
  }
}

/** A strengthening level. */
export class ShenwenStrengCVO extends row({
  lv: i16,
  /** Experience for reaching this level from the previous one. */
  exp: i32,
  $_material: gain,
  $_ratio: i32,
}) {}
export class ShenwenStrengDicCVO extends row({ $_data: byKey(ShenwenStrengCVO, (r) => r.lv) }) {
  f_getInfo(level: number): ShenwenStrengCVO | undefined {
    return this.$_data.f_get(level);
  }
}

/** A rank. `$_skillId` is the skill that it unlocks, 0 for none. */
export class ShenwenJieCVO extends row({ lv: i16, $_material: gains, $_ratio: i32, $_skillId: i32 }) {}
export class ShenwenLevelUpDicCVO extends row({ $_data: byKey(ShenwenJieCVO, (r) => r.lv) }) {
  f_getInfo(level: number): ShenwenJieCVO | undefined {
    return this.$_data.f_get(level);
  }
}

/** Prices of a grade, for runes of all kinds. */
export class ShenwenQualityCVO extends row({
  /** The `$_quality` of the grade. */
  lv: i8,
  /** Price for raising a rune to this grade. In the first grade, the first entry is the price of a new rune. */
  $_material: gains,
  /** An item that raises a rune to this grade immediately. */
  $_extraMaterial: gain,
}) {}
export class ShenwenQualityDicCVO extends row({ $_data: byKey(ShenwenQualityCVO, (r) => r.lv) }) {
  f_getInfo(quality: number): ShenwenQualityCVO | undefined {
    return this.$_data.f_get(quality);
  }
  get f_getAllInfo(): ShenwenQualityCVO[] {
    return [...this.$_data.f_values].sort((a, b) => a.lv - b.lv);
  }
  /** Returns the first grade, which contains the price of a new rune. */
  f_getComposeCvo(): ShenwenQualityCVO | undefined {
    return this.$_data.f_values[0];
  }
}

/** An attribute that can be rolled for a slot. */
export class ShenwenXilianCVO extends row({
  /** The slot, 1-based. */
  nth: i8,
  id: i8,
  /** Key of the attribute, an unused value, and the full value of the attribute, such as "atk,1,500". */
  $_source: text,
  $_weight: i32,
  max: i8,
  $_unused: text,
}) {
  declare private parsedAttr?: AttrVO;

  get $_attr(): AttrVO {
    const [key, , value] = this.$_source.split(',');
    this.parsedAttr ??= CVOUtil.f_toAttrVO(`${key},${value}`);
    return this.parsedAttr;
  }
  /** Id of the attribute. */
  get attribute(): number {
    return this.$_attr.f_keys[0] ?? 0;
  }
  /** Full value of the attribute. */
  get $_attrNum(): number {
    return this.$_attr.f_getAttrValue(this.attribute);
  }
  get f_desc(): string {
    return controls.$_attr.f_getAttrName(this.attribute);
  }
  /** Returns a value of this attribute as text, as a percentage if it is a rate. */
  f_getAttrValue(value: number): string {
    const isRate = GameManager.cvo.f_getAttr().f_getInfo(this.attribute)?.$_format === 1;
    return isRate ? `${GameUtil.f_fixNumber(value / 100, 2)}%` : `${value}`;
  }
}
export class ShenwenXilianDicCVO extends row({
  $_data: byPair(
    ShenwenXilianCVO,
    (r) => r.nth,
    (r) => r.id,
  ),
}) {
  /** `slot` is 1-based. */
  f_getInfo(slot: number, id: number): ShenwenXilianCVO | undefined {
    return this.$_data[slot]?.[id];
  }
}

/**
 * Rating of a rolled value. It depends on the ratio of this value to the highest possible roll. `min` and `max` are the
 * lowest and the highest ratio with this rating, per 10,000. `$_showLv` is the last part of the name of the picture
 * that shows the rating, `$_showColor` the picture of the bar.
 */
export class ShenwenXilianDetailCVO extends row({ min: i16, max: i16, $_showLv: text, $_showColor: picture }) {}
export class ShenwenXilianDetailDicCVO extends row({ $_data: byKey(ShenwenXilianDetailCVO, (r) => r.min) }) {
  /** Returns the row with the highest `min` up to `score`, or the row with `min` 1 if there is none. */
  f_getInfo(score: number): ShenwenXilianDetailCVO | undefined {
    return this.f_getAllInfo.findLast(({ min }) => min > 1 && min <= score) ?? this.$_data.f_get(1);
  }
  get f_getAllInfo(): ShenwenXilianDetailCVO[] {
    return [...this.$_data.f_values].sort((a, b) => a.min - b.min);
  }
}

/** One constant of the rune feature. */
export class ShenwenLabelCVO extends row({ key: text, value: text }) {}
/**
 * Heroes for whom the five kinds of runes are made: tanks (5), warriors (4), the main role (1), ranged heroes (2) and
 * supports (3). These numbers differ from those of `Hero_location_type`.
 */
const LOCATIONS = [5, 4, 1, 2, 3];

/** The constants of the rune feature. */
export class ShenwenConstCVO {
  /** Experience by strengthening item, in ascending order of item ids. */
  readonly strength_loss: ReadonlyMap<number, number>;
  /** Item of the first grade of each kind. */
  readonly base_id: readonly number[];
  /** Letters of the grade that unlocks each slot. */
  readonly xilian_quality: readonly string[];
  /** Number of items that a plain re-roll costs, by slot. */
  readonly xilian_count: readonly number[];
  /** Unlock rule of the feature. */
  readonly open_id: number;
  /** The rune whose name is shown if the selected position has no rune. */
  readonly max_id: number;
  /** Item that new runes are composed of. */
  readonly shenwen_id: number;
  /** Item that a plain re-roll costs. */
  readonly xilian_item: number;
  /** Number of slots in the list, including locked ones. */
  readonly xilian_num: number;
  /** Lowest roll that counts as very good, per 10,000 of the attribute's full value. */
  readonly xilian_tips_qua: number;

  constructor(labels: readonly ShenwenLabelCVO[]) {
    const textOf = (key: string) => labels.findLast((label) => label.key === key)?.value ?? '';
    const entriesOf = (key: string) => textOf(key).split('|').filter(Boolean);
    const pairs = entriesOf('strength_loss').map((entry) => entry.split(',').map(Number) as [number, number]);
    this.strength_loss = new Map(pairs.sort(([a], [b]) => a - b));
    this.base_id = entriesOf('base_id').map(Number);
    // Keep empty entries: the first entry belongs to slot 1, the second one to slot 2.
    this.xilian_quality = textOf('xilian_quality').split(',');
    this.xilian_count = textOf('xilian_count').split(',').map(Number);
    this.open_id = Number(textOf('open_id'));
    this.max_id = Number(textOf('max_id'));
    this.shenwen_id = Number(textOf('shenwen_id'));
    this.xilian_item = Number(textOf('xilian_item'));
    this.xilian_num = Number(textOf('xilian_num'));
    this.xilian_tips_qua = Number(textOf('xilian_tips_qua'));
  }
  /** Returns the heroes that a kind of rune is made for, as a number from 1 to 5. See `LOCATIONS`. */
  f_getLocationByPos(kind: number): number {
    return LOCATIONS[kind - 1] ?? 0;
  }
}
export class ShenwenConstDicCVO extends row({ $_labels: list(rows(ShenwenLabelCVO)) }) {
  declare private constants?: ShenwenConstCVO;

  getInfo(): ShenwenConstCVO {
    this.constants ??= new ShenwenConstCVO(this.$_labels);
    return this.constants;
  }
}
