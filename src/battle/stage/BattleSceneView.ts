import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { type Container, nextHashCode } from '../../engine';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { ResPriorityType_T } from '../../framework/res/ResPriorityType_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { SceneEvent } from '../../scene/scenes/SceneConst';
import { SceneImageList } from '../../scene/scenes/SceneImageList';
import { BattleShow } from './BattleShow';
import { ShakeTool1 } from './ShakeTool1';
import { SkipDrowScene } from './SkipDrowScene';

/**
 * The ground on which a battle is drawn: pictures behind and in front of the figures. They move to the left when the
 * camera moves to the right.
 */
export class BattleSceneView {
  readonly hashCode = nextHashCode();
  /** Layer for effects of spirits. */
  private readonly spirits = Manager_T.$_pool.f_createDisplayObjectContainer();
  private readonly ground = Manager_T.$_pool.f_createDisplayObjectContainer();
  private readonly front = Manager_T.$_layer.f_getElement(LayerSubIndex_T.$_ELEMENT_FRONT_MAP);
  private readonly middleImages = Manager_T.$_pool.f_create(SceneImageList);
  private readonly frontImages = Manager_T.$_pool.f_create(SceneImageList);
  /** Draws the figures and effects of the battle. */
  readonly f_objectList: BattleShow;
  private isShown = false;
  private sceneId = 0;

  constructor(parent: Container) {
    this.spirits.name = 'jinlin';
    parent.addChild(this.spirits);
    parent.addChild(this.ground);
    this.f_objectList = new BattleShow(this.spirits, {
      moveTo: (x) => this.f_setCanmerX(x),
      f_shake: () => this.f_shake(),
    });
    this.middleImages.f_init(ResPriorityType_T.$_LOAD_MIDDLE_SCENE_START, this.ground);
    this.frontImages.f_init(ResPriorityType_T.$_LOAD_FIRST_SCENE_START, this.front);
    models.f_getBattle().f_createSkipDraw = () => SkipDrowScene.f_createSelf();
    Manager_T.$_stage.f_add(this.f_resize, this);
    EventFunManager.f_addFun(models.f_getScene(), SceneEvent.$_UPD_SCENE_ID, this.f_drawScene, this);
    this.f_drawScene();
  }

  get f_isShow(): boolean {
    return this.isShown;
  }
  /** Shows the ground if it is hidden, and starts the battle. */
  f_show(): void {
    if (!this.isShown) {
      this.isShown = true;
      this.middleImages.f_show();
      this.f_objectList.f_show();
      this.frontImages.f_show();
      this.f_drawScene();
    }
    controls.$_battle.f_startBatle();
  }
  f_hide(): void {
    if (!this.isShown) return;
    this.isShown = false;
    this.middleImages.f_hide();
    this.frontImages.f_hide();
    this.f_objectList.f_hide();
    this.f_setCanmerX(0);
  }

  /** Moves the camera. `x` is the point on the ground that is then at the left edge of the screen. */
  f_setCanmerX(x: number): void {
    if (this.ground.x === -x) return;
    for (const layer of [this.ground, this.spirits, this.front, this.f_objectList.f_totalLayer]) layer.x = -x;
    this.middleImages.x = x;
    this.frontImages.x = x;
  }
  /** Shakes the figures and the pictures behind them. */
  f_shake(): void {
    const { $_farGroupContainer, $_midLayerContainer } = controls.map.f_mapScene;
    const figures = Manager_T.$_layer.f_getElement(LayerSubIndex_T.$_ELEMENT1);
    for (const layer of [$_farGroupContainer, $_midLayerContainer, figures]) {
      ShakeTool1.f_getInstance().f_ShakeScreen(layer);
    }
  }

  private f_drawScene(): void {
    const { f_sceneId, cvo } = models.f_getScene();
    if (!this.isShown || !cvo || f_sceneId === this.sceneId) return;
    this.sceneId = f_sceneId;
    this.middleImages.f_resIdList = cvo.$_midResArr;
    this.frontImages.f_resIdList = cvo.$_forntResArr;
  }
  private f_resize(width: number, height: number): void {
    this.middleImages.f_drawSize(width, height);
    this.frontImages.f_drawSize(width, height);
  }

  f_dispose(): void {
    this.f_hide();
    Manager_T.$_stage.f_remove(this.f_resize, this);
    EventFunManager.f_removeFunAll2(this);
    this.middleImages.f_pool();
    this.frontImages.f_pool();
  }
}
