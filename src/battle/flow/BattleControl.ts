import { GameConst } from '../../core/config/GameConst';
import { open } from '../../core/links/open';
import { send } from '../../core/net/message';
import { sendReliably } from '../../core/net/outbox';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { playSound } from '../../core/resources/playSound';
import { ViewId } from '../../core/ViewId';
import { getTimer } from '../../engine';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { Manager_T } from '../../framework/Manager_T';
import { Model_T } from '../../framework/Model_T';
import type { GongXiHuoDe } from '../../items/gains/views/GongXiHuoDe';
import { Battle } from '../engine/Battle';
import { BattleEvent } from '../engine/BattleEvent';
import { BattleFlow, type BattleHost } from '../engine/BattleFlow';
import { type BattleStage, noStage } from '../engine/BattleStage';
import { newBattle } from '../engine/newBattle';
import { traces } from '../skills/trace';
import type { TutorialFlow } from '../tutorial/TutorialFlow';
import type { BattleModel } from './BattleModel';
import { BattleReport } from './BattleReport';
import { BattleResultType } from './BattleResultType';
import { BattleStories } from './BattleStories';
import { DungeonConst } from './DungeonConst';
import { IdleBattle } from './IdleBattle';
import * as messages from './messages';
import { type End, type Gains, modes } from './modes';
import { isReplay, ResultScreens } from './ResultScreens';
import { State } from './State';
import { StoryType } from './stories';

/** Milliseconds for which the announcement of a battle is shown before both sides walk in. */
const ANNOUNCEMENT_TIME = 1000;
/** Milliseconds of slow motion after the last hit. */
const SLOW_MOTION_TIME = 2000;
/**
 * Maximum number of milliseconds that one frame adds to the battle. After a longer pause, the battle continues where it
 * stopped.
 */
const MAX_FRAME_TIME = 500;
/** Distance in pixels that `f_selfWalkToLeft` moves the line-up. */
const WALK_DISTANCE = 500;
/** After `f_selfWalkToLeft`, the camera is this many pixels ahead of the front unit. */
const WALK_CAMERA_LEAD = 100;

/**
 * Runs the battle that the battle model describes, from its entry to its result. `BattleFlow` computes the battle. This
 * class advances it in each frame, shows announcements and stories, and passes the outcome to `BattleReport`.
 */
export class BattleControl extends BaseControl_T implements BattleHost {
  /** Creates the object that draws a battle. Set by `battle/stage/index.ts`. */
  static makeStage: () => BattleStage = () => noStage;

  /** True while the application is in the background. */
  $_isOnPause = false;
  /** True while the map of the next battle loads. The battle on the screen is paused then. */
  $_isPrelad = false;
  /** True while the skip button is enabled. */
  $_canSkip = false;
  /** Milliseconds of battle time that did not fill a whole step in the last frame. The next frame adds them. */
  private pendingTime = 0;
  /** Initial position of the camera in the next battle. If undefined, the default applies. */
  private nextCameraX: number | undefined;
  private readonly report = new BattleReport((isWin, gains) => this.f_showResult(isWin, gains));
  private readonly stories = new BattleStories();
  private readonly results = new ResultScreens(this.stories, () => this.f_gains);
  private readonly idle = new IdleBattle(() => this.f_startBatle());

  get f_battleModel(): BattleModel {
    return models.f_getBattle();
  }
  private get battle(): Battle | undefined {
    return this.f_battleModel.f_battle;
  }
  private get flow(): BattleFlow | undefined {
    return this.f_battleModel.f_flow;
  }
  /** The flow of the current battle if the battle follows a script, otherwise undefined. */
  get f_guide(): TutorialFlow | undefined {
    return this.f_battleModel.f_fight.isScripted ? (this.flow as TutorialFlow | undefined) : undefined;
  }
  private get record() {
    return models.f_getRecord();
  }
  get f_objectList() {
    return this.battle?.f_objectList;
  }
  get f_camera() {
    return this.flow?.camera;
  }
  get f_cameraX(): number {
    return this.battle?.f_cameraX ?? 0;
  }

  // These values switch the log messages about battles, skills and buffs on and off. Developers change them with
  // keyboard shortcuts: `core/console/KeyManager.ts`

  get $_isTraceBattle(): boolean {
    return traces.isBattle;
  }
  set $_isTraceBattle(isOn: boolean) {
    traces.isBattle = isOn;
  }
  get $_isTraceSkill(): boolean {
    return traces.isSkill;
  }
  set $_isTraceSkill(isOn: boolean) {
    traces.isSkill = isOn;
  }
  get $_isTraceBuff(): boolean {
    return traces.isBuff;
  }
  set $_isTraceBuff(isOn: boolean) {
    traces.isBuff = isOn;
  }

  // Entering

  /** Call when the map of the next battle begins to load. */
  f_preloadStart(): void {
    this.$_isPrelad = true;
  }
  /** Call when the map has been loaded, or when the next battle cannot take place. */
  preloadEnd(): void {
    // If the next battle is about to begin, the old one stays paused, because the model already describes the next one.
    if (this.f_battleModel.$_needToEnterMapId) return;
    this.$_isPrelad = false;
  }
  /** Asks the server whether the fight may begin. The idle battle needs no permission. */
  f_doEnterBattle(): void {
    const { $_curType, $_isBattleHook, f_fight } = this.f_battleModel;
    const [$_cell, $_subCell] = isReplay() ? [0, 0] : f_fight.place;
    if ($_isBattleHook) controls.map.f_canEnterBattle();
    else send(messages.BattleEnterDunCMD, { $_type: $_curType, $_cell, $_subCell });
  }

  /** Begins the battle that the model describes. Called when the battle ground is shown. */
  f_startBatle(): void {
    if (this.flow?.isRunning) {
      this.$_isPrelad = false;
      this.flow.f_begin();
      return;
    }
    this.leave();
    controls.$_game.f_gc();
    this.$_isPrelad = false;
    const model = this.f_battleModel;
    // The idle map may be shown before there is a checkpoint.
    if (model.$_isBattleHook && !model.f_checkPointData) return;
    this.$_canSkip = true;
    // Do not change these values for a replay, so that its result shows the same gain of experience as the fight.
    if (!isReplay()) {
      const { $_role } = models;
      model.$_startLv = $_role?.f_level ?? 0;
      model.$_startExp = $_role?.exp ?? 0;
    }
    if (model.f_fight.isScripted) {
      this.f_startBattleImp();
      return;
    }
    const moment = model.$_isBattleHook ? StoryType.$_BATTLE_HOOK_ENTER : StoryType.$_BATTLE_BOSS_ENTER;
    if (!model.$_isBattleHook && this.f_checkStory(moment)) model.f_battleType = State.$_BOSS;
    this.stories.showOrContinue(moment, () => this.f_startBattleImp());
  }
  /** Creates the battle and its units, and shows the announcement. */
  f_startBattleImp(): void {
    const model = this.f_battleModel;
    const { $_isBattleHook: isIdle, f_fight: fight } = model;
    const { record } = this;
    const seed = model.$_seed || getTimer() + 1;
    const battle = newBattle({ seed, stage: BattleControl.makeStage(), record, sender: model });
    model.$_lastSeed = seed;
    model.$_seed = 0;
    battle.f_isOnHook = isIdle;
    battle.$_isPH = model.$_isPH;
    battle.summonsHavePassives = !!modes.of(fight.mode).summonsHavePassives;
    battle.f_playSpeed = model.f_playSpeed;
    battle.f_cameraX = this.nextCameraX ?? (record.f_isReplayTotal ? record.$_camerStartX : 0);
    this.nextCameraX = undefined;
    model.f_battle = battle;
    const Flow = modes.of(fight.mode).flow ?? BattleFlow;
    model.f_flow = new Flow(battle, model, { isContest: model.f_isContest, limit: model.$_battleBossTime }, this);
    model.f_flow.f_createSides();
    // Moves the figures to their units. Otherwise they would stand in the upper left corner during the announcement.
    battle.stage.f_setCanmerX(battle.f_cameraX);
    if (isIdle || fight.isScripted) {
      this.f_startBattleImp2();
      return;
    }
    // This makes the home screen show the controls of the fight, such as the cards of the heroes. The controls read the
    // units, so the units must exist before.
    model.f_battleType = State.$_BOSS;
    battle.stage.f_playBattleStartAni();
    Manager_T.$_render.f_add(this.f_startBattleImp2, this, ANNOUNCEMENT_TIME, 1, null, true);
  }
  /** Makes both sides walk in after the announcement. */
  f_startBattleImp2(): void {
    this.f_enter();
    this.flow?.f_begin();
    Manager_T.$_render.f_add(this.f_enterFrame, this);
    Manager_T.$_render.f_add(this.f_render, this, 1000);
  }
  /** Resets the state of the previous battle and starts the record. */
  private f_enter(): void {
    const model = this.f_battleModel;
    this.$_isOnPause = false;
    this.report.begin();
    this.pendingTime = 0;
    if (model.f_fight.isAuto) model.f_isAuto = true;
    else model.f_isAuto = model.$_isAuto2 ?? model.f_isAuto;
    if (model.$_isBattleHook && model.$_battleHookStartTimer < 0) {
      model.$_battleHookStartTimer = getTimer();
      model.raise(BattleEvent.$_BATTLE_ON_HOOK);
    }
    this.f_startRecord();
  }

  /** Plays the sound of a skill after `delay` milliseconds. Silent while the battle is being skipped. */
  f_playSkillSound(name: string, delay = 0): void {
    if (!name || this.f_battleModel.$_isSkiping) return;
    const play = () => playSound(name);
    if (delay > 0) Manager_T.$_render.f_add(play, {}, delay, 1);
    else play();
  }

  /** Writes both sides to the record. Shows the list of the heroes' damage if the mode has one. */
  f_startRecord(): void {
    const model = this.f_battleModel;
    const { f_playRate, $_battleBossTime, f_bossLevel, f_maxBossLevel } = model;
    const scene = models.f_getScene().f_sceneId;
    const { record } = this;
    record.f_initialize(scene, this.f_cameraX, f_playRate, $_battleBossTime, f_bossLevel, f_maxBossLevel);
    record.f_team(1, model.$_selfs);
    record.f_team(2, model.$_enemys);
    if (model.f_fight.hasDamageList) open(ViewId.BATTLE_DMG_TONGJI);
    else Manager_T.$_view.f_hide(ViewId.BATTLE_DMG_TONGJI);
  }

  // Frames

  /** Called in each frame. Advances the battle by `elapsed` milliseconds, multiplied by the playback speed. */
  f_enterFrame(elapsed: number): void {
    const { battle, flow } = this;
    if (!battle || !flow || this.$_isOnPause || this.$_isPrelad || Model_T.$_lifecyclePause) return;
    this.pendingTime += Math.min(elapsed, MAX_FRAME_TIME) * this.f_battleModel.f_playSpeed;
    // Each step can begin a story or end the battle, so check both every time.
    while (this.pendingTime >= Battle.STEP && this.flow === flow) {
      this.pendingTime -= Battle.STEP;
      // During a story, fights wait, and only the camera still moves to its place. Between the fights of a scripted
      // battle, the figures go on walking.
      if ((isStory() && (!this.f_guide || battle.f_canFight)) || this.isBehindLevelUp) flow.camera.f_updateCamera();
      else flow.f_step();
    }
    battle.stage.f_setCanmerX(battle.f_cameraX);
  }

  /**
   * True while the level-up screen covers a fight. If the player continues with the next fight after a victory, this
   * screen opens at the same time. A skipped fight does not wait, because the picture that hides it takes all touches,
   * so the player could not close the level-up screen.
   */
  private get isBehindLevelUp(): boolean {
    const { $_isSkiping } = this.f_battleModel;
    return !$_isSkiping && !this.battle?.f_isOnHook && Manager_T.$_view.f_isOpenning(ViewId.GONGXI_SHENGJI);
  }

  /** Called every second. */
  f_render(): void {
    this.idle.tick();
  }

  get f_canFight(): boolean {
    return this.battle?.f_canFight ?? false;
  }
  f_setCanFight(canFight: boolean): void {
    if (this.battle) this.battle.f_canFight = canFight;
  }
  f_cameraLock(isLocked: boolean): void {
    if (this.f_camera) this.f_camera.$_isLock = isLocked;
    this.record.f_setCamera(isLocked);
  }

  /** Call when the application goes to the background. */
  f_onPause(): void {
    this.$_isOnPause = true;
  }
  /** Call when the application is visible again. */
  f_onResume(): void {
    this.$_isOnPause = false;
  }

  // Callbacks of `BattleFlow`

  f_walk(): void {
    controls.$_sound.f_playMapBackSound();
  }
  f_met(startFight: () => void): void {
    const model = this.f_battleModel;
    const { stories } = this;
    if (model.$_isBattleHook || model.$_isSkiping) startFight();
    else if (model.f_bossLevel === 1 && stories.show(StoryType.$_BATTLE_BOSS_FIST_MEET, startFight)) return;
    else if (!model.f_isMaxBossLevel) startFight();
    else if (!stories.show(StoryType.$_BATTLE_BOSS_LAST_MEET, startFight)) this.introduce(startFight);
  }
  /** Opens the introduction of the last boss if the mode has one. The fight starts when it closes. */
  private introduce(startFight: () => void): void {
    const view = this.f_battleModel.f_fight.introduce();
    if (view) view.f_setCallBack(this.stories.callback(startFight, ViewId.CHECK_POINT_BOSS), this);
    else startFight();
  }

  f_waveOver(): void {
    this.$_canSkip = false;
  }
  f_wave(): void {
    const model = this.f_battleModel;
    this.$_canSkip = true;
    if (model.f_isContest) this.record.f_team(1, model.$_selfs);
    this.record.f_team(2, model.$_enemys);
    if (model.f_isContest) model.raise(BattleEvent.$_SELF_CARD_CHANGE);
    if (model.f_fight.warnsOfLastWave && model.f_isMaxBossLevel) open(ViewId.BOSS_WARMING);
  }

  f_over(isWin: boolean, isTimeUp: boolean): void {
    const isVictory = this.battle?.f_isOnHook ? isWin : this.outcome(isWin);
    this.record.f_finish(isVictory);
    this.f_battleModel.raise(BattleEvent.$_BATTLE_DECIDED, isVictory);
    if (isTimeUp) this.finish(0, isVictory);
    else this.f_doEndEffect(isVictory);
  }
  /**
   * Returns the outcome of the fight. `isWin` is the result of the simulation. If the server has decided the fight in
   * advance, its decision counts instead.
   */
  private outcome(isWin: boolean): boolean {
    return this.f_battleModel.f_fight.decided() ?? isWin;
  }
  /** Shows the last actions in slow motion, and then the result. */
  f_doEndEffect(isWin: boolean): void {
    const model = this.f_battleModel;
    const ms = GameConst.f_BATTLE_FINISH_TIME / model.f_playSpeed;
    Manager_T.$_render.f_add(this.finish, this, ms, 1, null, true, isWin);
    model.f_setSlow(true);
    Manager_T.$_render.f_add(this.f_delayEnd, this, SLOW_MOTION_TIME, 1, null, true);
  }
  private finish(_elapsed: number, isWin: boolean): void {
    if (this.battle?.f_isOnHook) this.idle.lost();
    else this.f_sendResult(isWin ? BattleResultType.WIN : BattleResultType.$_FAIL);
  }
  f_delayEnd(): void {
    this.f_battleModel.f_setSlow(false);
  }
  /**
   * Reports a decided fight without waiting for the end of the slow motion. Call before a reconnection removes the battle,
   * so that the player does not lose his victory.
   */
  f_reportDecided(): void {
    const { flow } = this;
    if (flow?.isOver) this.finish(0, flow.isWin);
  }

  // The result

  /** Outcome of the last battle that the player has fought. */
  get f_end(): End | null {
    return this.report.end;
  }
  /** Gains that the server has given for the last battle that the player has fought. */
  get f_gains(): Gains {
    return this.report.gains;
  }
  /** True while the result of the battle on the screen waits for the server's response. */
  get f_isWaiting(): boolean {
    return !!this.flow && this.report.isWaiting;
  }

  /**
   * Ends the battle and reports its outcome. `type` is a constant of `BattleResultType`; use `$_FAIL` if the player
   * gives up. `$_SKIP` only makes the battle run to its end as fast as possible.
   */
  f_sendResult(type: number): void {
    const model = this.f_battleModel;
    if (type === BattleResultType.$_SKIP) {
      if (this.$_canSkip) model.f_skip();
      return;
    }
    const { battle, flow, report } = this;
    if (report.isReported || model.$_isBattleHook) return;
    this.$_canSkip = false;
    this.f_setCanFight(false);
    const isWin = this.outcome(type === BattleResultType.WIN);
    if (!flow?.isOver) this.record.f_finish(isWin);
    if (battle && flow && !isReplay()) {
      report.send(this.endOf(battle, flow, isWin));
      return;
    }
    report.skip();
    if (model.$_isHisReport) model.f_fight.watched();
    this.f_showResult(isWin);
  }
  private endOf(battle: Battle, flow: BattleFlow, isWin: boolean): End {
    const { $_curData: data, f_everybody, $_battlePassTime } = this.f_battleModel;
    return {
      data,
      isWin,
      isCounted: true,
      dead: flow.$_deadCount,
      seconds: $_battlePassTime / 1000,
      own: flow.f_standings(f_everybody.own),
      enemies: flow.f_standings(f_everybody.enemies),
      damage: (card) => battle.f_damageTo(card),
    };
  }
  /** Call when the server has not responded in time. */
  f_sendResultErro(): void {
    this.report.giveUp();
  }
  /** Call when the server has responded, see `modes.settle` and `modes.refuse`. */
  f_settle(mode: number, isWin?: boolean, gains?: Gains, isCounted = true): void {
    this.report.handleResponse(mode, isWin, gains, isCounted);
  }

  /** Shows the result of a battle. */
  f_showResult(isWin: boolean, gains?: Gains): void {
    const model = this.f_battleModel;
    Manager_T.$_render.f_remove(this.f_enterFrame, this);
    const { $_isSkiping: isSkipped } = model;
    model.f_skipEnd();
    this.f_setCanFight(false);
    this.battle?.stage.f_clearEffectList();
    this.f_doBattleCondition(isWin);
    model.$_isBattleWin = isWin;
    if (isReplay()) this.report.skip();
    else {
      this.report.setFinal(isWin, gains);
      // Do not open a result screen if the window with the gains of this mode is already open.
      const gainsView = Manager_T.$_view.f_getView<GongXiHuoDe>(ViewId.GONG_XI_HUO_DE);
      if (gainsView?.$_sceneType === model.$_curType) return;
    }
    // The record of other players ends like a victory, whoever has won. The result screen shows the real outcome.
    if (isWin || this.record.$_isPlayOtherRecord) this.f_showWin(isSkipped);
    else this.f_showFail();
  }
  f_showWin(isSkipped = false): void {
    this.results.showVictory(isSkipped);
  }
  f_showWinImp(): void {
    this.results.openVictory();
  }
  f_showFail(): void {
    this.results.showDefeat();
  }

  /** Stores the values that decide how many stars the player gets for the battle. */
  f_doBattleCondition(isWin: boolean): void {
    const model = this.f_battleModel;
    const { $_condition_win, $_condition_dead, $_condition_time } = DungeonConst;
    model.f_setBattleCondition($_condition_win, isWin ? 1 : 0);
    model.f_setBattleCondition($_condition_dead, this.flow?.$_deadCount ?? 0);
    model.f_setBattleCondition($_condition_time, (this.flow?.endTime ?? 0) / 1000);
  }

  /** Repeats the last battle with the same random numbers, so it ends the same way. */
  f_againtBattle(): void {
    const model = this.f_battleModel;
    model.$_seed = model.$_lastSeed;
    model.f_sebossLevel(Math.min(1, model.f_bossLevel));
    this.f_startBatle();
  }

  // Continuing in the same place

  /**
   * Begins the next fight of a mode at the place where the last one has ended. Returns false if the fight cannot
   * take place.
   */
  f_goOn(mode: number, data: unknown): boolean {
    const plan = this.f_battleModel.f_plan(mode, data);
    if (!plan) return false;
    Manager_T.$_view.f_hideAll();
    this.nextCameraX = this.f_cameraX;
    controls.map.f_enterMap(plan.scene);
    return true;
  }
  /** Begins the idle battle of the next checkpoint. */
  f_nextCheckPoint(): void {
    this.idle.next();
  }
  /** Moves the line-up and the camera to the right. */
  f_selfWalkToLeft(done?: () => void): void {
    const model = this.f_battleModel;
    models.f_getChat().f_hideIcon();
    const front = this.f_objectList?.f_getRightObj(true);
    if (!front) model.f_sebossLevel(model.f_bossLevel - 1);
    this.f_setCanFight(false);
    // The walk takes the same real time at any speed.
    const ms = GameConst.f_WALK_OFF_TIME * model.f_playSpeed;
    // `f_selfMove` moves the line-up to the right if the distance is negative.
    this.f_objectList?.f_selfMove(-WALK_DISTANCE, ms);
    this.f_camera?.f_moveTo((front?.x ?? 0) + WALK_DISTANCE + WALK_CAMERA_LEAD, ms, undefined, done);
  }
  /**
   * Returns the id of the story that the checkpoint shows at this point of the battle, or 0 if there is none. `type` is
   * a value of `StoryType`.
   */
  f_checkStory(type: number): number {
    return this.stories.idOf(type);
  }

  // Leaving

  /** Leaves the battle and returns to the screen from which its mode is entered. */
  f_leaveMode(mode: number, isWin: boolean): void {
    const rules = modes.of(mode);
    this.f_battleModel.f_battleType = State.$_AUTO_HOOK;
    // The idle map is a scene itself. If the mode leads back to it, do not show the previous scene first.
    if (rules.back !== ViewId.IDLE_SCENE) models.f_getScene().f_backLastScene();
    if (rules.leave) rules.leave(isWin);
    else DungeonConst.f_backLastView(mode);
  }

  /** Called when a scene without battles is shown. */
  out(): void {
    this.leave();
    const model = this.f_battleModel;
    this.record.f_isReplayRecord = false;
    this.record.$_curRecordItem = null;
    model.$_isSkiping = false;
  }
  private leave(): void {
    const model = this.f_battleModel;
    const { f_enterFrame, f_render, f_startBattleImp2, finish, f_delayEnd } = this;
    for (const scheduled of [f_enterFrame, f_render, f_startBattleImp2, finish, f_delayEnd]) {
      Manager_T.$_render.f_remove(scheduled, this);
    }
    model.f_setSlow(false);
    this.report.stopWaiting();
    this.idle.leave();
    this.stories.cancel();
    model.f_flow?.f_leave();
    model.f_flow = undefined;
    model.f_battle = undefined;
  }

  // Requests of the main line

  /** Reports the outcome of the boss battle or scripted battle of a checkpoint. */
  f_tellMainDun($_isWin: boolean): boolean {
    const model = this.f_battleModel;
    return sendReliably(messages.BattleMainDunCMD, {
      $_fought: model.f_checkPointData?.id ?? model.$_guideBattleId,
      $_isWin,
    });
  }
  /** Begins the fight against the boss of the current checkpoint. */
  f_hoodToBoss(): void {
    controls.map.f_showOnBattleBoss();
  }
  f_reBattleCheckPointBoss(): void {
    this.f_hoodToBoss();
  }
  f_nextCheckPointBoss(): void {
    this.f_hoodToBoss();
  }
  /** Claims the award of a checkpoint. */
  f_getStageAward(id: number): void {
    send(messages.BattleCheckPointStageCMD, { id });
  }
  f_battleCheckPointReq(id: number): void {
    send(messages.BattleCheckPointInfoCMD, { id });
  }
  f_battleCheckPointPlayertipReq(f_stage: number): void {
    send(messages.BattleCheckPointPlayerTipCMD, { f_stage });
  }
  f_quickFightGet(): void {
    send(messages.BattleQuickFightCMD);
  }
  /** Claims the idle income. */
  f_getHookReward(): void {
    send(messages.BattleGetHookRewardCMD);
  }
}

function isStory(): boolean {
  return models.f_getStory().$_isPlayStory ?? false;
}
