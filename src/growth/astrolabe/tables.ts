import { ConditionVO, conditions } from '../../core/config/ConditionVO';
import { attrs, byGroup, byKey, column, ints2 } from '../../core/config/columns';
import { GainLossVO, gain, gains } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { word } from '../../framework/LangManager_T';
import { i8, i16, i32, list, row, rows, text } from '../../framework/layout';
import { MoneyConst } from '../../items/money/MoneyConst';
import { joinPoints, rowsOf, type StarPlatePoint } from './points';
import { StarLabel } from './StarPlateConst';

/** A single condition; the empty text always holds. */
const condition = column((t) => new ConditionVO(t), conditions.fault);

export class StarPlateLabelCVO extends row({ id: i8, $_value: text }) {}

/** A level of a point. */
export class StarPlateCVO extends row({
  /** The plate; its number is the camp that it serves. */
  $_type: i8,
  id: i32,
  $_openCond: condition,
  /** The points that it needs, each with its level. */
  $_preCond: ints2,
  /** The first one unlocks the point. */
  lv: i8,
  $_attr: attrs,
  /** That the heroes of the camp have then, 0 for none. */
  $_skillId: i32,
  $_cost: gains,
  /** The seconds that it takes. */
  cd: i32,
  $_name: text,
  $_descId: i32,
  /** 1 large to 3 small. */
  $_pointSize: i8,
}) {
  get f_nextLvCVO(): StarPlateCVO | undefined {
    return table().f_getCVO(this.id, this.lv + 1);
  }
  get f_desc(): string {
    return table().f_descCVO(this.$_descId)?.des ?? '';
  }
  private get missing(): number[][] {
    const plates = models.f_getStarPlate();
    return this.$_preCond.filter(([id, level]) => id && plates.f_getLv(id) < level);
  }

  /** The level can be bought; `show` tells the player what is in the way. */
  f_isEnough(show = false): boolean {
    const [needed] = this.missing;
    if (needed && show) FloatMsg.f_show(StarPlateCVO.openDesc(needed[0], needed[1], true));
    if (needed || !this.$_openCond.f_isSatisfy(undefined, show)) return false;
    return GainLossVO.f_isAllEnough(this.$_cost, show, show);
  }
  /** What the player has not reached yet. */
  f_condDesc(): string {
    return this.$_openCond.f_isSatisfy() ? '' : this.$_openCond.f_getDesc(false);
  }
  /** The points that he lacks. */
  f_condDescPoint(): string {
    return this.missing.map(([id, level]) => StarPlateCVO.openDesc(id, level, false)).join(',');
  }
  static openDesc(id: number, level: number, isFloat: boolean): string {
    const name = nameOf(id);
    if (level === 1) return word(isFloat ? 'astrolabeIV25' : 'astrolabeIV23', name);
    return isFloat ? word('astrolabeIV24', name, level) : `${name}${level}`;
  }
}

/** Two things for a third. */
export class StarPlateChangeCVO extends row({ id: i16, $_cost1: gain, $_cost2: gain, $_get: gain }) {}
export class StarPlateDescCVO extends row({ id: i32, des: text }) {}

export class StarPlateCVODic extends row({
  $_labelDic: byKey(StarPlateLabelCVO, (r) => r.id),
  /** The levels of each point. */
  $_data: byGroup(StarPlateCVO, (r) => r.id),
  $_starPlateChangeList: list(rows(StarPlateChangeCVO)),
  $_descData: byKey(StarPlateDescCVO, (r) => r.id),
}) {
  declare $_pointData: ReadonlyMap<number, StarPlatePoint>;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.$_pointData = joinPoints([...this.$_data.values()].map(([first]) => first));
  }

  f_label(id: number): string {
    return this.$_labelDic.f_get(id)?.$_value ?? '';
  }
  f_getCVO(id: number, level: number): StarPlateCVO | undefined {
    return this.$_data.get(id)?.find(({ lv }) => lv === level);
  }
  /** The same, or its highest level where it has no such one. */
  levelOf(id: number, level: number): StarPlateCVO | undefined {
    return this.f_getCVO(id, level) ?? this.$_data.get(id)?.at(-1);
  }
  /** The points of a plate. */
  f_getTypeList(plate: number): StarPlateCVO[] {
    const points = [...this.$_pointData.values()].map(({ cvo }) => cvo);
    return points.filter(({ $_type }) => $_type === plate).sort((a, b) => a.id - b.id);
  }
  /** The tree of a plate in its rows. */
  f_getPoint(plate: number): StarPlatePoint[][] {
    return rowsOf(this.$_pointData, plate);
  }
  f_descCVO(id: number): StarPlateDescCVO | undefined {
    return this.$_descData.f_get(id);
  }

  get f_resetCost(): GainLossVO {
    return new GainLossVO(this.f_label(StarLabel.RESET_COST));
  }
  /** What it costs to have so many seconds over at once. */
  f_timeCost(seconds: number): GainLossVO {
    const num = Math.ceil(seconds / this.f_timeDelSeconds) * Number(this.f_label(StarLabel.HURRY_GOLD));
    const { $_ITEM_GOLD: $_baseId, $_MONEY_GOLD: $_moneyType } = MoneyConst;
    return Object.assign(this.f_resetCost, { $_baseId, $_moneyType, num });
  }
  f_timeDelCost(units: number): GainLossVO[] {
    return GainLossVO.f_parse(`item,${this.f_label(StarLabel.HURRY_ITEM)},${units}`);
  }
  /** So much one item takes away. */
  get f_timeDelSeconds(): number {
    return Number(this.f_label(StarLabel.HURRY_SECONDS));
  }
}

const table = () => GameManager.cvo.f_getStarPlate();
export const nameOf = (id: number): string => table().f_getCVO(id, 1)?.$_name ?? '';
