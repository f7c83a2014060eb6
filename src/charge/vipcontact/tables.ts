import { i8, i32, list, row, rows, text } from '../../framework/layout';

/** Whom the good customers of a channel can write to. */
export class ZsVipCVO extends row({
  /** The channel. */
  $_name: text,
  /** The diamonds that must have been recharged. */
  $_chongzhi: i32,
  /** 1 while it is offered. */
  $_isShow: i8,
  $_img: text,
  $_contact: text,
}) {}

export class ZsVipDicCVO extends row({ $_rows: list(rows(ZsVipCVO)) }) {
  f_getInfo(): readonly ZsVipCVO[] {
    return this.$_rows;
  }
}
