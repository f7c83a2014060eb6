import { CVOUtil } from '../../core/config/CVOUtil';
import { attrs, byKey, column } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { bool, i8, i16, i32, mapped, row, text } from '../../framework/layout';
import type { KeysObject } from '../../framework/util/KeysObject';
import { AimTaskConst, GoalSetting } from './AimTaskConst';

/** x and y, such as 120,300. */
const place = column((t) => CVOUtil.f_toIntArr(t, ','));
const wholeNumber = column(
  (t) => Number.parseInt(t, 10) || 0,
  (t) => (/^\d+$/.test(t) ? undefined : `"${t}" is no whole number`),
);
/** File name of a picture. The table omits its extension. */
const picture = mapped(
  text,
  (name) => `${name}_png`,
  (source) => source.replace(/_png$/, ''),
);

/** A kind of goal or main-line task, such as "reach a level". */
export class AimTaskEnumCVO extends row({
  id: i16,
  /** Description of the goal. {0} is replaced by the target. */
  $_content: text,
  /** Text that says how much is missing. {0} is replaced by the missing amount. */
  $_resId: text,
}) {
  $_getDesc(value: number): string {
    const { cvo } = GameManager;
    if (this.id === AimTaskConst.$_TASK_TYPE_CHECKPOINT)
      return cvo.f_getCheckPoint().f_getCVO(value)?.$_name ?? `${value}`;
    if (this.id === AimTaskConst.$_TASK_TYPE_LINGJI) return `${models.f_getAimTask().f_getLvById(value)}`;
    return `${value}`;
  }
  $_getContent(value: number): string {
    return this.$_content.replace('{0}', () => this.$_getDesc(value));
  }
  $_getRes(value: number): string {
    return this.$_resId.replace('{0}', `${value}`);
  }
}
export class AimTaskEnumDicCVO extends row({ $_infos: byKey(AimTaskEnumCVO, (r) => r.id) }) {
  f_getInfo(id: number): AimTaskEnumCVO | undefined {
    return this.$_infos.f_get(id);
  }
  f_getAllInfo(): KeysObject<number, AimTaskEnumCVO> {
    return this.$_infos;
  }
}

/** A goal. */
export class AimTaskModelCVO extends row({
  $_taskId: i16,
  /** Kind of the goal, an id of `AimTaskEnumCVO`. */
  $_enumId: i16,
  /** The target: an amount, or an id for some kinds. */
  $_param: wholeNumber,
  $_isOpen: bool,
  /** The rewards. */
  $_point: gains,
  /** Link to the screen where the player can reach the goal, and the point to mark on that screen. */
  $_viewLink: i16,
  pos: place,
  $_icon: picture,
}) {
  get f_text(): string {
    return GameManager.cvo.f_getAimTaskEnum().f_getInfo(this.$_enumId)?.$_getContent(this.$_param) ?? '';
  }
}
export class AimTaskModelDicCVO extends row({ $_infos: byKey(AimTaskModelCVO, (r) => r.$_taskId) }) {
  f_getInfo(id: number): AimTaskModelCVO | undefined {
    return this.$_infos.f_get(id);
  }
  f_getAllInfo(): KeysObject<number, AimTaskModelCVO> {
    return this.$_infos;
  }
}

/**
 * A goal star: a bonus for the line-up, which the player buys. The third star of grade 2 has the id 2003. `$_maxGrade`
 * and `$_extraAttr` are not used.
 */
export class AimTaskStarCVO extends row({
  $_grade: i8,
  $_maxGrade: i8,
  id: i16,
  $_nextId: i16,
  /** Attributes for every hero in the line-up. */
  $_addAttr: attrs,
  $_extraAttr: attrs,
  $_loss: gains,
  /** Cards into which the main role changes with this star, such as 3,4: one for male and one for female roles. */
  $_idChange: text,
}) {
  /** 1-based position in the table. */
  $_level = 0;
}

/** The main role changes into one of these cards when the player buys this star. */
interface CardChange {
  bases: number[];
  star: AimTaskStarCVO;
}

export class AimTaskStarDicCVO extends row({ $_infos: byKey(AimTaskStarCVO, (r) => r.id) }) {
  private readonly changes: CardChange[] = [];
  private readonly byGrade = new Map<number, AimTaskStarCVO[]>();
  $_firstCvo?: AimTaskStarCVO;
  /** The final cards of the main role. */
  $_maxMasterBase: readonly number[] = [];
  $_maxPhase = 0;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    for (const [i, star] of this.$_infos.f_values.entries()) {
      star.$_level = i + 1;
      this.$_firstCvo ??= star;
      this.$_maxPhase = Math.max(this.$_maxPhase, star.$_grade);
      const grade = this.byGrade.get(star.$_grade);
      if (grade) grade.push(star);
      else this.byGrade.set(star.$_grade, [star]);
      const bases = CVOUtil.f_toIntArr(star.$_idChange, ',');
      if (bases.length !== 2) continue;
      this.changes.push({ bases, star });
      this.$_maxMasterBase = bases;
    }
  }

  f_getInfo(id: number): AimTaskStarCVO | undefined {
    return this.$_infos.f_get(id);
  }
  f_getDefaultInfo(): AimTaskStarCVO | undefined {
    return this.$_firstCvo;
  }
  f_getDefaultGradeInfo(): AimTaskStarCVO[] {
    return this.f_getGradeInfo(1);
  }
  f_getAllInfo(): KeysObject<number, AimTaskStarCVO> {
    return this.$_infos;
  }
  f_getGradeInfo(grade: number): AimTaskStarCVO[] {
    return this.byGrade.get(grade) ?? [];
  }
  /** Returns the star after the given one, or the first star if `id` is unknown. */
  f_getNext(id: number): AimTaskStarCVO | undefined {
    const star = this.f_getInfo(id);
    return star ? this.f_getInfo(star.$_nextId) : this.$_firstCvo;
  }

  f_isMaxBase(base: number): boolean {
    return this.$_maxMasterBase.includes(base);
  }
  /** Returns the star with which the main role changes from this card into the next one. */
  f_getNextChange(base: number): AimTaskStarCVO | undefined {
    return this.changes[this.changes.findIndex(({ bases }) => bases.includes(base)) + 1]?.star;
  }
  f_isMaxPhase(phase: number): boolean {
    return phase >= this.$_maxPhase;
  }
  get f_maxPhase(): number {
    return this.$_maxPhase;
  }
}

/** A setting of the goals. `GoalSetting` lists the ids. */
export class AimTaskConstCVO extends row({ id: i16, $_value: text }) {}
export class AimTaskConstDicCVO extends row({ $_infos: byKey(AimTaskConstCVO, (r) => r.id) }) {
  f_getInfo(key: number): string | undefined {
    return this.$_infos.f_get(key)?.$_value;
  }
  f_getNumber(key: number): number {
    return Number(this.f_getInfo(key)) || 0;
  }
  /** Returns true if the role level is in the range that this setting contains. */
  f_isAtLevel(key: number): boolean {
    const [lowest, highest] = CVOUtil.f_toIntArr(this.f_getInfo(key), ',');
    const level = models.$_role?.f_level ?? 0;
    return level >= lowest && level <= highest;
  }
  /** Returns the percentage that the setting `GoalSetting.PERCENT` gives for the role's level. No screen shows it. */
  f_getShowPercent(): number | undefined {
    const level = models.$_role?.f_level ?? 0;
    return CVOUtil.f_toIntArr2(this.f_getInfo(GoalSetting.PERCENT)).findLast(([from]) => from <= level)?.[1];
  }
}

/** A task of the main line. The player has one at a time. */
export class MainlineTaskCVO extends row({
  /** The ids are consecutive. */
  $_taskId: i16,
  /** Kind of the task, an id of `AimTaskEnumCVO`. */
  $_enumId: i16,
  $_param: i32,
  $_gain: gains,
  $_viewLink: i32,
  /** Effect over a reward that can be claimed. */
  $_awardEff: text,
  /** If true, the player can tap only the target and nothing else when he is led there for the first time. */
  $_forceGuide: bool,
  /** Centre and size of the target. */
  $_pos: place,
  $_guideWidth: i16,
  $_guideHeight: i16,
  /** Second mark at the target, in addition to the ring: 0 for a speech bubble, 1 for a finger. */
  $_guideIcon: i8,
  /** Offset of the speech bubble from the centre of the target, and its text. */
  $_chatPos: place,
  $_chat: text,
}) {
  get f_text(): string {
    return GameManager.cvo.f_getAimTaskEnum().f_getInfo(this.$_enumId)?.$_getContent(this.$_param) ?? '';
  }
}
export class MainLineTaskDicCVO extends row({ $_infos: byKey(MainlineTaskCVO, (r) => r.$_taskId) }) {
  f_getInfo(id: number): MainlineTaskCVO | undefined {
    return this.$_infos.f_get(id);
  }
}
