import { serverSeconds } from '../../core/net/serverTime';
import { word } from '../../framework/LangManager_T';
import { flag, i32, list, row, rows } from '../../framework/layout';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { DateUtil_T } from '../../framework/util/DateUtil_T';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { AimTaskTaskData } from '../goals/records';

/** State of a round of tasks with a hero as its prize. */
export class KnightActData extends row({
  /** Id of the round, 0 for none. */
  $_round: i32,
  /** End of the round in server seconds. */
  $_finishTime: i32,
  /** True if the prize has been claimed. */
  $_isGet: flag,
  /** The id of each task is its number in the round, 1-based. */
  $_taskList: list(rows(AimTaskTaskData)),
}) {
  /** Returns the remaining seconds, which are negative after the end. */
  f_getLeftTime(): number {
    return this.$_finishTime - serverSeconds();
  }
  f_getLeftTimeDesc(): string {
    const left = this.f_getLeftTime();
    if (left <= 0) return word('aimTaskIV19');
    const time = DateUtil_T.f_formatStr(left, DateUtil_T.$_DD_HH_MM_SS);
    return word('aimTaskIV20', HtmlUtil_T.f_addColorTag(time, GameColor.$_GREEN4));
  }
}
