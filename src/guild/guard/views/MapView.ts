import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { Manager_T } from '../../../framework/Manager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { SceneEvent } from '../../../scene/scenes/SceneConst';

/**
 * Base class of screens with a map scene of their own. Entering another scene, such as a battle, closes the screen. Closing
 * the screen returns to the previous scene.
 */
export class MapView extends ScreenView {
  /** True after a reconnect, which returns the player to the city. */
  private isBack = false;

  /** Id of the map scene. */
  protected get mapId(): number {
    return 0;
  }
  private get isHere(): boolean {
    return models.f_getScene().f_sceneId === this.mapId;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.showMap();
  }
  private showMap(): void {
    const scene = GameManager.cvo.f_getScene().f_getCVO(this.mapId);
    if (!scene) return;
    scene.$_isCanMove = false;
    // The scene of an idle battle may still be loading, so cancel it.
    models.f_getBattle().$_needToEnterMapId = 0;
    controls.map.f_setIdle();
    controls.map.f_showScene(scene.id);
  }
  protected drift(isOn: boolean): void {
    const { f_mapScene } = controls.map.f_mapScene;
    if (isOn) f_mapScene.f_farMoveStart();
    else f_mapScene.f_farMoveStop();
  }

  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(models.f_getScene(), SceneEvent.$_UPD_SCENE_ID, this.onScene);
    this.f_addE(models.$_roleDispatcher, RoleEvent.$_RECONNECT, this.onReturn);
  }
  protected onReturn(): void {
    this.isBack = true;
  }
  private onScene(): void {
    if (this.isHere) return;
    Manager_T.$_render.f_add(this.isBack ? this.showAgain : this.f_delayHide, this, 1, 1);
    this.isBack = false;
  }
  private showAgain(): void {
    this.showMap();
  }
  f_delayHide(): void {
    Manager_T.$_view.f_hide(Manager_T.$_view.f_getViewOf(this) ?? 0);
  }
  /** Ignores requests to close that come with `flag`, such as a tap beside the view. */
  override f_hide(flag = false): boolean {
    if (flag) return false;
    // Do not leave a battle or another scene that was entered in the meantime.
    const leadsBack = this.isHere && !models.f_getBattle().$_needToEnterMapId;
    this.drift(true);
    super.f_hide();
    if (leadsBack) models.f_getScene().f_backLastScene();
    return true;
  }
  override f_dispose(): void {
    Manager_T.$_render.f_remove(this.f_delayHide, this);
    Manager_T.$_render.f_remove(this.showAgain, this);
    super.f_dispose();
  }
}
