import { GameManager } from '../../../core/GameManager';
import { EventType, skinned } from '../../../engine';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { fftsGuideSkin } from '../skins';

/** Offset in pixels that puts the fingertip in the middle of the ring. */
const FINGER_OFFSET = { x: 250, y: 230 };

/**
 * Opens above the recharge screen when the player comes from a recharge offer (`FftsView`). Shows a ring and a finger
 * on the diamond pack that he should buy. Closes when he touches the screen.
 */
export class FftsGuideView extends skinned(ScreenView, fftsGuideSkin) {
  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_ALERT3;
  }
  override f_start(): void {
    super.f_start();
    this.touchChildren = false;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    if (this.stage) this.f_addE(this.stage, EventType.TOUCH_BEGIN, this.close);
  }
  /** `id` is the id of the offer. */
  f_setData(id: number): void {
    const [x, y] = GameManager.cvo.f_getfufei().f_getonlyidResInfo(id)?.$_pos ?? [0, 0];
    this.$_ring.x = x;
    this.$_ring.y = y;
    this.$_finger.x = x + FINGER_OFFSET.x;
    this.$_finger.y = y + FINGER_OFFSET.y;
  }
}
