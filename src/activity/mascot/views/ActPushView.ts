import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
import { serverSeconds } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { timeLeft } from '../../../core/role/timeLeft';
import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { ActPushConst } from '../ActPushConst';
import { ActPushItemSkin, ActPushViewSkin } from '../skins';
import type { ActPushListCVO } from '../tables';

const model = () => models.f_getActPush();
const SECOND = 1000;
/** The row is only highlighted if it is drawn within this number of seconds after the list has opened. */
const HIGHLIGHT_SECONDS = 3;
/** Time after which the highlight disappears, in milliseconds. */
const HIGHLIGHT_DURATION = 2000;
// Vertical position of the icon, with and without the remaining time below it
const ICON_Y_WITH_TIME = 12;
const ICON_Y = 27;

/** The list of modes. If a reminder about a mode has opened the list, the row of this mode is highlighted. */
export class ActPushView extends skinned(ScreenView, ActPushViewSkin) {
  readonly staysClosed = true;
  declare private list: Rows<ActPushListCVO>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, ActPushItem);
    model().$_blibliEndTime = serverSeconds() + HIGHLIGHT_SECONDS;
    this.list.show(model().f_getList());
  }
  override f_hide(): boolean {
    model().$_blibliId = 0;
    return super.f_hide();
  }
}

/** A mode in the list. */
export class ActPushItem extends skinned(ScrollerItem2<ActPushListCVO>, ActPushItemSkin) {
  override f_initUI(): void {
    super.f_initUI();
    this.button(this.f_onGo, this.$_go);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.every(SECOND, this.f_doCountdown);
  }
  override f_drawData(row: ActPushListCVO): void {
    this.$_icon.source = row.f_image;
    this.$_gains.items = row.$_gains;
    const isHighlighted = row.id === model().$_blibliId && serverSeconds() < model().$_blibliEndTime;
    this.$_light.visible = isHighlighted;
    if (isHighlighted) {
      this.light.play();
      Manager_T.$_render.f_add(this.hideHighlight, this, HIGHLIGHT_DURATION, 1);
    }
    this.f_doCountdown();
  }
  private hideHighlight(): void {
    this.$_light.visible = false;
  }

  f_doCountdown(): void {
    const row = this.$_data;
    if (!row) return;
    const isOpen = model().f_getListState(row) === ActPushConst.$_STATE_OPEN;
    const end = isOpen ? model().f_getListEndTime(row.id) : 0;
    this.$_time.visible = this.$_timeBack.visible = end > 0;
    this.$_time.text = end ? timeLeft(end) : '';
    this.$_iconLayer.y = end ? ICON_Y_WITH_TIME : ICON_Y;
    this.$_go.visible = this.$_open.visible = isOpen;
    this.$_noOpen.visible = !isOpen;
    this.$_noOpen.html = row.$_noOpenStr;
    const count = model().f_getCount(row.id);
    this.$_count.visible = isOpen && !!row.$_countStr && count > 0;
    this.$_count.html = row.$_countStr.replace('{0}', GameUtil.f_getBigNum(count));
    this.$_rule.visible = isOpen && !!row.$_ruleStr && model().f_getRuleShow(row.id);
    this.$_rule.html = row.$_ruleStr;
  }
  f_onGo(): void {
    if (this.$_data) ViewLinkCVO.f_gotoTo(this.$_data.$_linkId, null, ViewOpenType_T.$_GOTO);
  }
  override f_dispose(): void {
    Manager_T.$_render.f_remove(this.hideHighlight, this);
    super.f_dispose();
  }
}
