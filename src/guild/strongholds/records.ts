import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { bool, i8, i16, i32, i64, row, text } from '../../framework/layout';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { News } from '../core/news';

const WHOLE = 10_000;

/** A stronghold of one of the two guilds. */
export class GPointState extends row({
  id: i16,
  /** Who defends it. */
  pId: i64,
  $_serverId: i32,
  $_playerName: text,
  $_fightNum: i32,
  /** The difficulty at which it has fallen, 0 while it stands. */
  $_passLv: i8,
  /** Somebody attacks it right now. */
  isOnBattle: bool,
}) {
  /** Flags that have been taken from it. */
  get f_tagCount(): number {
    return GameManager.cvo.f_getGPoint().f_getDiffCVO(this.$_passLv)?.$_tagCount ?? 0;
  }
}

/** One of the two guilds, with its strongholds. */
export class GPointGuildInfo {
  $_guildId = 0;
  /** Else it is red. */
  $_isBlue = false;
  $_pointData = new Map<number, GPointState>();

  /** Flags that the other guild has taken. */
  get f_tagCount(): number {
    return [...this.$_pointData.values()].reduce((sum, point) => sum + point.f_tagCount, 0);
  }
}

/** A stronghold as its challenger sees it. */
export class GPointDetailInfo {
  /** Of the player's own guild. */
  $_isSelf = false;
  id = 0;
  $_playerId = 0;
  $_serverId = 0;
  $_playerName = '';
  $_heroList: readonly ItemsModelInfo[] = [];

  /** The power of the defenders at a share of their strength, per 10000. */
  f_fight(percent: number): number {
    const { $_myGuildData, $_enmyGuildData } = models.f_getGPoint();
    const side = this.$_isSelf ? $_myGuildData : $_enmyGuildData;
    const heroes = this.$_heroList.reduce((sum, { f_heroAttr }) => sum + (f_heroAttr?.f_fight ?? 0), 0);
    return Math.floor(((side?.$_pointData.get(this.id)?.$_fightNum ?? heroes) * percent) / WHOLE);
  }
}

export type GPointNoticeInfo = News;
