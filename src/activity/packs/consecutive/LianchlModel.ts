import { GameManager } from '../../../core/GameManager';
import { serverSeconds } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { SaveDataUtil } from '../../../core/save/SaveDataUtil';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { RedId } from '../../../home/red/RedId';
import type { Run } from '../../framework/activities';
import { isSeenToday, seeToday } from '../../framework/seen';
import { LianchlEvent } from './LianchlConst';
import type { LianChongData, LianChongData1 } from './messages';
import type { LianchongProgressCVO } from './tables';

const DAY = 86_400;
const LAST_DAY = 6;
/**
 * Role level from which a player may buy the packs and sees their red dot. Players who have recharged before do not
 * need this level.
 */
const MIN_LEVEL = 20;

/** One pack per day, and rewards for the number of packs bought. */
export class LianchlModel extends BaseModel_T {
  /** Last state that the server has sent; null until then. */
  declare $_InfoArr: LianChongData1 | null;
  /** The packs of all days, ordered by id. */
  declare $_actArr: readonly LianChongData[];
  /** False if the player has opened the screen since he logged in, otherwise null. */
  declare $_isRed: boolean | null;

  override f_init(): void {
    this.$_InfoArr = null;
    this.$_actArr = [];
    this.$_isRed = null;
  }
  /** Call after changes, to update the red dots. */
  f_setData(): void {
    this.updateReds();
  }
  f_setinfoArr(info: LianChongData1): void {
    const table = GameManager.cvo.f_getLCHL();
    this.$_InfoArr = info;
    this.$_actArr = info.$_arr1.filter(({ id }) => table.f_getSinglyInfo(id)).sort((a, b) => a.id - b.id);
    this.raise(LianchlEvent.$_INFO);
    this.updateReds();
  }

  // Days

  /** Returns the current day, 0-based. The last day continues until the sale ends. Null if there are no packs. */
  f_getIndex(): number | null {
    const [first] = this.$_actArr;
    if (!first) return null;
    const now = serverSeconds();
    return Math.min(LAST_DAY, Math.floor((now - first.$_start_time) / DAY));
  }
  /**
   * The pack of the current day, which is the only one that can be bought. Undefined if there are more days than packs.
   */
  get f_today(): LianChongData | undefined {
    return this.$_actArr[this.f_getIndex() ?? -1];
  }

  // Rewards for the number of packs bought

  private get rewards(): readonly LianchongProgressCVO[] {
    return GameManager.cvo.f_getlianchongextra().$_data;
  }
  /** Number of claimed rewards. */
  get f_claimed(): number {
    return this.$_InfoArr?.$_arr2.length ?? 0;
  }
  get f_isAllClaimed(): boolean {
    return this.f_claimed >= this.rewards.length;
  }
  /** The next reward to claim, or the last one if all have been claimed. */
  get f_next(): LianchongProgressCVO {
    return this.rewards[Math.min(this.f_claimed, this.rewards.length - 1)];
  }
  /** True if the player has bought enough packs for the next reward. */
  get f_isReached(): boolean {
    return (this.$_InfoArr?.$_count ?? 0) >= this.f_next.$_progress;
  }
  get f_canClaim(): boolean {
    return !!this.$_InfoArr && this.f_isReached && !this.f_isAllClaimed;
  }
  /** Number of packs bought, minus the number that the last claimed reward required. */
  get f_counted(): number {
    const last = this.f_claimed ? this.rewards[Math.min(this.f_claimed, this.rewards.length) - 1].$_progress : 0;
    return (this.$_InfoArr?.$_count ?? 0) - last;
  }

  // Icon on the home screen

  f_isOpen(): boolean {
    return !!this.$_InfoArr && !this.f_isAllClaimed && this.$_actArr.length > 0;
  }
  get ani(): boolean {
    return this.f_isOpen();
  }
  get f_runs(): Run[] {
    return this.f_isOpen() ? [{}] : [];
  }
  /** True if the player may buy packs. */
  get f_isAdmitted(): boolean {
    const { $_role } = models;
    return !!$_role && ($_role.f_level >= MIN_LEVEL || $_role.f_chargeAll > 0);
  }
  override get reds(): Reds {
    const isNew = () => this.f_isOpen() && this.$_isRed === null && !isSeenToday(SaveDataUtil.$_LIANCHL_SIGN);
    return { [RedId.DAILY_PURCHASE]: () => this.f_isAdmitted && (isNew() || this.f_canClaim) };
  }
  /** Call when the player opens the screen. */
  f_see(): void {
    this.$_isRed = false;
    seeToday(SaveDataUtil.$_LIANCHL_SIGN);
    this.updateReds();
  }
}
