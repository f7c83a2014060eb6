import { type ConditionVO, conditions } from '../../core/config/ConditionVO';
import { attrs, byGroup, byKey, texts } from '../../core/config/columns';
import { type GainLossVO, gain } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { FloatMsg } from '../../core/ui/FloatMsg';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { word } from '../../framework/LangManager_T';
import { i8, i16, i32, row, text } from '../../framework/layout';
import type { AttrVO } from '../../hero/attributes/AttrVO';

/** Conditions that unlock a type of technologies. */
export class GScienceTypeCVO extends row({ $_type: i8, $_conds: conditions }) {}

/** A level or phase that the player has reached, with the conditions and the price of the next one. */
interface Step {
  readonly $_attr: AttrVO;
  readonly $_cost: GainLossVO | undefined;
  readonly $_conds: ConditionVO[];
}
/** A level of a technology, with the price of the next one. */
export class GScienceLvCVO extends row({
  id: i16,
  lv: i16,
  $_attr: attrs,
  $_cost: gain,
  /** Phase that is required for the next level. */
  $_needTupo: i16,
  $_conds: conditions,
  /** Picture of a lit point. In the list of technologies, a row of points shows the level. */
  $_pointSource: text,
  $_iconBg: text,
}) {}
/** A phase of a technology, with the price of the next one. */
export class GScienceTupoCVO extends row({
  id: i16,
  $_phase: i16,
  $_attr: attrs,
  $_cost: gain,
  $_needLv: i16,
  $_conds: conditions,
  $_pointSource: text,
}) {}

/**
 * A technology. Its present level `lv` and phase decide whether its next step is a new level or a breakthrough, which
 * begins a new phase. If `showReason` is true, the methods tell the player why the step is not possible.
 */
export class GScienceCVO extends row({
  id: i16,
  $_name: text,
  $_type: i32,
  $_sort: i8,
  $_lvMax: i16,
  $_phaseMax: i16,
  $_iconSource: text,
  /** Picture of the name, and its width in pixels. */
  $_nameImage: texts,
}) {
  get $_nameSource(): string {
    return this.$_nameImage[0];
  }
  get $_nameSourceWidth(): number {
    return Number(this.$_nameImage[1]);
  }

  private rowsAt(lv: number, phase: number): [GScienceLvCVO, GScienceTupoCVO] | undefined {
    const table = GameManager.cvo.f_getGScience();
    const [level, tupo] = [table.f_getLevel(this.id, lv), table.f_getTupo(this.id, phase)];
    return level && tupo && [level, tupo];
  }
  /** True if a breakthrough is needed before the next level. */
  f_isTupoDue(lv: number, phase: number): boolean {
    return (this.rowsAt(lv, phase)?.[0].$_needTupo ?? 0) > phase;
  }
  /** Returns undefined if the table has no row for this level or phase. */
  f_getStep(lv: number, phase: number): Step | undefined {
    return this.rowsAt(lv, phase)?.[this.f_isTupoDue(lv, phase) ? 1 : 0];
  }
  f_isMax(lv: number, phase: number, showReason = false): boolean {
    return checkMax(lv === this.$_lvMax && phase === this.$_phaseMax, showReason);
  }
  f_isCondOk(lv: number, phase: number, showReason = false): boolean {
    const step = this.f_getStep(lv, phase);
    return !!step && (step.$_conds[0]?.f_isSatisfy(undefined, showReason) ?? true);
  }
  f_isCostEnouth(lv: number, phase: number, showReason = false): boolean {
    const step = this.f_getStep(lv, phase);
    return !!step && (step.$_cost?.f_isEnough(showReason, showReason) ?? true);
  }
  private canPay(lv: number, phase: number, showReason: boolean): boolean {
    return this.f_isCondOk(lv, phase, showReason) && this.f_isCostEnouth(lv, phase, showReason);
  }
  f_canTupo(lv: number, phase: number, showReason = false): boolean {
    if (!this.rowsAt(lv, phase) || this.f_isMax(lv, phase, showReason)) return false;
    return this.f_isTupoDue(lv, phase) && this.canPay(lv, phase, showReason);
  }
  f_canUpgrade(lv: number, phase: number, showReason = false): boolean {
    if (!this.rowsAt(lv, phase) || checkMax(lv === this.$_lvMax, showReason)) return false;
    return !this.f_isTupoDue(lv, phase) && this.canPay(lv, phase, showReason);
  }
  /** True if either the next level or the next phase is possible. */
  f_canRise(lv: number, phase: number): boolean {
    return this.f_canTupo(lv, phase) || this.f_canUpgrade(lv, phase);
  }
}
/** Returns `isMax`. If `isMax` and `showReason` are true, tells the player that the highest level is reached. */
function checkMax(isMax: boolean, showReason: boolean): boolean {
  if (isMax && showReason) FloatMsg.f_show(word('guildIV209'));
  return isMax;
}

/** The rows of each technology must start with level 0 and phase 0 and have no gaps. */
export class GScienceDicCVO extends row({
  $_typeCondData: byKey(GScienceTypeCVO, (r) => r.$_type),
  $_cvoData: byKey(GScienceCVO, (r) => r.id),
  $_lvData: byGroup(GScienceLvCVO, (r) => r.id),
  $_tupoData: byGroup(GScienceTupoCVO, (r) => r.id),
}) {
  private readonly $_typeIdList = new Map<number, number[]>();

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    for (const { id, $_type } of this.$_cvoData.f_values) {
      this.$_typeIdList.set($_type, [...this.f_getTypeIds($_type), id]);
    }
  }
  f_getCVO(id: number): GScienceCVO | undefined {
    return this.$_cvoData.f_get(id);
  }
  f_getTypeIds(type: number): readonly number[] {
    return this.$_typeIdList.get(type) ?? [];
  }
  f_getLevel(id: number, lv: number): GScienceLvCVO | undefined {
    return this.$_lvData.get(id)?.[lv];
  }
  f_getTupo(id: number, phase: number): GScienceTupoCVO | undefined {
    return this.$_tupoData.get(id)?.[phase];
  }
  /** Returns true if the table has no row for this level or phase. */
  f_isWrong(id: number, lv: number, phase: number): boolean {
    return !this.f_getLevel(id, lv) || !this.f_getTupo(id, phase);
  }
}
