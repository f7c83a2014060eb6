import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { SceneConst, SceneEvent } from './SceneConst';
import type { SceneCVO } from './tables';

/**
 * Milliseconds to wait before a window opens by itself, because the player may still change the scene or open a view.
 */
const RETURN_DELAY = 300;

/**
 * Knows the current scene, and whether views cover it. When the player returns to a scene and no view is open, a
 * feature can open a window by itself, for example an offer.
 */
export class SceneModel extends BaseModel_T {
  /** Id of the current scene; 0 before the first one. Keeps its value after a logout. */
  declare $_sceneId: number;
  /** View id of the scene that was last visible without open views. Only used in the log. */
  declare $_onlySceneViewID: number;

  override f_init(): void {
    this.$_sceneId ??= 0;
    this.$_onlySceneViewID ??= 0;
  }

  // The current scene

  get f_sceneId(): number {
    return this.$_sceneId;
  }
  get cvo(): SceneCVO | undefined {
    return this.$_sceneId ? GameManager.cvo.f_getScene().f_getCVO(this.$_sceneId) : undefined;
  }
  f_setSceneId(id: number, notify: boolean): void {
    this.$_sceneId = id;
    if (!notify) return;
    this.raise(SceneEvent.$_UPD_SCENE_ID);
    this.f_backToSceneDisevent();
  }

  f_isInScene(type: number): boolean {
    return this.cvo?.$_type === type;
  }
  private isFirstSceneOf(type: number): boolean {
    return this.$_sceneId !== 0 && this.$_sceneId === GameManager.cvo.f_getScene().f_getSceneId(type);
  }
  get f_isShowMain(): boolean {
    return this.isFirstSceneOf(SceneConst.$_SCENE_TYPE_MAIN);
  }
  get f_isShowYewai(): boolean {
    return this.isFirstSceneOf(SceneConst.$_SCENE_TYPE_YEWAI);
  }
  get f_isShowGuild(): boolean {
    return this.isFirstSceneOf(SceneConst.$_SCENE_TYPE_GUILD);
  }
  /** True for the idle map outside of boss battles. */
  get f_isShowHook(): boolean {
    return !isBattle() && this.f_isInScene(SceneConst.$_SCENE_TYPE_HOOK);
  }

  // Views in front of the scene

  /** True if no view is open, except for parts of the scene itself and messages that disappear by themselves. */
  get f_isOnyScene(): boolean {
    return !isBattle() && !Manager_T.$_view.f_anyViewID;
  }
  /** True if no view covers the scene completely. */
  get f_isSceneVisible(): boolean {
    return !isBattle() && !Manager_T.$_view.f_isCovered;
  }
  get f_isOnlySceneVis(): boolean {
    return this.f_isOnyScene;
  }

  // Returning to the scene

  /** Returns to the scene in which the player was before a battle, or before a screen with its own map. */
  f_backLastScene(): void {
    const { map } = controls;
    const view = Manager_T.$_view.f_getSceneViewID();
    trace(`=========== backLastScene viewID:${view}, clsName:${Manager_T.$_view.f_getViewClsName(view)}`);
    switch (view) {
      case ViewId.FIELD_SCENE:
        map.f_showYewai();
        break;
      case ViewId.GUILD_SCENE:
        map.f_showGuild();
        break;
      case ViewId.IDLE_SCENE:
        map.f_setIdle();
        map.f_showOnHook(true);
        break;
      default:
        map.f_showMain();
    }
  }

  /** Call when the player has entered another scene. `view` is its view id. */
  f_doShowSceneViewID(view: number): void {
    Manager_T.$_view.f_setSceneViewID(view);
    this.f_doDelayCheckScene();
  }
  f_doDelayCheckScene(): void {
    Manager_T.$_render.f_add(this.f_checkShowScene, this, 1, 0, null, true);
  }
  /** Runs in each frame until the player is in the game and the preload screen has closed. Then writes to the log. */
  f_checkShowScene(): void {
    const { $_render, $_view } = Manager_T;
    if (!isInGame() || $_view.f_isOpenning(ViewId.PRELOAD)) return;
    $_render.f_remove(this.f_checkShowScene, this);
    if (!this.f_isOnyScene) return;
    const view = $_view.f_getSceneViewID();
    const isFirst = view !== this.$_onlySceneViewID;
    this.$_onlySceneViewID = view;
    this.f_afterShowOnlyScene(view, isFirst);
  }
  f_afterShowOnlyScene(view: number, isFirst: boolean): void {
    const cls = Manager_T.$_view.f_getViewClsName(view);
    trace(`------ ${isFirst ? '首次' : '再次'}显示了场景, view_id:${view}, class:${cls}`);
  }

  /** Calls `f_openActView` after a short delay. Use this when a view has closed or a feature has a new offer. */
  f_backToSceneDisevent(): void {
    Manager_T.$_render.f_add(this.f_openActView, this, RETURN_DELAY, 1);
  }
  /** Tells the listeners that the player sees the scene again. Does nothing while a window is open. */
  f_backToSceneDisevent2(): void {
    if (this.f_isOnlySceneVis) this.raise(SceneEvent.$_BACT_TO_SCENE);
  }

  // Windows that open by themselves

  /** Opens at most one window. The next one can open when the player returns to the scene again. */
  f_openActView(): void {
    const { $_view } = Manager_T;
    if (!this.f_isOnlySceneVis || !isInGame()) return;
    // The player does not see the scene yet. This method is called again when these screens have closed.
    if ($_view.f_isOpenning(ViewId.LOGIN) || $_view.f_isOpenning(ViewId.PRELOAD)) return;
    // All views have closed because a battle is loading, so the player has not returned to the scene.
    if (models.f_getBattle().$_needToEnterMapId) return;
    const isInCity = this.f_isShowMain;
    if (!isInCity && !this.f_isShowHook && !this.f_isShowYewai) return;
    if (models.f_getGuide().f_isGuidingOrToGuide()) return;
    POP_UP_ORDER.some((name) => (models.find(name) as BaseModel_T | undefined)?.f_popUp(isInCity));
  }
}

/** Models that can open a window, in the order in which they are asked. */
const POP_UP_ORDER = [
  'f_getFacebook',
  'f_getQianggou',
  'f_getTriShop',
  'f_getBabyBossModel',
  'f_getFund',
  'f_getdxlb',
  'f_getTitAct',
  'f_getactrank',
  'f_getQuanMingCross',
  'f_getGongnengYugao',
  'f_getXuanyao',
  'f_getBattle',
  'f_getQuanMing',
  'f_getNewYearBoss',
  'f_getAimTask',
] as const;

function isBattle(): boolean {
  return models.f_getBattle().f_isBattle;
}
function isInGame(): boolean {
  return models.f_getLogin().$_isLogin;
}
function trace(line: string): void {
  if (GameManager.$_config.f_isTrace) Manager_T.$_log.f_trace(LogType_T.$_INFO, line);
}
