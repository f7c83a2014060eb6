import { i8, i16, i32, i64, row, text } from '../../framework/layout';
import type { Player } from '../../login/portrait/player';

/** A player in the ranking of a race. */
export class QuanMingRankInfo extends row({
  $_rank: i16,
  /** Kind of the race. */
  $_type: i8,
  $_role_id: i64,
  $_name: text,
  /** The score that decides the rank. */
  $_rank_value: i32,
  $_level: i16,
  $_career: i8,
  $_guil_name: text,
  /** Id of the title that the player wears. */
  $_chenghao: i32,
  $_head: i32,
  $_headTitle: i16,
  /** Card of the hero shown for the player. */
  $_herobase: i32,
}) {
  get player(): Player {
    const { $_role_id: id, $_name: name, $_career: sex, $_head: icon, $_headTitle: frame } = this;
    return { id, name, sex, icon, frame };
  }
}

/** The player's progress towards a goal. */
export class QuanMingProgress extends row({
  $_taskId: i32,
  /** Start of the race in server seconds. */
  $_startTime: i32,
  $_progress: i32,
}) {}

/** Sent when the player has dropped in the ranking of a race. `$_group` is the id of the race, `$_type` its kind. */
export class QuanMingRnakDownInfo extends row({ $_group: i16, $_type: i8 }) {}
