import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import type { TimeLabel } from '../../../core/ui/timeLabel';
import type { Label } from '../../../engine';
import { word } from '../../../framework/LangManager_T';

/**
 * Labels for the discount hours (`CollegeConstant.DISCOUNT_HOURS`), the number of defeated teachers and the time until
 * the college closes.
 */
interface Parts {
  readonly $_actTime0: Label;
  readonly $_actTime1: Label;
  readonly $_actTime2: Label;
  readonly $_successCount: Label;
  readonly $_leftTime: TimeLabel;
}

/** Any time in the past. A countdown to this time shows a time of zero. */
const PAST = 1;

/**
 * Draws the status of the college, which both tabs show. `y` is the position of the second label for discount hours.
 */
export function f_showBaseInfo(parts: Parts, y: number): void {
  const constants = GameManager.cvo.f_getWarCollegeConst();
  const current = constants.f_isInQualityTime();
  // The label of the current discount hours has a larger font, so the labels below it move down.
  const positions = [y - 30, current === 1 ? y + 6 : y, current === 1 || current === 2 ? y + 36 : y + 30];
  for (const [i, time] of [parts.$_actTime0, parts.$_actTime1, parts.$_actTime2].entries()) {
    time.html = constants.f_getQualityTimeStr(i);
    time.y = positions[i];
  }
  const model = models.f_getWarCollege();
  parts.$_successCount.text = word('zzxyIV6', model.$_allInfo.$_kill);
  parts.$_leftTime.end = model.f_getEnd() || PAST;
}
