import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { CountDownVO } from '../../core/net/CountDownVO';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { ActIconEvent } from '../../home/icons/IconConst';
import { DailyActivityCVO } from '../../home/icons/tables';
import { RedId } from '../../home/red/RedId';
import { GuildEvent } from '../core/GuildConst';
import type { News } from '../core/news';
import { GbossConst, GbossEvent, GbossLabel } from './GbossConst';
import type { GbossRankInfo } from './records';

/** Ranking by place. Places without a player are undefined. */
type Placed = readonly (GbossRankInfo | undefined)[];
/** Seconds until a server time; 0 if `end` is 0 or has passed. */
const secondsUntil = (end: number) => (end ? Math.max(0, end - serverSeconds()) : 0);

/** The boss that guilds fight at noon and in the evening, and the score that players take from each other there. */
export class GbossModel extends BaseModel_T {
  // Number of attacks made, and the time until which the player has to wait
  declare $_bossAtkCnt: number;
  declare $_atkBossTs: number;
  declare $_roleAtkCnt: number;
  declare $_atkRoleTs: number;
  // Scores and ranks; 0 without a rank
  declare $_roleScore: number;
  declare $_rank: number;
  declare $_guildScore: number;
  declare $_guildRank: number;
  /** Score that the player has taken from others. */
  declare $_totalScore: number;
  // Card and HP of the boss
  declare $_bossId: number;
  declare $_bossHpMax: number;
  declare $_bossHp: number;
  declare $_guildRanks: Placed;
  declare $_roleRanks: Placed;
  declare $_rank3List: Placed;
  /** Players who are shown around the boss. */
  declare $_showRoleInfos: readonly GbossRankInfo[];
  declare $_grabList: Placed;
  declare $_noticeRecList1: readonly News[];
  declare $_noticeRecList2: readonly News[];
  /** Treasures as item and count, and the guild's auction level, which decides how many participants each treasure needs. */
  declare $_baozhangList: readonly (readonly [item: number, count: number])[];
  declare $_paimaiLv: number;
  declare $_baozangCount: number;
  /** Number of members who have taken part. */
  declare $_joinMemCnt: number;
  /** True while the boss screen is open and the boss is present. */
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
    this.$_paimaiLv = 0;
    this.$_guildRanks = [];
    this.$_roleRanks = [];
    this.$_rank3List = [];
    this.$_showRoleInfos = [];
    this.$_grabList = [];
    this.$_noticeRecList1 = [];
    this.$_noticeRecList2 = [];
    this.$_baozhangList = [];
    this.$_baozangCount = 0;
    this.$_isOpening = false;
    this.$_atkRoleCd ??= CountDownVO.f_create();
  }
  override f_afterLogin(): void {
    EventFunManager.f_addFun(models.f_getActIcon(), ActIconEvent.$_LIST_UPDATE, this.f_checkBattleTips, this);
    EventFunManager.f_addFun(models.f_getActIcon(), ActIconEvent.$_SINGLE_UPDATE, this.onIcons, this);
    EventFunManager.f_addFun(models.f_getGuild(), GuildEvent.$_DEPART, this.forget, this);
    this.f_checkBattleTips();
  }
  /** Called when one or several icons of the home screen have changed. */
  private onIcons(icons: number | readonly number[]): void {
    const own = GameManager.cvo.f_getDailyActivity().f_getActTypeIds(DailyActivityCVO.$_ACT_TYPE_GBOSS);
    if ([icons].flat().some((id) => own.includes(id))) this.f_checkBattleTips();
  }
  /** Clears the data when the player leaves his guild, because each guild has its own boss. */
  private forget(): void {
    this.f_init();
    this.f_checkBattleTips();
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
    return Math.max(0, this.table.f_getNumber(GbossLabel.GRABS) - this.$_roleAtkCnt);
  }
  f_getAtkBossCd(): number {
    return secondsUntil(this.$_atkBossTs);
  }
  f_getAtkRoleCd(): number {
    return secondsUntil(this.$_atkRoleTs);
  }
  f_checkBattleTips(): void {
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  override get reds(): Reds {
    const canAttack = () => this.f_leftBossAtk > 0 || this.f_leftRoleAtk > 0;
    const isMember = () => !!models.$_role?.$_guildId && OpenCVO.f_isOpenOne(OpenCVO.$_GUILD_BOSS);
    return { [RedId.GUILD_BOSS_TIP]: () => isMember() && this.f_isInProgress && canAttack() };
  }

  /** Returns the player or guild on a rank, in the ranking of a tab. */
  f_rankInfo(tab: number, rank: number): GbossRankInfo | null {
    const all = tab === GbossConst.$_TAB_GAIN_GUILD ? this.$_guildRanks : this.$_roleRanks;
    return all[rank - 1] ?? null;
  }

  // Data from the server

  private changed(event: string): void {
    this.raise(event);
    this.f_checkBattleTips();
  }
  f_updRoleInfo(bossAttacks: number, bossRest: number, grabs: number, grabRest: number): void {
    this.$_bossAtkCnt = bossAttacks;
    this.$_atkBossTs = bossRest;
    this.$_roleAtkCnt = grabs;
    this.$_atkRoleTs = grabRest;
    this.changed(GbossEvent.$_UPD_ROLE_INFO);
  }
  f_onAtkBoss(attacks: number, rest: number): void {
    this.$_bossAtkCnt = attacks;
    this.$_atkBossTs = rest;
    this.changed(GbossEvent.$_UPD_BOSS_ATK);
  }
  f_onAtkRole(grabs: number, rest: number): void {
    this.$_roleAtkCnt = grabs;
    this.$_atkRoleTs = rest;
    this.changed(GbossEvent.$_UPD_ROLE_ATK);
  }
  f_combatInfo(card: number, hpMax: number, hp: number): void {
    this.$_bossId = card;
    this.$_bossHpMax = hpMax;
    this.$_bossHp = hp;
    this.changed(GbossEvent.$_UPD_ROLE_INFO);
  }
  f_updGuildRanks(guilds: Placed, score: number, rank: number): void {
    this.$_guildRanks = guilds;
    this.$_guildScore = score;
    this.$_guildRank = rank;
    this.raise(GbossEvent.$_UPD_GUILD_RANK);
  }
  f_updRoleRanks(roles: Placed, score: number, rank: number): void {
    this.$_roleRanks = roles;
    this.$_roleScore = score;
    this.$_rank = rank;
    this.raise(GbossEvent.$_UPD_ROLE_RANK);
  }
  f_updRank3List(best: Placed): void {
    this.$_rank3List = best;
    this.raise(GbossEvent.$_RANK3_LIST);
  }
  f_updShowRoleInfos(others: readonly GbossRankInfo[]): void {
    this.$_showRoleInfos = others;
    this.raise(GbossEvent.$_SHOW_ROLE_INFOS);
  }
  f_updGrabList(others: Placed): void {
    this.$_grabList = others;
    this.raise(GbossEvent.$_GRAB_LIST);
  }
  f_updTotalScore(score: number): void {
    this.$_totalScore = score;
    this.raise(GbossEvent.$_TOTAL_SCORE);
  }
}
