import { i8, i16, list, row, rows, text } from '../../framework/layout';

/** A tab of an activity hub. */
export class ViewIndexCVO extends row({
  id: i16,
  /** The hub. */
  $_belongView: i8,
  /** Its place among those of the hub. */
  $_order: i16,
  /** A money that shows above it, beside gold and coins; 0 for none. */
  $_moneyType: i16,
  $_icon: text,
  $_titleTxt: text,
  /** Of the title's picture. */
  $_titleWidth: i16,
}) {
  get $_iconRes(): string {
    return `${this.$_icon}_png`;
  }
  get $_titleRes(): string {
    return `${this.$_titleTxt}_png`;
  }
}

export class ViewIndexDicCVO extends row({ $_tabs: list(rows(ViewIndexCVO)) }) {
  f_getInfo(tab: number): ViewIndexCVO | undefined {
    return this.$_tabs.findLast(({ id }) => id === tab);
  }
  /** The tabs of a hub in their order. */
  f_getInfoArr(hub: number): ViewIndexCVO[] {
    return this.$_tabs.filter((tab) => tab.$_belongView === hub).sort((a, b) => a.$_order - b.$_order);
  }
}
