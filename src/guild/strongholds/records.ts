import { FULL_RATE } from '../../core/config/rates';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { bool, i8, i16, i32, i64, row, text } from '../../framework/layout';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { News } from '../core/news';

/** A stronghold of one of the two guilds that fight each other. */
export class GPointState extends row({
  id: i16,
  /** Role id of the defender. */
  pId: i64,
  $_serverId: i32,
  $_playerName: text,
  /** Power of the defender. */
  $_fightNum: i32,
  /** Difficulty at which the opponent has taken it; 0 if it has not been taken. */
  $_passLv: i8,
  /** True while it is being attacked. */
  isOnBattle: bool,
}) {
  /** Number of flags that the opponent has taken from it. */
  get f_tagCount(): number {
    return GameManager.cvo.f_getGPoint().f_getDiffCVO(this.$_passLv)?.$_tagCount ?? 0;
  }
}

/** One of the two guilds that fight each other, with its strongholds. */
export class GPointGuildInfo {
  $_guildId = 0;
  /** True for the blue side, false for the red one. */
  $_isBlue = false;
  /** Strongholds by id. */
  $_pointData = new Map<number, GPointState>();

  /** Number of flags that the opponent has taken. */
  get f_tagCount(): number {
    return [...this.$_pointData.values()].reduce((sum, point) => sum + point.f_tagCount, 0);
  }
}

/** Details of a stronghold, for its window. */
export class GPointDetailInfo {
  /** True for a stronghold of the player's own guild. */
  $_isSelf = false;
  id = 0;
  $_playerId = 0;
  $_serverId = 0;
  $_playerName = '';
  $_heroList: readonly ItemsModelInfo[] = [];

  /** Returns the power of the defenders at a difficulty. `percent` is the `$_upPercent` of this difficulty. */
  f_fight(percent: number): number {
    const { $_myGuildData, $_enmyGuildData } = models.f_getGPoint();
    const side = this.$_isSelf ? $_myGuildData : $_enmyGuildData;
    const heroes = this.$_heroList.reduce((sum, { f_heroAttr }) => sum + (f_heroAttr?.f_fight ?? 0), 0);
    return Math.floor(((side?.$_pointData.get(this.id)?.$_fightNum ?? heroes) * percent) / FULL_RATE);
  }
}

export type GPointNoticeInfo = News;
