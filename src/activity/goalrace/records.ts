import { i8, i16, i32, i64, row, text } from '../../framework/layout';
import type { Player } from '../../login/portrait/player';

/** Somebody in the ranking of a race. */
export class QuanMingRankInfo extends row({
  $_rank: i16,
  /** The theme. */
  $_type: i8,
  $_role_id: i64,
  $_name: text,
  /** What is ranked. */
  $_rank_value: i32,
  $_level: i16,
  $_career: i8,
  $_guil_name: text,
  /** The title that he wears. */
  $_chenghao: i32,
  $_head: i32,
  $_headTitle: i16,
  /** The card of the hero who stands for him. */
  $_herobase: i32,
}) {
  get player(): Player {
    const { $_role_id: id, $_name: name, $_career: sex, $_head: icon, $_headTitle: frame } = this;
    return { id, name, sex, icon, frame };
  }
}

/** How far the player is with a goal. */
export class QuanMingProgress extends row({
  $_taskId: i32,
  /** When its race began, in server seconds. */
  $_startTime: i32,
  $_progress: i32,
}) {}

/** The player has lost places in the ranking of a group of goals. */
export class QuanMingRnakDownInfo extends row({ $_group: i16, $_type: i8 }) {}
