import { fields } from '../../core/net/message';
import { bool, i8, i16, i32, list, pair, row, text } from '../../framework/layout';

/** A cell of the board and what is on it. */
export class MaoXianEventInfo extends row({ $_gridId: i8, $_eventId: i8 }) {}

/** A card of the memory board. */
export class MaoXianBoxInfo extends row({ $_index: i8, $_eventId: i8, $_state: i8 }) {}

/** How a mission has ended. */
export class MaoXianFinishData extends row({
  $_missionId: i16,
  $_isFinish: bool,
  /** Percent. */
  $_progress: i8,
  $_leftEvent: i8,
  $_battleCount: i8,
  $_getExp: i32,
  /** Seconds; -1 for a mission without a time. */
  $_costTime: i16,
  $_itemInfoList: list(fields({ f_base_id: i32, $_quantity: i32, $_attrs: list(pair(i32, i32)) })),
}) {}

/** Which player leads for a hero, and how much this one has given him. */
export class SweetInfo extends row({ $_heroId: i32, $_nick: text, $_sweetValue: i32 }) {}
export class SweetRankInfo extends row({ $_rank: i16, $_nick: text, $_heroId: i32, $_sweetValue: i32 }) {}
