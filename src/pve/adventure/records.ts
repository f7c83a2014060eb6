import { fields } from '../../core/net/message';
import { bool, i8, i16, i32, list, pair, row, text } from '../../framework/layout';

export class MaoXianEventInfo extends row({ $_gridId: i8, $_eventId: i8 }) {}

export class MaoXianBoxInfo extends row({ $_index: i8, $_eventId: i8, $_state: i8 }) {}

/** Result of a mission. */
export class MaoXianFinishData extends row({
  $_missionId: i16,
  $_isFinish: bool,
  /** Explored part of the mission in percent. */
  $_progress: i8,
  $_leftEvent: i8,
  $_battleCount: i8,
  $_getExp: i32,
  /** Duration in seconds, -1 for a mission without a time limit. */
  $_costTime: i16,
  $_itemInfoList: list(fields({ f_base_id: i32, $_quantity: i32, $_attrs: list(pair(i32, i32)) })),
}) {}

/** The player who has given a hero the most sweets, and the value that our own player has given. */
export class SweetInfo extends row({ $_heroId: i32, $_nick: text, $_sweetValue: i32 }) {}
export class SweetRankInfo extends row({ $_rank: i16, $_nick: text, $_heroId: i32, $_sweetValue: i32 }) {}
