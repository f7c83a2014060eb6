import { i8, i32, list, row, rows, text } from '../../framework/layout';

/** The contact person of a channel. */
export class ZsVipCVO extends row({
  /** Name of the channel. */
  $_name: text,
  /** Required total recharge in diamonds. */
  $_chongzhi: i32,
  /** 1 if the contact card is available. */
  $_isShow: i8,
  /** Picture of the contact person. */
  $_img: text,
  /** Address or number of the contact person. */
  $_contact: text,
}) {}

export class ZsVipDicCVO extends row({ $_rows: list(rows(ZsVipCVO)) }) {
  f_getInfo(): readonly ZsVipCVO[] {
    return this.$_rows;
  }
}
