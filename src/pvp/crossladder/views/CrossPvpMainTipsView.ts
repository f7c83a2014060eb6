/*
 * Shows a small message that the player can close or follow to the ladder, and that closes itself
 * when a scene change leaves the main scene.
 */
import { goTo } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { SceneEvent } from '../../../scene/scenes/SceneConst';
import { CrossPvpMainTipsSkin } from '../skins';

const POSITION = { x: 70, y: 980 };

/** Message on the home screen that the player has lost ranks. */
export class CrossPvpMainTipsView extends skinned(ScreenView, CrossPvpMainTipsSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_close);
    this.button(() => {
      this.close();
      goTo(ViewId.CROSS_PVP);
    }, this.$_btn);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getScene(), [SceneEvent.$_UPD_SCENE_ID], this.leaveWithScene);
  }
  private leaveWithScene(): void {
    if (!models.f_getScene().f_isShowMain) this.close();
  }
  override f_resize(): void {
    Manager_T.$_stage.f_updateScale(this, false);
    // The offsets are multiplied by the view's scale, so the scale has to be updated first. At a
    // scale of 0.5 the view goes to (35, 490).
    this.f_move(POSITION.x * this.scaleX, POSITION.y * this.scaleY);
  }
}
