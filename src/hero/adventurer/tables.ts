import { attrs, byKey, byPair, column, type Nested } from '../../core/config/columns';
import { gain, gains } from '../../core/config/GainLossVO';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { i8, i16, i32, row, text } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import type { KeysObject } from '../../framework/util/KeysObject';
import { AttrVO } from '../attributes/AttrVO';

// Rank

export class MaoxianzheCVO extends row({
  lv: i8,
  $_name: text,
  $_quality: i8,
  $_star: i8,
  $_addAttr: attrs,
  /** Cost of this rank. */
  $_loss: gains,
}) {}

export class MaoxianzheDicCVO extends row({ $_rows: byKey(MaoxianzheCVO, (r) => r.lv) }) {
  f_getInfo(level: number): MaoxianzheCVO | undefined {
    return this.$_rows.f_get(level);
  }
  f_getAllInfo(): KeysObject<number, MaoxianzheCVO> {
    return this.$_rows;
  }
  /** Number of rows. */
  get f_getRankCount(): number {
    return this.$_rows.f_length;
  }
  /** Returns the sum of the attributes of all ranks up to `level`. The caller owns the object. */
  f_sumTo(level: number): AttrVO {
    const sum = Manager_T.$_pool.f_create(AttrVO);
    for (const { lv, $_addAttr } of this.$_rows.f_values) if (lv <= level) sum.f_addAttrVO($_addAttr);
    return sum;
  }
}

// Grade

export class WeijieCVO extends row({
  $_grade: i8,
  /** Level within the grade, 1-based. */
  lv: i8,
  $_name: text,
  $_addAttr: attrs,
  /** Set only for the last level of a grade. */
  $_extraAttr: attrs,
  $_loss: gain,
  $_idChange: text,
  $_icon: text,
  $_back: text,
  $_tagIcon: text,
  $_modelChange: text,
  /** The table contains several values, separated by "|". Only the first one is used. */
  $_positionRes: column((all) => all.split('|')[0]),
  $_positionX: i16,
  $_positionY: i16,
  $_noactiveAni: text,
  $_activeAni: text,
  $_selectImg: text,
}) {}

type Levels = Readonly<Partial<Record<number, WeijieCVO>>>;

export class WeijieDicCVO extends row({
  $_rows: byPair(
    WeijieCVO,
    (r) => r.$_grade,
    (r) => r.lv,
  ),
}) {
  f_getInfo(grade: number, level: number): WeijieCVO | undefined {
    return this.$_rows[grade]?.[level];
  }
  f_getGradeInfo(grade: number): Levels | undefined {
    return this.$_rows[grade];
  }
  f_getAllInfo(): Nested<WeijieCVO> {
    return this.$_rows;
  }
  /** Returns, for each grade, the last level that passes the test. */
  private findInEachGrade(test: (row: WeijieCVO) => boolean): Levels {
    const all = Object.values(this.$_rows).flatMap((levels) => Object.values(levels ?? {}));
    return Object.fromEntries(all.filter(test).map((row) => [row.$_grade, row]));
  }
  /** Returns the first level of each grade. */
  f_getTabInfo(): Levels {
    return this.findInEachGrade((row) => row.lv === 1);
  }
  /** Returns the level of each grade that gives extra attributes. */
  f_getMaxLvInfo(): Levels {
    return this.findInEachGrade((row) => row.$_extraAttr.f_keys.length > 0);
  }
  /** Number of rows. */
  get f_getRankCount(): number {
    return countRows(this.$_rows);
  }
}
const countRows = (rows: Nested<object>): number =>
  Object.values(rows).reduce((sum, group) => sum + Object.keys(group ?? {}).length, 0);

export class YongzheConstCVO extends row({ id: i8, $_value: text }) {}

export class YongzheConstDicCVO extends row({ $_rows: byKey(YongzheConstCVO, (r) => r.id) }) {
  f_getInfo(id: number): string | undefined {
    return this.$_rows.f_get(id)?.$_value;
  }
  /** Number of rows. */
  get f_getRankCount(): number {
    return this.$_rows.f_length;
  }
  /** Returns the id of the unlock rule that is stored in a constant, or 0 if there is none. */
  private ruleOf(id: number): number {
    return Number(this.f_getInfo(id)) || 0;
  }
  f_isOpen(id: number): boolean {
    const rule = this.ruleOf(id);
    return !rule || OpenCVO.f_isOpenOne(rule);
  }
  /** Returns the role level that the constant's unlock rule requires. */
  f_getOpenLv(id: number): number {
    return GameManager.cvo.f_getOpen().f_getCVO(this.ruleOf(id))?.$_conds[0]?.$_value ?? 0;
  }
}

// Exchange

export class YongzheExchangeCVO extends row({ id: i8, $_loss: gain, $_gain: gain }) {
  /** How many times the player can pay for this trade. */
  get f_most(): number {
    return this.$_loss?.num ? Math.floor(this.$_loss.f_selfCount / this.$_loss.num) : 0;
  }
}

export class YongzheExchangeDicCVO extends row({ $_rows: byKey(YongzheExchangeCVO, (r) => r.id) }) {
  f_getInfo(id: number): YongzheExchangeCVO | undefined {
    return this.$_rows.f_get(id);
  }
  f_getAllInfo(): KeysObject<number, YongzheExchangeCVO> {
    return this.$_rows;
  }
  /** Number of rows. */
  get f_getRankCount(): number {
    return this.$_rows.f_length;
  }
}

// Commissions

export class YongzheGuildTaskTypeCVO extends row({
  id: i8,
  /** The first "X" is replaced by the target, the first "Y" by `$_value2` of `YongzheGuildTaskCVO`. */
  $_desc: text,
  /** Id of the link to the feature in which the commission is done. */
  $_viewId: i16,
  /** Tab in which the commission is listed. */
  $_showType: i8,
  $_sortIndex: i8,
  /** 1: the progress must reach the target. 0: the progress must not exceed it. */
  $_isBigger: i8,
}) {
  f_isReached(progress: number, { $_value: target }: YongzheGuildTaskCVO): boolean {
    return this.$_isBigger === 1 ? progress >= target : progress <= target;
  }
}

export class YongzheGuildTaskTypeDicCVO extends row({ $_rows: byKey(YongzheGuildTaskTypeCVO, (r) => r.id) }) {
  f_getInfo(id: number): YongzheGuildTaskTypeCVO | undefined {
    return this.$_rows.f_get(id);
  }
  /** Sorted by id, ascending. */
  f_getAllInfo(): YongzheGuildTaskTypeCVO[] {
    return this.$_rows.f_values.sort((a, b) => a.id - b.id);
  }
  /** Number of rows. */
  get f_getRankCount(): number {
    return this.$_rows.f_length;
  }
}

export class YongzheGuildTaskCVO extends row({
  $_taskType: i8,
  /** Tier, 1-based. */
  $_index: i8,
  $_refresh: i8,
  $_value: i32,
  $_value2: text,
  $_gain: gains,
  /** If not 0, `$_value` is the number of a quality, and the text shows the name of this quality. */
  $_color: i8,
}) {}

export class YongzheGuildTaskDicCVO extends row({
  $_rows: byPair(
    YongzheGuildTaskCVO,
    (r) => r.$_taskType,
    (r) => r.$_index,
  ),
}) {
  f_getInfo(type: number, tier: number): YongzheGuildTaskCVO | undefined {
    return this.$_rows[type]?.[tier];
  }
  f_getTypeInfo(type: number): Nested<YongzheGuildTaskCVO>[number] {
    return this.$_rows[type];
  }
  f_getAllInfo(): Nested<YongzheGuildTaskCVO> {
    return this.$_rows;
  }
  /** Number of rows. */
  get f_getRankCount(): number {
    return countRows(this.$_rows);
  }
}
