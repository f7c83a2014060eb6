import { BattleSceneView } from '../../battle/stage/BattleSceneView';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { type Container, Group } from '../../engine';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { Scroller_TT } from '../../framework/ui/scroll/Scroller_TT';
import { GuildFireworks } from './GuildFireworks';
import { MAP_HEIGHT, MapSceneView } from './MapSceneView';
import { SceneConst } from './SceneConst';
import type { SceneCVO } from './tables';

/** Width of the scene. It is slightly wider than the screen, so that no gap is visible at the edge. */
const WIDTH = 721;
/** Scroll position of the map during battles. */
const BATTLE_X = 20;
const BATTLE_Y = 10;

/**
 * Everything behind the user interface: the map, which the player can scroll, and the battle ground in front of it. A
 * scene shows one of them or both.
 */
export class MapScene {
  // Layers that shake during a battle
  readonly $_farGroupContainer: Container;
  readonly $_midLayerContainer: Container;
  private readonly scroller = new Scroller_TT();
  private readonly group = new Group();
  private readonly mapBox: Container;
  private readonly midLayer: Container;
  private $_mapScene: MapSceneView | null = null;
  private $_battleScene: BattleSceneView | null = null;
  private readonly fireworks = new GuildFireworks();

  constructor() {
    const { $_layer, $_stage } = Manager_T;
    const { scroller, group } = this;
    $_layer.$_mapLayer.touchChildren = true;
    const farLayer = addLayer($_layer.$_mapLayer, 'mapFarLayer', true);
    scroller.name = 'mapFarScroller';
    Object.assign(scroller, { scrollPolicyH: 'on', scrollPolicyV: 'on', bounces: false, width: WIDTH });
    group.name = 'mapFarGroup';
    scroller.viewport = group;
    farLayer.addChild(scroller);
    this.$_farGroupContainer = addLayer(group, 'mapFarGroupRoot', true);
    this.mapBox = addLayer(this.$_farGroupContainer, 'mapFarGroupRoot2', true);
    this.$_midLayerContainer = addLayer($_layer.$_mapLayer, 'mapMidLayerContainer');
    this.midLayer = addLayer(this.$_midLayerContainer, 'mapMidLayer');
    scroller.f_addScollEvent(this.onScroll, this);
    $_stage.f_add(this.f_resize, this);
    this.f_resize();
  }

  get f_mapScene(): MapSceneView {
    this.$_mapScene ??= new MapSceneView(this.mapBox, this.group);
    return this.$_mapScene;
  }
  get f_battleScene(): BattleSceneView {
    this.$_battleScene ??= new BattleSceneView(this.midLayer);
    return this.$_battleScene;
  }
  get f_isShow(): boolean {
    return this.$_mapScene?.f_isShow ?? false;
  }

  /** Shows the scene with this id. 0 shows the current scene again. */
  f_show(id = 0): void {
    const model = models.f_getScene();
    const sceneId = id || model.f_sceneId;
    const scene = GameManager.cvo.f_getScene().f_getCVO(sceneId);
    const { $_log } = Manager_T;
    if (!scene) {
      $_log.f_trace(LogType_T.$_ERROR, `错误的scene_id:${sceneId}`);
      return;
    }
    if (GameManager.$_config.f_isTrace) {
      $_log.f_trace(LogType_T.$_INFO, `----- show scene id:${sceneId}, name:${scene.$_name}, type:${scene.$_type}`);
    }
    model.f_setSceneId(sceneId, true);
    if (scene.f_isShowMap) this.f_mapScene.f_show();
    else this.$_mapScene?.f_hide();
    this.scroller.f_stopAnimation();
    if (scene.f_isWalkable) this.showMap(scene);
    else this.showBattle();

    const home = models.f_getGame().$_home;
    home?.f_showBattle(SceneConst.f_isShowBattle(scene.$_type));
    home?.f_switchVisible(scene.$_viewHideValue);
    this.f_checkGuildShow(scene);
    this.f_resize();
  }
  private showMap(scene: SceneCVO): void {
    this.scroller.scrollPolicyH = scene.$_isCanMove ? 'on' : 'off';
    this.scroller.scrollPolicyV = 'on';
    this.$_battleScene?.f_hide();
    controls.$_battle.out();
  }
  /** Shows the battle ground. The player cannot scroll the map across during a battle. */
  private showBattle(): void {
    this.scroller.scrollPolicyH = 'off';
    this.f_battleScene.f_show();
    this.group.scrollH = BATTLE_X;
    this.group.scrollV = BATTLE_Y;
    this.$_mapScene?.f_updateX(BATTLE_X);
  }

  f_hide(): void {
    this.$_mapScene?.f_hide();
    this.$_battleScene?.f_hide();
  }

  /** Scrolls the map so that this point is in the middle of the screen, as far as its edges allow. */
  f_scrollTo(x: number, y: number): void {
    this.scroller.f_scrollTo(x - WIDTH / 2, false);
    const { height } = this.scroller;
    this.group.scrollV = Math.min(Math.max(0, y - height / 2), MAP_HEIGHT - height);
  }
  private onScroll(): void {
    this.$_mapScene?.f_updateX(this.group.scrollH);
  }

  /** Starts fireworks if the player has just joined a guild. */
  f_checkGuildShow(scene: SceneCVO): void {
    const guild = models.f_getGuild();
    if (scene.$_type !== SceneConst.$_SCENE_TYPE_GUILD) {
      this.fireworks.f_stop();
    } else if (guild.$_joinSucc) {
      guild.$_joinSucc = false;
      this.fireworks.f_start();
    }
  }

  /** Aligns the lower edges of map and screen. */
  f_resize(): void {
    const height = Manager_T.$_stage.$_contentHeight;
    this.scroller.height = height;
    if (models.f_getScene().cvo?.f_isWalkable) this.group.scrollV = MAP_HEIGHT - height;
  }
}

function addLayer(parent: Container, name: string, touchChildren = false): Container {
  const layer = parent.addChild(Manager_T.$_pool.f_createDisplayObjectContainer());
  layer.name = name;
  layer.touchChildren = touchChildren;
  return layer;
}
