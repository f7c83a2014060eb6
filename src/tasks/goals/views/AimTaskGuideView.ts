import { EventType, skinned, stage } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { FINGER } from '../layout';
import { AimTaskGuideSkin } from '../skins';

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
  /** Aligns this view with the screen behind it, so that both use the same coordinates. */
  override f_resize(): void {
    const screenBelow = [...Manager_T.$_view.$_openningViews.values()].findLast(
      (view) => view instanceof ScreenView && view !== this && view.width >= this.width,
    ) as ScreenView | undefined;
    if (!screenBelow) {
      super.f_resize();
      return;
    }
    const { x, y, scaleX, scaleY } = screenBelow;
    Object.assign(this, { x, y, scaleX, scaleY });
  }
  /** Sets the point to mark, in the coordinates of the screen behind this view. */
  f_setData(x: number, y: number): void {
    this.$_ring.x = x;
    this.$_ring.y = y;
    this.$_finger.x = x + FINGER.x;
    this.$_finger.y = y + FINGER.y;
  }
}
