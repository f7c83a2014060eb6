import { attrs, column } from '../../core/config/columns';
import { type GainLossVO, gain } from '../../core/config/GainLossVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, list, row, rows, text } from '../../framework/layout';
import type { AttrVO } from '../../hero/attributes/AttrVO';

/** Artifacts with this id or a higher one belong to activities. */
const FIRST_OF_ACTIVITIES = 1000;
export const SLOTS = [1, 2, 3, 4] as const;

const lines = column((t) => (t ? t.split('|') : []));

/** An artifact. It can be awakened once all its slots are filled. */
export class AimTaskGodCVO extends row({
  id: i16,
  // Four slots with four columns each: the part that the slot needs (`it`, empty if the slot does not exist), a text
  // about its source (`de`), its attributes (`at`) and a link to the source (`lk`).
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
  $_godEff: text,
  // Pictures: heading of the attributes, name, heading of the infusion, icon
  $_godDescRes: text,
  $_name: text,
  $_nameRes: text,
  $_pinRes: text,
  $_imgRes: text,
  /** Lines that describe the bonus for the last grade. */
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
    return this.id >= FIRST_OF_ACTIVITIES;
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
    return id >= FIRST_OF_ACTIVITIES ? this.$_actIdList : this.$_idList;
  }
}

/** One infusion step of an artifact. */
export class AimTaskGodPinCVO extends row({
  id: i16,
  /** 1-based. */
  $_count: i8,
  $_cost: gain,
  $_attrBase: attrs,
  $_fire: i8,
  /** Additional attributes if this step completes a grade. */
  $_attrPin: attrs,
  /** Grade of the artifact after this step. */
  $_pinLv: i8,
}) {}

const steps = list(rows(AimTaskGodPinCVO));

export class AimTaskGodPinDicCVO {
  /** Last step of each artifact. */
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
  /** Returns the first step if `count` is 0 or undefined. */
  f_getCVO(id: number, count?: number): AimTaskGodPinCVO | undefined {
    return this.f_getAllInfo(id).findLast((step) => step.$_count === (count || 1));
  }
  f_getAllInfo(id: number): readonly AimTaskGodPinCVO[] {
    return this.byId.get(id) ?? [];
  }
  /**
   * Returns the step at which an artifact reaches a grade. For a grade above the last one, returns the step of the
   * grade below.
   */
  f_getPinAllProgress(id: number, grade: number): number | undefined {
    const first = (of: number) =>
      this.f_getAllInfo(id).reduce<number | undefined>(
        (least, { $_pinLv, $_count }) => ($_pinLv === of && $_count < (least ?? Infinity) ? $_count : least),
        undefined,
      );
    return first(grade) ?? first(grade - 1);
  }
}
