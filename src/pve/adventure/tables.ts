import { CVOUtil } from '../../core/config/CVOUtil';
import { byKey, byPair, type Column, column, ints, type Nested } from '../../core/config/columns';
import { gain, gains } from '../../core/config/GainLossVO';
import { WideLabelCVO } from '../../core/config/LabelCVO';
import { models } from '../../core/registry/models';
import { i8, i16, i32, row, text } from '../../framework/layout';

/**
 * An adventure level. It decides which missions the player can enter. To reach the next level, the player needs enough
 * exp and must have completed the last mission of his present level.
 */
export class MaoXianLvCVO extends row({
  id: i16,
  /** Name of the level. */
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
  /** Difficulty, which is the adventure level to which the mission belongs. */
  $_diff: i8,
  /** Power that the player needs to enter. */
  $_needCombat: i32,
  $_type: i8,
  /** Number of boards. */
  $_page: i8,
  /** Cost of opening a closed cell. */
  $_openNeed: gain,
  $_award: gains,
  /** Adventure exp for completing the mission. */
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
  /**
   * Some boxes only open after several taps. After each tap, the client picks a new random number from this list. The
   * box opens if the player has tapped it at least that often.
   */
  $_clickCount: ints,
}) {
  /** Returns the name of the mission without its region. `$_name` has the form "region-mission". */
  get f_title(): string {
    return this.$_name.slice(this.$_name.indexOf('-') + 1) || this.$_name;
  }
  /** Intelligence that entering costs. */
  get f_cost(): number {
    return this.$_consume[0]?.num ?? 0;
  }
  get f_taskTarget(): number {
    return this.$_taskInfo[1] ?? 0;
  }
}
export class MaoXianMissionDictCVO extends row({ rows: byKey(MaoXianMissionCVO, (r) => r.id) }) {
  private byDifficulty?: Map<number, MaoXianMissionCVO[]>;

  f_getCVO(id: number): MaoXianMissionCVO | undefined {
    return this.rows.f_get(id);
  }
  /** Missions by difficulty, in the order of the table. */
  get $_diffList(): ReadonlyMap<number, readonly MaoXianMissionCVO[]> {
    if (!this.byDifficulty) {
      this.byDifficulty = new Map();
      for (const mission of this.rows.f_values) {
        this.byDifficulty.set(mission.$_diff, [...(this.byDifficulty.get(mission.$_diff) ?? []), mission]);
      }
    }
    return this.byDifficulty;
  }
  f_getMissions(difficulty: number): readonly MaoXianMissionCVO[] {
    return this.$_diffList.get(difficulty) ?? [];
  }
  /** Returns the power that the first mission of a difficulty requires. */
  f_getDiffCombat(difficulty: number): number {
    return this.f_getMissions(difficulty)[0]?.$_needCombat ?? 0;
  }
}

/** An event that can be on a cell, such as a chest. */
export class MaoXianEventCVO extends row({
  $_eventId: i8,
  /** Name of a picture. */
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

/** A group of monsters that can be on a cell. */
export class MaoXianMonsterCVO extends row({
  $_diff: i8,
  $_group: i8,
  /** Cards, in the order of their positions in the fight. */
  $_monster: ints,
  /** Map on which the fight takes place. */
  $_sceneId: i16,
}) {}
const monsters = byPair(
  MaoXianMonsterCVO,
  (r) => r.$_diff,
  (r) => r.$_group,
);
export class MaoXianMonsterDictCVO extends row({ rows: monsters }) {
  declare rows: Nested<MaoXianMonsterCVO>;

  /** Returns the group with this number at the player's adventure level. */
  f_getCVO(group: number): MaoXianMonsterCVO | undefined {
    return this.rows[models.f_getMaoXian().$_level]?.[group];
  }
  f_getRandomGroup(difficulty: number): MaoXianMonsterCVO | undefined {
    const all = Object.values(this.rows[difficulty] ?? {});
    return all[Math.floor(Math.random() * all.length)];
  }
}

/** Ways to resolve an event, for example the key for a chest. */
export class MaoXianHandlerCVO extends row({
  $_diff: i8,
  $_eventId: i8,
  /** Item that resolves the event, 0 if there is none. */
  $_itemId: i32,
  /**
   * For a talk: the ids of the possible dialogues. For other events: the stars that a hero needs to resolve the event,
   * sometimes followed by the HP that he needs, in percent.
   */
  $_params: ints,
  /** Price that the player can pay instead of using the item or a hero. */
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
