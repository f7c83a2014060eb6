import { models } from '../../core/registry/models';
import { i8, i16, i32, list, pair, row, text } from '../../framework/layout';
import { AttrType } from '../../hero/attributes/AttrType';
import { AttrVO } from '../../hero/attributes/AttrVO';

/** Card id of the placeholder in the list of teachers. */
const PLACEHOLDER_CARD = 100_000_001;

/** The player's tickets and results in the war college. */
export class WarCollegeData extends row({
  /** Number of tickets. */
  $_times: i16,
  /** Number of tickets bought today. */
  $_buyTimes: i8,
  // Points of this week, and the highest number of points in a week
  $_score: i32,
  $_historyScore: i32,
  /** Number of teachers that were defeated this week with the help of the player. */
  $_kill: i16,
  $_doubleReward: i8,
  /** Ids of the tasks whose rewards the player has claimed. */
  $_reward: list(i32),
  /** Damage that the player has done to teachers this week. */
  $_hurt: i32,
  /** Number of times that the player has invited others to fight the teacher whom he has summoned. */
  $_share: i8,
  /** Like `$_kill`, but only elite teachers. */
  $_eliteKill: i16,
  /** The player's level at the beginning of the week. */
  $_historyLv: i32,
  /**
   * Time of the next free ticket in server seconds. The server sends the start of the waiting time, and
   * `WarCollegeInfoCMD` adds its length.
   */
  $_chanllegeTime: i32,
}) {}

/** A summoned teacher. All players reduce its HP together. */
export class WarCollegeTeacher extends row({
  $_teacherId: i32,
  /** Usually 1; 5 or 6 if the teacher is stronger than usual. This is not the `$_event` of `WarSummonInfoCVO`. */
  $_event: i8,
  /** Grade of the teacher, from 1 to 6. */
  $_type: i8,
  /** Id of the row in `WarSummonInfoDicCVO`. */
  $_baseId: i32,
  /** Card of the teacher. */
  $_monsterId: i32,
  /** Role id of the summoner, 0 if it does not fit into 32 bits. The client then identifies him by his name. */
  $_summoner: i32,
  $_values: list(pair(i32, i32)),
  $_summonerName: text,
  $_lv: i32,
}) {
  /** True for the placeholder that the list contains until the player summons a teacher. */
  $_isTest = false;
  declare private attributes?: AttrVO;

  /** Attributes, including the remaining HP. */
  get $_attrs(): AttrVO {
    if (!this.attributes) {
      this.attributes = new AttrVO();
      this.attributes.f_addList(this.$_values);
    }
    return this.attributes;
  }

  /** Creates the placeholder. */
  static f_createTest(): WarCollegeTeacher {
    const { $_role } = models;
    const values = { $_teacherId: -1, $_event: 1, $_type: 1, $_baseId: 1, $_monsterId: PLACEHOLDER_CARD };
    const summoner = { $_summoner: $_role?.id ?? 0, $_summonerName: $_role?.f_showNickName ?? '' };
    return Object.assign(new WarCollegeTeacher({ ...values, ...summoner }), { $_isTest: true });
  }
  /** True if the player has summoned this teacher. */
  get f_isSelf(): boolean {
    const { $_role } = models;
    return this.$_summonerName === $_role?.f_showNickName || (this.$_summoner > 0 && this.$_summoner === $_role?.id);
  }
  /** Remaining HP, from 0 to 1. */
  get f_hpRate(): number {
    return this.$_attrs.f_getAttrValue(AttrType.hp) / Math.max(1, this.$_attrs.f_getAttrValue(AttrType.$_hp_Max));
  }
}
