import { lineUp } from '../../battle/pvp/ArenaHeroCombat';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { i8, i16, i32, i64, row, text } from '../../framework/layout';
import { guildName } from '../core/records';
import { GbossLabel } from './GbossConst';

/**
 * A player in a ranking. In the ranking of guilds, an entry is a guild with the name of its master. Each message
 * contains only some of the fields.
 */
export class GbossRankInfo extends row({
  $_rid: i64,
  $_roleName: text,
  $_guildId: i64,
  $_guildName: text,
  $_score: i32,
  /** 1 is the best. */
  $_rank: i16,
  /** Card of the hero whose figure represents the player. */
  $_masterBase: i32,
  $_masterStar: i8,
  $_titleId: i16,
  $_dressBase: i32,
  $_fight: i32,
  $_heroCombats: lineUp('$_isMonster', '$_pos', '$_phase', '$_psSkills', '$_buffList'),
}) {
  /** True if the entry is a guild. */
  $_isGuild = false;

  get f_showName(): string {
    // The role id tells from which server the player comes.
    return this.$_rid ? guildName(this.$_roleName, this.$_rid) : this.$_roleName;
  }
  get f_showGuildName(): string {
    return guildName(this.$_guildName, this.$_guildId);
  }
  f_isSameGuild(): boolean {
    return this.$_guildId === models.$_role?.$_guildId;
  }
  /** True if the player cannot be attacked because his score is too low. */
  f_isScoreLimit(): boolean {
    return this.$_score < GameManager.cvo.f_getGboss().f_getNumber(GbossLabel.MIN_SCORE);
  }
}
