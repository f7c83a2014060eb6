import { models } from '../../core/registry/models';
import { i8, i16, i32, list, pair, row, text } from '../../framework/layout';
import { AttrType } from '../../hero/attributes/AttrType';
import { AttrVO } from '../../hero/attributes/AttrVO';

/** The player's tickets and results in the war college. */
export class WarCollegeData extends row({
  /** Number of tickets. */
  $_times: i16,
  /** Number of tickets bought today. */
  $_buyTimes: i8,
  $_score: i32,
  $_historyScore: i32,
  /** Number of teachers defeated. */
  $_kill: i16,
  $_doubleReward: i8,
  /** Tasks whose rewards have been claimed. */
  $_reward: list(i32),
  $_hurt: i32,
  $_share: i8,
  $_eliteKill: i16,
  $_historyLv: i32,
  /** Time of the next free ticket in server seconds. The message contains the time of the last one instead. */
  $_chanllegeTime: i32,
}) {}

/** A summoned teacher. All players reduce its HP together. */
export class WarCollegeTeacher extends row({
  $_teacherId: i32,
  /** 5 and 6 mean that it is stronger than usual. */
  $_event: i8,
  $_type: i8,
  /** Row of the summons table. */
  $_baseId: i32,
  /** Card of the teacher. */
  $_monsterId: i32,
  /** Role id of the summoner if it fits into 32 bits. Otherwise the summoner is identified by name. */
  $_summoner: i32,
  $_values: list(pair(i32, i32)),
  $_summonerName: text,
  $_lv: i32,
}) {
  /** Placeholder for the player's own teacher before the first summons. */
  $_isTest = false;
  declare private sum?: AttrVO;

  /** Attributes, including the remaining HP. */
  get $_attrs(): AttrVO {
    if (!this.sum) {
      this.sum = new AttrVO();
      this.sum.f_addList(this.$_values);
    }
    return this.sum;
  }

  static f_createTest(): WarCollegeTeacher {
    const $_summonerName = models.$_role?.f_showNickName ?? '';
    const none = { $_teacherId: -1, $_event: 1, $_type: 1, $_baseId: 1 };
    return Object.assign(new WarCollegeTeacher(none), { $_summonerName, $_isTest: true });
  }
  get f_isSelf(): boolean {
    const { $_role } = models;
    return this.$_summonerName === $_role?.f_showNickName || (this.$_summoner > 0 && this.$_summoner === $_role?.id);
  }
  /** 0 to 1. */
  get f_hpRate(): number {
    return this.$_attrs.f_getAttrValue(AttrType.hp) / Math.max(1, this.$_attrs.f_getAttrValue(AttrType.$_hp_Max));
  }
}
