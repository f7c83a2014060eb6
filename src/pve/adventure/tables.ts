import { CVOUtil } from '../../core/config/CVOUtil';
import { byKey, byPair, type Column, column, ints, type Nested } from '../../core/config/columns';
import { gain, gains } from '../../core/config/GainLossVO';
import { WideLabelCVO } from '../../core/config/LabelCVO';
import { models } from '../../core/registry/models';
import { i8, i16, i32, row, text } from '../../framework/layout';

/** An adventure level. */
export class MaoXianLvCVO extends row({
  id: i16,
  des: text,
  /** Exp that is needed for the next level. */
  $_need: i32,
}) {}
export class MaoXianLvDictCVO extends row({ rows: byKey(MaoXianLvCVO, (r) => r.id) }) {
  f_getCVO(level: number): MaoXianLvCVO | undefined {
    return this.rows.f_get(level);
  }
}

/** Integers separated by commas. */
const numbers: Column<number[]> = {
  ...column((t) => CVOUtil.f_toIntArr(t, ',')),
  write: (b, all) => text.write(b, String(all)),
};

export class MaoXianMissionCVO extends row({
  id: i16,
  /** Adventure level of the mission. */
  $_diff: i8,
  $_needCombat: i32,
  $_type: i8,
  /** Number of boards. */
  $_page: i8,
  /** Cost of opening a closed cell. */
  $_openNeed: gain,
  $_award: gains,
  $_mxExp: i8,
  $_name: text,
  /** Cost of entering. */
  $_consume: gains,
  /** Item whose icon represents the mission. */
  $_show: gain,
  /** Type and target number of the task. */
  $_taskInfo: numbers,
  $_taskAward: gains,
  $_taskDesc: text,
  /** Possible numbers of taps for cells that need several taps. One of them is chosen at random for each tap. */
  $_clickCount: ints,
}) {
  /** Returns the mission part of a name like "chapter-mission". */
  get f_title(): string {
    return this.$_name.slice(this.$_name.indexOf('-') + 1) || this.$_name;
  }
  get f_cost(): number {
    return this.$_consume[0]?.num ?? 0;
  }
  get f_taskTarget(): number {
    return this.$_taskInfo[1] ?? 0;
  }
}
export class MaoXianMissionDictCVO extends row({ rows: byKey(MaoXianMissionCVO, (r) => r.id) }) {
  private diffs?: Map<number, MaoXianMissionCVO[]>;

  f_getCVO(id: number): MaoXianMissionCVO | undefined {
    return this.rows.f_get(id);
  }
  /** Missions by difficulty, in the order of the table. */
  get $_diffList(): ReadonlyMap<number, readonly MaoXianMissionCVO[]> {
    if (!this.diffs) {
      this.diffs = new Map();
      for (const one of this.rows.f_values) {
        this.diffs.set(one.$_diff, [...(this.diffs.get(one.$_diff) ?? []), one]);
      }
    }
    return this.diffs;
  }
  f_getMissions(difficulty: number): readonly MaoXianMissionCVO[] {
    return this.$_diffList.get(difficulty) ?? [];
  }
  f_getDiffCombat(difficulty: number): number {
    return this.f_getMissions(difficulty)[0]?.$_needCombat ?? 0;
  }
}

/** An event that can be on a cell. */
export class MaoXianEventCVO extends row({
  $_eventId: i8,
  /** Name of an image. */
  $_icon: text,
  /** Name of an animation, empty if there is none. */
  $_anim: text,
  des: text,
}) {
  get $_icon2(): string {
    return this.$_icon.replace('1', '2');
  }
  get $_icon3(): string {
    return this.$_icon.replace('1', '3');
  }
}
export class MaoXianEventDictCVO extends row({ rows: byKey(MaoXianEventCVO, (r) => r.$_eventId) }) {
  f_getCVO(event: number): MaoXianEventCVO | undefined {
    return this.rows.f_get(event);
  }
}

/** A group of monsters on a cell. */
export class MaoXianMonsterCVO extends row({
  $_diff: i8,
  $_group: i8,
  /** Cards in fighting order. */
  $_monster: ints,
  /** Battle map. */
  $_sceneId: i16,
}) {}
const monsters = byPair(
  MaoXianMonsterCVO,
  (r) => r.$_diff,
  (r) => r.$_group,
);
export class MaoXianMonsterDictCVO extends row({ rows: monsters }) {
  declare rows: Nested<MaoXianMonsterCVO>;

  /** Returns a group of the player's adventure level. */
  f_getCVO(group: number): MaoXianMonsterCVO | undefined {
    return this.rows[models.f_getMaoXian().$_level]?.[group];
  }
  f_getRandomGroup(difficulty: number): MaoXianMonsterCVO | undefined {
    const all = Object.values(this.rows[difficulty] ?? {});
    return all[Math.floor(Math.random() * all.length)];
  }
}

/** Requirements for resolving an event. */
export class MaoXianHandlerCVO extends row({
  $_diff: i8,
  $_eventId: i8,
  $_itemId: i32,
  /**
   * For a talk: the possible stories. For other events: the required stars of a hero, sometimes followed by the
   * required HP in percent.
   */
  $_params: ints,
  /** Price that replaces the item or the hero. */
  $_cost: gain,
}) {}
const handlers = byPair(
  MaoXianHandlerCVO,
  (r) => r.$_diff,
  (r) => r.$_eventId,
);
export class MaoXianHandlerDictCVO extends row({ rows: handlers }) {
  declare rows: Nested<MaoXianHandlerCVO>;

  f_getCVO(difficulty: number, event: number): MaoXianHandlerCVO | undefined {
    return this.rows[difficulty]?.[event];
  }
}

export class MaoXianConstDicCVO extends row({ rows: byKey(WideLabelCVO, (r) => r.id) }) {
  /** `id` is one of `AdventureLabel`. */
  f_getCVO(id: number): number {
    return this.rows.f_get(id)?.f_getNumber() ?? 0;
  }
}
