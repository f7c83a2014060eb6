import { BattleEvent } from '../../battle/engine/BattleEvent';
import { FULL_RATE } from '../../core/config/rates';
import { models } from '../../core/registry/models';
import { type Container, type Group, nextHashCode } from '../../engine';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { SceneJianzuList } from '../buildings/SceneJianzuList';
import { CheckPointPage } from '../campaign/map/CheckPointPage';
import { MapImageList } from './MapImageList';
import { SceneEvent } from './SceneConst';
import type { SceneCVO } from './tables';

/** Height of the map in pixels. */
export const MAP_HEIGHT = 1280;

/** The map of a scene, with its layers and buildings. The idle map also shows the checkpoints. */
export class MapSceneView {
  readonly hashCode = nextHashCode();
  readonly $_images = Manager_T.$_pool.f_create(MapImageList);
  readonly $_buildings = Manager_T.$_pool.f_create(SceneJianzuList);
  readonly f_points: CheckPointPage;
  private isShown = false;
  /** Scene that was drawn last. */
  private scene: SceneCVO | null = null;

  constructor(
    parent: Container,
    private readonly group: Group,
  ) {
    this.$_images.f_init(parent);
    this.$_buildings.f_init(this.$_images);
    this.f_points = new CheckPointPage(parent);
    Manager_T.$_stage.f_add(this.f_resize, this);
    EventFunManager.f_addFun(models.f_getScene(), SceneEvent.$_UPD_SCENE_ID, this.f_onUpdSceneId, this);
    EventFunManager.f_addFun(
      models.$_roleDispatcher,
      BattleEvent.$_BATTLE_CHECKPOINT_UPDATE,
      this.f_doSelfPointMove,
      this,
    );
    const battle = models.f_getBattle();
    EventFunManager.f_addFun(battle, BattleEvent.$_BATTLE_AFTER_GAME_OVER, this.f_doSelfPointMove, this);
    EventFunManager.f_addFun(battle, BattleEvent.$_BATTLE_CHECKPOINT_CHECK_PAGE, this.f_refreshPointView, this);
  }

  get f_isShow(): boolean {
    return this.isShown;
  }
  f_show(): void {
    if (this.isShown) return;
    this.isShown = true;
    this.$_images.f_show();
    this.$_buildings.f_show();
    this.f_drawScene();
  }
  f_hide(): void {
    if (!this.isShown) return;
    this.isShown = false;
    this.$_images.f_hide();
    this.$_buildings.f_hide();
  }
  private f_onUpdSceneId(): void {
    if (this.isShown) this.f_drawScene();
  }

  f_drawScene(): void {
    const scene = models.f_getScene().cvo;
    if (!scene) return;
    if (this.scene && this.scene.$_farResArr[0] !== scene.$_farResArr[0]) this.f_clearPoint();
    this.scene = scene;
    this.$_images.f_update(scene);
    this.$_buildings.f_update(scene);
    this.f_updatePoint();
    // The ground limits how far the player can scroll. It is the layer that scrolls at full speed.
    for (const { f_resCvo: picture } of this.$_images.f_mapImages) {
      if (picture?.$_moveRatio !== FULL_RATE) continue;
      this.group.contentWidth = picture.$_width;
      this.group.contentHeight = MAP_HEIGHT;
    }
    this.group.scrollH = scene.$_startOffsetX;
    this.f_updateX(scene.$_startOffsetX);
  }
  private f_resize(width: number, height: number): void {
    this.$_images.f_drawSize(width, height);
  }

  /** Call when the map has been scrolled. */
  f_updateX(x: number): void {
    this.$_images.x = x;
  }
  /** Starts and stops the drifting of clouds and similar layers. */
  f_farMoveStart(): void {
    this.$_images.f_moveStart();
  }
  f_farMoveStop(): void {
    this.$_images.f_moveStop();
  }
  f_checkShowGuide(): void {
    if (this.isShown) this.$_buildings.f_checkShowGuide();
  }

  // Checkpoints of the idle map

  f_updatePoint(): void {
    this.f_points.f_updatePoint();
  }
  f_clearPoint(): void {
    this.f_points.f_clearPoint();
  }
  /** Shows the page of the role's current checkpoint. Called when he has reached another page. */
  f_refreshPointView(): void {
    this.f_clearPoint();
    this.f_updatePoint();
  }
  f_doSelfPointMove(): void {
    this.f_points.f_doSelfPointMove();
  }

  f_dispose(): void {
    Manager_T.$_stage.f_remove(this.f_resize, this);
    EventFunManager.f_removeFunAll2(this);
    this.$_images.f_pool();
    this.$_buildings.f_pool();
    this.f_clearPoint();
  }
}
