import { i8, i16, list, row, rows, text } from '../../framework/layout';

/** A tab of an activity hub. */
export class ViewIndexCVO extends row({
  id: i16,
  /** The hub that contains the tab. */
  $_belongView: i8,
  /** Position within the hub. */
  $_order: i16,
  /** Additional currency at the top of the screen, besides diamonds and coins; 0 for none. */
  $_moneyType: i16,
  $_icon: text,
  $_titleTxt: text,
  /** Width of the title picture. */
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
  /** Returns the tabs of a hub in display order. */
  f_getInfoArr(hub: number): ViewIndexCVO[] {
    return this.$_tabs.filter((tab) => tab.$_belongView === hub).sort((a, b) => a.$_order - b.$_order);
  }
}
