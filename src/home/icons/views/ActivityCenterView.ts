import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { Manager_T } from '../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { ScrollerContainer2 } from '../../../framework/ui/scroll/ScrollerContainer2';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { ArrayUtil_T } from '../../../framework/util/ArrayUtil_T';
import { ActIconEvent, ShowPos } from '../IconConst';
import { ActivityCenterViewSkin } from '../skins';
import { DailyActivityCVO } from '../tables';
import { ActivityCenterItem } from './ActivityCenterItem';

const ITEM = { width: 406, height: 120 };
/** Number of rows visible without scrolling. */
const VISIBLE_ROWS = 5;
/** Height of the frame above and below the list together. */
const FRAME_HEIGHT = 52;
/** Distance between the frame and the hint below it. */
const HINT_DISTANCE = 8;
const HINT_HEIGHT = 40;

/** Lists the timed activities that are open or will open soon. */
export class ActivityCenterView extends skinned(ScreenView, ActivityCenterViewSkin) {
  /** Returns the activities to list: open ones first, then announced ones. Both groups are sorted by `$_leftTime`. */
  static f_getSortDatas(sorted = true): DailyActivityCVO[] {
    const table = GameManager.cvo.f_getDailyActivity();
    const rows = table
      .f_getShowPosIds(ShowPos.NOTICE)
      .map((id) => table.f_getCvo(id))
      .filter((row) => row !== undefined)
      .filter((row) => row.f_status !== DailyActivityCVO.$_STATE_END && row.f_actInfo.$_leftTime > 0);
    for (const row of rows) row.f_updSortVal();
    if (sorted) ArrayUtil_T.f_sortOn(rows, ['$_sortIsOpen', '$_sortTime', 'id']);
    return rows;
  }

  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_ALERT3;
  }
  override f_configUI(): void {
    super.f_configUI();
    const list = Manager_T.$_pool.f_create(ScrollerContainer2);
    list.f_initialize(ActivityCenterItem, ITEM.width, ITEM.height);
    list.f_setOffset(0, 5);
    this.$_scroller.f_container = list;
    this.f_drawList();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(models.f_getActIcon(), ActIconEvent.$_UPD_ACT_NOTICE, this.f_setData);
  }
  /** Schedules a redraw. */
  f_setData(): void {
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.f_drawList();
  }
  f_drawList(): void {
    const rows = ActivityCenterView.f_getSortDatas();
    this.$_scroller.height = ITEM.height * Math.min(rows.length, VISIBLE_ROWS);
    this.$_scroller.scrollPolicyV = rows.length > VISIBLE_ROWS ? 'on' : 'off';
    this.$_scroller.f_container?.f_setDataProvider(rows);
    this.$_back.height = this.$_scroller.height + FRAME_HEIGHT;
    this.$_tips.y = this.$_back.height + HINT_DISTANCE;
    this.height = this.$_tips.y + HINT_HEIGHT;
    this.f_resize();
  }
}
