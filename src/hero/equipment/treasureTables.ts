import { CVOUtil } from '../../core/config/CVOUtil';
import { attrs, byKey } from '../../core/config/columns';
import { GainLossVO } from '../../core/config/GainLossVO';
import { FULL_RATE } from '../../core/config/rates';
import { GameManager } from '../../core/GameManager';
import { LogType_T } from '../../framework/LogType_T';
import { i8, i16, i32, row, text } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import type { ExattrItemsinfo } from '../../items/stores/records';
import { AttrVO } from '../attributes/AttrVO';
import { EqmLabel } from './EqmConst';

interface Range {
  min: number;
  /** 0 if there is no maximum. */
  max: number;
  color: number;
}

/** Random attributes that treasures of one quality can have, with their ranges, colours and scores. */
export class EqmRandomAttr extends row({
  id: i16,
  /** Attributes with minimum and, optionally, maximum, such as `atk,10,50|crit,100`. */
  $_attrStr: text,
  /** Hexadecimal colours, one for each attribute. */
  $_colorStr: text,
  /** Score for every 10,000 points by which a random attribute is above its minimum. */
  $_fcScore1: i32,
  /** Score of a random skill. */
  $_fcScore2: i32,
}) {
  declare private ranges?: ReadonlyMap<number, Range>;

  /** Parsed ranges by attribute id. */
  get $_attr(): ReadonlyMap<number, Range> {
    this.ranges ??= this.parseRanges();
    return this.ranges;
  }
  private parseRanges(): ReadonlyMap<number, Range> {
    const colors = this.$_colorStr.split('|');
    const ranges = new Map<number, Range>();
    for (const [i, entry] of this.$_attrStr.split('|').entries()) {
      const [key, min, max] = entry.split(',');
      const id = entry ? GameManager.cvo.f_getAttr().f_getNumberKey(key) : undefined;
      if (id === undefined) continue;
      const toInteger = (value = '') => Number.parseInt(value, 10) || 0;
      ranges.set(id, { min: toInteger(min), max: toInteger(max), color: Number.parseInt(colors[i], 16) || 0 });
    }
    return ranges;
  }

  f_getMinVal(attribute: number): number {
    return this.$_attr.get(attribute)?.min ?? 0;
  }
  f_getFcScore1({ $_target, $_value }: ExattrItemsinfo): number {
    return Math.floor((Math.max(0, $_value - this.f_getMinVal($_target)) * this.$_fcScore1) / FULL_RATE);
  }
  f_getFcScore2(_rolled?: ExattrItemsinfo): number {
    return this.$_fcScore2;
  }
}

export class EqmRandomAttrDic extends row({ $_rows: byKey(EqmRandomAttr, (r) => r.id) }) {
  f_get(id: number): EqmRandomAttr | undefined {
    return this.$_rows.f_get(id);
  }
  /** Returns the range of the random value as a text, or an empty text if there is no maximum. */
  f_getDesc(id: number, attribute: number): string {
    const range = this.f_get(id)?.$_attr.get(attribute);
    if (!range?.max) return '';
    const [min, max] = [range.min, range.max].map((value) => AttrVO.f_getValueShowString(attribute, 1, value));
    return `（${min}~${max}）`;
  }
  /** Returns the colour of a random attribute, as markup expects it. */
  f_getColor(id: number, attribute: number): string {
    const range = this.f_get(id)?.$_attr.get(attribute);
    if (range) return `0x${range.color.toString(16)}`;
    Manager_T.$_log.f_trace(LogType_T.$_DEBUG, `配饰随机属性颜色错误id=${id}属性值${attribute}`);
    return '0xffffff';
  }
}

/** A skill for the sockets of treasures. */
export class EqmBaowuSkillCVO extends row({
  id: i32,
  $_name: text,
  /** A treasure can hold only one skill of each type. */
  $_type: i8,
  /** Quality grade, which determines the colour. */
  $_color: i8,
  /** Attributes that the skill adds if it has no passive skill. */
  $_attr: attrs,
  /** Passive skill, 0 if none. */
  $_skillId: i32,
  // Restrictions, 0 if none
  /** Slot of the treasure, 5 or 6. */
  $_typeLimit: i8,
  $_campLimit: i8,
  $_locationLimit: i8,
  /** Card id. */
  $_heroLimit: i32,
  /** Score that the client shows for the skill. */
  fc: i16,
  /** Item that contains the skill. */
  $_itemId: i32,
  $_desc: text,
  $_icon: text,
}) {}

export class EqmBaowuSkillDic extends row({ $_rows: byKey(EqmBaowuSkillCVO, (r) => r.id) }) {
  declare private byItem?: ReadonlyMap<number, EqmBaowuSkillCVO>;
  /** Parsed constants by their id in `EqmLabel`. `5,2|6,3` becomes a map with 2 for key 5, and 3 for key 6. */
  declare private pairs?: Map<number, ReadonlyMap<number, number>>;

  f_getCVOById(id: number): EqmBaowuSkillCVO | undefined {
    return this.$_rows.f_get(id);
  }
  f_getCVOByItemId(item: number): EqmBaowuSkillCVO | undefined {
    this.byItem ??= new Map(this.$_rows.f_values.map((skill) => [skill.$_itemId, skill]));
    const skill = this.byItem.get(item);
    if (!skill) Manager_T.$_log.f_trace(LogType_T.$_ERROR, `配饰技能不存在itemId=${item}`);
    return skill;
  }

  /** Returns how many sockets of a treasure are open from the start. */
  f_firstOpenCount(quality = 0): number {
    return this.pairsOf(EqmLabel.FIRST_SOCKETS).get(quality) ?? 0;
  }
  /** Returns the total number of sockets, including those that can be opened. */
  f_getAllCellByQuality(quality: number): number {
    return this.f_firstOpenCount(quality) + (this.pairsOf(EqmLabel.MORE_SOCKETS).get(quality) ?? 0);
  }
  /**
   * Returns the item that opens a socket, and the needed amount. If the socket cannot be opened, the amount is NaN, so
   * the player never has enough. Call this without arguments if you only need the item, not the amount.
   */
  f_openCost(socket = 0, quality = 0): GainLossVO {
    const price = this.pairsOf(EqmLabel.OPEN_COUNTS).get(socket - this.f_firstOpenCount(quality)) ?? Number.NaN;
    return this.cost(EqmLabel.OPEN_ITEM, socket && quality ? price : 0);
  }
  /** Returns the cost of removing a skill of this colour. */
  f_dropCost(color = 0): GainLossVO {
    return this.cost(EqmLabel.DROP_ITEM, this.pairsOf(EqmLabel.DROP_COUNTS).get(color) ?? 0);
  }
  /** Returns the price in diamonds of `count` items that remove skills. */
  f_dropBuyCost(count: number): GainLossVO {
    const price = new GainLossVO(`gold,${label(EqmLabel.DROP_PRICE)?.$_valueStr ?? 0}`);
    price.num *= count;
    return price;
  }

  private pairsOf(id: number): ReadonlyMap<number, number> {
    this.pairs ??= new Map();
    let pairs = this.pairs.get(id);
    if (!pairs) {
      pairs = CVOUtil.f_toIntKeyVal(label(id)?.$_valueStr);
      this.pairs.set(id, pairs);
    }
    return pairs;
  }
  /** `itemLabel` is the id of the constant that contains the item id. */
  private cost(itemLabel: number, count: number): GainLossVO {
    return new GainLossVO(`${GainLossVO.$_ITEM},${label(itemLabel)?.f_getNumber() ?? 0},${count}`);
  }
}

const label = (id: number) => GameManager.cvo.f_getEqm().f_labelObj.f_get(id);
