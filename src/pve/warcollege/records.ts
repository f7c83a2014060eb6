import { models } from '../../core/registry/models';
import { i8, i16, i32, list, pair, row, text } from '../../framework/layout';
import { AttrType } from '../../hero/attributes/AttrType';
import { AttrVO } from '../../hero/attributes/AttrVO';

/** What the player has done in the college. */
export class WarCollegeData extends row({
  /** Tickets. */
  $_times: i16,
  /** Those bought today. */
  $_buyTimes: i8,
  $_score: i32,
  $_historyScore: i32,
  /** Teachers who have fallen. */
  $_kill: i16,
  $_doubleReward: i8,
  /** Tasks whose rewards are claimed. */
  $_reward: list(i32),
  $_hurt: i32,
  $_share: i8,
  $_eliteKill: i16,
  $_historyLv: i32,
  /** The server second of the next ticket; it travels as that of the last one. */
  $_chanllegeTime: i32,
}) {}

/** A teacher who has been summoned. Everybody's damage stays on him. */
export class WarCollegeTeacher extends row({
  $_teacherId: i32,
  /** 5 and 6 tell that he is stronger than usual. */
  $_event: i8,
  $_type: i8,
  /** His row among those of summons. */
  $_baseId: i32,
  /** His card. */
  $_monsterId: i32,
  /** The role's id, where that has 32 bits; else his name tells who it was. */
  $_summoner: i32,
  $_values: list(pair(i32, i32)),
  $_summonerName: text,
  $_lv: i32,
}) {
  /** Stands for the one whom the player has not summoned yet. */
  $_isTest = false;
  declare private sum?: AttrVO;

  /** His values; the HP that he has left is among them. */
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
  /** From 0 to 1. */
  get f_hpRate(): number {
    return this.$_attrs.f_getAttrValue(AttrType.hp) / Math.max(1, this.$_attrs.f_getAttrValue(AttrType.$_hp_Max));
  }
}
