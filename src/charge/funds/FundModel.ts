import { ActivityConst, ActivityEvent } from '../../activity/framework/ActivityConst';
import { GameManager } from '../../core/GameManager';
import { hubOfTab } from '../../core/links/linkTargets';
import { serverMilliseconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { TuisongTipConst } from '../../home/push/TuisongTipConst';
import { TuisongTipModel } from '../../home/push/TuisongTipModel';
import { RedId } from '../../home/red/RedId';
import type { ClaimState } from '../../tasks/claim';
import type { FundCVO } from './tables';

/**
 * The fund is recommended in two ranges of role levels. The numbers are ids of rows in `FundConditionDicCVO`, which has
 * a description of each row.
 */
const LEVEL_RANGES = [
  { levels: 1, gold: 3, count: 5 },
  { levels: 2, gold: 4, count: 6 },
] as const;

/** The growth fund: the player buys it once and claims rewards at certain role levels. */
export class FundModel extends BaseModel_T {
  /** Ids of the claimed rewards. */
  declare private $_getAward: readonly number[];
  declare private $_isOpen: boolean;
  /** True once the player has claimed the free reward in the window that recommends the fund. */
  declare $_isGetWelfare: boolean;
  /** True if the fund should be recommended as soon as no window is open. */
  declare $_preShowTips: boolean;
  /** Number of diamonds that the player had at the previous call of `f_onGold`. */
  declare private lastGold: number;

  override f_init(): void {
    this.$_getAward = [];
    this.$_isOpen = false;
    this.$_isGetWelfare = false;
    this.$_preShowTips = false;
    this.lastGold = 0;
    const { $_roleDispatcher } = models;
    const { $_UPDATE_CHARGE_ALL, $_UPDATE_LEVEL, $_UPDATE_GOLD } = RoleEvent;
    this.redsDependOn($_roleDispatcher, [$_UPDATE_CHARGE_ALL, $_UPDATE_LEVEL]);
    EventFunManager.f_addFun($_roleDispatcher, $_UPDATE_GOLD, this.f_onGold, this);
  }
  get f_getAward(): readonly number[] {
    return this.$_getAward;
  }
  f_updateAward(ids: readonly number[]): void {
    this.$_getAward = ids;
    this.change();
  }
  /** True if the fund has been bought. */
  get f_isOpen(): boolean {
    return this.$_isOpen;
  }
  f_updateOpen(flag: number): void {
    this.$_isOpen = flag === 1;
    this.change();
  }
  private change(): void {
    this.updateReds();
    this.raise(ActivityEvent.$_FUND);
  }

  f_stateOf({ id, lv }: FundCVO): ClaimState {
    if (this.$_getAward.includes(id)) return 'claimed';
    return (models.$_role?.f_level ?? 0) >= lv ? 'ready' : 'open';
  }
  f_isRed(): boolean {
    return (
      this.$_isOpen &&
      GameManager.cvo
        .f_getFund()
        .f_getAllInfo()
        .some((row) => this.f_stateOf(row) === 'ready')
    );
  }
  override get reds(): Reds {
    return { [RedId.GROWTH_FUND]: () => this.f_isRed() };
  }
  /** True until the player has claimed all rewards. The tab of the fund shows until then. */
  f_isShowIcon(): boolean {
    return GameManager.cvo
      .f_getFund()
      .f_getAllInfo()
      .some(({ id }) => !this.$_getAward.includes(id));
  }
  f_showFundView(): void {
    Manager_T.$_view.f_show(hubOfTab(ActivityConst.$_FULI_FUND), [ActivityConst.$_FULI_FUND]);
  }

  // Recommends the fund when the player runs out of diamonds

  private f_onGold(): void {
    const gold = models.$_role?.f_gold ?? 0;
    if (gold < this.lastGold && gold < this.f_getCurTipsGold()) this.$_preShowTips = true;
    this.lastGold = gold;
  }
  /** At the current role level, the fund is recommended if the player has fewer diamonds than this. */
  f_getCurTipsGold(): number {
    return this.conditionForLevel('gold');
  }
  /** Maximum number of recommendations per day at the current role level. */
  f_getCurTipsCount(): number {
    return this.conditionForLevel('count');
  }
  private conditionForLevel(condition: 'gold' | 'count'): number {
    const conditions = GameManager.cvo.f_getFundCondition();
    const level = models.$_role?.f_level ?? 0;
    const range = LEVEL_RANGES.find(({ levels }) => {
      const [low, high] = conditions.f_getInfo(levels).split(',').map(Number);
      return level >= low && level <= high;
    });
    return range ? Number(conditions.f_getInfo(range[condition])) : 0;
  }

  private get today(): string {
    return new Date(serverMilliseconds()).toDateString();
  }
  /** Returns how often the fund has been recommended today. */
  f_gethaveTipsCount(): number {
    const [day, count] = GameManager.$_save.f_getValue(SaveDataUtil.$_FUND_DAILY_INFO).split(',');
    return day === this.today ? Number(count) : 0;
  }
  /** Counts another recommendation of today. */
  f_setValue(): void {
    GameManager.$_save.put(SaveDataUtil.$_FUND_DAILY_INFO, `${this.today},${this.f_gethaveTipsCount() + 1}`);
  }
  /** Recommends the fund if that is due. Returns true if it has done so. */
  f_showTips(): boolean {
    if (this.$_isOpen || !this.$_preShowTips || this.f_gethaveTipsCount() >= this.f_getCurTipsCount()) return false;
    this.$_preShowTips = false;
    this.f_setValue();
    TuisongTipModel.ins().f_openView(TuisongTipConst.TYPE_FUND);
    return true;
  }
  override f_popUp(): boolean {
    return this.f_showTips();
  }
}
