import { SceneType } from '../../battle/flow/SceneType';
import { ArenaCombatInfo, ArenaCombatRole } from '../../battle/pvp/ArenaCombatInfo';
import { type ArenaHeroCombat, lineUp, setOwnerName } from '../../battle/pvp/ArenaHeroCombat';
import type { ReportEntry } from '../../battle/records/RecordControl';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { GameUtil } from '../../core/role/GameUtil';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, i64, row, text } from '../../framework/layout';
import type { Player } from '../../login/portrait/player';

/** `$_type` of the ladder's fights in `ArenaCombatCMD`. */
export const LADDER = 5;

/** Returns a player's name, with the name of his server if players of several servers take part. */
export const nameWithServer = (name: string, server: number): string =>
  models.f_getCrossPvp().$_baseInfo.$_isCross === 1 ? GameUtil.f_crossName(name, server) : name;

/** The season, and the player's state in it. */
export class CrossPvpInfoData {
  /** 1 if players of several servers take part. */
  $_isCross = 0;
  /** End of the season, in server seconds. */
  $_endTime = 0;
  /** Ids of the chests that the player has opened this season. */
  $_weekGift: number[] = [];
  /** 1 if the player has liked one of last season's top three, or if the server has not sent the player's state yet. */
  $_isZan = 1;
  /** The player's rank when he last opened the ladder; 0 if he had none. */
  $_lastRank = 0;
}
/** Reward for last season. */
export class CrossPvpGainData extends row({
  /** A value of `SeasonGain`. */
  $_isGain: i8,
  /** The player's final rank, on which the reward depends. */
  $_gainRank: i32,
}) {}
/** Number of the player's attacks today and in this season. */
export class CrossPvpAtkData extends row({ $_atkCount: i32, $_weekAtkCount: i32 }) {}
/** The player's best rank ever, and his present rank and score. A rank of 0 means that he has none. */
export class CrossPvpSelfRankData extends row({ $_highestRank: i32, $_rank: i32, $_score: i32 }) {}

/** A player in the ladder. */
export class CrossPvpData extends row({
  $_roleId: i64,
  $_srvId: i32,
  $_roleName: text,
  $_sex: i8,
  $_icon: i32,
  $_iconBack: i16,
  /** Card id of the hero that represents him. */
  $_heroBase: i32,
  /** Stars of that hero. */
  $_heroStar: i8,
  /** Power. */
  $_fight: i32,
  $_score: i32,
  /** Rank in last season's top three. Not used, because `withRanks` takes the rank from the position in the list. */
  $_lastRank: i32,
  /** Number of likes. */
  $_zanCount: i32,
}) {
  /** Costume of that hero. Always 0, because the server does not send it. */
  $_dressBase = 0;
  /** Rank, or 0 if the player is in the list of opponents. */
  $_rank = 0;

  get f_showRoleName(): string {
    return nameWithServer(this.$_roleName, this.$_srvId);
  }
  /** Id of the title that belongs to the player's rank; 0 if there is none. */
  get title(): number {
    return GameManager.cvo.f_getCrossPvpRankAward().f_getInfo(this.$_rank)?.$_titleId ?? 0;
  }
  /** Resource name of the hero's figure. */
  get look(): string {
    const card = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(this.$_heroBase);
    return card?.f_getCardModel(this.$_dressBase, false)?.$_resource ?? '';
  }
  get player(): Player {
    const { $_roleId: id, f_showRoleName: name, $_sex: sex, $_icon: icon, $_iconBack: frame, $_fight: power } = this;
    return { id, name, sex, icon, frame, power };
  }
}

/** Sets the rank of each player to his 1-based position in the list. */
export function withRanks(players: CrossPvpData[]): CrossPvpData[] {
  for (const [i, player] of players.entries()) player.$_rank = i + 1;
  return players;
}

const heroes = lineUp('$_phase', '$_buffList');

/** A past fight in which the player attacked or was attacked. */
export class CrossPvpReportData
  extends row({
    $_reportId: i64,
    // The attacker
    $_roleId: i64,
    $_serverId: i32,
    $_roleName: text,
    $_sex: i8,
    $_icon: i32,
    $_iconBack: i16,
    $_battleInfo: heroes,
    // The defender
    $_tarRoleId: i64,
    $_tarServerId: i32,
    $_tarName: text,
    $_tarSex: i8,
    $_tarIcon: i32,
    $_tarIconBack: i16,
    $_tarBattleInfo: heroes,
    // The attacker's score before and after the fight
    $_lastScore: i32,
    $_curScore: i32,
    /** Time of the fight in server seconds. */
    $_timestamp: i32,
  })
  implements ReportEntry
{
  readonly f_sceneType: number = SceneType.$_KUAFU_1V1;
  readonly f_isCanReplay = true;
  private attacker?: ArenaCombatRole;
  private defender?: ArenaCombatRole;

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    setOwnerName(this.$_battleInfo, this.$_roleName);
    setOwnerName(this.$_tarBattleInfo, this.$_tarName);
  }
  get f_showRoleName(): string {
    return nameWithServer(this.$_roleName, this.$_serverId);
  }
  get f_showTarName(): string {
    return nameWithServer(this.$_tarName, this.$_tarServerId);
  }
  get f_atkInfo(): ArenaCombatRole {
    this.attacker ??= new ArenaCombatRole({
      rid: this.$_roleId,
      $_srvId: this.$_serverId,
      $_name: this.$_roleName,
      sex: this.$_sex,
      $_icon: this.$_icon,
      $_iconBack: this.$_iconBack,
      $_heroCombats: this.$_battleInfo,
    });
    return this.attacker;
  }
  get f_defInfo(): ArenaCombatRole {
    this.defender ??= new ArenaCombatRole({
      rid: this.$_tarRoleId,
      $_srvId: this.$_tarServerId,
      $_name: this.$_tarName,
      sex: this.$_tarSex,
      $_icon: this.$_tarIcon,
      $_iconBack: this.$_tarIconBack,
      $_heroCombats: this.$_tarBattleInfo,
    });
    return this.defender;
  }

  get attackingPlayer(): Player {
    const { $_roleId: id, f_showRoleName: name, $_sex: sex, $_icon: icon, $_iconBack: frame } = this;
    return { id, name, sex, icon, frame };
  }
  get defendingPlayer(): Player {
    const { $_tarRoleId: id, f_showTarName: name, $_tarSex: sex, $_tarIcon: icon, $_tarIconBack: frame } = this;
    return { id, name, sex, icon, frame };
  }

  /** True if the attacker won. */
  f_isWin(): boolean {
    return this.$_curScore > this.$_lastScore;
  }
  get f_isBattleWin(): boolean {
    return this.f_isWin();
  }
  get f_atkRoleName(): string {
    return this.f_atkInfo.$_showName;
  }
  get f_defRoleName(): string {
    return this.f_defInfo.$_showName;
  }
  get f_atkHeros(): readonly ArenaHeroCombat[] {
    return this.$_battleInfo;
  }
  get f_defHeros(): readonly ArenaHeroCombat[] {
    return this.$_tarBattleInfo;
  }
  get f_atkerRid(): number {
    return this.$_roleId;
  }
  get f_deferRid(): number {
    return this.$_tarRoleId;
  }
  get f_smallType(): number {
    return this.$_roleId;
  }

  f_replayReport(): void {
    controls.$_record.f_playRecordByParm2(this);
  }
  f_doPlayBattle(): void {
    const { f_atkInfo: $_atkRole, f_defInfo: $_defRole } = this;
    const fight = ArenaCombatInfo.of({ $_type: LADDER, $_atkRole, $_defRole, $_isWin: this.f_isWin() });
    models.f_getArena().f_playCombat(Object.assign(fight, { $_combatId: this.$_reportId, $_isHisReport: true }));
  }
}
