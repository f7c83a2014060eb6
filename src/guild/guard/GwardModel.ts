import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { ActIconEvent } from '../../home/icons/IconConst';
import { DailyActivityCVO } from '../../home/icons/tables';
import { RedId } from '../../home/red/RedId';
import { GuildEvent } from '../core/GuildConst';
import { GwardEvent, GwardLabel } from './GwardConst';
import { offerFight } from './offerFight';
import type { GwardAtkInfo, GwardGuildRankInfo, GwardReportInfo, GwardRoleRankInfo, GwardShouweiInfo } from './records';
import { hasUnclaimed } from './tables';

/** Field that `GwardUpdCntCMD` updates, by the key in that message. */
const FIELDS: Readonly<Record<number, keyof GwardModel>> = {
  0: '$_atkCnt',
  1: '$_sheCnt',
  2: '$_assistCnt',
  10: '$_atkBuy',
  11: '$_sheBuy',
  12: '$_assistBuy',
  100: '$_combatAddTs',
};

const table = () => GameManager.cvo.f_getGward();

/** State of the guild guard: the player's fights, scores, rankings and reports. */
export class GwardModel extends BaseModel_T {
  // Numbers of used attacks, revenges and fights for other members. A number falls by 1 when a fight of that kind is
  // bought or restored
  declare $_atkCnt: number;
  declare $_sheCnt: number;
  declare $_assistCnt: number;
  // Number of purchases of each kind, which determines the price of the next one
  declare $_atkBuy: number;
  declare $_sheBuy: number;
  declare $_assistBuy: number;
  /** Time at which the next attack is restored, in server seconds; 0 if all attacks are available. */
  declare $_combatAddTs: number;

  // Ids of the claimed rewards for the player's own score and for the guild's
  declare $_roleTaskIds: readonly number[];
  declare $_guildTaskIds: readonly number[];
  declare $_curScore: number;
  declare $_curGuildScore: number;

  /** True if guilds of all servers take part. */
  declare $_isCross: boolean;
  /** Opponents whom the player can attack. */
  declare $_atkList: readonly GwardAtkInfo[];
  declare $_rank: number;
  declare $_scoreTotal: number;
  declare $_rankList: readonly GwardRoleRankInfo[];
  declare $_guildRank: number;
  declare $_guildScoreTotal: number;
  declare $_guildRankList: readonly GwardGuildRankInfo[];

  /** Time at which the player next earns score without a fight (guard duty), in server seconds. */
  declare $_shouweiTs: number;
  // Score for guard duty: at present, and after revenge on every enemy who has beaten the player
  declare $_shouweiAdd1: number;
  declare $_shouweiAdd2: number;
  /** Calls for help by members of the guild. */
  declare $_shouweiList: readonly GwardShouweiInfo[];
  declare $_reportList: readonly GwardReportInfo[];

  /** Time from which the player can request new opponents again, in server seconds. */
  declare $_refreshTs: number;
  /** True while the event is running. */
  declare $_isStarting: boolean;
  /** Kind of fight that is offered for purchase. */
  declare $_buyCombatType: number;

  override f_init(): void {
    this.$_atkCnt = 0;
    this.$_sheCnt = 0;
    this.$_assistCnt = 0;
    this.$_atkBuy = 0;
    this.$_sheBuy = 0;
    this.$_assistBuy = 0;
    this.$_combatAddTs = 0;
    this.$_roleTaskIds = [];
    this.$_guildTaskIds = [];
    this.$_curScore = 0;
    this.$_curGuildScore = 0;
    this.$_isCross = false;
    this.$_atkList = [];
    this.$_shouweiList = [];
    this.$_reportList = [];
    this.$_rank = 0;
    this.$_scoreTotal = 0;
    this.$_rankList = [];
    this.$_guildRank = 0;
    this.$_guildScoreTotal = 0;
    this.$_guildRankList = [];
    this.$_shouweiTs = 0;
    this.$_shouweiAdd1 = 0;
    this.$_shouweiAdd2 = 0;
    this.$_refreshTs = 0;
    this.$_buyCombatType = 0;
    this.$_isStarting = false;
    for (const event of [ActIconEvent.$_LIST_UPDATE, ActIconEvent.$_SINGLE_UPDATE]) {
      EventFunManager.f_addFun(models.f_getActIcon(), event, this.f_onActUpd, this);
    }
    this.redsDependOn(models.f_getGuild(), [GuildEvent.$_GUILD_INFO, GuildEvent.$_DEPART]);
    this.f_onActUpd();
  }
  f_onActUpd(): void {
    this.$_isStarting = models.f_getActIcon().f_isOpen(DailyActivityCVO.$_ACT_TYPE_GWARD);
    if (!this.$_isStarting && this.$_atkList.length) {
      this.$_atkList = [];
      this.raise(GwardEvent.$_ENTER);
    }
    this.updateReds();
  }

  // Data from the server

  /** Stores values that the server has sent, and raises an event of `GwardEvent`. */
  f_take(values: Partial<GwardModel>, event: string): void {
    Object.assign(this, values);
    this.updateReds();
    this.raise(event);
  }
  /** Updates a single number. For the keys, see `FIELDS`. */
  f_updCnt(key: number, value: number): void {
    const field = FIELDS[key];
    this.f_take(field ? { [field]: value } : {}, GwardEvent.$_UPD_CNT);
  }

  // Remaining fights

  get f_totalAtkCnt(): number {
    return table().f_number(GwardLabel.ATTACKS);
  }
  get f_leftAtkCnt(): number {
    return Math.max(0, this.f_totalAtkCnt - this.$_atkCnt);
  }
  get f_totalSheCnt(): number {
    return table().f_number(GwardLabel.REVENGES);
  }
  get f_leftSheCnt(): number {
    return Math.max(0, this.f_totalSheCnt - this.$_sheCnt);
  }
  get f_totalAssistCnt(): number {
    return table().f_number(GwardLabel.ASSISTS);
  }
  get f_leftAssistCnt(): number {
    return Math.max(0, this.f_totalAssistCnt - this.$_assistCnt);
  }
  /** Seconds until the next attack is restored. */
  get f_combatAddCd(): number {
    return this.$_combatAddTs && Math.max(0, this.$_combatAddTs - serverSeconds());
  }
  /** Offers to buy another fight of a kind. */
  f_showCheckBuy(kind: number): void {
    this.$_buyCombatType = kind;
    offerFight(this, kind, () => this.f_onBuyClick());
  }
  f_onBuyClick(): void {
    controls.$_gward.f_buyCount(this.$_buyCombatType);
  }

  // Rewards and red dots

  f_isTaskGain({ id, $_type }: { id: number; $_type: number }): boolean {
    return ($_type ? this.$_guildTaskIds : this.$_roleTaskIds).includes(id);
  }
  f_isRoleRwdRed(): boolean {
    return hasUnclaimed(table().f_roleTaskCvos, this.$_curScore, this.$_roleTaskIds);
  }
  f_isGuildRwdRed(): boolean {
    return hasUnclaimed(table().f_guildTaskCvos, this.$_curGuildScore, this.$_guildTaskIds);
  }
  f_isCombatRed(): boolean {
    return this.$_isStarting && this.f_leftAtkCnt > 0;
  }
  f_invalidCheckRed(): void {
    this.updateReds();
  }
  override get reds(): Reds {
    const isMember = !!models.f_getGuild().id;
    return {
      [RedId.GUILD_GUARD]: () => isMember && (this.f_isCombatRed() || this.f_isRoleRwdRed() || this.f_isGuildRwdRed()),
      [RedId.GUILD_GUARD_TIP]: () => isMember && this.f_isCombatRed(),
    };
  }
}
