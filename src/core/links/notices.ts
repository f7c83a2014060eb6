import { i8, row, text } from '../../framework/layout';

/** Types of the values that fill the placeholders in notices and mails. The server sends these numbers. */
export const SysNoticeParamType = {
  /** Role id, a value that the client does not use, name and optionally quality. */
  $_PLAYER: 1,
  /** Item id, a value that the client does not use, and count. */
  $_GOODS: 2,
  $_NUMBER: 3,
  $_STRING: 4,
  /** A list of items, each with the three values of `$_GOODS`. */
  $_GOODS_LIST: 5,
  /**
   * A quality. It fills two placeholders. The first one gets the colour code of the quality, such as "#ff6c00". The
   * second one repeats the text of the previous parameter.
   */
  $_COLOR_ITEM: 6,
  /** A teacher of the war college. A link that leads to him is filled in. */
  $_WAR_COLLEGE_TEACHER: 7,
  /** Id of a stronghold. Its name is filled in. */
  $_GJUDIAN_ID: 8,
  /** Difficulty of an attack on a stronghold. The strength of the defenders is filled in as a percentage. */
  $_GJUDIAN_DEGREE: 9,
} as const;

/** A parameter of a notice or mail. `$_content` contains one or more values, separated by ",". */
export class NoticeParam extends row({ $_type: i8, $_content: text }) {}
