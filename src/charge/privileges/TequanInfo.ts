import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { TequanConst as Kind } from './TequanConst';
import type { ChargeTequanCVO } from './tables';

/** State of a privilege card. */
export class TequanInfo {
  $_isForever = false;
  /** End in server seconds; 0 for none. */
  $_endTs = 0;
  $_activeCnt = 0;
  /** True if the card has expired and the player has not been told yet. */
  $_isTips = false;

  constructor(readonly id: number) {}

  get cvo(): ChargeTequanCVO | undefined {
    return GameManager.cvo.f_getTequan().f_getCVO(this.id);
  }
  get f_endCd(): number {
    if (this.$_endTs <= 0) return 0;
    return Math.max(0, this.$_endTs - serverSeconds());
  }
  f_isActive(): boolean {
    return this.$_isForever || this.f_endCd > 0;
  }
  f_isShowTips(): boolean {
    return !this.f_isActive() && this.$_isTips;
  }

  // Bonuses of the card; 0 if the card has no bonus of that kind

  get f_getQuickCnt(): number {
    return this.number(Kind.$_TYPE_CHENGZHANG, 2);
  }
  get f_getQuickBuyCnt(): number {
    return this.number(Kind.$_TYPE_CHENGZHANG, 3);
  }
  get f_getDailyDunCnt(): number {
    return this.number(Kind.$_TYPE_DAILY_DUN, 4);
  }
  get f_getDailyDunFreeCnt(): number {
    return this.number(Kind.$_TYPE_DAILY_DUN, 13);
  }
  /** Reduction of the duration of bounties; the next getter is the increase of their rewards. Both are per 10,000. */
  get f_getXsCdSub(): number {
    return this.number(Kind.$_TYPE_XUANSHANG, 5);
  }
  get f_getXsGainAdd(): number {
    return this.number(Kind.$_TYPE_XUANSHANG, 6);
  }
  private number(kind: number, label: number): number {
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
  /** Resets the card after it has expired. Keeps `$_isTips`, because the player may still have to be told. */
  f_clearData(): void {
    this.$_isForever = false;
    this.$_endTs = 0;
    this.$_activeCnt = 0;
  }
}
