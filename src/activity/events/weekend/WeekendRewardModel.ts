import { GameManager } from '../../../core/GameManager';
import { serverSeconds } from '../../../core/net/serverTime';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { RedId } from '../../../home/red/RedId';
import { ActivityEvent } from '../../framework/ActivityConst';
import type { WeekendRewardData } from './messages';
import type { WeekendRewardCVO } from './tables';

/** State of a bag: claimable today, claimed, claimable on a later day, or expired. */
export type BagState = 'ready' | 'claimed' | 'future' | 'past';
export interface Bag extends WeekendRewardData {
  cvo: WeekendRewardCVO;
}

const TUESDAY = 2;
const BAG_DAYS = 3;
/**
 * Half a day in seconds. The server sends the midnight at which a day begins or ends. On a device in another time zone,
 * that moment can have another date. So calculate the date from noon.
 */
export const HALF_DAY = 43_200;
/** Seconds from the end of a weekend, which is on Monday night, until the next Saturday. */
const TIME_BETWEEN = 4 * 86_400;

/** Three bags of rewards, for Saturday, Sunday and Monday. */
export class WeekendRewardModel extends BaseModel_T {
  declare private serverBags: readonly WeekendRewardData[];

  override f_init(): void {
    this.serverBags = [];
  }
  f_initData(bags: readonly WeekendRewardData[]): void {
    this.serverBags = bags;
    this.updateReds();
    this.raise(ActivityEvent.$_WEEKEND_REWARD_UPDATE);
  }

  /**
   * The bags in the order of their days, until the next Saturday. If the server has not sent them yet, they come from the
   * table.
   */
  get bags(): Bag[] {
    const now = serverSeconds();
    const sentBags = this.serverBags.filter(({ $_endTime }) => $_endTime + TIME_BETWEEN > now);
    const bags = (sentBags.length ? sentBags : this.f_nullData()).flatMap((bag) => {
      const cvo = GameManager.cvo.f_getTable('WeekendRewardCVODic').f_getCVO(bag.id);
      return cvo ? { ...bag, cvo } : [];
    });
    return bags.sort((a, b) => a.cvo.day - b.cvo.day);
  }
  /** Returns the first three bags of the table, for the three days before next Tuesday. */
  private f_nullData(): WeekendRewardData[] {
    const now = serverSeconds();
    const daysLeft = (TUESDAY + 7 - new Date(now * 1000).getDay()) % 7 || 7;
    const times = { $_startTime: midnight(now, daysLeft - BAG_DAYS), $_endTime: midnight(now, daysLeft) };
    return [1, 2, 3].map((id) => ({ id, ...times, $_group: 1, $_reward: 0 }));
  }

  f_getState({ $_startTime, $_reward, cvo }: Bag): BagState {
    if ($_reward) return 'claimed';
    const now = serverSeconds();
    const firstNoon = $_startTime + HALF_DAY;
    // The player cannot claim a bag that the server has not sent yet.
    if (now < midnight(firstNoon, cvo.day) || !this.serverBags.some(({ id }) => id === cvo.id)) return 'future';
    return now < midnight(firstNoon, cvo.day + 1) ? 'ready' : 'past';
  }
  override get reds(): Reds {
    return { [RedId.WEEKEND]: () => this.bags.some((bag) => this.f_getState(bag) === 'ready') };
  }
}

/**
 * Returns the beginning of the day that is `days` days after the one that contains `time`. `time` and the result are in
 * seconds.
 */
function midnight(time: number, days: number): number {
  const date = new Date(time * 1000);
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() + days).getTime() / 1000;
}
