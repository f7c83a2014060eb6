import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { ChargeLabel } from '../purchase/ChargeConst';
import { TequanConst as Kind } from './TequanConst';
import type { ChargeTequanCVO } from './tables';

/** State of a privilege card. */
export class TequanInfo {
  $_isForever = false;
  /** End in server seconds; 0 if the card is not active or has no end. */
  $_endTs = 0;
  /** Number of times that the player has activated the card. */
  $_activeCnt = 0;
  /** True if the card has expired and the player has not been told yet. */
  $_isTips = false;

  constructor(readonly id: number) {}

  get cvo(): ChargeTequanCVO | undefined {
    return GameManager.cvo.f_getTequan().f_getCVO(this.id);
  }
  /** Remaining time in seconds. */
  get f_endCd(): number {
    if (this.$_endTs <= 0) return 0;
    return Math.max(0, this.$_endTs - serverSeconds());
  }
  f_isActive(): boolean {
    return this.$_isForever || this.f_endCd > 0;
  }
  /** True if the player must be told that the card has expired. */
  f_isShowTips(): boolean {
    return !this.f_isActive() && this.$_isTips;
  }

  // Bonuses of the card; 0 if the card has no bonus of that kind

  /** Additional free quick fights a day. */
  get f_getQuickCnt(): number {
    return this.bonus(Kind.$_TYPE_CHENGZHANG, ChargeLabel.FREE_QUICK_FIGHTS);
  }
  /** Additional quick fights a day that the player can buy. */
  get f_getQuickBuyCnt(): number {
    return this.bonus(Kind.$_TYPE_CHENGZHANG, ChargeLabel.BOUGHT_QUICK_FIGHTS);
  }
  /** Additional paid sweeps of each daily dungeon per day. */
  get f_getDailyDunCnt(): number {
    return this.bonus(Kind.$_TYPE_DAILY_DUN, ChargeLabel.PAID_SWEEPS);
  }
  /** Additional free sweeps of each daily dungeon per day. */
  get f_getDailyDunFreeCnt(): number {
    return this.bonus(Kind.$_TYPE_DAILY_DUN, ChargeLabel.FREE_SWEEPS);
  }
  /** Reduction of the duration of bounties, per 10,000. */
  get f_getXsCdSub(): number {
    return this.bonus(Kind.$_TYPE_XUANSHANG, ChargeLabel.BOUNTY_TIME_CUT);
  }
  /** Increase of the rewards of bounties, per 10,000. */
  get f_getXsGainAdd(): number {
    return this.bonus(Kind.$_TYPE_XUANSHANG, ChargeLabel.BOUNTY_EXTRA_REWARDS);
  }
  /** If this is the card `kind`, returns the constant `label`, otherwise 0. */
  private bonus(kind: number, label: number): number {
    return this.id === kind ? (GameManager.cvo.f_getCharge().f_getLabel(label)?.f_getNumber() ?? 0) : 0;
  }

  /** Numbers that are inserted into the card's texts. */
  get values(): number[] {
    switch (this.id) {
      case Kind.$_TYPE_CHENGZHANG:
        return [this.f_getQuickCnt, this.f_getQuickBuyCnt];
      case Kind.$_TYPE_DAILY_DUN:
        return [this.f_getDailyDunCnt, this.f_getDailyDunFreeCnt];
      case Kind.$_TYPE_XUANSHANG:
        return [this.f_getXsCdSub / 100, this.f_getXsGainAdd / 100];
      default:
        return [];
    }
  }

  f_afterUpdate(): void {
    if (this.id === Kind.$_TYPE_DAILY_DUN) models.f_getDungeon().f_invalidCheckRed();
  }
  f_afterExpired(): void {
    this.$_endTs = 0;
    this.f_afterUpdate();
  }
  /**
   * Resets the card before the client stores a new list of the player's cards. Keeps `$_isTips`, because the player may
   * still have to be told that the card has expired.
   */
  f_clearData(): void {
    this.$_isForever = false;
    this.$_endTs = 0;
    this.$_activeCnt = 0;
  }
}
