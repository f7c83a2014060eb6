import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import type { RecItemInfo } from '../records';
import { ShengDianEvent } from '../ShengDianConst';
import { ShengDianRecItemSkin, ShengDianRecSkin } from '../skins';
import type { ShengDianCvo } from '../tables';

/** Number of heroes that fit into a row. */
const MAX_HEROES = 5;
const model = () => models.f_getShenDian();

/** List of past victories over a sanctuary's boss. */
export class ShengDianRecView extends skinned(ScreenView, ShengDianRecSkin) {
  $_row: ShengDianCvo | null = null;
  declare private list: Rows<RecItemInfo>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, ShengDianRecItem, { emptyText: 'sanctuaryNobodyWon' });
    this.button(this.goBack, this.$_close);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [ShengDianEvent.$_SHENGDIAN_FIGHT_REC], () => this.list.show(model().$_recList));
  }
  override f_show(row?: ShengDianCvo): void {
    super.f_show();
    if (row) this.f_setData(row);
  }
  f_setData(row: ShengDianCvo): void {
    this.$_row = row;
    controls.$_shengDian.f_sendGetRec(row.id);
  }
  override f_getBackData(): unknown[] {
    return [this.$_row];
  }
}

class ShengDianRecItem extends skinned(ScrollerItem2<RecItemInfo>, ShengDianRecItemSkin) {
  override f_drawData(fight: RecItemInfo): void {
    this.$_nick.text = `${word('shengDianIV1')}：${fight.$_nick}`;
    this.$_time.text = f_timeText(fight.$_time);
    HtmlUtil_T.f_setHtml(this.$_times, word('shengDianIV5', fight.$_times));
    this.$_power.value = fight.$_combat;
    this.$_heroes.items = fight.$_heroList.slice(0, MAX_HEROES).map((hero) => hero.f_getItemsModelInfo());
  }
}

/** Formats a time (server seconds) in the time zone of the device, without leading zeros: 2024-5-8  9:7:0 */
export function f_timeText(seconds: number): string {
  const date = new Date(seconds * 1000);
  const day = [date.getFullYear(), date.getMonth() + 1, date.getDate()].join('-');
  return `${day}  ${[date.getHours(), date.getMinutes(), date.getSeconds()].join(':')}`;
}
