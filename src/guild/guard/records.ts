import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { GameUtil } from '../../core/role/GameUtil';
import { flag, i8, i16, i32, i64, row, text } from '../../framework/layout';
import type { CardConfigCVO } from '../../hero/cards/CardConfigCVO';
import type { Player } from '../../login/portrait/player';

/** Returns a player's name, with that of his server if guilds of all servers take part. */
const displayName = (name: string, server: number): string =>
  models.f_getGward().$_isCross ? GameUtil.f_crossName(name, server) : name;
const cardOf = (id: number): CardConfigCVO | undefined => GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(id);

const enemyFields = {
  rid: i64,
  $_srvId: i32,
  $_name: text,
  $_guildName: text,
  /** Power of the line-up. */
  fc: i32,
  /** Card of the main role. */
  $_masterBase: i32,
};
/** A player of another guild who can be attacked. */
export class GwardAtkInfo extends row({ ...enemyFields, $_canGetScore: i32 }) {
  /** True for the opponent who brings the most score. A halo marks him. */
  $_isShowZhenfa = false;

  get f_showName(): string {
    return displayName(this.$_name, this.$_srvId);
  }
  get f_heroCVO(): CardConfigCVO | undefined {
    return cardOf(this.$_masterBase);
  }
}
/** An enemy against whom another member (`$_ass…`) asks for help. */
export class GwardShouweiInfo extends row({ ...enemyFields, $_assRid: i64, $_assName: text }) {
  get f_showName(): string {
    return displayName(this.$_name, this.$_srvId);
  }
  get f_showAssName(): string {
    return displayName(this.$_assName, GameUtil.f_ridToSrvId(this.$_assRid));
  }
  get f_heroCVO(): CardConfigCVO | undefined {
    return cardOf(this.$_masterBase);
  }
}

/** A past fight of the player, or of a member who has fought for him. */
export class GwardReportInfo extends row({
  rid: i64,
  $_srvId: i32,
  $_name: text,
  lev: i16,
  sex: i8,
  $_icon: i32,
  $_iconBack: i16,
  fc: i32,
  /** True if the attacker won. */
  $_isBattleWin: flag,
  $_changeScore: i32,
  /** Time in server seconds. */
  ts: i32,
  /**
   * Kind of the fight (`GwardConst.$_COMBAT_TYPE_…`). If the player was not the attacker, this is the sum of the kind
   * and a value of `ReportSide`.
   */
  $_type: i8,
  // In a fight of the kind `$_COMBAT_TYPE_ASSIST`, one guild member fights for another. These fields name the member
  // who was helped. If the player himself was helped, the fields name his helper
  $_assRid: i64,
  $_assSrvId: i32,
  $_assName: text,
}) {
  get f_showName(): string {
    return displayName(this.$_name, this.$_srvId);
  }
  get f_showAssName(): string {
    return displayName(this.$_assName, this.$_assSrvId);
  }
  get f_isAtkWin(): boolean {
    return this.$_isBattleWin;
  }
  get f_isDefWin(): boolean {
    return !this.$_isBattleWin;
  }
  get player(): Player {
    const { rid: id, f_showName: name, sex, $_icon: icon, $_iconBack: frame, lev: level, fc: power } = this;
    return { id, name, sex, icon, frame, level, power };
  }
}

export class GwardRoleRankInfo extends row({
  rid: i64,
  $_srvId: i32,
  $_name: text,
  $_guildName: text,
  $_guildJob: i8,
  $_rank: i32,
  $_scoreTotal: i32,
}) {
  get f_showName(): string {
    return displayName(this.$_name, this.$_srvId);
  }
}
export class GwardGuildRankInfo extends row({
  $_guildId: i64,
  $_guildName: text,
  $_masterSrvId: i32,
  $_masterName: text,
  $_rank: i32,
  $_scoreTotal: i32,
}) {
  get f_showMasterName(): string {
    return displayName(this.$_masterName, this.$_masterSrvId);
  }
}
