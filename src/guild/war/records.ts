import { GameUtil } from '../../core/role/GameUtil';
import { i8, i16, i32, i64, row, text } from '../../framework/layout';

const serverDesc = (id: number) => `S${GameUtil.f_srvIdToIndex(id)}`;

/** How far the player's guild has come, or he himself: then only rank and damage count. */
export class GuildBattleSelfGuildData extends row({
  /** 0 without a place. */
  $_rank: i8,
  /** Members who have fought. */
  $_battleMember: i8,
  /** Chapters that it holds. */
  $_occupyCount: i8,
  $_hurt: i64,
}) {
  f_getHurtDesc(): string {
    return GameUtil.f_getNumShortStr3(this.$_hurt);
  }
}

/** A box that somebody has opened. */
export class GuildBattleBoxData extends row({
  /** From 0 on. */
  id: i8,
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
  /** Members who have fought; 0 for a player. */
  $_member: i16,
  $_occupyCount: i16,
  $_damage: i64,
}) {
  /** Only over all chapters it matters how many a guild holds. */
  $_isShowOcc = false;

  get f_serverIdDesc(): string {
    return serverDesc(this.$_serverId);
  }
  f_getDamageDesc(): string {
    return GameUtil.f_getNumShortStr3(this.$_damage);
  }
}

/** The guild that holds a chapter. */
export class GuildBattleAllInfoData extends row({ $_index: i8, $_serverId: i32, $_nickName: text }) {
  get f_serverIdDesc(): string {
    return serverDesc(this.$_serverId);
  }
}
