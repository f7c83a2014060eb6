import type { CheckPointData } from '../../battle/flow/BattlePlanModel';
import { lastScriptedBattle } from '../../battle/flow/DungeonConst';
import { State } from '../../battle/flow/State';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { ReportType, ReportType2, reports } from '../../core/net/reports';
import { controls } from '../../core/registry/controls';
import { type Models, models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { word } from '../../framework/LangManager_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { ViewExtArgKey_T } from '../../framework/ui/ViewConst';
import { ViewLoading_T } from '../../framework/ui/ViewLoading_T';
import type { CheckPointCVO } from '../campaign/tables';
import { MapScene } from './MapScene';
import { SceneConst } from './SceneConst';

/** Minimum time in milliseconds from the first scene until the login screens close. */
const CLOSE_LOGIN_DELAY = 200;

type Battle = Models['f_getBattle'];
/**
 * Switches between scenes and into battles. Before a battle, store its mode and combatants in the battle model.
 * `f_enterBattleMap` then loads the map behind the preload screen and asks the server for permission. When the server
 * allows the battle, the map is shown.
 */
export class MapControl extends BaseControl_T {
  private $_mapScene: MapScene | null = null;

  /** Created when it is first needed, and never destroyed. */
  get f_mapScene(): MapScene {
    this.$_mapScene ??= new MapScene();
    return this.$_mapScene;
  }
  /** The battle ground with its units. */
  get f_battleScene() {
    return this.f_mapScene.f_battleScene;
  }

  f_isSceneType(type: number): boolean {
    return sceneModel().f_isInScene(type);
  }

  // Scenes without battles

  f_showMain(force = false, setSceneView = true): void {
    this.enterScene(SceneConst.$_SCENE_TYPE_MAIN, ViewId.CITY_SCENE, force, setSceneView);
  }
  f_showYewai(force = false, setSceneView = true): void {
    this.enterScene(SceneConst.$_SCENE_TYPE_YEWAI, ViewId.FIELD_SCENE, force, setSceneView);
  }
  f_showAdventurn(force = false, setSceneView = true): void {
    this.f_showYewai(force, setSceneView);
  }
  f_showGuild(force = false, setSceneView = true): void {
    const isNew = this.enterScene(SceneConst.$_SCENE_TYPE_GUILD, ViewId.GUILD_SCENE, force, setSceneView);
    // No button leads to the daily sign-in, so open it here.
    if (isNew && models.f_getGuild().$_dailySign === 0) open(ViewId.GUILD_SIGN);
  }
  /** Returns true if the scene has changed. */
  private enterScene(type: number, view: number, force: boolean, setSceneView: boolean): boolean {
    if (setSceneView) sceneModel().f_doShowSceneViewID(view);
    if (!force && this.f_isSceneType(type)) return false;
    this.f_setIdle();
    this.f_showScene(GameManager.cvo.f_getScene().f_getSceneId(type));
    return true;
  }
  /** Changes the battle type to the idle battle. The home screen then hides the parts that belong to a fight. */
  f_setIdle(): void {
    const battle = battleModel();
    if (battle.f_battleType !== State.$_AUTO_HOOK) battle.f_battleType = State.$_AUTO_HOOK;
  }

  f_showScene(id: number): void {
    this.f_enterMap(id);
  }
  f_enterMap(id: number): void {
    models.f_getChat().f_checkShow();
    battleModel().f_removeSkipDraw();
    this.f_mapScene.f_show(id);
    // The map of another battle may still be loading. That battle begins when its map is there.
    if (battleModel().$_needToEnterMapId === id) battleModel().$_needToEnterMapId = 0;
    if (this.f_isSceneType(SceneConst.$_SCENE_TYPE_HOOK)) sceneModel().f_doShowSceneViewID(ViewId.IDLE_SCENE);
    controls.$_sound.f_playMapBackSound();
    if (models.f_getLogin().$_isFirstEnterMap) {
      Manager_T.$_render.f_add(this.closeLogin, this, CLOSE_LOGIN_DELAY, 1);
    }
    GameManager.$_preload.f_enterMapPreload();
  }
  private closeLogin(): void {
    const login = models.f_getLogin();
    // The player may already have logged out.
    if (!login.$_isLogin) return;
    login.$_isFirstEnterMap = false;
    Manager_T.$_view.f_hide(ViewId.LOGIN);
    Manager_T.$_view.f_hide(ViewId.CREATE_ROLE);
    ViewLoading_T.f_getInstance().f_hide();
    controls.$_login.f_cleanLoading(true);
  }

  // The main line

  /** Shows the idle map and starts the idle battle. */
  f_showOnHook(force = false): void {
    if (!force && this.f_isSceneType(SceneConst.$_SCENE_TYPE_HOOK)) return;
    this.f_setIdle();
    const checkPoint = this.prepareIdleBattle();
    if (checkPoint) this.f_enterBattleMap(checkPoint.$_sceneID, false);
  }
  /** Stores the enemies of the idle battle in the battle model, and returns the checkpoint. */
  private prepareIdleBattle(): CheckPointCVO | undefined {
    const table = GameManager.cvo.f_getCheckPoint();
    const checkPoint = currentCheckPoint() ?? table.f_getCVO(table.$_maxId);
    if (!checkPoint) return undefined;
    const battle = battleModel();
    battle.f_isBattle = false;
    battle.$_isBattleHook = false;
    battle.f_setCheckPointData(checkPoint, true);
    models.f_getRecord().f_isReplayRecord = false;
    return checkPoint;
  }

  /** Starts the boss battle of the current checkpoint, or its scripted battle. */
  f_showOnBattleBoss(): void {
    const checkPoint = currentCheckPoint();
    if (!checkPoint) {
      FloatMsg.f_show(word('commonIV91'));
      return;
    }
    if (checkPoint.id <= lastScriptedBattle()) {
      this.f_showGuideBattle(checkPoint.id, checkPoint);
      return;
    }
    const battle = battleModel();
    battle.$_isBattleHook = false;
    battle.f_setCheckPointData(checkPoint, false);
    this.f_enterBattleMap(checkPoint.$_sceneID);
  }
  f_showGuideBattle(id: number, checkPoint?: CheckPointData): void {
    const battle = battleModel();
    battle.$_isBattleHook = false;
    battle.f_setGuideData(id, checkPoint);
    const place = checkPoint ?? GameManager.cvo.f_getCheckPoint().f_getCVO(id);
    this.f_enterBattleMap(place?.$_sceneID ?? GameManager.cvo.f_getGuide().f_getBattleSceneId(id));
    battle.f_battleType = State.$_GUIDE;
  }

  // Entering a battle

  /**
   * Loads the map of a battle. If `isFight` is true, the open screens are saved, and open again after the fight. Pass
   * false for the idle battle, which must not replace the saved screens.
   */
  f_enterBattleMap(sceneId: number, isFight = true): void {
    GameManager.f_onResume();
    if (sceneId !== sceneModel().f_sceneId && !Manager_T.$_socket.f_isConnected) {
      if (Manager_T.$_view.f_getSceneViewID() === ViewId.IDLE_SCENE) this.f_showMain();
      else sceneModel().f_backLastScene();
      FloatMsg.f_show(word('commonIV88'));
      return;
    }
    const control = controls.$_battle;
    control.f_preloadStart();
    // The battle model already contains the next battle, so the battle on the screen must not report an outcome any
    // more.
    control.f_setCanFight(false);
    battleModel().$_needToEnterMapId = sceneId;
    trace(`=========== enterBattleMap:${sceneId}`);
    this.reportGuided(ReportType2.$_preloadBattleStart, 'preloadEnterBattle');
    if (isFight) Manager_T.$_view.f_saveFromArgs(ViewExtArgKey_T.$_KEY1);
    GameManager.$_preload.f_preloadBattle(this.f_preloadEnterBattleSuc, this.f_preloadEnterBattleFail, this);
  }
  f_preloadEnterBattleSuc(): void {
    this.reportGuided(ReportType2.$_preloadBattleSucceed, 'prepareEnterMapID');
    const control = controls.$_battle;
    control.preloadEnd();
    if (battleModel().$_needToEnterMapId) control.f_doEnterBattle();
  }
  f_preloadEnterBattleFail(): void {
    report(ReportType2.$_preloadBattleFail, 'prepareEnterMapID');
    trace('=========== preloadEnterBattleFail');
    this.f_refuseBattle();
  }
  /** Reports how the battle loads, but only for the scripted battles of new players. */
  private reportGuided(step: number, name: string): void {
    if ((models.$_role?.$_curBattleCheckPoint ?? 0) <= lastScriptedBattle()) report(step, name);
  }

  /** Shows the map of the battle. Call this when the server allows the battle. */
  f_canEnterBattle(): void {
    this.f_enterMap(battleModel().$_needToEnterMapId);
  }
  /**
   * Call when the battle cannot take place. The player stays in the current scene. On the idle map, the idle battle
   * starts again.
   */
  f_refuseBattle(): void {
    battleModel().$_needToEnterMapId = 0;
    controls.$_battle.preloadEnd();
    // Before the first battle there is no scene yet.
    if (!sceneModel().f_sceneId) this.f_showMain();
    // Scenes of this type are maps behind a screen. The screen has already closed, so return to the previous scene.
    if (this.f_isSceneType(SceneConst.$_SCENE_TYPE_OTHER2)) sceneModel().f_backLastScene();
    if (!this.f_isSceneType(SceneConst.$_SCENE_TYPE_HOOK)) return;
    this.f_setIdle();
    this.prepareIdleBattle();
    this.f_enterMap(sceneModel().f_sceneId);
  }
}

function sceneModel() {
  return models.f_getScene();
}
function battleModel(): Battle {
  return models.f_getBattle();
}
function currentCheckPoint(): CheckPointCVO | undefined {
  return GameManager.cvo.f_getCheckPoint().f_getCVO(models.$_role?.$_curBattleCheckPoint ?? 0);
}
function report(subType: number, name: string): void {
  reports.send(ReportType.$_NewGuild, { subType, [name]: battleModel().$_needToEnterMapId });
}
function trace(line: string): void {
  Manager_T.$_log.f_trace(LogType_T.$_DEBUG, line);
}
