import type { CheckPointData } from '../../battle/flow/modeData';
import { State } from '../../battle/flow/State';
import { GameManager } from '../../core/GameManager';
import { ReportType, ReportType2, reports } from '../../core/net/reports';
import { type Models, models } from '../../core/registry/models';
import type { SceneFight, SpiritTreasureSpot } from '../../core/upcoming';
import { ViewId } from '../../core/ViewId';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { word } from '../../framework/LangManager_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { ViewExtArgKey_T } from '../../framework/ui/ViewConst';
import { ViewLoading_T } from '../../framework/ui/ViewLoading_T';
import { FloatMsg } from '../../framework/ui/widgets/FloatMsg';
import type { CheckPointCVO } from '../campaign/tables';
import { MapScene } from './MapScene';
import { SceneConst } from './SceneConst';

/** Milliseconds from the first scene until the login screens go. */
const CLOSE_LOGIN = 200;

/** Every so many stages of the dungeon crawl there is nobody to fight. */
const CRAWL_REST = 4;

/** The rows of the modes' constants that name their battle map. */
const WAR_COLLEGE_SCENE = 15;
const TREASURE_SCENE = 4;
const HERO_TRIAL_SCENE = 5;
const SEAL_SCENE = 5;

type Battle = Models['f_getBattle'];
/** What one of the battle model's setters takes. */
type Fight<Setter extends keyof Battle> = Battle[Setter] extends (fight: infer F, ...more: never[]) => unknown
  ? F
  : never;

/**
 * Switches the scene behind the interface, and is the way into every battle: the battle model is told what it will be
 * about, its map loads behind the preload screen, the server allows it where it has to, and the map shows.
 */
export class MapControl extends BaseControl_T {
  private $_mapScene: MapScene | null = null;

  /** Made when it is first needed, for the whole run. */
  get f_mapScene(): MapScene {
    this.$_mapScene ??= new MapScene();
    return this.$_mapScene;
  }
  /** The ground on which battles are drawn. */
  get f_battleScene() {
    return this.f_mapScene.f_battleScene;
  }

  f_isSceneType(type: number): boolean {
    return scene().f_isInScene(type);
  }
  /** Whether it is that kind of scene, and shows. */
  f_isSceneTypeShow(type: number): boolean {
    const { $_mapScene: stage } = this;
    return !!stage && this.f_isSceneType(type) && (stage.f_isShow || stage.f_battleScene.f_isShow);
  }

  // Scenes in which the player walks about

  f_showMain(force = false, setSceneView = true): void {
    this.walkTo(SceneConst.$_SCENE_TYPE_MAIN, ViewId.CITY_SCENE, force, setSceneView);
  }
  f_showYewai(force = false, setSceneView = true): void {
    this.walkTo(SceneConst.$_SCENE_TYPE_YEWAI, ViewId.FIELD_SCENE, force, setSceneView);
  }
  f_showAdventurn(force = false, setSceneView = true): void {
    this.f_showYewai(force, setSceneView);
  }
  f_showGuild(force = false, setSceneView = true): void {
    const isNew = this.walkTo(SceneConst.$_SCENE_TYPE_GUILD, ViewId.GUILD_SCENE, force, setSceneView);
    // Today's sign-in waits.
    if (isNew && models.find('f_getGuild')?.$_dailySign === 0) Manager_T.$_view.f_show(ViewId.GUILD_SIGN);
  }
  /** Whether another scene shows now. */
  private walkTo(type: number, view: number, force: boolean, setSceneView: boolean): boolean {
    // Also while a battle is being entered: what was asked for last counts.
    fights().$_needToEnterMapId = 0;
    if (setSceneView) scene().f_doShowSceneViewID(view);
    if (!force && this.f_isSceneType(type)) return false;
    this.f_setIdle();
    this.f_showScene(GameManager.cvo.f_getScene().f_getSceneId(type));
    return true;
  }
  /** The home screen shows what belongs to no fight. */
  f_setIdle(): void {
    const battle = fights();
    if (battle.f_battleType !== State.$_AUTO_HOOK) battle.f_battleType = State.$_AUTO_HOOK;
  }

  f_showScene(id: number): void {
    this.f_enterMap(id);
  }
  f_enterMap(id: number): void {
    models.find('f_getChat')?.f_checkShow();
    fights().f_removeSkipDraw();
    this.f_mapScene.f_show(id);
    if (this.f_isSceneType(SceneConst.$_SCENE_TYPE_HOOK)) scene().f_doShowSceneViewID(ViewId.IDLE_SCENE);
    GameManager.$_control.$_sound.f_playMapBackSound();
    const login = models.get('f_getLogin');
    if (login.$_isFirstEnterMap) {
      login.$_isFirstEnterMap = false;
      Manager_T.$_render.f_add(this.closeLogin, this, CLOSE_LOGIN, 1);
    }
    GameManager.$_preload.f_enterMapPreload();
  }
  private closeLogin(): void {
    // He may have left at once.
    if (!models.get('f_getLogin').$_isLogin) return;
    Manager_T.$_view.f_hide(ViewId.LOGIN);
    Manager_T.$_view.f_hide(ViewId.CREATE_ROLE);
    ViewLoading_T.f_getInstance().f_hide();
    GameManager.$_control.$_login.f_cleanLoading(true);
  }

  // The main line

  /** The idle map with its endless battle. */
  f_showOnHook(force = false): void {
    if (!force && this.f_isSceneType(SceneConst.$_SCENE_TYPE_HOOK)) return;
    const checkPoint = this.prepareHook();
    if (checkPoint) this.f_enterBattleMap(checkPoint.$_sceneID, false);
  }
  private prepareHook(): CheckPointCVO | undefined {
    const table = GameManager.cvo.f_getCheckPoint();
    const checkPoint = currentCheckPoint() ?? table.f_getCVO(table.$_maxId);
    if (!checkPoint) return undefined;
    const battle = fights();
    battle.f_isBattle = false;
    battle.$_isBattleHook = false;
    battle.f_setCheckPointData(checkPoint, true);
    models.get('f_getRecord').f_isReplayRecord = false;
    return checkPoint;
  }

  /** The boss of the role's current checkpoint, or its scripted battle. */
  f_showOnBattleBoss(): void {
    const checkPoint = currentCheckPoint();
    if (!checkPoint) {
      FloatMsg.f_show(word('commonIV91'));
      return;
    }
    if (checkPoint.id <= lastGuidedBattle()) {
      this.f_showGuideBattle(checkPoint.id, checkPoint);
      return;
    }
    const battle = fights();
    battle.$_isBattleHook = false;
    battle.f_setCheckPointData(checkPoint, false);
    this.f_enterBattleMap(checkPoint.$_sceneID);
  }
  f_showGuideBattle(id: number, checkPoint?: CheckPointData): void {
    const battle = fights();
    battle.$_isBattleHook = false;
    battle.f_setGuideData(id, checkPoint);
    const place = checkPoint ?? GameManager.cvo.f_getCheckPoint().f_getCVO(id);
    this.f_enterBattleMap(place?.$_sceneID ?? GameManager.cvo.f_getGuide().f_getBattleSceneId(id));
    battle.f_battleType = State.$_GUIDE;
  }

  // The other modes

  /** A floor of the tower. */
  f_wujin(floor: number): void {
    const row = GameManager.cvo.f_getDungeonTower().f_getCVO(floor);
    if (!row) return;
    fights().f_setDungeonData(row);
    this.f_enterBattleMap(row.$_sceneId);
  }
  f_dailyDun(id: number, difficulty: number): void {
    const row = GameManager.cvo.f_getDungeonDaily().f_getDailyDunInfo(id, difficulty);
    if (!row) return;
    fights().f_setDailyDungeonData(row);
    this.leaveFor(row.$_sceneId);
  }
  /** A sanctuary, whose boss has grown so many times. */
  f_shengDian(id: number, times = 1): void {
    const row = GameManager.cvo.f_getShengDian().f_getCvo(id);
    if (!row) return;
    fights().f_setShengDianData(row, times);
    this.f_enterBattleMap(row.$_sceneId);
  }
  f_maoXianFight(
    monsters: Fight<'f_setMaoXian'> & SceneFight,
    cell: number,
    team: Parameters<Battle['f_setMaoXian']>[2],
  ): void {
    fights().f_setMaoXian(monsters, cell, team);
    this.f_enterBattleMap(monsters.$_sceneId);
  }
  /** A boss that the server holds. */
  f_enterBattleVivo(fight: Fight<'f_setVivoData'>): void {
    fights().f_setVivoData(fight);
    this.leaveFor(fight.$_sceneId);
  }
  f_enterBattleGuildCopy(fight: Fight<'f_setVivoData'>): void {
    Manager_T.$_log.f_trace(LogType_T.$_INFO, '进入军团副本战斗');
    this.f_enterBattleVivo(fight);
  }
  /** Against another player. */
  f_enterBattleArena(fight: Fight<'f_setArenaData'>): void {
    fights().f_setArenaData(fight);
    this.leaveFor(fight.$_sceneId);
  }
  /** A stage of the dungeon crawl. */
  f_dilao(stage: number): void {
    if (stage % CRAWL_REST === 0) {
      GameManager.$_control.$_dungeon.f_qxdlRes(true);
      return;
    }
    const { f_qxdiff, $_diyu } = GameManager.$_model.f_getDungeon();
    const row = GameManager.cvo.f_getDungeonDiLao().f_getCvo(f_qxdiff, stage);
    if (!row) return;
    fights().f_setQxDilao(row, $_diyu ? 1 : 0);
    this.f_enterBattleMap(row.$_sceneId);
  }
  f_warCollege(id: number): void {
    const teacher = GameManager.$_model.f_getWarCollege().$_focusObj[id];
    if (!teacher) return;
    fights().f_setWarCollege(teacher);
    this.leaveFor(GameManager.cvo.f_getWarCollegeConst().f_getInfo(WAR_COLLEGE_SCENE)?.f_getNumber());
  }
  f_enterBattleBabyBoss(fight: Fight<'f_setBaybBossData'>): void {
    fights().f_setBaybBossData(fight);
    this.leaveFor(fight.$_sceneId);
  }
  /** What waits at a spot of the treasure dig. */
  f_spTrea({ $_eventId, $_posId }: SpiritTreasureSpot): void {
    const event = GameManager.cvo.f_getSptreaEvent().f_getInfo($_eventId);
    if (!event) return;
    GameManager.$_control.$_spTrea.f_sendBattFinish($_posId);
    fights().f_setSpTrea(event);
    this.leaveFor(GameManager.cvo.f_getSptreaConst().f_getInfo(TREASURE_SCENE)?.f_getNumber());
  }
  f_heroTrial(trial: Fight<'f_setHeroTrial'>): void {
    fights().f_setHeroTrial(trial);
    this.leaveFor(GameManager.cvo.f_getYxsl().f_getSinglyOtherInfo(HERO_TRIAL_SCENE)?.num);
  }
  f_campDun(chapter: Fight<'f_setCampDun'> & { $_scene: number }): void {
    fights().f_setCampDun(chapter);
    this.leaveFor(chapter.$_scene);
  }
  /** The endless trial. */
  f_enterBattleNShilian(fight: Fight<'f_setNShilianInfo'>): void {
    fights().f_setNShilianInfo(fight);
    this.leaveFor(fight.$_sceneId);
  }
  f_sealMonster(fight: Fight<'f_SealMonster'>): void {
    fights().f_SealMonster(fight);
    this.leaveFor(Number(GameManager.cvo.f_getFyyw().f_getDesSinglyInfo(SEAL_SCENE)?.$_value));
  }
  f_topTeam(fight: Fight<'f_setTopTeam'> & SceneFight): void {
    fights().f_setTopTeam(fight);
    this.leaveFor(fight.$_sceneId);
  }
  /** The dream boss. */
  f_sxmj(boss: Fight<'f_setSxmjInfo'> & SceneFight): void {
    fights().f_setSxmjInfo(boss);
    this.leaveFor(boss.$_sceneId);
  }

  // Into a battle

  /** Out of all screens into the battle. */
  private leaveFor(sceneId = 0): void {
    this.f_enterBattleMap(sceneId);
    Manager_T.$_view.f_hideAll([ViewId.PRELOAD]);
  }

  /** After a fight the player comes back to the screens that are open now; the idle battle leaves those he left for one. */
  f_enterBattleMap(sceneId: number, isFight = true): void {
    GameManager.f_onResume();
    if (sceneId !== scene().f_sceneId && !Manager_T.$_socket.f_isConnected) {
      if (Manager_T.$_view.f_getSceneViewID() === ViewId.IDLE_SCENE) this.f_showMain();
      else scene().f_backLastScene();
      FloatMsg.f_show(word('commonIV88'));
      return;
    }
    const control = GameManager.$_control.$_battle;
    control.f_preloadStart();
    // The battle model tells of the next battle already: what still fights would report that one's outcome.
    control.f_setCanFight(false);
    fights().$_needToEnterMapId = sceneId;
    trace(`=========== enterBattleMap:${sceneId}`);
    this.reportGuided(ReportType2.$_preloadBattleStart, 'preloadEnterBattle');
    if (isFight) Manager_T.$_view.f_saveFromArgs(ViewExtArgKey_T.$_KEY1);
    GameManager.$_preload.f_preloadBattle(this.f_preloadEnterBattleSuc, this.f_preloadEnterBattleFail, this);
  }
  f_preloadEnterBattleSuc(): void {
    this.reportGuided(ReportType2.$_preloadBattleSucceed, 'prepareEnterMapID');
    const control = GameManager.$_control.$_battle;
    control.preloadEnd();
    if (fights().$_needToEnterMapId) control.f_doEnterBattle();
  }
  f_preloadEnterBattleFail(): void {
    report(ReportType2.$_preloadBattleFail, 'prepareEnterMapID');
    trace('=========== preloadEnterBattleFail');
    this.f_refuseBattle();
  }
  private reportGuided(step: number, name: string): void {
    if ((GameManager.$_model.$_role?.$_curBattleCheckPoint ?? 0) <= lastGuidedBattle()) report(step, name);
  }

  /** The battle may begin. */
  f_canEnterBattle(): void {
    this.f_enterMap(fights().$_needToEnterMapId);
  }
  /** The battle will not take place. The player stays where he is, and the idle battle begins anew. */
  f_refuseBattle(): void {
    fights().$_needToEnterMapId = 0;
    GameManager.$_control.$_battle.preloadEnd();
    if (!this.f_isSceneType(SceneConst.$_SCENE_TYPE_HOOK)) return;
    this.f_setIdle();
    this.prepareHook();
    this.f_enterMap(scene().f_sceneId);
  }
}

function scene() {
  return GameManager.$_model.f_getScene();
}
function fights(): Battle {
  return GameManager.$_model.f_getBattle();
}
function currentCheckPoint(): CheckPointCVO | undefined {
  return GameManager.cvo.f_getCheckPoint().f_getCVO(GameManager.$_model.$_role?.$_curBattleCheckPoint ?? 0);
}
function lastGuidedBattle(): number {
  return GameManager.cvo.f_getGuide().f_maxBattleId;
}
function report(subType: number, name: string): void {
  reports.send(ReportType.$_NewGuild, { subType, [name]: fights().$_needToEnterMapId });
}
function trace(line: string): void {
  Manager_T.$_log.f_trace(LogType_T.$_DEBUG, line);
}
