import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { Manager_T } from '../../../framework/Manager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { SceneEvent } from '../../../scene/scenes/SceneConst';

/**
 * Base class of screens that show their own map scene in the background. When the player enters another scene, such as
 * a battle, the screen closes. When the player closes the screen, he returns to the previous scene.
 */
export class MapView extends ScreenView {
  /** Id of the map scene. */
  protected get mapId(): number {
    return 0;
  }
  private get isOnMap(): boolean {
    return models.f_getScene().f_sceneId === this.mapId;
  }
  override f_configUI(): void {
    super.f_configUI();
    const scene = GameManager.cvo.f_getScene().f_getCVO(this.mapId);
    if (!scene) return;
    scene.$_isCanMove = false;
    // The scene of an idle battle may still be loading. Do not enter it later.
    models.f_getBattle().$_needToEnterMapId = 0;
    controls.map.f_setIdle();
    controls.map.f_showScene(scene.id);
  }
  /** Starts or stops the clouds that drift across the map. */
  protected drift(isOn: boolean): void {
    const { f_mapScene } = controls.map.f_mapScene;
    if (isOn) f_mapScene.f_farMoveStart();
    else f_mapScene.f_farMoveStop();
  }

  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(models.f_getScene(), SceneEvent.$_UPD_SCENE_ID, this.onSceneChange);
  }
  private onSceneChange(): void {
    if (!this.isOnMap) Manager_T.$_render.f_add(this.f_delayHide, this, 1, 1);
  }
  f_delayHide(): void {
    Manager_T.$_view.f_hide(Manager_T.$_view.f_getViewOf(this) ?? 0);
  }
  /** Ignores requests to close that come with `flag`, such as a tap beside the view. */
  override f_hide(flag = false): boolean {
    if (flag) return false;
    // If the player has entered a battle or another scene in the meantime, he stays there.
    const leadsBack = this.isOnMap && !models.f_getBattle().$_needToEnterMapId;
    // The clouds must drift in the next scene, even if they were stopped on this map.
    this.drift(true);
    super.f_hide();
    if (leadsBack) models.f_getScene().f_backLastScene();
    return true;
  }
  override f_dispose(): void {
    Manager_T.$_render.f_remove(this.f_delayHide, this);
    super.f_dispose();
  }
}
