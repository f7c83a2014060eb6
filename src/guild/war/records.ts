import { GameUtil } from '../../core/role/GameUtil';
import { i8, i16, i32, i64, row, text } from '../../framework/layout';

const serverDesc = (id: number) => `S${GameUtil.f_srvIdToIndex(id)}`;

/** Result of the player's guild or of the player himself in a ranking. For the player, only rank and damage are set. */
export class GuildBattleSelfGuildData extends row({
  /** 0 if the guild or player is not in the ranking. */
  $_rank: i8,
  /** Number of members who have fought. */
  $_battleMember: i8,
  /** Number of chapters (places on the map) that the guild holds. */
  $_occupyCount: i8,
  /** Damage. */
  $_hurt: i64,
}) {
  f_getHurtDesc(): string {
    return GameUtil.f_getNumShortStr3(this.$_hurt);
  }
}

/** An opened box. */
export class GuildBattleBoxData extends row({
  /** Number of the box, starting with 0. */
  id: i8,
  /** Player who has opened it. */
  $_nickName: text,
  $_itemBase: i32,
  $_itemCount: i32,
}) {}

/** A guild that takes part. */
export class GuildBaseInfo extends row({ $_serverId: i32, $_guildName: text }) {
  get f_serverIdDesc(): string {
    return serverDesc(this.$_serverId);
  }
}

/** A guild or a player in a ranking. */
export class GuildBattleRankData extends row({
  $_rank: i8,
  $_serverId: i32,
  $_nickName: text,
  /** Number of members who have fought; 0 for a player. */
  $_member: i16,
  $_occupyCount: i16,
  $_damage: i64,
}) {
  /** True in the total ranking, which also shows the number of held chapters. */
  $_isShowOcc = false;

  get f_serverIdDesc(): string {
    return serverDesc(this.$_serverId);
  }
  f_getDamageDesc(): string {
    return GameUtil.f_getNumShortStr3(this.$_damage);
  }
}

/** Guild that holds a chapter. `$_index` is the number of the chapter, `$_nickName` the name of the guild. */
export class GuildBattleAllInfoData extends row({ $_index: i8, $_serverId: i32, $_nickName: text }) {
  get f_serverIdDesc(): string {
    return serverDesc(this.$_serverId);
  }
}
