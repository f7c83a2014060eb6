/*
 * Keeps the player's recharge days in the current round and derives the state of each reward from
 * them. An update stores all values before it refreshes the red marks and raises the event,
 * because both lead to reads of these values. In round 0 there are no rows, and so no red mark.
 */
import { GameManager } from '../../../core/GameManager';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { RedId } from '../../../home/red/RedId';
import type { ClaimState } from '../../../tasks/claim';
import { ActivityEvent } from '../../framework/ActivityConst';
import type { LjhlCVO } from './tables';

/** Rewards for recharging enough on a certain number of days in a round. */
export class LjhlModel extends BaseModel_T {
  /** Current round; 0 if none is running. */
  declare $_round: number;
  declare $_chargeDays: number;
  declare private claimed: readonly number[];

  override f_init(): void {
    this.$_round = 0;
    this.$_chargeDays = 0;
    this.claimed = [];
  }
  f_updateAward(round: number, days: number, claimed: readonly number[]): void {
    this.$_round = round;
    this.$_chargeDays = days;
    this.claimed = claimed;
    this.updateReds();
    this.raise(ActivityEvent.$_LEIJIHAOLI_AWARD);
  }

  get rows(): LjhlCVO[] {
    return this.$_round ? GameManager.cvo.f_getLjhl().f_getRoundInfo(this.$_round) : [];
  }
  stateOf({ $_times }: LjhlCVO): ClaimState {
    if (!this.$_chargeDays || this.$_chargeDays < $_times) return 'open';
    // `claimed` holds numbers of days, not row ids. With 3 recharge days and [1] claimed, the
    // reward for 1 day is claimed, for 3 ready and for 5 open.
    return this.claimed.includes($_times) ? 'claimed' : 'ready';
  }
  override get reds(): Reds {
    return { [RedId.RECHARGE_DAYS]: () => this.rows.some((row) => this.stateOf(row) === 'ready') };
  }
}
