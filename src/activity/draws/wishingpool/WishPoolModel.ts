import type { GainLossVO } from '../../../core/config/GainLossVO';
import { OpenCVO } from '../../../core/config/OpenCVO';
import { GameManager } from '../../../core/GameManager';
import { serverClock } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { RedId } from '../../../home/red/RedId';
import { ActivityConst, ActivityEvent } from '../../framework/ActivityConst';
import { QuanMingConst } from '../../goalrace/QuanMingConst';
import { type WishPoolDoInfo, type WishPoolInfo, WishPoolInfoCMD } from './messages';
import { PoolLabel, type WishPoolStageAwardCVO } from './tables';

/** The next wish: its label and price. */
interface Offer {
  label: readonly [key: string, ...values: number[]];
  /** Undefined if the wish is free. */
  price?: GainLossVO;
  isOver?: true;
}

/** The wishing pool: each wish brings coins, and after certain numbers of wishes the player can claim a box. */
export class WishPoolModel extends BaseModel_T {
  declare f_info: WishPoolInfo;
  /** True once the server has sent the state. */
  declare private isLoaded: boolean;
  /** Results of wishes that have not been shown yet, oldest first. */
  declare $_awardInfo: readonly WishPoolDoInfo[];

  override f_init(): void {
    this.f_info = WishPoolInfoCMD.answer.zero();
    this.isLoaded = false;
    this.$_awardInfo = [];
  }
  /** Call after changes, to update the red dots. */
  f_updateData(): void {
    this.updateReds();
  }
  private get buy() {
    return GameManager.cvo.f_getWishPoolBuy();
  }

  // Server data

  f_updateInfo(info: WishPoolInfo): void {
    this.f_info = info;
    this.isLoaded = true;
    this.updateReds();
    this.raise(ActivityEvent.$_WISH_POOL);
  }
  f_updateAwardInfo(awards: readonly WishPoolDoInfo[]): void {
    this.$_awardInfo = [...this.$_awardInfo, ...awards];
    this.raise(ActivityEvent.$_WISH_POOL_AWARD);
  }

  // Wishes

  get freeLeft(): number {
    return Math.max(0, GameManager.cvo.f_getWishPoolConst().f_getInfo(PoolLabel.FREE) - this.f_info.$_freeTime);
  }
  get daysLeft(): number {
    const passed = serverClock().f_getDaysByTimeStamp(this.f_info.$_cycleTime);
    return GameManager.cvo.f_getWishPoolConst().f_getInfo(PoolLabel.DAYS) + 1 - passed;
  }
  /**
   * Number of additional wishes that the player can buy per day during a race for wishes (`activity/goalrace`). The
   * race of this server and the cross-server race both add some.
   */
  private get extra(): number {
    const races = models.f_getQuanMing();
    const isRace = races.f_isShowIcon(ActivityConst.$_QUANMING_XUYUAN);
    const extraOfServer = isRace ? races.f_getQuanMingExtraCount(QuanMingConst.$_QUANMING_XUYUAN) : 0;
    const crossServerRace = models.f_getQuanMingCross().f_checkId(QuanMingConst.$_QUANMING_CROSS_XUYUAN);
    if (!crossServerRace) return extraOfServer;
    return extraOfServer + (GameManager.cvo.f_getQuanMingCross().f_getActRankEnum(crossServerRace)?.$_count ?? 0);
  }
  get offer(): Offer {
    const { buy, freeLeft, extra } = this;
    const { $_costTime, $_vipTime } = this.f_info;
    const free = GameManager.cvo.f_getWishPoolConst().f_getInfo(PoolLabel.FREE);
    if (freeLeft > 0) return { label: ['wishpoolIV1', freeLeft, free] };

    const regular = buy.f_getCostCount;
    const left = regular + extra - $_costTime;
    const nextPrice = buy.f_getInfo($_costTime + 1)?.$_cost;
    if (left > 0 && (nextPrice || extra)) {
      // The extra wishes have no price in the table. They cost as much as the last regular one.
      const price = nextPrice ?? buy.f_getInfo(regular)?.$_cost;
      if (!extra) return { label: ['wishpoolIV2', left, regular], price };
      return { label: left > extra ? ['wishpoolIV9', left - extra, extra] : ['wishpoolIV10', left], price };
    }

    const vip = buy.f_getVipCount;
    const price = buy.f_getInfo($_vipTime + 1)?.$_vipCost;
    const isVip = (models.$_role?.f_vipLevel ?? 0) > 0;
    if (price && vip > $_vipTime && isVip) return { label: ['wishpoolIV3', vip - $_vipTime, vip], price };
    return { label: ['wishpoolIV4'], isOver: true };
  }

  // Boxes

  canClaim({ id, $_need }: WishPoolStageAwardCVO): boolean {
    return this.f_info.$_progress >= $_need && !this.f_info.$_boxId.includes(id);
  }
  f_isRed(): boolean {
    if (!OpenCVO.f_isOpenOne(OpenCVO.$_WISH_POOL) || !this.isLoaded) return false;
    const boxes = GameManager.cvo.f_getWishPoolStage().f_getAllInfo();
    return this.freeLeft > 0 || boxes.some((box) => this.canClaim(box));
  }
  override get reds(): Reds {
    return { [RedId.WISHING_POOL]: () => this.f_isRed() };
  }
}
