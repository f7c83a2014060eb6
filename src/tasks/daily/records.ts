import { i8, i16, i64, row } from '../../framework/layout';
import { CLAIMED } from '../progress';

/** State of an achievement. */
export class AchievementInfo extends row({
  id: i16,
  $_value: i64,
  /** 1 if its reward has been claimed. */
  $_claimed: i8,
}) {
  get f_isGet(): boolean {
    return this.$_claimed === 1;
  }
  /** Progress, or `CLAIMED` if the reward has been claimed, as for the tasks. */
  get f_progress(): number {
    return this.f_isGet ? CLAIMED : this.$_value;
  }
}
