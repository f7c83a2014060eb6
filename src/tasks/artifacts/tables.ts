import { attrs, column } from '../../core/config/columns';
import { type GainLossVO, gain } from '../../core/config/GainLossVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, list, row, rows, text } from '../../framework/layout';
import type { AttrVO } from '../../hero/attributes/AttrVO';

/** Artifacts from here on belong to activities. */
const FIRST_OF_ACTIVITIES = 1000;
export const SLOTS = [1, 2, 3, 4] as const;

const lines = column((t) => (t ? t.split('|') : []));

/** An artifact. What its slots take awakens it. */
export class AimTaskGodCVO extends row({
  id: i16,
  // For each slot what it takes (none for a slot that is not there), where to get that, what it adds, and a link there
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
  /** What it adds itself. */
  $_godAttr: attrs,
  $_godEff: text,
  // Pictures: the title of its attributes, its name, the title of its infusion, its icon
  $_godDescRes: text,
  $_name: text,
  $_nameRes: text,
  $_pinRes: text,
  $_imgRes: text,
  /** What its last grade brings, line by line. */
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
  /** Ordinary artifacts, and those of activities, in the order of the table. */
  $_idList: number[] = [];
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
  /** By rising ids, so that ordinary ones come first. */
  f_getAllCV0(): AimTaskGodCVO[] {
    return [...this.byId.values()].sort((a, b) => a.id - b.id);
  }
  f_getFirstId(): number {
    return this.$_idList[0] ?? 0;
  }
  f_getLatestId(): number {
    return Math.max(0, ...this.$_idList);
  }
  /** The artifacts among which one shows. */
  f_getGroup(id: number): number[] {
    return id >= FIRST_OF_ACTIVITIES ? this.$_actIdList : this.$_idList;
  }
}

/** A step of an artifact's infusion. */
export class AimTaskGodPinCVO extends row({
  id: i16,
  /** From 1 on. */
  $_count: i8,
  $_cost: gain,
  $_attrBase: attrs,
  $_fire: i8,
  /** What it adds besides, when it completes a grade. */
  $_attrPin: attrs,
  /** The artifact's grade from then on. */
  $_pinLv: i8,
}) {}

const steps = list(rows(AimTaskGodPinCVO));

export class AimTaskGodPinDicCVO {
  /** The last step of each artifact. */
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
  /** Without a count the first step. */
  f_getCVO(id: number, count?: number): AimTaskGodPinCVO | undefined {
    return this.f_getAllInfo(id).findLast((step) => step.$_count === (count || 1));
  }
  f_getAllInfo(id: number): readonly AimTaskGodPinCVO[] {
    return this.byId.get(id) ?? [];
  }
  /** The step with which an artifact comes to a grade; for one beyond its last, to that. */
  f_getPinAllProgress(id: number, grade: number): number | undefined {
    const first = (of: number) =>
      this.f_getAllInfo(id).reduce<number | undefined>(
        (least, { $_pinLv, $_count }) => ($_pinLv === of && $_count < (least ?? Infinity) ? $_count : least),
        undefined,
      );
    return first(grade) ?? first(grade - 1);
  }
}
