import { GameManager } from '../../core/GameManager';
import { CountDownVO } from '../../core/net/CountDownVO';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { ActIconEvent } from '../../home/icons/IconConst';
import { DailyActivityCVO } from '../../home/icons/tables';
import { RedId } from '../../home/red/RedId';
import { GuildEvent } from '../core/GuildConst';
import type { News } from '../core/news';
import { GbossConst, GbossEvent, GbossLabel } from './GbossConst';
import type { GbossRankInfo } from './records';

/** Players or guilds by rank; the first is at index 0. Ranks that the server has not sent are undefined. */
type Ranking = readonly (GbossRankInfo | undefined)[];
/** Seconds until a server time; 0 if `end` is 0 or has passed. */
const secondsUntil = (end: number) => (end ? Math.max(0, end - serverSeconds()) : 0);

/** State of the guild boss event: the boss of the player's guild, the player's attacks, scores and rankings. */
export class GbossModel extends BaseModel_T {
  /** Number of attacks that the player has made on the boss. */
  declare $_bossAtkCnt: number;
  /** Server time in seconds from which the player can attack the boss again. */
  declare $_atkBossTs: number;
  /** Number of attacks that the player has made on other players. */
  declare $_roleAtkCnt: number;
  /** Server time in seconds from which the player can attack another player again. */
  declare $_atkRoleTs: number;
  declare $_roleScore: number;
  /** Rank of the player; 0 if he has none. */
  declare $_rank: number;
  declare $_guildScore: number;
  /** Rank of the player's guild; 0 if it has none. */
  declare $_guildRank: number;
  /** Score that the player has taken from others. */
  declare $_totalScore: number;
  /** Card of the boss. */
  declare $_bossId: number;
  declare $_bossHpMax: number;
  declare $_bossHp: number;
  declare $_guildRanks: Ranking;
  declare $_roleRanks: Ranking;
  /** The three players with the highest scores. */
  declare $_rank3List: Ranking;
  /** Other members of the player's guild, with their costumes. */
  declare $_showRoleInfos: readonly GbossRankInfo[];
  /** Players whom the player can attack for their score. */
  declare $_grabList: Ranking;
  /** News about the player. */
  declare $_noticeRecList1: readonly News[];
  /** News about other members of his guild. */
  declare $_noticeRecList2: readonly News[];
  /** Treasures of the boss: items that are sold in the guild's auction after the event. */
  declare $_baozhangList: readonly (readonly [item: number, count: number])[];
  /** Level of the guild. It decides how many members must take part for a treasure to be sold. */
  declare $_paimaiLv: number;
  /** Number of treasures. */
  declare $_baozangCount: number;
  /** Number of members who have taken part. */
  declare $_joinMemCnt: number;
  /** True if the boss was present when the boss screen was last drawn. */
  declare $_isOpening: boolean;
  /** Countdown until the player can attack another player again. */
  declare $_atkRoleCd: CountDownVO;

  override f_init(): void {
    this.$_bossAtkCnt = 0;
    this.$_atkBossTs = 0;
    this.$_roleAtkCnt = 0;
    this.$_atkRoleTs = 0;
    this.$_roleScore = 0;
    this.$_rank = 0;
    this.$_guildScore = 0;
    this.$_guildRank = 0;
    this.$_totalScore = 0;
    this.$_bossId = 0;
    this.$_bossHpMax = 0;
    this.$_bossHp = 0;
    this.$_joinMemCnt = 0;
    this.$_guildRanks = [];
    this.$_roleRanks = [];
    this.$_rank3List = [];
    this.$_showRoleInfos = [];
    this.$_grabList = [];
    this.$_noticeRecList1 = [];
    this.$_noticeRecList2 = [];
    this.$_baozhangList = [];
    this.$_paimaiLv ??= 0;
    this.$_baozangCount ??= 0;
    this.$_isOpening ??= false;
    this.$_atkRoleCd ??= CountDownVO.f_create();
  }
  override f_afterLogin(): void {
    this.redsDependOn(models.f_getActIcon(), [ActIconEvent.$_LIST_UPDATE]);
    EventFunManager.f_addFun(models.f_getActIcon(), ActIconEvent.$_SINGLE_UPDATE, this.onIconsChanged, this);
    EventFunManager.f_addFun(models.f_getGuild(), GuildEvent.$_DEPART, this.clear, this);
    this.updateReds();
  }
  /** Called when one or several icons of the home screen have changed. */
  private onIconsChanged(icons: number | readonly number[]): void {
    const bossIcons = GameManager.cvo.f_getDailyActivity().f_getActTypeIds(DailyActivityCVO.$_ACT_TYPE_GBOSS);
    if ([icons].flat().some((id) => bossIcons.includes(id))) this.updateReds();
  }
  /** Clears the data when the player leaves his guild, because each guild has its own boss. */
  private clear(): void {
    this.f_init();
    this.updateReds();
  }

  // State of the event

  private get table() {
    return GameManager.cvo.f_getGboss();
  }
  get f_isInProgress(): boolean {
    return models.f_getActIcon().f_isOpen(DailyActivityCVO.$_ACT_TYPE_GBOSS);
  }
  get f_leftBossAtk(): number {
    return Math.max(0, this.table.f_getNumber(GbossLabel.BOSS_ATTACKS) - this.$_bossAtkCnt);
  }
  get f_leftRoleAtk(): number {
    return Math.max(0, this.table.f_getNumber(GbossLabel.PLAYER_ATTACKS) - this.$_roleAtkCnt);
  }
  f_getAtkBossCd(): number {
    return secondsUntil(this.$_atkBossTs);
  }
  f_getAtkRoleCd(): number {
    return secondsUntil(this.$_atkRoleTs);
  }
  f_checkBattleTips(): void {
    this.updateReds();
  }
  override get reds(): Reds {
    const canAttack = () => this.f_leftBossAtk > 0 || this.f_leftRoleAtk > 0;
    return { [RedId.GUILD_BOSS_TIP]: () => this.f_isInProgress && canAttack() };
  }

  /** Returns the player or guild with this rank (1-based). `tab` selects the ranking: a value of `GbossConst`. */
  f_rankInfo(tab: number, rank: number): GbossRankInfo | null {
    const ranking = tab === GbossConst.$_TAB_GAIN_GUILD ? this.$_guildRanks : this.$_roleRanks;
    return ranking[rank - 1] ?? null;
  }

  // Data from the server

  private raiseAndCheckReds(event: string): void {
    this.raise(event);
    this.updateReds();
  }
  f_updRoleInfo(bossAttacks: number, bossReadyAt: number, playerAttacks: number, playerReadyAt: number): void {
    this.$_bossAtkCnt = bossAttacks;
    this.$_atkBossTs = bossReadyAt;
    this.$_roleAtkCnt = playerAttacks;
    this.$_atkRoleTs = playerReadyAt;
    this.raiseAndCheckReds(GbossEvent.$_UPD_ROLE_INFO);
  }
  f_onAtkBoss(attacks: number, readyAt: number): void {
    this.$_bossAtkCnt = attacks;
    this.$_atkBossTs = readyAt;
    this.raiseAndCheckReds(GbossEvent.$_UPD_BOSS_ATK);
  }
  f_onAtkRole(attacks: number, readyAt: number): void {
    this.$_roleAtkCnt = attacks;
    this.$_atkRoleTs = readyAt;
    this.raiseAndCheckReds(GbossEvent.$_UPD_ROLE_ATK);
  }
  f_combatInfo(card: number, hpMax: number, hp: number): void {
    this.$_bossId = card;
    this.$_bossHpMax = hpMax;
    this.$_bossHp = hp;
    this.raiseAndCheckReds(GbossEvent.$_UPD_ROLE_INFO);
  }
  f_updGuildRanks(guilds: Ranking, score: number, rank: number): void {
    this.$_guildRanks = guilds;
    this.$_guildScore = score;
    this.$_guildRank = rank;
    this.raise(GbossEvent.$_UPD_GUILD_RANK);
  }
  f_updRoleRanks(roles: Ranking, score: number, rank: number): void {
    this.$_roleRanks = roles;
    this.$_roleScore = score;
    this.$_rank = rank;
    this.raise(GbossEvent.$_UPD_ROLE_RANK);
  }
  f_updRank3List(players: Ranking): void {
    this.$_rank3List = players;
    this.raise(GbossEvent.$_RANK3_LIST);
  }
  f_updShowRoleInfos(others: readonly GbossRankInfo[]): void {
    this.$_showRoleInfos = others;
    this.raise(GbossEvent.$_SHOW_ROLE_INFOS);
  }
  f_updGrabList(others: Ranking): void {
    this.$_grabList = others;
    this.raise(GbossEvent.$_GRAB_LIST);
  }
  f_updTotalScore(score: number): void {
    this.$_totalScore = score;
    this.raise(GbossEvent.$_TOTAL_SCORE);
  }
}
