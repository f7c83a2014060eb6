import { CVOUtil } from '../../core/config/CVOUtil';
import { attrs, byKey, byPair, column } from '../../core/config/columns';
import { gain, gains } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { GameUtil } from '../../core/role/GameUtil';
import { i8, i16, i32, list, mapped, row, rows, text } from '../../framework/layout';
import type { AttrVO } from '../../hero/attributes/AttrVO';

const picture = mapped(
  text,
  (name) => `${name}_png`,
  (name) => name.replace(/_png$/, ''),
);

/**
 * Materials for better re-rolls, from a text such as "item,count|item,count". Only the items are used: each roll costs
 * one.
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

/** One grade of a rune. The key is the item id. */
export class ShenwenBaseCVO extends row({
  id: i32,
  /** Item of the next grade. For the last grade, an id that does not exist. */
  $_nextId: i32,
  $_quality: i8,
  /** A letter. */
  $_grade: text,
  /** Kind of the rune, 1-based. */
  $_index: i8,
  $_source: text,
  $_nameSource: picture,
  // Attributes that strengthening and ranks add. They are multiplied by the `$_ratio` of the level or rank, per 10,000
  $_strengAttr: attrs,
  $_lvUpAttr: attrs,
  $_maxLv: i8,
  $_xilianNum: i8,
  $_maxStreng: i16,
  /** Maximum value of a roll, as a part of the attribute's full value, per 10,000. */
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
  /** Returns the letter of the first grade with this many slots. */
  f_getQualityByXilianNum(holes: number): string {
    return this.$_data.f_values.find(({ $_xilianNum }) => $_xilianNum === holes)?.$_grade ?? '';
  }
  /** Returns the previous grade. */
  f_getInfoByNextId(id: number): ShenwenBaseCVO | undefined {
    return this.$_data.f_values.findLast(({ $_nextId }) => $_nextId === id);
  }
}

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

export class ShenwenJieCVO extends row({ lv: i16, $_material: gains, $_ratio: i32, $_skillId: i32 }) {}
export class ShenwenLevelUpDicCVO extends row({ $_data: byKey(ShenwenJieCVO, (r) => r.lv) }) {
  f_getInfo(level: number): ShenwenJieCVO | undefined {
    return this.$_data.f_get(level);
  }
}

export class ShenwenQualityCVO extends row({
  lv: i8,
  /** Price for reaching this quality. */
  $_material: gains,
  /** An item that raises a rune to this quality immediately. */
  $_extraMaterial: gain,
}) {}
export class ShenwenQualityDicCVO extends row({ $_data: byKey(ShenwenQualityCVO, (r) => r.lv) }) {
  f_getInfo(quality: number): ShenwenQualityCVO | undefined {
    return this.$_data.f_get(quality);
  }
  get f_getAllInfo(): ShenwenQualityCVO[] {
    return [...this.$_data.f_values].sort((a, b) => a.lv - b.lv);
  }
  /** The first material is the price of a new rune. */
  f_getComposeCvo(): ShenwenQualityCVO | undefined {
    return this.$_data.f_values[0];
  }
}

/** An attribute that a slot can have. */
export class ShenwenXilianCVO extends row({
  /** The slot, 1-based. */
  nth: i8,
  id: i8,
  /** Attribute, an unused value, and the full value of the attribute. */
  $_source: text,
  $_weight: i32,
  max: i8,
  $_unused: text,
}) {
  declare private bag?: AttrVO;

  get $_attr(): AttrVO {
    const [key, , value] = this.$_source.split(',');
    this.bag ??= CVOUtil.f_toAttrVO(`${key},${value}`);
    return this.bag;
  }
  get attribute(): number {
    return this.$_attr.f_keys[0] ?? 0;
  }
  get $_attrNum(): number {
    return this.$_attr.f_getAttrValue(this.attribute);
  }
  get f_desc(): string {
    return controls.$_attr.f_getAttrName(this.attribute);
  }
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
  f_getInfo(hole: number, id: number): ShenwenXilianCVO | undefined {
    return this.$_data[hole]?.[id];
  }
}

/** Letter and colour of a roll, by its part of the possible value, per 10,000. */
export class ShenwenXilianDetailCVO extends row({ min: i16, max: i16, $_showLv: text, $_showColor: picture }) {}
export class ShenwenXilianDetailDicCVO extends row({ $_data: byKey(ShenwenXilianDetailCVO, (r) => r.min) }) {
  /** Returns the first row for values below all others. */
  f_getInfo(score: number): ShenwenXilianDetailCVO | undefined {
    return this.f_getAllInfo.findLast(({ min }) => min > 1 && min <= score) ?? this.$_data.f_get(1);
  }
  get f_getAllInfo(): ShenwenXilianDetailCVO[] {
    return [...this.$_data.f_values].sort((a, b) => a.min - b.min);
  }
}

export class ShenwenLabelCVO extends row({ key: text, value: text }) {}
/**
 * By kind of rune, the location of the heroes that it is made for. The numbers are indexes into the pictures of the
 * rune tips.
 */
const LOCATIONS = [5, 4, 1, 2, 3];

export class ShenwenConstCVO {
  /** Strengthening items with their experience, in ascending order of ids. */
  readonly strength_loss: ReadonlyMap<number, number>;
  /** First grade of each kind. */
  readonly base_id: readonly number[];
  // By slot
  readonly xilian_quality: readonly string[];
  readonly xilian_count: readonly number[];
  readonly open_id: number;
  /** The rune whose name is shown for positions without one. */
  readonly max_id: number;
  readonly shenwen_id: number;
  readonly xilian_item: number;
  readonly xilian_num: number;
  /** Automatic re-rolling stops from this part of the full value on, per 10,000. */
  readonly xilian_tips_qua: number;

  constructor(labels: readonly ShenwenLabelCVO[]) {
    const textOf = (key: string) => labels.findLast((label) => label.key === key)?.value ?? '';
    const parts = (key: string) => textOf(key).split('|').filter(Boolean);
    const pairs = parts('strength_loss').map((entry) => entry.split(',').map(Number) as [number, number]);
    this.strength_loss = new Map(pairs.sort(([a], [b]) => a - b));
    this.base_id = parts('base_id').map(Number);
    // Keep empty entries, so that the following slots keep their index.
    this.xilian_quality = textOf('xilian_quality').split(',');
    this.xilian_count = textOf('xilian_count').split(',').map(Number);
    this.open_id = Number(textOf('open_id'));
    this.max_id = Number(textOf('max_id'));
    this.shenwen_id = Number(textOf('shenwen_id'));
    this.xilian_item = Number(textOf('xilian_item'));
    this.xilian_num = Number(textOf('xilian_num'));
    this.xilian_tips_qua = Number(textOf('xilian_tips_qua'));
  }
  f_getLocationByPos(kind: number): number {
    return LOCATIONS[kind - 1] ?? 0;
  }
}
export class ShenwenConstDicCVO extends row({ $_labels: list(rows(ShenwenLabelCVO)) }) {
  declare private info?: ShenwenConstCVO;

  getInfo(): ShenwenConstCVO {
    this.info ??= new ShenwenConstCVO(this.$_labels);
    return this.info;
  }
}
