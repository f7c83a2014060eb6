import { attrs, column } from '../../core/config/columns';
import { type GainLossVO, gain } from '../../core/config/GainLossVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, list, row, rows, text } from '../../framework/layout';
import type { AttrVO } from '../../hero/attributes/AttrVO';

/** Artifacts with this id or a higher one belong to activities. */
export const FIRST_ACTIVITY_ID = 1000;
/** Numbers of the slots of an artifact. Some artifacts have fewer slots. */
export const SLOTS = [1, 2, 3, 4] as const;

const lines = column((t) => (t ? t.split('|') : []));

/**
 * An artifact. The player can awaken it when he has filled all its slots with parts. Then he can pay to make it
 * stronger, which is called infusion and raises its grade.
 */
export class AimTaskGodCVO extends row({
  id: i16,
  // Four slots with four columns each: the item that fills the slot (`it`, empty if the artifact has no such slot), a
  // text that says where the player gets it (`de`), its attributes (`at`) and a link to that place (`lk`).
  it1: gain,
  de1: text,
  at1: attrs,
  lk1: i16,
  it2: gain,
  de2: text,
  at2: attrs,
  lk2: i16,
  it3: gain,
  de3: text,
  at3: attrs,
  lk3: i16,
  it4: gain,
  de4: text,
  at4: attrs,
  lk4: i16,
  /** Attributes of the awakened artifact itself. */
  $_godAttr: attrs,
  /** Effect that shows the artifact. */
  $_godEff: text,
  /** Picture with the heading of the attributes. */
  $_godDescRes: text,
  $_name: text,
  /** Picture with the name. */
  $_nameRes: text,
  /** Picture with the heading of the infusion tab. */
  $_pinRes: text,
  /** Icon. */
  $_imgRes: text,
  /** Lines that describe the bonus for the highest grade. */
  $_maxDesc: lines,
}) {
  get f_itemCount(): number {
    return SLOTS.filter((slot) => this.f_getItem(slot)).length;
  }
  f_getItem(slot: number): GainLossVO | undefined {
    return [undefined, this.it1, this.it2, this.it3, this.it4][slot];
  }
  f_getDesc(slot: number): string | undefined {
    return [undefined, this.de1, this.de2, this.de3, this.de4][slot];
  }
  f_getAttr(slot: number): AttrVO | undefined {
    return [undefined, this.at1, this.at2, this.at3, this.at4][slot];
  }
  f_getLink(slot: number): number | undefined {
    return [undefined, this.lk1, this.lk2, this.lk3, this.lk4][slot];
  }
  get f_isOfActivity(): boolean {
    return this.id >= FIRST_ACTIVITY_ID;
  }
}

const artifacts = list(rows(AimTaskGodCVO));

export class AimTaskGodDicCVO {
  /** Ids of the ordinary artifacts, in table order. */
  $_idList: number[] = [];
  /** Ids of the artifacts from activities, in table order. */
  $_actIdList: number[] = [];
  private readonly byId = new Map<number, AimTaskGodCVO>();

  f_parse(b: ByteArrayExtend_T): void {
    for (const artifact of artifacts.read(b)) {
      const ids = artifact.f_isOfActivity ? this.$_actIdList : this.$_idList;
      if (!this.byId.has(artifact.id)) ids.push(artifact.id);
      this.byId.set(artifact.id, artifact);
    }
  }
  f_getCVO(id: number): AimTaskGodCVO | undefined {
    return this.byId.get(id);
  }
  /** Returns all artifacts sorted by id, so ordinary ones come first. */
  f_getAllCV0(): AimTaskGodCVO[] {
    return [...this.byId.values()].sort((a, b) => a.id - b.id);
  }
  f_getFirstId(): number {
    return this.$_idList[0] ?? 0;
  }
  f_getLatestId(): number {
    return Math.max(0, ...this.$_idList);
  }
  /** Returns the ids of the artifacts that are shown together with this one. */
  f_getGroup(id: number): number[] {
    return id >= FIRST_ACTIVITY_ID ? this.$_actIdList : this.$_idList;
  }
}

/** One infusion step of an artifact. Several steps raise its grade by 1. */
export class AimTaskGodPinCVO extends row({
  /** Id of the artifact. */
  id: i16,
  /** Number of the step, 1-based. */
  $_count: i8,
  $_cost: gain,
  $_attrBase: attrs,
  $_fire: i8,
  /** Additional attributes if this step raises the grade. */
  $_attrPin: attrs,
  /** Grade of the artifact after this step. */
  $_pinLv: i8,
}) {}

const steps = list(rows(AimTaskGodPinCVO));

export class AimTaskGodPinDicCVO {
  /** Number of the last step of each artifact. */
  readonly $_pinCountMap: Record<number, number> = {};
  private readonly byId = new Map<number, AimTaskGodPinCVO[]>();

  f_parse(b: ByteArrayExtend_T): void {
    for (const step of steps.read(b)) {
      const others = this.byId.get(step.id);
      if (others) others.push(step);
      else this.byId.set(step.id, [step]);
      this.$_pinCountMap[step.id] = Math.max(step.$_count, this.$_pinCountMap[step.id] ?? 0);
    }
  }
  /** Returns the step with this number, or the first step if `count` is 0 or undefined. */
  f_getCVO(id: number, count?: number): AimTaskGodPinCVO | undefined {
    return this.f_getAllInfo(id).findLast((step) => step.$_count === (count || 1));
  }
  f_getAllInfo(id: number): readonly AimTaskGodPinCVO[] {
    return this.byId.get(id) ?? [];
  }
  /**
   * Returns the number of the step with which an artifact reaches a grade. If there is no such grade, returns the step
   * for the grade below.
   */
  f_getPinAllProgress(id: number, grade: number): number | undefined {
    const firstStepOf = (wanted: number): number | undefined => {
      const counts = this.f_getAllInfo(id).filter(({ $_pinLv }) => $_pinLv === wanted);
      return counts.length ? Math.min(...counts.map(({ $_count }) => $_count)) : undefined;
    };
    return firstStepOf(grade) ?? firstStepOf(grade - 1);
  }
}
