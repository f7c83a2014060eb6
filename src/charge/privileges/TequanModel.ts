import type { Run } from '../../activity/framework/activities';
import { serverClock, serverSeconds } from '../../core/net/serverTime';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { KeysObject } from '../../framework/util/KeysObject';
import { RedId } from '../../home/red/RedId';
import type { TequanState } from './messages';
import { TequanConst as Kind, TequanEvent } from './TequanConst';
import { TequanInfo } from './TequanInfo';

/** The icon on the home screen shows for this time after the server has opened, in seconds. */
const ICON_PERIOD = 7 * 86_400;
/** Seconds by which the server's clock may be ahead of the client's. */
const CLOCK_TOLERANCE = 2;

/** The player's privilege cards. Other features get their bonuses from here. */
export class TequanModel extends BaseModel_T {
  declare private $_list: KeysObject<number, TequanInfo>;
  /** True if no card was active when the server last sent cards. The red dot then shows. */
  declare private hasNone: boolean;

  override f_init(): void {
    this.$_list = new KeysObject();
    this.hasNone = false;
  }

  f_getInfo(id: number): TequanInfo {
    const info = this.$_list.f_get(id) ?? new TequanInfo(id);
    this.$_list.f_put(id, info);
    return info;
  }
  f_isChargeActive(id: number): boolean {
    return this.f_getInfo(id).f_isActive();
  }

  f_updateInfo(isAll: boolean, cards: readonly TequanState[]): void {
    if (isAll) this.f_clearData();
    for (const { id, $_isForever, $_endTs, $_activeCnt } of cards) {
      const info = this.f_getInfo(id);
      Object.assign(info, { $_isForever: $_isForever === 1, $_endTs, $_activeCnt });
      info.f_afterUpdate();
    }
    this.hasNone = !this.$_list.f_values.some((info) => info.f_isActive());
    this.change();
  }
  f_clearData(): void {
    for (const info of this.$_list.f_values) info.f_clearData();
  }
  /** Sets or clears the notice that a card has expired. */
  f_showTips(id: number, flag = true): void {
    const info = this.f_getInfo(id);
    info.$_isTips = flag;
    if (flag && info.f_endCd <= CLOCK_TOLERANCE) info.f_afterExpired();
    this.change();
  }
  private change(): void {
    this.updateReds();
    this.raise(TequanEvent.$_INFO_UPDATE);
  }

  // Bonuses of the active cards, as in `TequanInfo`; 0 if the card is not active

  f_getQuickCnt(): number {
    return this.active(Kind.$_TYPE_CHENGZHANG)?.f_getQuickCnt ?? 0;
  }
  f_getQuickBuyCnt(): number {
    return this.active(Kind.$_TYPE_CHENGZHANG)?.f_getQuickBuyCnt ?? 0;
  }
  f_getDailyDunCnt(): number {
    return this.active(Kind.$_TYPE_DAILY_DUN)?.f_getDailyDunCnt ?? 0;
  }
  f_getDailyDunFreeCnt(): number {
    return this.active(Kind.$_TYPE_DAILY_DUN)?.f_getDailyDunFreeCnt ?? 0;
  }
  f_getXsCdSub(): number {
    return this.active(Kind.$_TYPE_XUANSHANG)?.f_getXsCdSub ?? 0;
  }
  f_getXsGainAdd(): number {
    return this.active(Kind.$_TYPE_XUANSHANG)?.f_getXsGainAdd ?? 0;
  }
  private active(id: number): TequanInfo | undefined {
    const info = this.f_getInfo(id);
    return info.f_isActive() ? info : undefined;
  }

  // Home screen icon and recharge hub

  /** Period in which the icon shows. Empty if the player has all cards. */
  get f_runs(): Run[] {
    if (Object.values(Kind).every((id) => this.f_isChargeActive(id))) return [];
    return [{ end: serverClock().f_svrOpenTime + ICON_PERIOD }];
  }
  f_isShow(): boolean {
    const now = serverSeconds();
    return this.f_runs.some(({ end = 0 }) => end > now);
  }
  override get reds(): Reds {
    return { [RedId.PRIVILEGES]: () => this.hasNone };
  }
}
