import { ActivityEvent } from '../../activity/framework/ActivityConst';
import { modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { GainLossVO } from '../../core/config/GainLossVO';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { serverClock, serverMilliseconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { dayTier, dreamOf, fightTier, isDoubleDream, limitsOf, rewardFactor } from './dreams';
import { SxmjMengJLInfo, type SxmjTzjlInfo } from './records';
import { Doubled, DreamType, SxmjEvent } from './SxmjConst';
import { type SxmjBossCVO, SxmjShjlCVO, type SxmjZdjlCVO } from './tables';

/** No fight can be started in this number of seconds before midnight. */
const LAST_SECONDS = 180;

const table = () => GameManager.cvo.f_getSxmjDicCVO();
const log = (line: string) => Manager_T.$_log.f_trace(LogType_T.$_DEBUG, line);

/** State of the daily dream boss, and of the dream pass. */
export class SxmjModel extends BaseModel_T {
  /** Number of fights today. */
  declare $_curTime: number;
  /** True if the daily reward has been claimed. */
  declare $_bRewardedHurtGift: boolean;
  /** Results of the fights today. */
  declare $_tzjlList: readonly SxmjTzjlInfo[];
  /** Highest damage of a fight today. */
  declare $_myHurtMax: number;
  /** Longest time that the player has survived in a fight today, in seconds. */
  declare $_myTimeMax: number;
  /** Damage in the current or last fight. 0 if the goal is to survive. */
  declare $_totalHurt: number;
  /** Survived seconds in the current or last fight. 0 if the goal is to deal damage. */
  declare $_totalTime: number;
  /** Reward tier of the current or last fight. */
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
    this.notifyChange(SxmjEvent.$_SXMJ_INFO_UPDATE);
  }
  /** Raises an event and updates the red dot. */
  private notifyChange(event: string): void {
    this.raise(event);
    this.updateReds();
  }

  // Updates from the server

  f_updateInfo({ $_curTime, $_isClaimed }: { $_curTime: number; $_isClaimed: number }): void {
    this.$_curTime = $_curTime;
    this.$_bRewardedHurtGift = $_isClaimed === 1;
    log(`dream boss: ${$_curTime} fights today, daily reward claimed: ${$_isClaimed}`);
    this.notifyChange(SxmjEvent.$_SXMJ_INFO_UPDATE);
  }
  f_updateRecord(list: readonly SxmjTzjlInfo[]): void {
    this.$_tzjlList = list;
    this.$_myHurtMax = Math.max(0, ...list.map(({ $_hurt }) => $_hurt));
    this.$_myTimeMax = Math.max(0, ...list.map(({ $_timeInterval }) => $_timeInterval));
    log(`dream boss: ${list.length} results, best ${this.$_myHurtMax} damage, ${this.$_myTimeMax} seconds`);
    this.raise(SxmjEvent.$_SXMJ_INFO_UPDATE);
  }
  /** Called when the server has sent the rewards of a fight. */
  f_onFightGiftRet(gains: [item: number, count: number][]): void {
    this.$_totalHurt = this.$_totalTime = 0;
    this.raise(SxmjEvent.$_SXMJ_FIGHT_GIFT_RET, gains);
    modes.settle(SceneType.$_SXMJ, undefined, gains);
  }
  f_initZLInfo(pass: SxmjMengJLInfo): void {
    this.$_mengJLInfo = pass;
    this.notifyChange(SxmjEvent.$_MENG_JL_UPDATE);
  }
  f_onGetGiftMJLRet(level: number, state: number): void {
    this.$_mengJLInfo.$_gotDic.set(level, state);
    this.notifyChange(SxmjEvent.$_MENG_JL_UPDATE);
  }
  f_onMengJLExpUpdate(exp: number): void {
    this.$_mengJLInfo.$_exp = exp;
    this.notifyChange(SxmjEvent.$_MENG_JL_UPDATE);
  }
  f_onMengJLUnlock(isUnlocked: boolean): void {
    this.$_mengJLInfo.$_bUnlock = isUnlocked;
    this.notifyChange(SxmjEvent.$_MENG_JL_UPDATE);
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
  /** Best result of today, in damage or seconds. */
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
    const index = dayTier(tiers, boss.$_type, this.f_best);
    return [tiers[index], tiers[index + 1]];
  }
  f_getTzjlList(): readonly SxmjTzjlInfo[] {
    return this.$_tzjlList;
  }

  /** True on days with a double dream, which multiplies the rewards. */
  get f_isOpenSCMJ(): boolean {
    return isDoubleDream(table().$_sxmjZaXiang, serverClock().f_serverOpenDays, serverMilliseconds());
  }
  /**
   * Returns the rewards of a tier, multiplied if the double dream is active. For a tier of the daily reward, the first
   * item is the exp for the pass.
   */
  f_gainsOf(tier: SxmjZdjlCVO | SxmjShjlCVO): GainLossVO[] {
    const { $_sxmjZaXiang: settings } = table();
    const isDaily = tier instanceof SxmjShjlCVO;
    const factor = rewardFactor(settings, this.f_isOpenSCMJ, isDaily ? Doubled.DAY : Doubled.FIGHT);
    const exp = isDaily ? [new GainLossVO(`item,${settings.$_mengJLBaseId},${tier.$_mengJLNum}`)] : [];
    return [...exp, ...tier.$_gift].map((gain) =>
      Object.assign(gain.f_clone(), { num: Math.floor(gain.num * factor) }),
    );
  }

  // Available actions

  /** Returns whether the player has used all fights of today. */
  f_isFull(): boolean {
    return this.$_curTime >= table().$_sxmjZaXiang.$_maxNum;
  }
  /** Returns whether it is too late to start a fight today. */
  f_isTimeout(): boolean {
    return serverClock().f_nextDayLimitSeconds < LAST_SECONDS;
  }
  /**
   * True if the daily reward has not been claimed and the best result is high enough. The required result is the
   * lower limit of the first reward tier for fights.
   */
  get f_canRewardHurtGift(): boolean {
    if (this.$_bRewardedHurtGift) return false;
    const boss = this.f_getBossCvoToday();
    const [first] = boss ? table().f_getZdjl(boss) : [];
    return !first || this.f_best >= limitsOf(first, this.f_typeJieSuan)[0];
  }
  /** Returns whether the player can claim a reward of the pass. */
  f_canRewardGift_mjl(): boolean {
    const { $_mengJLInfo: pass } = this;
    return table().$_sxmjKylList.some(({ $_id }) => pass.f_canReward($_id) && !pass.f_isRewarded($_id));
  }
  /** True if the player has bought the paid part of the pass. */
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
    return (OpenCVO.f_isOpenOne(OpenCVO.$_SXMJ) && !this.f_isFull()) || this.f_canRewardGift_mjl();
  }
  /** True if the player can claim the daily reward. This requires that he has used all fights of the day. */
  get f_isDayRed(): boolean {
    return this.f_isFull() && this.f_canRewardHurtGift;
  }
}
