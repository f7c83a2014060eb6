import { i8, i16, i64, row } from '../../framework/layout';
import { CLAIMED } from '../progress';

/** An achievement, and how far the player is with it. */
export class AchievementInfo extends row({
  id: i16,
  $_value: i64,
  /** 1 once its reward is claimed. */
  $_claimed: i8,
}) {
  get f_isGet(): boolean {
    return this.$_claimed === 1;
  }
  /** As that of a task. */
  get f_progress(): number {
    return this.f_isGet ? CLAIMED : this.$_value;
  }
}
