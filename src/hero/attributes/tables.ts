import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, list, row, rows, text } from '../../framework/layout';
import { type ScoredAttribute, scoredOf } from './fight';

/** Value of `$_format` for rates. */
const RATE = 1;

/** An attribute that never counts towards the fighting power: a value of a role or an item, such as its level. */
export class PlainAttrCVO extends row({
  id: i16,
  $_name: text,
  /** Name in configuration texts, such as `atk`. */
  $_attrKey: text,
  /** 1 for a rate per 10,000, which is shown as a percentage. */
  $_format: i8,
}) {}

/** An attribute with its name, format and weight in the fighting power. */
export class AttrCVO extends row({
  ...PlainAttrCVO.fields,
  /** Weight in the fighting power, 0 if it does not count. */
  $_score: i16,
  /** Group in which lists of attributes show it. */
  $_showType: i8,
  $_icon: text,
  $_color: text,
}) {
  f_getValueStr(value: number): string {
    return valueText(value, this.$_format === RATE);
  }
  /** Returns the name and the value, with optional texts between them. */
  f_getShow(value: number, separator: string | null = null, sign = ''): string {
    return `${this.$_name}${separator ?? ''}${sign}${this.f_getValueStr(value)}`;
  }
}

/** Formats a value for the player. A rate of 1234 is shown as 12.34%. */
export const valueText = (value: number, isRate: boolean): string =>
  isRate ? `${Math.trunc(value) / 100}%` : `${value}`;

const scoredRows = list(rows(AttrCVO));
const plainRows = list(rows(PlainAttrCVO));

export class AttrDicCVO {
  /** Keys of all attributes, in file order. */
  private $_allKeys: string[] = [];
  private readonly $_data = new Map<number, AttrCVO>();
  private readonly $_keyToNumber = new Map<string, number>();
  private readonly $_showTypeIds = new Map<number, number[]>();
  /** Attributes that count towards the fighting power, sorted by id. */
  scored: readonly ScoredAttribute[] = [];

  f_parse(b: ByteArrayExtend_T): void {
    const scoredAttributes = scoredRows.read(b);
    const all = [...scoredAttributes, ...plainRows.read(b).map((plain) => new AttrCVO(plain))];
    this.$_allKeys = all.map((attribute) => attribute.$_attrKey);
    for (const attribute of all) {
      this.$_data.set(attribute.id, attribute);
      this.$_keyToNumber.set(attribute.$_attrKey, attribute.id);
    }
    for (const { id, $_showType } of scoredAttributes) {
      const group = this.$_showTypeIds.get($_showType);
      if (group) group.push(id);
      else this.$_showTypeIds.set($_showType, [id]);
    }
    this.scored = scoredOf(this.$_data.values());
  }

  f_getStrKey(id: number): string | undefined {
    return this.$_data.get(id)?.$_attrKey;
  }
  f_getNumberKey(key: string): number | undefined {
    return this.$_keyToNumber.get(key);
  }
  f_getInfo(idOrKey: number | string): AttrCVO | undefined {
    const id = typeof idOrKey === 'string' ? this.$_keyToNumber.get(idOrKey) : idOrKey;
    return id === undefined ? undefined : this.$_data.get(id);
  }
  f_getAllKeys(): readonly string[] {
    return this.$_allKeys;
  }
  /** Returns the ids of a group, in file order. */
  f_getShowKeys(group: number): readonly number[] {
    return this.$_showTypeIds.get(group) ?? [];
  }
}
