import { type ArenaHeroCombat, lineUp, setOwnerName } from '../../battle/pvp/ArenaHeroCombat';
import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { GameUtil } from '../../core/role/GameUtil';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { flag, i8, i16, i32, i64, list, pair, row, rows, text } from '../../framework/layout';
import { MathUtil_T } from '../../framework/util/MathUtil_T';
import type { Player } from '../../login/portrait/player';
import { ArenaLookRole, LookContext } from '../../social/playercard/ArenaLookRole';
import type { MolongkuCVO } from './tables';

/** The ids of monsters fit into 32 bits, those of players are larger. */
const isPlayer = (rid: number) => rid > MathUtil_T.$_MAX_INT;
/** If players of several servers share the cave, the name includes the player's server. */
const showName = (name: string, rid: number) =>
  isPlayer(rid) && models.f_getMolong().$_isCross ? GameUtil.f_crossName(name, GameUtil.f_ridToSrvId(rid)) : name;

/** A hole and its holder. Times are in server seconds. */
export class MolongHoleInfo extends row({
  $_holeId: i16,
  /** Id of a player or a monster, 0 if the hole is empty. */
  $_ownRid: i64,
  $_ownName: text,
  f_adventureLev: i32,
  lev: i16,
  sex: i8,
  $_icon: i32,
  $_iconBack: i16,
  fc: i32,
  /** Until this time, only the player `$_winRid` can occupy the hole. */
  $_safeTs: i32,
  $_ownStartTs: i32,
  $_ownEndTs: i32,
  /** Id of the player for whom the hole was last reserved. */
  $_winRid: i64,
  /** Id of the last holder who was beaten. */
  $_loseRid: i64,
  /**
   * How often the player has used each option in this hole. An option is a time for which he can hold the hole, with
   * its price: `MolongkuHoleLossCVO`.
   */
  $_ownTypes: list(pair(i8, i16)),
}) {
  /** Heroes of the holder. Undefined until the details have been requested. */
  declare $_heroCombats?: readonly ArenaHeroCombat[];
  /** Rewards that the holder has gathered so far. Undefined until the details have been requested. */
  declare $_gains?: readonly (readonly [item: number, count: number])[];

  get f_isMonsterOwn(): boolean {
    return this.$_ownRid > 0 && this.$_ownRid < MathUtil_T.$_MAX_INT;
  }
  get f_isRoleOwn(): boolean {
    return isPlayer(this.$_ownRid);
  }
  get f_isSelf(): boolean {
    return this.$_ownRid === models.$_role?.id;
  }
  get f_showOwnName(): string {
    return showName(this.$_ownName, this.$_ownRid);
  }
  /** Adventure level of the player himself, because the screens show the rewards that the hole would bring him. */
  get f_showAdventureLev(): number {
    return models.f_getMaoXian().$_level;
  }
  /** Number of seconds for which the hole remains reserved. */
  get f_safeCd(): number {
    return Math.max(0, this.$_safeTs - serverSeconds());
  }
  f_typeCnt(option: number): number {
    return this.$_ownTypes.find(([id]) => id === option)?.[1] ?? 0;
  }
  get cvo(): MolongkuCVO | undefined {
    return GameManager.cvo.f_getMolong().f_getCVO(this.$_holeId);
  }
  get player(): Player {
    const { $_ownRid: id, sex, $_icon: icon, $_iconBack: frame, lev: level, fc: power } = this;
    return { id, name: this.f_showOwnName, sex, icon, frame, level, power };
  }
}

/** One side of a fight for a hole. */
export class MolongRoleInfo extends row({
  rid: i64,
  $_name: text,
  lev: i16,
  sex: i8,
  $_icon: i32,
  $_iconBack: i16,
  fc: i32,
  $_guildName: text,
  $_heroCombats: lineUp('$_phase', '$_dressBase', '$_psSkills', '$_buffList'),
}) {
  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    setOwnerName(this.$_heroCombats, this.$_name);
  }
  get f_showName(): string {
    return showName(this.$_name, this.rid);
  }
  get f_isSelf(): boolean {
    return this.rid === models.$_role?.id;
  }
  get player(): Player {
    const { rid: id, sex, $_icon: icon, $_iconBack: frame, lev: level, fc: power } = this;
    return { id, name: this.f_showName, sex, icon, frame, level, power, card: () => this.f_getLookInfo() };
  }
  f_getLookInfo(): ArenaLookRole {
    const { rid: $_rid, $_name, lev: $_lev, sex: $_sex, $_icon, $_iconBack, fc, $_guildName, $_heroCombats } = this;
    const player = { $_rid, $_name, $_lev, $_sex, $_icon, $_iconBack, fc, $_guildName, $_heroCombats };
    return Object.assign(new ArenaLookRole({ $_type: LookContext.RIVALS, ...player }), { $_combatId: 0 });
  }
}

/** Report of a fight for a hole. */
export class MolongReportInfo extends row({
  id: i32,
  $_holeId: i16,
  /** Time of the fight in server seconds. */
  ts: i32,
  /** The attacker comes first. */
  $_roleList: list(rows(MolongRoleInfo)),
  /** True if the attacker has won. */
  $_isWin: flag,
}) {
  get f_atker(): MolongRoleInfo | undefined {
    return this.$_roleList[0];
  }
  get f_defer(): MolongRoleInfo | undefined {
    return this.$_roleList[1];
  }
  get f_isAtkWin(): boolean {
    return this.$_isWin;
  }
  get f_isDefWin(): boolean {
    return !this.$_isWin;
  }
}

/**
 * A player in the ranking of the season, which is sorted by the number of minutes for which players have occupied holes
 * of the cave.
 */
export class MolongRankInfo extends row({ rid: i64, $_name: text, $_rank: i32, $_minute: i32 }) {
  get f_showName(): string {
    return showName(this.$_name, this.rid);
  }
}
