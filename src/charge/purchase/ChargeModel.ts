import { ActivityConst } from '../../activity/framework/ActivityConst';
import { GameManager } from '../../core/GameManager';
import { goTo } from '../../core/links/open';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { RedId } from '../../home/red/RedId';
import { ChargeEvent, ChargeKind, SINGLE_PURCHASE_KINDS } from './ChargeConst';
import type { ChargeInfo } from './ChargeInfo';

/** The payments and purchased offers of the role. */
export class ChargeModel extends BaseModel_T {
  /** Amount that the player has recharged today, in yuan. */
  declare $_dailyRmb: number;
  /** The same amount in diamonds. */
  declare $_dailyGold: number;
  declare private $_firstList: readonly number[];
  declare $_dailyGiftList: ReadonlyMap<number, number>;
  /** The last purchase handed to the channel. */
  declare $_curChargeItem: ChargeInfo | null;

  override f_init(): void {
    this.$_dailyRmb = 0;
    this.$_dailyGold = 0;
    this.$_firstList = [];
    this.$_dailyGiftList = new Map();
    this.$_curChargeItem = null;
  }
  override get reds(): Reds {
    return { [RedId.DAILY_GIFT]: () => this.f_isGiftFree };
  }

  get f_vipExp(): number {
    return models.$_role?.f_vipExp ?? 0;
  }
  /** Total amount that the role has ever recharged, in diamonds. */
  get f_chargeGold(): number {
    return models.$_role?.f_chargeAll ?? 0;
  }

  /** Opens the recharge screen. Closing it leads back to the current screen. */
  f_openChargeView(_from?: number): void {
    goTo(ViewId.CHONGZHI, ActivityConst.$_NORMAL_CHONGZHI);
  }

  f_updDailyRmb(money: number, gold: number): void {
    this.$_dailyRmb = money;
    this.$_dailyGold = gold;
    this.raise(ChargeEvent.$_DAILY_RMB);
  }
  /** Ids of the diamond packs that have been bought at least once. */
  get f_firstList(): readonly number[] {
    return this.$_firstList;
  }
  f_updateFirstList(ids: readonly number[]): void {
    this.$_firstList = ids;
    this.raise(ChargeEvent.$_FIRST_LIST);
  }

  // Daily packs

  /** How often each pack has been bought or claimed today. */
  get f_dailyGiftList(): ReadonlyMap<number, number> {
    return this.$_dailyGiftList;
  }
  f_updateDailyGifts(counts: ReadonlyMap<number, number>): void {
    this.$_dailyGiftList = counts;
    this.f_updateDailyGiftRed();
  }
  f_updateDailyGiftRed(): void {
    this.f_repaint();
    this.raise(ChargeEvent.$_UPDATE_DAILY_GIFT);
  }
  /** True if today's free pack can still be claimed. */
  get f_isGiftFree(): boolean {
    const gift = GameManager.cvo.f_getDailyGift().f_free;
    return !!gift && (this.$_dailyGiftList.get(gift.id) ?? 0) < gift.$_amount;
  }

  // Kinds of offers: see `ChargeKind`

  /** True if the player already owns the card or fund that the offer sells. */
  f_isChargeActive(kind: number, id: number): boolean {
    switch (kind) {
      case ChargeKind.MONTH_CARD:
        return models.f_getYueka().f_isChargeActive(id);
      case ChargeKind.PRIVILEGE:
        return models.f_getTequan().f_isChargeActive(id);
      case ChargeKind.GROWTH_FUND:
        return models.f_getFund().f_isOpen;
      case ChargeKind.VIP_FUND: {
        const fund = GameManager.cvo.f_getFundCharge().f_getInfo0(id);
        return !!fund && !!models.f_getDailyCharge().$_fundVipObject?.[fund.$_index];
      }
      case ChargeKind.TOWER_FUND:
        return models.f_getTowerfun().$_isactive === 1;
      default:
        return false;
    }
  }
  /** Returns the name of the offer. */
  f_chargeName(kind: number, id: number): string | undefined {
    switch (kind) {
      case ChargeKind.MONTH_CARD:
        return GameManager.cvo.f_getYueka().f_getInfo(id)?.$_name;
      case ChargeKind.PRIVILEGE:
        return GameManager.cvo.f_getTequan().f_getCVO(id)?.$_name;
      case ChargeKind.GROWTH_FUND:
      case ChargeKind.VIP_FUND:
      case ChargeKind.TOWER_FUND:
        return GameManager.cvo.f_getFundCharge().f_getInfo0(id)?.$_name;
      default:
        return undefined;
    }
  }
  /** True if a player who owns an offer of this kind can buy it again. */
  f_isActiveRepeated(kind: number): boolean {
    return !SINGLE_PURCHASE_KINDS.includes(kind);
  }
}
