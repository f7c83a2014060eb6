import { open } from '../../../../core/links/open';
import { models } from '../../../../core/registry/models';
import { ViewId } from '../../../../core/ViewId';
import { EventType, skinned } from '../../../../engine';
import { ScrollerItem } from '../../../../framework/ui/scroll/ScrollerItem';
import { ItemsEvent } from '../../../../items/stores/ItemsConst';
import { FriendEvent } from '../../../../social/friends/FriendConst';
import { ZhaomuTabItemSkin } from '../skins';
import { ZhaomuCVO } from '../tables';
import { ZhaomuEvent } from '../ZhaomuConst';

const HEIGHT = 146;
/** Scale of the tabs that are not selected. */
const SMALL_SCALE = 0.77;
/**
 * X of the red dot. The third tab has it on the left, because the screen cuts off the right side of this tab while
 * another one is selected. The other tabs have it on the right.
 */
const RED_DOT_X = { left: 17, right: 317 };

/** Tab for all hero pools of one type (`ZhaomuCVO.$_type`), with a picture. */
export class ZhaomuTabItem extends skinned(ScrollerItem, ZhaomuTabItemSkin) {
  static readonly $_DRAW_SELECTED = 1;
  static readonly $_DRAW_RED = 2;

  declare $_data: number | null;

  override f_initUI(): void {
    this.f_canSelected = true;
  }
  override f_dataChange(type: number): void {
    this.$_data = type;
    this.$_banner.source = `zhaomu3_banner_${type}_png`;
    this.$_leftImg.visible = this.$_rightImg.visible = this.f_index === 1;
    this.$_redImg.x = this.f_index > 1 ? RED_DOT_X.left : RED_DOT_X.right;
    this.f_itemRepaint();
    this.f_invalidate(ZhaomuTabItem.$_DRAW_SELECTED | ZhaomuTabItem.$_DRAW_RED);
  }
  override f_clearData(): void {
    this.$_data = null;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const redraw = () => this.f_invalidate(ZhaomuTabItem.$_DRAW_RED);
    this.f_addE(this.$_banner, EventType.TOUCH_TAP, this.f_onTap);
    this.f_addE(models.f_zhaomu, ZhaomuEvent.$_UPDATE_INFO, redraw);
    this.f_addE(models.f_getItems(), ItemsEvent.$_ITEM_UPDATE_EVENT, redraw);
    if (this.$_data === ZhaomuCVO.$_TYPE_AIXIN) this.f_addE(models.f_getFriend(), FriendEvent.$_FRIEND_XIN_NUM, redraw);
  }
  private get isSelected(): boolean {
    return this.f_selectData === this.$_data;
  }
  private f_onTap(): void {
    if (this.isSelected) return;
    this.f_setSelectData(this.$_data);
    if (this.$_data === ZhaomuCVO.$_TYPE_CAMP && !models.f_zhaomu.$_isCampSelected) {
      open(ViewId.ZHAOMU_CAMP_SELECT);
    }
  }
  override f_onItemSelected(): void {
    this.f_itemRepaint();
    this.f_invalidate(ZhaomuTabItem.$_DRAW_SELECTED);
  }
  override f_itemRepaint(): void {
    const scale = this.isSelected ? 1 : SMALL_SCALE;
    this.scaleX = scale;
    this.scaleY = scale;
    this.$_yoffset = Math.ceil((HEIGHT * (1 - scale)) / 2);
    this.f_setScale(scale);
  }
  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(ZhaomuTabItem.$_DRAW_SELECTED)) this.$_selectImg.visible = this.isSelected;
    if (this.f_isInvalid(ZhaomuTabItem.$_DRAW_RED) && this.$_data !== null) {
      this.$_redImg.visible = models.f_zhaomu.f_isTypeShowRed(this.$_data);
    }
  }
}
