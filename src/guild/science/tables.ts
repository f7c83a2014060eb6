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

/** Conditions and price of the next level or phase. */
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
  /** Picture of a lit point. */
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

/** A technology. The next step depends on its level and phase. With `tell`, the methods say why a step is not possible. */
export class GScienceCVO extends row({
  id: i16,
  $_name: text,
  $_type: i32,
  $_sort: i8,
  $_lvMax: i16,
  $_phaseMax: i16,
  $_iconSource: text,
  /** Picture of the name, and its width. */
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
  /** Undefined if the table has no row for this level and phase. */
  f_getStep(lv: number, phase: number): Step | undefined {
    return this.rowsAt(lv, phase)?.[this.f_isTupoDue(lv, phase) ? 1 : 0];
  }
  f_isMax(lv: number, phase: number, tell = false): boolean {
    return isDone(lv === this.$_lvMax && phase === this.$_phaseMax, tell);
  }
  f_isCondOk(lv: number, phase: number, tell = false): boolean {
    const step = this.f_getStep(lv, phase);
    return !!step && (step.$_conds[0]?.f_isSatisfy(undefined, tell) ?? true);
  }
  f_isCostEnouth(lv: number, phase: number, tell = false): boolean {
    const step = this.f_getStep(lv, phase);
    return !!step && (step.$_cost?.f_isEnough(tell, tell) ?? true);
  }
  private canPay(lv: number, phase: number, tell: boolean): boolean {
    return this.f_isCondOk(lv, phase, tell) && this.f_isCostEnouth(lv, phase, tell);
  }
  f_canTupo(lv: number, phase: number, tell = false): boolean {
    if (!this.rowsAt(lv, phase) || this.f_isMax(lv, phase, tell)) return false;
    return this.f_isTupoDue(lv, phase) && this.canPay(lv, phase, tell);
  }
  f_canUpgrade(lv: number, phase: number, tell = false): boolean {
    if (!this.rowsAt(lv, phase) || isDone(lv === this.$_lvMax, tell)) return false;
    return !this.f_isTupoDue(lv, phase) && this.canPay(lv, phase, tell);
  }
  /** True if either the next level or the next phase is possible. */
  f_canRise(lv: number, phase: number): boolean {
    return this.f_canTupo(lv, phase) || this.f_canUpgrade(lv, phase);
  }
}
function isDone(isLast: boolean, tell: boolean): boolean {
  if (isLast && tell) FloatMsg.f_show(word('guildIV209'));
  return isLast;
}

/** The rows of a technology must start with level 0 and phase 0, without gaps. */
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
  f_isWrong(id: number, lv: number, phase: number): boolean {
    return !this.f_getLevel(id, lv) || !this.f_getTupo(id, phase);
  }
}
