import { ActivityEvent } from '../../activity/framework/ActivityConst';
import { modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { GainLossVO } from '../../core/config/GainLossVO';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { serverClock, serverMilliseconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { RedId } from '../../home/red/RedId';
import { dayTier, dreamOf, fightTier, isDoubleDream, limitsOf, timesOf } from './dreams';
import { SxmjMengJLInfo, type SxmjTzjlInfo } from './records';
import { Doubled, DreamType, SxmjEvent } from './SxmjConst';
import { type SxmjBossCVO, SxmjShjlCVO, type SxmjZdjlCVO } from './tables';

/** No fight can be started in the last seconds of a day. */
const LAST_SECONDS = 180;

const table = () => GameManager.cvo.f_getSxmjDicCVO();

/** State of the daily dream boss, and of the dream pass. */
export class SxmjModel extends BaseModel_T {
  /** Number of fights today. */
  declare $_curTime: number;
  declare $_bRewardedHurtGift: boolean;
  declare $_tzjlList: readonly SxmjTzjlInfo[];
  // Best results of today
  declare $_myHurtMax: number;
  declare $_myTimeMax: number;
  /** Result of the current or last fight in damage or seconds, and its reward tier. */
  declare $_totalHurt: number;
  declare $_totalTime: number;
  declare $_cvoTongji: SxmjZdjlCVO | null;
  declare $_mengJLInfo: SxmjMengJLInfo;

  override f_init(): void {
    this.$_curTime = 0;
    this.$_bRewardedHurtGift = false;
    this.$_tzjlList = [];
    this.$_myHurtMax = 0;
    this.$_myTimeMax = 0;
    this.$_totalHurt = 0;
    this.$_totalTime = 0;
    this.$_cvoTongji = null;
    this.$_mengJLInfo = new SxmjMengJLInfo();
  }
  override f_newDay(): void {
    this.changed(SxmjEvent.$_SXMJ_INFO_UPDATE);
  }
  private changed(event: string): void {
    this.raise(event);
    this.f_invalidate(InvalidationType_T.$_DATA);
  }

  // Updates from the server

  f_updateInfo({ $_curTime, $_isClaimed }: { $_curTime: number; $_isClaimed: number }): void {
    this.$_curTime = $_curTime;
    this.$_bRewardedHurtGift = $_isClaimed === 1;
    this.changed(SxmjEvent.$_SXMJ_INFO_UPDATE);
  }
  f_updateRecord(list: readonly SxmjTzjlInfo[]): void {
    this.$_tzjlList = list;
    this.$_myHurtMax = Math.max(0, ...list.map(({ $_hurt }) => $_hurt));
    this.$_myTimeMax = Math.max(0, ...list.map(({ $_timeInterval }) => $_timeInterval));
    this.changed(SxmjEvent.$_SXMJ_INFO_UPDATE);
  }
  f_onFightGiftRet(gains: [item: number, count: number][]): void {
    this.$_totalHurt = this.$_totalTime = 0;
    this.raise(SxmjEvent.$_SXMJ_FIGHT_GIFT_RET, gains);
    modes.settle(SceneType.$_SXMJ, undefined, gains);
  }
  f_initZLInfo(pass: SxmjMengJLInfo): void {
    this.$_mengJLInfo = pass;
    this.changed(SxmjEvent.$_MENG_JL_UPDATE);
  }
  f_onGetGiftMJLRet(level: number, state: number): void {
    this.$_mengJLInfo.$_gotDic.set(level, state);
    this.changed(SxmjEvent.$_MENG_JL_UPDATE);
  }
  f_onMengJLExpUpdate(exp: number): void {
    this.$_mengJLInfo.$_exp = exp;
    this.changed(SxmjEvent.$_MENG_JL_UPDATE);
  }
  f_onMengJLUnlock(isUnlocked: boolean): void {
    this.$_mengJLInfo.$_bUnlock = isUnlocked;
    this.changed(SxmjEvent.$_MENG_JL_UPDATE);
    this.raise(ActivityEvent.$_BRAVE_UPDATE);
  }

  // Boss

  /** Returns the boss of today, or the one that comes `offset` days later. */
  f_getBossCvoToday(offset = 0): SxmjBossCVO | undefined {
    const first = GameManager.cvo.f_getOpen().f_getCVO(OpenCVO.$_SXMJ)?.$_serverDay ?? 0;
    const day = serverClock().f_serverOpenDays - first + 1 + offset;
    return dreamOf(table().$_sxmjBossDic.f_values, day);
  }
  get f_typeJieSuan(): number {
    return this.f_getBossCvoToday()?.$_type ?? DreamType.DAMAGE;
  }
  /** Best result of today. */
  get f_best(): number {
    return this.f_typeJieSuan === DreamType.DAMAGE ? this.$_myHurtMax : this.$_myTimeMax;
  }
  /** Returns the reward tier for a result in damage or seconds. */
  f_hurtTongji(value: number, boss = this.f_getBossCvoToday()): SxmjZdjlCVO | undefined {
    return boss && fightTier(table().f_getZdjl(boss), boss.$_type, value);
  }
  /** Returns the first tier above today's best result, or the last tier. */
  f_getNextLvlConf_fight(): SxmjZdjlCVO | undefined {
    const boss = this.f_getBossCvoToday();
    const tiers = boss ? table().f_getZdjl(boss) : [];
    return tiers.find((tier) => limitsOf(tier, this.f_typeJieSuan)[0] > this.f_best) ?? tiers.at(-1);
  }
  /** Returns the daily reward for the best result so far, and the next higher one. */
  f_getShjlToday(): [now: SxmjShjlCVO | undefined, next: SxmjShjlCVO | undefined] | undefined {
    const boss = this.f_getBossCvoToday();
    if (!boss) return undefined;
    const tiers = table().f_getShjl(boss);
    const at = dayTier(tiers, boss.$_type, this.f_best);
    return [tiers[at], tiers[at + 1]];
  }
  f_getTzjlList(): readonly SxmjTzjlInfo[] {
    return this.$_tzjlList;
  }

  get f_isOpenSCMJ(): boolean {
    return isDoubleDream(table().$_sxmjZaXiang, serverClock().f_serverOpenDays, serverMilliseconds());
  }
  /** Returns the current rewards of a tier, with the bonus of the double dream. The exp of the pass comes first. */
  f_gainsOf(tier: SxmjZdjlCVO | SxmjShjlCVO): GainLossVO[] {
    const { $_sxmjZaXiang: settings } = table();
    const isOfDay = tier instanceof SxmjShjlCVO;
    const times = timesOf(settings, this.f_isOpenSCMJ, isOfDay ? Doubled.DAY : Doubled.FIGHT);
    const exp =
      isOfDay && tier.$_mengJLNum ? [new GainLossVO(`item,${settings.$_mengJLBaseId},${tier.$_mengJLNum}`)] : [];
    return [...exp, ...tier.$_gift].map((gain) => Object.assign(gain.f_clone(), { num: Math.floor(gain.num * times) }));
  }

  // Available actions

  f_isFull(): boolean {
    return this.$_curTime >= table().$_sxmjZaXiang.$_maxNum;
  }
  f_isTimeout(): boolean {
    return serverClock().f_nextDayLimitSeconds < LAST_SECONDS;
  }
  get f_canRewardHurtGift(): boolean {
    if (this.$_bRewardedHurtGift) return false;
    const boss = this.f_getBossCvoToday();
    const [first] = boss ? table().f_getZdjl(boss) : [];
    return !first || this.f_best >= limitsOf(first, this.f_typeJieSuan)[0];
  }
  f_canRewardGift_mjl(): boolean {
    const { $_mengJLInfo: pass } = this;
    return table().$_sxmjKylList.some(({ $_id }) => pass.f_canReward($_id) && !pass.f_isRewarded($_id));
  }
  get f_isVIP(): boolean {
    return this.$_mengJLInfo.$_bUnlock;
  }
  f_buyVIP(): void {
    const offer = GameManager.cvo.f_getMengJLUnlock().f_getVIPCharge();
    if (this.f_isVIP || !offer) return;
    controls.$_charge.f_normalPay({
      id: offer.id,
      $_money: offer.$_priceRMB,
      $_ctype: offer.$_chargeType,
      $_gold: offer.$_priceGold,
      $_haiwaiId: offer.$_haiwaiId,
      $_haiwaiMoney: offer.$_haiwaiMoney,
    });
  }

  override get reds(): Reds {
    return { [RedId.DREAM_BOSS]: () => this.f_isRed() };
  }
  private f_isRed(): boolean {
    if (!OpenCVO.f_isOpenOne(OpenCVO.$_SXMJ)) return false;
    return !this.f_isFull() || this.f_isDayRed || this.f_canRewardGift_mjl();
  }
  /** Whether the player can claim the daily reward, which requires all fights of the day. */
  get f_isDayRed(): boolean {
    return this.f_isFull() && this.f_canRewardHurtGift;
  }
}
