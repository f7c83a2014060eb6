import { ChargeEvent } from '../../../charge/purchase/ChargeConst';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { RedId } from '../../../home/red/RedId';
import type { QiandaoTrack } from './messages';
import { QiandaoConst, QiandaoEvent } from './QiandaoConst';
import { type QiandaoAccCVO, type QiandaoCVO, QiandaoLabel } from './tables';

const { $_SIGN_NORMAL, $_SIGN_NOBLE } = QiandaoConst;
const unsigned = (): QiandaoTrack => ({ $_days: [], $_gains: [], $_isMadeUp: 0 });

/**
 * The daily sign-in. The player signs in for each day to get its reward. There are also rewards for the number of
 * sign-ins. A loop is a series of days, after which the next loop begins. See `QiandaoConst` for the two tracks.
 */
export class QiandaoModel extends BaseModel_T {
  /** Number of the current loop. It decides which rewards of the tables apply. */
  declare $_loopType: number;
  /** Current day of the loop, 1-based; 0 until the server has sent it. */
  declare $_curDay: number;
  declare private tracks: Record<number, QiandaoTrack>;

  override f_init(): void {
    this.$_loopType = 0;
    this.$_curDay = 0;
    this.tracks = { [$_SIGN_NORMAL]: unsigned(), [$_SIGN_NOBLE]: unsigned() };
    this.redsDependOn(models.f_getCharge(), [ChargeEvent.$_DAILY_RMB]);
  }
  private get table() {
    return GameManager.cvo.f_getQiandao();
  }

  f_updateInfo(loop: number, day: number, normal: QiandaoTrack, noble: QiandaoTrack): void {
    this.$_loopType = loop;
    this.$_curDay = day;
    this.tracks = { [$_SIGN_NORMAL]: normal, [$_SIGN_NOBLE]: noble };
    this.changed(QiandaoEvent.$_UPDATE_INFO);
  }
  /** Begins a new day, which may be the first one of a new loop. */
  f_updateInfo2(loop: number, day: number): void {
    const isNew = loop !== this.$_loopType || day < this.$_curDay;
    this.$_loopType = loop;
    this.$_curDay = day;
    for (const track of [$_SIGN_NORMAL, $_SIGN_NOBLE]) {
      this.tracks[track] = isNew ? unsigned() : { ...this.tracks[track], $_isMadeUp: 0 };
    }
    this.changed(QiandaoEvent.$_UPDATE_INFO);
  }
  /** Saves that the player has signed in for a day. The pushed state may already contain it. */
  f_updateSign(track: number, day: number): void {
    if (!this.f_isSign(track, day)) this.tracks[track].$_days.push(day);
    if (day !== this.$_curDay) this.tracks[track].$_isMadeUp = 1;
    this.changed(QiandaoEvent.$_UPDATE_SIGN, day);
  }
  f_updateAccId(track: number, id: number): void {
    this.tracks[track].$_gains.push(id);
    this.changed(QiandaoEvent.$_UPDATE_ACC_GAIN, id);
  }
  private changed(event: string, ...args: unknown[]): void {
    this.updateReds();
    this.raise(event, ...args);
  }
  f_invalidCheckRed(): void {
    this.updateReds();
  }

  // Days

  get days(): QiandaoCVO[] {
    return this.table.f_getDays(this.$_loopType);
  }
  f_isSign(track: number, day: number): boolean {
    return this.tracks[track].$_days.includes(day);
  }
  f_getSignCount(track: number): number {
    return this.tracks[track].$_days.length;
  }
  /** Returns the number of missed days before today. */
  f_getMissed(track: number): number {
    const past = Array.from({ length: Math.max(0, this.$_curDay - 1) }, (_, i) => i + 1);
    return past.filter((day) => !this.f_isSign(track, day)).length;
  }
  /** True if the player has already made up for a missed day today. Only one is allowed per day. */
  f_isMadeUp(track: number): boolean {
    return this.tracks[track].$_isMadeUp === 1;
  }
  /** Returns the number of diamonds that the player must have recharged today to sign in for this day. */
  f_getNeeded(track: number, day: number): number {
    const isMissed = day < this.$_curDay;
    if (track === $_SIGN_NOBLE)
      return this.table.f_getNumber(isMissed ? QiandaoLabel.NOBLE_MISSED : QiandaoLabel.NOBLE);
    return isMissed ? this.table.f_getNumber(QiandaoLabel.MISSED) : 0;
  }
  f_isCharged(track: number, day: number): boolean {
    return models.f_getCharge().$_dailyGold >= this.f_getNeeded(track, day);
  }
  /** True if the player can sign in for this day now. */
  f_canSign(track: number, day: number): boolean {
    if (!day || day > this.$_curDay || this.f_isSign(track, day)) return false;
    return (day === this.$_curDay || !this.f_isMadeUp(track)) && this.f_isCharged(track, day);
  }

  // Rewards for the number of sign-ins

  get countRewards(): QiandaoAccCVO[] {
    return this.table.f_getAccs(this.$_loopType);
  }
  f_isAccGain(track: number, id: number): boolean {
    return this.tracks[track].$_gains.includes(id);
  }
  f_canGain(track: number, { id, day }: QiandaoAccCVO): boolean {
    return this.f_getSignCount(track) >= day && !this.f_isAccGain(track, id);
  }

  /** True if the player can sign in today, make up for a missed day, or claim a reward on this track. */
  private isRed(track: number): boolean {
    const { $_curDay: today } = this;
    if (!today) return false;
    if (this.f_canSign(track, today)) return true;
    // This is also true if today is the only day without a sign-in.
    const isDayMissing = this.f_getSignCount(track) < today;
    if (isDayMissing && !this.f_isMadeUp(track) && this.f_isCharged(track, today - 1)) return true;
    const next = this.countRewards.find(({ id }) => !this.f_isAccGain(track, id));
    return !!next && this.f_canGain(track, next);
  }
  override get reds(): Reds {
    return {
      [RedId.SIGN_IN]: () => ({
        [$_SIGN_NORMAL]: this.isRed($_SIGN_NORMAL),
        [$_SIGN_NOBLE]: this.isRed($_SIGN_NOBLE),
      }),
    };
  }
}
