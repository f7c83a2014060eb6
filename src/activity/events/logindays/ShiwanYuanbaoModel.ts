/*
 * Keeps the login day count and the claimed gifts as the server last sent them, and derives the
 * state of each gift from them. The red dot and the visibility in the hub follow from these
 * states.
 */
import { GameManager } from '../../../core/GameManager';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { RedId } from '../../../home/red/RedId';
import type { ClaimState } from '../../../tasks/claim';
import { ActivityEvent } from '../../framework/ActivityConst';
import type { ShiwanYuanbaoCVO } from './tables';

/** Gifts for the total number of days on which the player has logged in. */
export class ShiwanYuanbaoModel extends BaseModel_T {
  declare $_loginDays: number;
  declare private claimed: readonly number[];

  override f_init(): void {
    this.$_loginDays = 0;
    this.claimed = [];
  }
  /**
   * Both values are stored before the red dots and listeners are notified, because these read
   * them.
   */
  f_updateAward(days: number, claimed: readonly number[]): void {
    this.$_loginDays = days;
    this.claimed = claimed;
    this.updateReds();
    this.raise(ActivityEvent.$_SHIWANYUANBAO_AWARD);
  }

  get rows(): ShiwanYuanbaoCVO[] {
    return GameManager.cvo.f_getShiwanYuanbao().f_getAllInfo();
  }
  /**
   * With 5 login days and gift 2 claimed, gift 2 is 'claimed', 3 and 5 are 'ready', and 7 is
   * 'open'. Before the first update, the count of 0 makes no gift ready.
   */
  stateOf({ $_day }: ShiwanYuanbaoCVO): ClaimState {
    if (this.claimed.includes($_day)) return 'claimed';
    return this.$_loginDays && this.$_loginDays >= $_day ? 'ready' : 'open';
  }
  /** True until all gifts have been claimed. */
  f_isShowIcon(): boolean {
    return this.rows.some((row) => this.stateOf(row) !== 'claimed');
  }
  override get reds(): Reds {
    return { [RedId.LOGIN_DAYS]: () => this.rows.some((row) => this.stateOf(row) === 'ready') };
  }
}
