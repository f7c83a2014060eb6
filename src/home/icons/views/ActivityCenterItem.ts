import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { ColorUtil_T } from '../../../framework/util/ColorUtil_T';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { ActivityCenterItemSkin } from '../skins';
import { DailyActivityCVO } from '../tables';

const SECOND = 1000;
/** y position of the icon if there is no time below it. */
const TOP = 17;
/** y position of the icon if the remaining time is shown below it. */
const TOP_WITH_TIME = 5;

/**
 * A row of the activity centre. It shows the rewards and the remaining time of an activity, and a button that opens it.
 */
export class ActivityCenterItem extends skinned(ScrollerItem2<DailyActivityCVO>, ActivityCenterItemSkin) {
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_go, EventType.TOUCH_TAP, this.f_onGo);
    Manager_T.$_render.f_add(this.f_runCountdown, this, SECOND);
  }
  override f_removeEvent(): void {
    Manager_T.$_render.f_remove(this.f_runCountdown, this);
    super.f_removeEvent();
  }

  override f_drawData(row: DailyActivityCVO): void {
    this.$_icon.source = row.f_icon;
    this.$_gains.items = row.$_showGains;
    this.f_runCountdown();
  }
  f_runCountdown(): void {
    const row = this.$_data;
    if (!row) return;
    const isOpen = row.f_status === DailyActivityCVO.$_STATE_IN;
    const isSoon = row.f_status === DailyActivityCVO.$_STATE_PRE;
    this.$_open.visible = isOpen;
    this.$_go.visible = this.$_goLabel.visible = isOpen || isSoon;
    this.$_condition.visible = !isOpen && !isSoon;
    if (this.$_condition.visible && !this.$_condition.text) this.$_condition.html = word('activityIV35');
    const left = row.f_countdown;
    this.$_time.visible = left > 0;
    this.$_iconGroup.y = left > 0 ? TOP_WITH_TIME : TOP;
    if (left <= 0) return;
    this.$_timeTxt.text = DateUtil_T.f_formatStr(left, DateUtil_T.$_DD_HH_MM_SS);
    this.$_timeTxt.textColor = ColorUtil_T.f_getColor(isSoon ? GameColor.$_RED : GameColor.$_GREEN);
  }
  f_onGo(): void {
    if (this.$_data) ViewLinkCVO.f_gotoTo(this.$_data.$_viewlinkId, null, ViewOpenType_T.$_GOTO);
  }
}
