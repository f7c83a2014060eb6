import type { EUIActBasePanel } from '../../../activity/framework/EUIActBasePanel';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned, stage } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { FINGER } from '../layout';
import { AimTaskGuideSkin } from '../skins';

/** Screens with a strip of entries and a page below it. */
const HUBS = [ViewId.ACTIVITY, ViewId.RICHANG_FUBEN, ViewId.QIANDAO, ViewId.CHONGZHI];
/** y position of the page in these screens. */
const PAGE_TOP = 260;

/** Marks the point to which a goal has led the player, such as a button. The next touch closes this view. */
export class AimTaskGuideView extends skinned(ScreenView, AimTaskGuideSkin) {
  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_ALERT3;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.touchChildren = false;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(stage, EventType.TOUCH_BEGIN, () => this.close(), this, true);
  }
  /** Aligns this view with the page or screen that contains the marked point, so that both use the same coordinates. */
  override f_resize(): void {
    const { $_openningViews } = Manager_T.$_view;
    const hub = HUBS.map((id) => $_openningViews.get(id)).find((view) => view) as EUIActBasePanel | undefined;
    const hero = $_openningViews.get(ViewId.HERO) as ScreenView | undefined;
    const page = hub?.$__currentView;
    const target = page ?? hero;
    this.$_layerGroup.y = page ? -PAGE_TOP : 0;
    if (!target) {
      super.f_resize();
      return;
    }
    const { x, y } = target.localToGlobal(0, 0);
    const { scaleX, scaleY } = target;
    Object.assign(this, this.parent?.globalToLocal(x, y), { scaleX, scaleY });
  }
  /** Sets the point to mark, in the coordinates of a screen with the size of the layout. */
  f_setData(x: number, y: number): void {
    this.$_ring.x = x;
    this.$_ring.y = y;
    this.$_finger.x = x + FINGER.x;
    this.$_finger.y = y + FINGER.y;
  }
}
