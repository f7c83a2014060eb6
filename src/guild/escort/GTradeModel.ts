import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { tables } from '../../core/registry/tables';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { ask } from '../../framework/ui/widgets/ask';
import { FloatMsg } from '../../framework/ui/widgets/FloatMsg';
import { DailyActivityCVO } from '../../home/icons/tables';
import { RedId } from '../../home/red/RedId';
import { GTradeLabel } from './GTradeConst';
import type { GTradeDiduiInfo, GTradeShangdInfo } from './records';
import { sampleCalls, sampleCaravans, sampleEnemies } from './samples';

const RED_CHECK = 1;
const table = () => GameManager.cvo.f_getGTrade();
const label = (id: number) => table().f_number(id);
const second = () => models.f_getLogin().$_serverTimeInfo.f_serverSecond;
/** Its rewards and prices hold for the escort, too. */
const guardTable = () => (tables.has('f_getGward') ? GameManager.cvo.f_getGward() : undefined);

/** The caravans on the road: the player's own, those that can be robbed, and who has robbed whom. */
export class GTradeModel extends BaseModel_T {
  declare $_isOpening: boolean;
  /** The player's own caravan is on the way. */
  declare $_isRunning: boolean;
  declare $_timeRunStart: number;

  /** The most goods first. */
  declare $_shangduiList: readonly GTradeShangdInfo[];
  /** By type. */
  declare $_diduiList: readonly GTradeDiduiInfo[];
  /** Those with the least time left first. */
  declare $_xiezhuList: readonly GTradeDiduiInfo[];

  // Used today
  declare $_yabiaoCnt: number;
  declare $_atkCnt: number;
  declare $_sheCnt: number;
  declare $_assistCnt: number;
  declare $_atkBuy: number;
  declare $_sheBuy: number;
  declare $_assistBuy: number;

  declare $_curScore: number;
  declare $_curGuildScore: number;
  declare $_roleTaskIds: readonly number[];
  declare $_guildTaskIds: readonly number[];
  /** The guild's guard is open. */
  declare $_isStarting: boolean;
  /** 1 while the offer of supplies waits to be seen. */
  declare $_lastBujiEvtState: number;
  declare $_buyCombatType: number;

  override f_init(): void {
    Object.assign(this, { $_isOpening: true, $_isRunning: true, $_timeRunStart: second() });
    this.$_shangduiList = sampleCaravans().sort((a, b) => b.$_goodsCount - a.$_goodsCount);
    this.$_diduiList = sampleEnemies().sort((a, b) => a.$_type - b.$_type);
    this.$_xiezhuList = sampleCalls().sort((a, b) => a.$_startTime - b.$_startTime);
    Object.assign(this, { $_yabiaoCnt: 0, $_atkCnt: 0, $_sheCnt: 0, $_assistCnt: 0 });
    Object.assign(this, { $_atkBuy: 0, $_sheBuy: 0, $_assistBuy: 0, $_buyCombatType: 0 });
    Object.assign(this, { $_curScore: 0, $_curGuildScore: 0, $_roleTaskIds: [], $_guildTaskIds: [] });
    this.$_lastBujiEvtState = 0;
    this.f_onActUpd();
  }
  f_onActUpd(): void {
    this.$_isStarting = models.f_getActIcon().f_isOpen(DailyActivityCVO.$_ACT_TYPE_GWARD);
    this.f_invalidCheckRed();
  }
  /** Supplies for the next part of the way are offered. */
  f_onBujiEvtPush(): void {
    this.$_lastBujiEvtState = 1;
    if (Manager_T.$_view.f_isOpenning(ViewId.G_TRADE)) Manager_T.$_view.f_show(ViewId.G_TRADE_BUJI_EVT);
  }

  // How often the player can still do what

  get f_leftYaBiaoCnt(): number {
    return label(GTradeLabel.RUNS) - this.$_yabiaoCnt;
  }
  get f_totalAtkCnt(): number {
    return label(GTradeLabel.ATTACKS);
  }
  get f_leftAtkCnt(): number {
    return Math.max(0, this.f_totalAtkCnt - this.$_atkCnt);
  }
  // Revenge counts as a robbery.
  get f_totalSheCnt(): number {
    return this.f_totalAtkCnt;
  }
  get f_leftSheCnt(): number {
    return this.f_leftAtkCnt;
  }
  get f_totalAssistCnt(): number {
    return label(GTradeLabel.HELPS);
  }
  get f_leftAssistCnt(): number {
    return Math.max(0, this.f_totalAssistCnt - this.$_assistCnt);
  }
  /** Seconds left of a run that began then. */
  f_leftTimeYab(start: number): number {
    return Math.max(0, start + label(GTradeLabel.LENGTH) - second());
  }

  // Rewards for scores

  f_isTaskGain({ id, $_type }: { id: number; $_type: number }): boolean {
    return ($_type ? this.$_guildTaskIds : this.$_roleTaskIds).includes(id);
  }
  private canClaim(list: 'f_roleTaskCvos' | 'f_guildTaskCvos', score: number): boolean {
    const tasks = guardTable()?.[list].f_values ?? [];
    const next = tasks.find((task) => task.$_score > score || !this.f_isTaskGain(task));
    return !!next && next.$_score <= score;
  }
  f_isRoleRwdRed(): boolean {
    return this.canClaim('f_roleTaskCvos', this.$_curScore);
  }
  f_isGuildRwdRed(): boolean {
    return this.canClaim('f_guildTaskCvos', this.$_curGuildScore);
  }
  f_isCombatRed(): boolean {
    return this.$_isStarting && this.f_leftAtkCnt > 0;
  }
  f_invalidCheckRed(): void {
    this.f_invalidate(RED_CHECK);
  }
  /** Those of the guard, which it renews itself from then on. */
  override get reds(): Reds | undefined {
    if (!this.f_isInvalid(RED_CHECK)) return undefined;
    const isMember = !!models.find('f_getGuild')?.id;
    return {
      [RedId.GUILD_GUARD]: () => isMember && (this.f_isCombatRed() || this.f_isRoleRwdRed() || this.f_isGuildRwdRed()),
      [RedId.GUILD_GUARD_TIP]: () => isMember && this.f_isCombatRed(),
    };
  }

  /** Offers to buy back an attempt, as the guard does; the kind is one of `GTradeConst.$_COMBAT_TYPE_…`. */
  f_showCheckBuy(kind: number): void {
    const guard = guardTable();
    const [used, bought, prices] = [
      [this.$_atkCnt, this.$_atkBuy, guard?.f_combatLoss] as const,
      [this.$_sheCnt, this.$_sheBuy, guard?.f_sheLoss] as const,
      [this.$_assistCnt, this.$_assistBuy, guard?.f_assistLoss] as const,
    ][kind];
    const price = prices?.f_get(bought + 1);
    if (!used) FloatMsg.f_show(word(`guildShouweiIV${33 + kind}`));
    else if (!price) FloatMsg.f_show(word('guildShouweiIV32'));
    else {
      this.$_buyCombatType = kind;
      ask(word(`guildShouweiIV${27 + kind}`, price.f_name, price.num), () => this.f_onBuyClick());
    }
  }
  f_onBuyClick(): void {
    controls.find('$_gward')?.f_buyCount(this.$_buyCombatType);
  }
}
