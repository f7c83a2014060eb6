import { i8, row, text } from '../../framework/layout';

/** What stands in the place of a placeholder of a notice or mail; the numbers are agreed with the server. */
export const SysNoticeParamType = {
  /** Role id, a further value, name and perhaps the quality. */
  $_PLAYER: 1,
  /** Item id, a further value and count. */
  $_GOODS: 2,
  $_NUMBER: 3,
  $_STRING: 4,
  /** The same three for each item. */
  $_GOODS_LIST: 5,
  /** A quality, for its colour. */
  $_COLOR_ITEM: 6,
  $_WAR_COLLEGE_TEACHER: 7,
  /** A stronghold, and how hard one is. */
  $_GJUDIAN_ID: 8,
  $_GJUDIAN_DEGREE: 9,
} as const;

/** As messages carry it; several values of one content are joined by ",". */
export class NoticeParam extends row({ $_type: i8, $_content: text }) {}
