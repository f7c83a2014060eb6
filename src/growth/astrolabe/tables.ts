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

/** Column with a single condition. An empty text is always satisfied. */
const condition = column((t) => new ConditionVO(t), conditions.fault);

/** A constant. `StarLabel` lists the ids. */
export class StarPlateLabelCVO extends row({ id: i8, $_value: text }) {}

/** One level of a star. */
export class StarPlateCVO extends row({
  /**
   * Number of the plate: 1 to 3 for the heroes of the camp with the same number, 4 for the main role and the heroes
   * without a camp.
   */
  $_type: i8,
  id: i32,
  $_openCond: condition,
  /** The required stars, each as `[id, level]`. */
  $_preCond: ints2,
  /** Level 1 unlocks the star. */
  lv: i8,
  $_attr: attrs,
  /** Battle skill for the heroes of the camp, 0 for none. */
  $_skillId: i32,
  $_cost: gains,
  /** Seconds from the purchase of the level until it is reached. 0 for none. */
  cd: i32,
  $_name: text,
  $_descId: i32,
  /** Size of the star, from 1 (large) to 3 (small). */
  $_pointSize: i8,
}) {
  get f_nextLvCVO(): StarPlateCVO | undefined {
    return table().f_getCVO(this.id, this.lv + 1);
  }
  get f_desc(): string {
    return table().f_descCVO(this.$_descId)?.des ?? '';
  }
  /** The required stars whose level is still too low, each as `[id, required level]`. */
  private get missingStars(): number[][] {
    const plates = models.f_getStarPlate();
    return this.$_preCond.filter(([id, level]) => id && plates.f_getLv(id) < level);
  }

  /** Returns true if the player can buy this level. If he cannot and `show` is true, he is told why. */
  f_isEnough(show = false): boolean {
    const [needed] = this.missingStars;
    if (needed && show) FloatMsg.f_show(StarPlateCVO.openDesc(needed[0], needed[1], true));
    if (needed || !this.$_openCond.f_isSatisfy(undefined, show)) return false;
    return GainLossVO.f_isAllEnough(this.$_cost, show, show);
  }
  /** Returns the text of the condition if it is not met yet. */
  f_condDesc(): string {
    return this.$_openCond.f_isSatisfy() ? '' : this.$_openCond.f_getDesc(false);
  }
  /** Returns the names of the missing stars. */
  f_condDescPoint(): string {
    return this.missingStars.map(([id, level]) => StarPlateCVO.openDesc(id, level, false)).join(',');
  }
  /** Returns the text for a required star: a sentence if `isFloat` is true, otherwise a short form for lists. */
  static openDesc(id: number, level: number, isFloat: boolean): string {
    const name = starName(id);
    if (level === 1) return word(isFloat ? 'astrolabeIV25' : 'astrolabeIV23', name);
    return isFloat ? word('astrolabeIV24', name, level) : `${name}${level}`;
  }
}

/** An exchange: the player pays both costs and gets `$_get`. */
export class StarPlateChangeCVO extends row({ id: i16, $_cost1: gain, $_cost2: gain, $_get: gain }) {}
export class StarPlateDescCVO extends row({ id: i32, des: text }) {}

export class StarPlateCVODic extends row({
  $_labelDic: byKey(StarPlateLabelCVO, (r) => r.id),
  /** Levels by star id. */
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
  /** Like `f_getCVO`, but returns the highest level if the requested one does not exist. */
  levelOf(id: number, level: number): StarPlateCVO | undefined {
    return this.f_getCVO(id, level) ?? this.$_data.get(id)?.at(-1);
  }
  /** Returns the row for level 1 of each star on a plate. */
  f_getTypeList(plate: number): StarPlateCVO[] {
    const points = [...this.$_pointData.values()].map(({ cvo }) => cvo);
    return points.filter(({ $_type }) => $_type === plate).sort((a, b) => a.id - b.id);
  }
  /** Returns the stars of a plate in rows, from the root of the tree down. */
  f_getPoint(plate: number): StarPlatePoint[][] {
    return rowsOf(this.$_pointData, plate);
  }
  f_descCVO(id: number): StarPlateDescCVO | undefined {
    return this.$_descData.f_get(id);
  }

  get f_resetCost(): GainLossVO {
    return new GainLossVO(this.f_label(StarLabel.RESET_COST));
  }
  /** Returns the price in diamonds for reaching a level this many seconds sooner. */
  f_timeCost(seconds: number): GainLossVO {
    const num = Math.ceil(seconds / this.f_timeDelSeconds) * Number(this.f_label(StarLabel.HURRY_GOLD));
    const { $_ITEM_GOLD: $_baseId, $_MONEY_GOLD: $_moneyType } = MoneyConst;
    // `f_resetCost` creates a new object, whose currency and amount are replaced here.
    return Object.assign(this.f_resetCost, { $_baseId, $_moneyType, num });
  }
  /** Returns the cost for saving time with this many items. */
  f_timeDelCost(units: number): GainLossVO[] {
    return GainLossVO.f_parse(`item,${this.f_label(StarLabel.HURRY_ITEM)},${units}`);
  }
  /** Seconds that one item saves. */
  get f_timeDelSeconds(): number {
    return Number(this.f_label(StarLabel.HURRY_SECONDS));
  }
}

const table = () => GameManager.cvo.f_getStarPlate();
export const starName = (id: number): string => table().f_getCVO(id, 1)?.$_name ?? '';
