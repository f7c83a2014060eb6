import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { i16, i32, list, row, rows } from '../../framework/layout';
import { CLAIMED } from '../progress';
import { AimTaskEvent } from './AimTaskConst';

/** Progress of a goal, or of a task of the feature `knight`. */
export class AimTaskTaskData extends row({
  id: i16,
  /** `CLAIMED` if its reward has been claimed. */
  $_progress: i32,
}) {
  f_isLingqu(): boolean {
    return this.$_progress === CLAIMED;
  }
}
/** Returns true if the reward of the goal can be claimed. */
export function isFinished({ id, $_progress }: { id: number; $_progress: number }): boolean {
  const needed = GameManager.cvo.f_getAimTaskModel().f_getInfo(id)?.$_param;
  return needed !== undefined && $_progress >= needed;
}

/**
 * The player's current goals, and the last goal star that he has bought. Goal stars strengthen the line-up. The player
 * buys them with the rewards of goals.
 */
export class AimTaskInfoData extends row({
  /** Id of the last star that the player has bought, 0 for none. The third star of grade 2 has the id 2003. */
  $_star: i32,
  /** Id of the last unlocked award. Each grade of goal stars has one award. No screen shows the awards. */
  $_awardId: i32,
  $_taskList: list(rows(AimTaskTaskData)),
}) {
  get f_starId(): number {
    return this.$_star;
  }
  /** Raises an event if the new star completes a grade. */
  set f_starId(id: number) {
    const stars = GameManager.cvo.f_getAimTaskStar();
    const star = stars.f_getInfo(id);
    const isLast = !!star && stars.f_getInfo(star.$_nextId)?.$_grade !== star.$_grade;
    if (this.$_star && id !== this.$_star && isLast) models.f_getAimTask().raise(AimTaskEvent.$_SHOW_STAR_UP);
    this.$_star = id;
  }
  /** Number of stars bought within the current grade. */
  get f_star(): number {
    return this.$_star % 1000;
  }
}
