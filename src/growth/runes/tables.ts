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

/** What re-rolls a rune in a better way: "item,count|item,count", of which one piece is used each time. */
export class HunlianMaterialFix {
  readonly $_itemArr: readonly number[];

  constructor(private readonly source: string) {
    this.$_itemArr = source ? source.split('|').map((entry) => Number(entry.split(',')[0])) : [];
  }
  toString(): string {
    return this.source;
  }
}

/** A grade of a rune; its item is its key. */
export class ShenwenBaseCVO extends row({
  id: i32,
  /** What it becomes; the last grade names nothing that there is. */
  $_nextId: i32,
  $_quality: i8,
  /** A letter. */
  $_grade: text,
  /** Its kind, from 1 on. */
  $_index: i8,
  $_source: text,
  $_nameSource: picture,
  // What strengthening and levels give at a rate of 10000
  $_strengAttr: attrs,
  $_lvUpAttr: attrs,
  $_maxLv: i8,
  $_xilianNum: i8,
  $_maxStreng: i16,
  /** How much of an attribute's full value a roll can reach, per 10000. */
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
  /** The grade from which on a rune has so many holes. */
  f_getQualityByXilianNum(holes: number): string {
    return this.$_data.f_values.find(({ $_xilianNum }) => $_xilianNum === holes)?.$_grade ?? '';
  }
  /** The grade before. */
  f_getInfoByNextId(id: number): ShenwenBaseCVO | undefined {
    return this.$_data.f_values.findLast(({ $_nextId }) => $_nextId === id);
  }
}

export class ShenwenStrengCVO extends row({
  lv: i16,
  /** What leads here from the level below. */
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
  /** What it takes to get there. */
  $_material: gains,
  /** An item that leads there at once. */
  $_extraMaterial: gain,
}) {}
export class ShenwenQualityDicCVO extends row({ $_data: byKey(ShenwenQualityCVO, (r) => r.lv) }) {
  f_getInfo(quality: number): ShenwenQualityCVO | undefined {
    return this.$_data.f_get(quality);
  }
  get f_getAllInfo(): ShenwenQualityCVO[] {
    return [...this.$_data.f_values].sort((a, b) => a.lv - b.lv);
  }
  /** Its first material is the price of a new rune. */
  f_getComposeCvo(): ShenwenQualityCVO | undefined {
    return this.$_data.f_values[0];
  }
}

/** An attribute that a hole can have. */
export class ShenwenXilianCVO extends row({
  /** The hole, from 1 on. */
  nth: i8,
  id: i8,
  /** The attribute, something unused, its full value. */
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

/** How a roll looks, by its part of what can be reached, per 10000. */
export class ShenwenXilianDetailCVO extends row({ min: i16, max: i16, $_showLv: text, $_showColor: picture }) {}
export class ShenwenXilianDetailDicCVO extends row({ $_data: byKey(ShenwenXilianDetailCVO, (r) => r.min) }) {
  /** Whatever lies below all others has the first look. */
  f_getInfo(score: number): ShenwenXilianDetailCVO | undefined {
    return this.f_getAllInfo.findLast(({ min }) => min > 1 && min <= score) ?? this.$_data.f_get(1);
  }
  get f_getAllInfo(): ShenwenXilianDetailCVO[] {
    return [...this.$_data.f_values].sort((a, b) => a.min - b.min);
  }
}

export class ShenwenLabelCVO extends row({ key: text, value: text }) {}
/** For heroes of which place each kind is, as the tips of runes number them. */
const LOCATIONS = [5, 4, 1, 2, 3];

export class ShenwenConstCVO {
  /** Items that strengthen, with the exp of a piece, by rising ids. */
  readonly strength_loss: ReadonlyMap<number, number>;
  /** The first grade of each kind. */
  readonly base_id: readonly number[];
  // By holes
  readonly xilian_quality: readonly string[];
  readonly xilian_count: readonly number[];
  readonly open_id: number;
  /** The rune whose name stands where none is worn. */
  readonly max_id: number;
  readonly shenwen_id: number;
  readonly xilian_item: number;
  readonly xilian_num: number;
  /** From this part of the full value on, per 10000, a roll stops the others. */
  readonly xilian_tips_qua: number;

  constructor(labels: readonly ShenwenLabelCVO[]) {
    const textOf = (key: string) => labels.findLast((label) => label.key === key)?.value ?? '';
    const parts = (key: string) => textOf(key).split('|').filter(Boolean);
    const pairs = parts('strength_loss').map((entry) => entry.split(',').map(Number) as [number, number]);
    this.strength_loss = new Map(pairs.sort(([a], [b]) => a - b));
    this.base_id = parts('base_id').map(Number);
    // An empty place leaves the later holes theirs.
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
