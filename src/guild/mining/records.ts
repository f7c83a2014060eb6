import { lineUp, setOwnerName } from '../../battle/pvp/ArenaHeroCombat';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { bool, i8, i16, i32, i64, row, text } from '../../framework/layout';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { Player } from '../../login/portrait/player';
import type { GMingCVO } from './tables';

/** A player on the map. */
export class GMingInfo extends row({
  $_playerId: i64,
  $_serverId: i32,
  $_playerName: text,
  $_playerLv: i16,
  $_playerSex: i8,
  $_playerHeadId: i32,
  $_playerHeadKuangId: i16,
  $_playerFight: i32,
  $_guildName: text,
  $_titleId: i32,
  $_heroList: lineUp(),
  /** Id of the mine at which the player is; 0 for the base. */
  $_point: i16,
  /** Number of the pit in which he works; 0 for none. */
  $_pit: i16,
  /** Time from which his unclaimed reward is calculated, in server seconds. */
  $_rewardStartTime: i32,
  /** HP at `$_hpStartTime` (server seconds). While the player is at the base, his HP increases from then on. */
  hp: i32,
  $_hpStartTime: i32,
  $_guildId: i64,
  /** True if his guild holds most of the occupied pits at this mine. */
  $_isHold: bool,
}) {
  // Only set in the record of a fight
  $_isWin = false;
  /** Server seconds. */
  $_battleTime = 0;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    setOwnerName(this.$_heroList, this.$_playerName);
    // Move players at an unknown mine to the base.
    if (!this.cvo) Object.assign(this, { $_point: 0, $_pit: 0 });
  }
  get cvo(): GMingCVO | undefined {
    return GameManager.cvo.f_getGMing().f_getCVO(this.$_point);
  }
  get f_isMe(): boolean {
    return this.$_playerId === models.$_role?.id;
  }
  /** Returns the line-up as items, so that icons can show it. */
  f_getItemInfo(onlyFirst = false): ItemsModelInfo[] {
    return this.$_heroList.slice(0, onlyFirst ? 1 : undefined).map((hero) => hero.f_getItemsModelInfo());
  }
  get player(): Player {
    const { $_playerId: id, $_playerName: name, $_playerSex: sex, $_playerHeadId: icon } = this;
    return { id, name, sex, icon, frame: this.$_playerHeadKuangId };
  }
}
/** A past fight. It contains both players in the state in which they left the fight. */
export type GMingFight = readonly [attacker: GMingInfo, defender: GMingInfo];

/** Period in which a mine has a higher reward. */
export class GMingDoubleInfo extends row({
  id: i32,
  /** Id of the mine. */
  $_doublePoint: i32,
  // Server seconds
  $_doubleStartTime: i32,
  $_doubleEndTime: i32,
  /** Additional reward, per 10,000. */
  $_doubleRate: i32,
}) {}
