import { fields } from '../../core/net/message';
import { bool, i8, i16, i32, list, pair, row, text } from '../../framework/layout';

/** A cell and its event. */
export class MaoXianEventInfo extends row({ $_gridId: i8, $_eventId: i8 }) {}

/** A card of the memory board. `$_eventId` is its picture, which two cards have in common. */
export class MaoXianBoxInfo extends row({ $_index: i8, $_eventId: i8, $_state: i8 }) {}

/** Result of a mission. */
export class MaoXianFinishData extends row({
  $_missionId: i16,
  $_isFinish: bool,
  /** Explored part of the mission in percent. */
  $_progress: i8,
  /** Number of events that the player has not resolved. */
  $_leftEvent: i8,
  /** Number of victories. */
  $_battleCount: i8,
  $_getExp: i32,
  /** Duration in seconds, -1 for a mission without a time limit. */
  $_costTime: i16,
  $_itemInfoList: list(fields({ f_base_id: i32, $_quantity: i32, $_attrs: list(pair(i32, i32)) })),
}) {}

/** A hero to whom players give sweets. */
export class SweetInfo extends row({
  /** The hero's card. */
  $_heroId: i32,
  /** Name of the player whose sweets for this hero have the highest value. */
  $_nick: text,
  /** Value of the sweets that our own player has given. */
  $_sweetValue: i32,
}) {}
/** An entry in the ranking of the players who have given sweets to a hero. */
export class SweetRankInfo extends row({
  $_rank: i16,
  $_nick: text,
  /** Card of the player's main role. */
  $_heroId: i32,
  $_sweetValue: i32,
}) {}
