import { i8, row, text } from '../../framework/layout';

/** Types of the placeholders in notices and mails, as agreed with the server. */
export const SysNoticeParamType = {
  /** Role id, second id, name and optionally quality. */
  $_PLAYER: 1,
  /** Item id, second id and count. */
  $_GOODS: 2,
  $_NUMBER: 3,
  $_STRING: 4,
  /** A list of items, each with the three values of `$_GOODS`. */
  $_GOODS_LIST: 5,
  /** A quality, which is replaced by its colour. */
  $_COLOR_ITEM: 6,
  $_WAR_COLLEGE_TEACHER: 7,
  /** A stronghold, and the difficulty of one. */
  $_GJUDIAN_ID: 8,
  $_GJUDIAN_DEGREE: 9,
} as const;

/** One placeholder of a notice. Several values are separated by ",". */
export class NoticeParam extends row({ $_type: i8, $_content: text }) {}
