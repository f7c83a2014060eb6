import { FULL_RATE } from '../../core/config/rates';
import { GameManager } from '../../core/GameManager';
import { Manager_T } from '../../framework/Manager_T';
import { AttrType, isBase, percentageOf } from './AttrType';
import { fightingPower, withPercentage } from './fight';
import type { AttrCVO } from './tables';
import { valueText } from './tables';

type Key = number | string;
export type AttrValues = Record<number, number>;

/**
 * Attribute values by id. Each value is rounded down to an integer before it is stored.
 *
 * Objects come from the object pool, and their owner returns them with `f_pool`. Objects that belong to table rows are
 * never returned.
 */
export class AttrVO {
  /**
   * The values by id. JavaScript iterates over non-negative ids in ascending order, then over negative ids as inserted.
   */
  declare $_attrs: AttrValues;
  /** All ids that have been written, even with the value 0. */
  declare $_keys: number[];
  /** Whether `write` has added a non-negative id since the object was created or reused. */
  declare $_needSort: boolean;
  /** False if an id has been added since `$_keys` was last sorted. */
  declare private isSorted: boolean;

  constructor() {
    this.f_reuse();
  }

  // Ids and values

  /**
   * All ids. If `write` has added a non-negative id to this object, the ids are sorted as texts, so "10" comes before
   * "2". Otherwise they keep their insertion order.
   */
  get f_keys(): number[] {
    this.f_checkSortKeys();
    return this.$_keys;
  }
  get f_attrs(): AttrValues {
    return this.$_attrs;
  }
  f_checkSortKeys(): void {
    if (!this.$_needSort || this.isSorted) return;
    sortAsText(this.$_keys);
    this.isSorted = true;
  }
  f_clone(): AttrVO {
    const copy = Manager_T.$_pool.f_create(AttrVO);
    for (const id of this.$_keys) copy.$_attrs[id] = this.$_attrs[id];
    copy.$_keys = this.$_keys.slice();
    return copy;
  }

  put(key: Key, value: number): void {
    const id = idOf(key);
    if (id !== undefined) this.write(id, value);
  }
  f_add(key: Key, value: number): void {
    const id = idOf(key);
    if (id !== undefined) this.write(id, (this.$_attrs[id] || 0) + value);
  }
  f_addList(pairs: Iterable<readonly [key: Key, value: number]>): void {
    for (const [key, value] of pairs) this.f_add(key, value);
  }
  /** Adds each value multiplied by `num / den`. */
  f_addAttrVO(other: AttrVO | null | undefined, num = FULL_RATE, den = FULL_RATE): void {
    if (!other || num <= 0) return;
    const { $_attrs: to } = this;
    const { f_keys: ids, $_attrs: from } = other;
    const isWhole = num === den;
    // Use a plain loop, because battles call this very often.
    for (let i = 0; i < ids.length; i++) {
      const id = ids[i];
      const value = from[id] || 0;
      const sum = (to[id] || 0) + (isWhole ? value : Math.floor((num * value) / den));
      // If the id already has a value, `write` is not necessary.
      if (id > 0 && to[id] >= 0) to[id] = Math.floor(sum);
      else this.write(id, sum);
    }
  }
  /** Subtracts each value multiplied by `num / den`. No value falls below 0. */
  f_subAttrVO(other: AttrVO | null | undefined, num = FULL_RATE, den = FULL_RATE): void {
    if (!other || num <= 0) return;
    for (const id of other.f_keys) {
      this.write(id, Math.max((this.$_attrs[id] || 0) - scaled(other.$_attrs[id], num, den), 0));
    }
  }
  private write(id: number, value: number): void {
    if (id < 0 ? !this.f_keys.includes(id) : !isNumber(this.$_attrs[id])) {
      this.$_keys.push(id);
      this.isSorted = false;
      if (id >= 0) this.$_needSort = true;
    }
    this.$_attrs[id] = Math.floor(value);
  }

  /** Returns `missing` if there is no value or if it is 0. */
  f_getAttrValue(key: Key, missing = 0): number {
    const id = idOf(key);
    return (id !== undefined && this.$_attrs[id]) || missing;
  }
  /** Returns the value, raised by its percentage attribute, or `missing` if there is no value or if it is 0. */
  f_calcAttrValue(key: Key, missing = 0): number {
    const id = idOf(key);
    const value = id === undefined ? 0 : this.$_attrs[id];
    if (!value) return missing;
    const percentageId = percentageOf(id as number);
    return percentageId ? withPercentage(value, this.$_attrs[percentageId]) : value;
  }
  static f_attrValToInt(value: number): number {
    return Math.floor(value);
  }
  /** Adds missing ids to `$_keys`. Call it after writing values directly to `$_attrs`. */
  f_changeValueToKey(): void {
    for (const key of Object.keys(this.$_attrs)) {
      const id = Number(key);
      if (this.$_keys.includes(id)) continue;
      this.$_keys.push(id);
      this.isSorted = false;
    }
  }
  /** Returns true for a base stat: attack, HP or a defence. */
  static f_isBaseAttr(id: number): boolean {
    return isBase(id);
  }

  // Fighting power

  /** Returns the fighting power from the server if there is one, otherwise calculates it. */
  get f_fight(): number {
    const fromServer = this.$_attrs[AttrType.$_FIGHT];
    return isNumber(fromServer) ? fromServer : AttrVO.f_getFight(this.$_attrs);
  }
  static f_getFight(
    values: Readonly<AttrValues> | readonly (readonly [id: number, value: number])[] | null | undefined,
  ): number {
    if (!values) return 0;
    const byId = Array.isArray(values) ? Object.fromEntries(values) : values;
    return fightingPower(byId as AttrValues, GameManager.cvo.f_getAttr().scored);
  }

  // Texts for the player

  f_getValueShowStr(key: Key, factor = 1): string {
    return AttrVO.f_getValueShowString(key, factor, this.f_getAttrValue(key));
  }
  static f_getValueShowString(key: Key, factor: number, value: number | null | undefined): string {
    const shown = factor === 1 ? value || 0 : Math.floor((value || 0) * factor);
    return infoOf(key)?.f_getValueStr(shown) ?? valueText(shown, false);
  }
  /** Returns the names and values of all attributes as one text. */
  f_getAttrShowStr(separator = ',', between = ''): string {
    return this.$_keys.flatMap((id) => infoOf(id)?.f_getShow(this.$_attrs[id] || 0, between) ?? []).join(separator);
  }
  toString(): string {
    const entries = this.f_keys.map((id) => {
      const info = infoOf(id);
      return info ? `${info.$_name}:${info.$_attrKey}:${this.$_attrs[id]}` : `${id}:${this.$_attrs[id]}`;
    });
    return `{${entries.join(', ')}}`;
  }

  // Life cycle

  /** Uses the given objects without copying them. Sorts `ids` in place. */
  f_init(values: AttrValues = {}, ids: number[] = []): void {
    this.$_attrs = values;
    this.$_keys = sortAsText(ids);
  }
  f_start(): void {
    this.$_attrs = {};
    this.$_keys = [];
    this.$_needSort = false;
    this.isSorted = false;
  }
  f_pool(): void {
    Manager_T.$_pool.f_push(this);
  }
  f_reuse(): void {
    this.f_start();
  }
  f_unuse(): void {
    this.$_attrs = undefined as never;
    this.$_keys = undefined as never;
  }
  f_dispose(): void {
    this.f_unuse();
  }
}

const isNumber = (value: unknown): value is number => typeof value === 'number' && !Number.isNaN(value);
const scaled = (value: number, num: number, den: number) =>
  num === den ? value || 0 : Math.floor((num * (value || 0)) / den);
const sortAsText = (ids: number[]) => ids.sort();

function idOf(key: Key): number | undefined {
  return typeof key === 'number' ? key : GameManager.cvo.f_getAttr().f_getNumberKey(key);
}
function infoOf(key: Key): AttrCVO | undefined {
  return GameManager.cvo.f_getAttr().f_getInfo(key);
}
