import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, list, row, rows, text } from '../../framework/layout';
import { type Scored, scoredOf } from './fight';

const RATE = 1;

/** An attribute that is only named: those of the role and of things. */
export class PlainAttrCVO extends row({
  id: i16,
  $_name: text,
  /** How configuration texts name it: atk */
  $_attrKey: text,
  /** 1 for a rate per 10000, which shows as a percentage. */
  $_format: i8,
}) {}

/** What an attribute is called, how it shows, and what it counts for in the fighting power. */
export class AttrCVO extends row({
  ...PlainAttrCVO.fields,
  /** 0 for what does not count. */
  $_score: i16,
  /** The group in which lists of attributes show it. */
  $_showType: i8,
  $_icon: text,
  $_color: text,
}) {
  f_getValueStr(value: number): string {
    return valueText(value, this.$_format === RATE);
  }
  /** Its name and a value, which a sign may come before. */
  f_getShow(value: number, between: string | null = null, sign = ''): string {
    return `${this.$_name}${between ?? ''}${sign}${this.f_getValueStr(value)}`;
  }
}

/** 1234 as a rate is 12.34%. */
export const valueText = (value: number, isRate: boolean): string =>
  isRate ? `${Math.trunc(value) / 100}%` : `${value}`;

const scoredRows = list(rows(AttrCVO));
const plainRows = list(rows(PlainAttrCVO));

export class AttrDicCVO {
  /** All keys in the order of the file. */
  private $_allKeys: string[] = [];
  private readonly $_data = new Map<number, AttrCVO>();
  private readonly $_keyToNumber = new Map<string, number>();
  private readonly $_showTypeIds = new Map<number, number[]>();
  /** Those that count for the fighting power, in the order in which they are added up. */
  scored: readonly Scored[] = [];

  f_parse(b: ByteArrayExtend_T): void {
    const first = scoredRows.read(b);
    const all = [...first, ...plainRows.read(b).map((plain) => new AttrCVO(plain))];
    this.$_allKeys = all.map((attribute) => attribute.$_attrKey);
    for (const attribute of all) {
      this.$_data.set(attribute.id, attribute);
      this.$_keyToNumber.set(attribute.$_attrKey, attribute.id);
    }
    for (const { id, $_showType } of first) {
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
  /** The ids of a group, in the order of the file. */
  f_getShowKeys(group: number): readonly number[] {
    return this.$_showTypeIds.get(group) ?? [];
  }
}
