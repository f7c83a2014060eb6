import { GameConst } from '../../core/config/GameConst';
import { HideConst } from '../../core/config/HideConst';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { send } from '../../core/net/message';
import { sendReliably } from '../../core/net/outbox';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { AlertPanel } from '../../core/ui/AlertPanel';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { getTimer } from '../../engine';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { Model_T } from '../../framework/Model_T';
import type { OpenView } from '../../framework/ui/ViewManager_T';
import type { GongXiHuoDe } from '../../items/gains/views/GongXiHuoDe';
import { ItemsEvent } from '../../items/stores/ItemsConst';
import { Battle } from '../engine/Battle';
import { BattleEvent } from '../engine/BattleEvent';
import { BattleFlow, type BattleHost } from '../engine/BattleFlow';
import { type BattleStage, noStage } from '../engine/BattleStage';
import { newBattle } from '../engine/newBattle';
import type { GameOverBase } from '../results/GameOverBase';
import { traces } from '../skills/trace';
import type { TutorialFlow } from '../tutorial/TutorialFlow';
import type { BattleModel } from './BattleModel';
import { DungeonConst } from './DungeonConst';
import * as messages from './messages';
import { type End, type Gains, modes } from './modes';
import { BattleResultType } from './outcome';
import { SceneType } from './SceneType';
import { State } from './State';
import { StoryType, storyOf } from './stories';

/** Between the entry of a battle and the walk of both sides, while its name shows. */
const ANNOUNCEMENT = 1000;
/** Slow motion lasts so long after the last blow. */
const SLOW_MOTION = 2000;
/** How long the server may take to settle a battle. */
const ANSWER = 10_000;
/** What the player opens by the buttons beside a fight. */
const WINDOWS = [ViewId.HERO_CAMP_KZ, ViewId.CONFIG];
/** Milliseconds of a frame that count: after a longer sleep the battle goes on where it was. */
const LONGEST_FRAME = 500;
/** How far the line-up walks on after a boss. */
const WALK_ON = 500;

/**
 * Lets the battles of the battle model take place on the screen: entry, story, frames, result. The course of a battle
 * itself is `BattleFlow`; here it gets its time, its stories, and at its end the server's word.
 */
export class BattleControl extends BaseControl_T implements BattleHost {
  /** The battle ground, which the stage brings. */
  static makeStage: () => BattleStage = () => noStage;

  $_isOnPause = false;
  $_isPrelad = false;
  /** The skip button may work. */
  $_canSkip = false;
  /** Battle time that is due. */
  private due = 0;
  /** The outcome has been told: once for each battle. */
  private isReported = false;
  /** The server is to say what becomes of it. */
  private isWaiting = false;
  /** The server has not said in time what becomes of a victory. */
  private isUnheard = false;
  /** What comes after the story that is told now, or the card that shows. Both go with the battle. */
  private next: (() => void) | null = null;
  /** How the player's last battle has ended, and what the server has given for it. A replay tells it again. */
  f_end: End | null = null;
  f_gains: Gains = null;
  /** What a defeat has brought. The player hears of it when he leaves the result. */
  private consolation: Gains = null;

  get f_battleModel(): BattleModel {
    return models.f_getBattle();
  }
  private get battle(): Battle | undefined {
    return this.f_battleModel.f_battle;
  }
  private get flow(): BattleFlow | undefined {
    return this.f_battleModel.f_flow;
  }
  /** The script of a tutorial battle, which says when the player's cards give him a hint; none in others. */
  get f_guide(): TutorialFlow | undefined {
    return this.f_battleModel.$_curType === SceneType.$_GUIDE ? (this.flow as TutorialFlow | undefined) : undefined;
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

  // What its log tells, which the developer's keys switch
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

  /** The map of the next battle loads: the one on the screen stands still. */
  f_preloadStart(): void {
    this.$_isPrelad = true;
  }
  preloadEnd(): void {
    // Until the next one begins, what the model tells is not about the battle on the screen any more.
    if (!this.f_battleModel.$_needToEnterMapId) this.$_isPrelad = false;
  }
  /** Whoever fights for something asks the server first. */
  f_doEnterBattle(): void {
    const { $_curType, $_isBattleHook } = this.f_battleModel;
    if ($_isBattleHook) controls.map.f_canEnterBattle();
    else send(messages.BattleEnterDunCMD, { $_type: $_curType, $_cell: 0, $_subCell: 0 });
  }

  /**
   * The battle ground shows: the battle that the model describes begins. Where one has just ended, the camera stays at that
   * `x`, and it begins at once.
   */
  f_startBatle(x?: number): void {
    if (this.flow?.isRunning) {
      this.$_isPrelad = false;
      return;
    }
    this.leave();
    controls.$_game.f_gc();
    this.$_isPrelad = false;
    const model = this.f_battleModel;
    // The ground may show when nobody idles there. Against nobody a fight is won.
    if (!model.$_enemys.length && model.$_isBattleHook) return;
    this.$_canSkip = true;
    // A replay's result tells again what the fight has brought.
    if (!this.isShownAgain) {
      const { $_role } = models;
      model.$_startLv = $_role?.f_level ?? 0;
      model.$_startExp = $_role?.exp ?? 0;
    }
    if (model.$_curType === SceneType.$_GUIDE) {
      this.f_startBattleImp(x);
      return;
    }
    const hook = model.$_isBattleHook ? StoryType.$_BATTLE_HOOK_ENTER : StoryType.$_BATTLE_BOSS_ENTER;
    if (!model.$_isBattleHook && this.f_checkStory(hook)) model.f_battleType = State.$_BOSS;
    this.tell(hook, () => this.f_startBattleImp(x));
  }
  f_startBattleImp(x?: number): void {
    const model = this.f_battleModel;
    const { $_isBattleHook: isIdle, $_curType } = model;
    const { record } = this;
    const seed = model.$_seed || getTimer() + 1;
    const battle = newBattle({ seed, stage: BattleControl.makeStage(), record, sender: model });
    model.$_lastSeed = seed;
    model.$_seed = 0;
    battle.f_isOnHook = isIdle;
    battle.$_isPH = model.$_isPH;
    battle.f_playSpeed = model.f_playSpeed;
    battle.f_cameraX = x ?? (record.f_isReplayTotal ? record.$_camerStartX : 0);
    model.f_battle = battle;
    const Flow = modes.of($_curType).flow ?? BattleFlow;
    model.f_flow = new Flow(battle, model, { isContest: model.f_isContest, limit: model.$_battleBossTime }, this);
    model.f_flow.f_createSides();
    if (isIdle || $_curType === SceneType.$_GUIDE) {
      this.f_startBattleImp2();
      return;
    }
    // Whose cards the home screen shows stand on the ground by now.
    model.f_battleType = State.$_BOSS;
    if (x !== undefined) {
      this.f_startBattleImp2();
      return;
    }
    battle.stage.f_playBattleStartAni();
    Manager_T.$_render.f_add(this.f_startBattleImp2, this, ANNOUNCEMENT, 1, null, true);
  }
  f_startBattleImp2(): void {
    this.f_enter();
    this.flow?.f_begin();
    this.catchUp();
    Manager_T.$_render.f_add(this.f_enterFrame, this);
    Manager_T.$_render.f_add(this.f_render, this, 1000);
  }
  /** Who comes late sees the fight from where the others are. */
  private catchUp(): void {
    const { flow, battle, f_battleModel: model } = this;
    const { $_passed } = model;
    model.$_passed = 0;
    if (!$_passed || !flow || !battle) return;
    model.$_isSkiping = true;
    while (battle.$_battlePassTime < $_passed && !flow.isOver && this.flow === flow) flow.f_step();
    model.$_isSkiping = false;
  }
  private f_enter(): void {
    const model = this.f_battleModel;
    this.$_isOnPause = false;
    this.isReported = this.isWaiting = this.isUnheard = false;
    this.due = 0;
    model.f_setSlow(false);
    if (model.f_fight.isAuto) model.f_isAuto = true;
    else model.f_isAuto = model.$_isAuto2 ?? model.f_isAuto;
    if (model.$_isBattleHook && model.$_battleHookStartTimer < 0) {
      model.$_battleHookStartTimer = getTimer();
      model.raise(BattleEvent.$_BATTLE_ON_HOOK);
    }
    this.f_startRecord();
  }

  /** Of a skill, after so many milliseconds; nothing is acknowledge of a battle that is being skipped. */
  f_playSkillSound(name: string, delay = 0): void {
    if (!name || this.f_battleModel.$_isSkiping) return;
    const play = () => Manager_T.$_sound.f_playEffectSound(GameManager.$_path.f_getSoundPath(name));
    if (delay > 0) Manager_T.$_render.f_add(play, {}, delay, 1);
    else play();
  }

  /** The record begins with who fights; the live damage shows where the mode wants it. */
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

  /** Lets as much battle time pass as the frame has brought. */
  f_enterFrame(elapsed: number): void {
    const { battle, flow } = this;
    if (!battle || !flow || this.$_isOnPause || this.$_isPrelad || Model_T.$_lifecyclePause) return;
    const { isAway } = this;
    if (isAway !== !battle.f_playSpeed) {
      battle.f_playSpeed = isAway ? 0 : this.f_battleModel.f_playSpeed;
      battle.raise(BattleEvent.$_SPEED_CHANGE);
    }
    if (isAway) return;
    this.due += Math.min(elapsed, LONGEST_FRAME) * this.f_battleModel.f_playSpeed;
    const player = controls.$_record;
    // A story or the result may come up in any step.
    while (this.due >= Battle.STEP && !isStory() && this.flow === flow) {
      this.due -= Battle.STEP;
      player.f_enterFrame();
      flow.f_step();
    }
    if (isStory()) this.due = 0;
    battle.stage.f_setCanmerX(battle.f_cameraX);
  }

  /** Whoever has to answer something, or looks at another screen or window, misses nothing of his fight. */
  private get isAway(): boolean {
    const { $_isBattleHook, f_fight } = this.f_battleModel;
    // What is decided comes to its end.
    if ($_isBattleHook || this.flow?.isOver || (f_fight.isLive && !this.isShownAgain)) return false;
    const { $_view } = Manager_T;
    return AlertPanel.f_isShown || $_view.f_isCovered || WINDOWS.some((id) => $_view.f_isOpenning(id));
  }

  /** Each second: how long idling still brings something, and the quick fights of a new day. */
  f_render(): void {
    const model = this.f_battleModel;
    if (model.$_hasShouYi && --model.f_autoHookTime <= 0) model.$_hasShouYi = false;
    if (isLastSecond(new Date())) {
      model.f_fastOnHookCount = GameConst.f_ON_HOOK_FAST_COUNT.split('|').length;
    }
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

  /** The application goes to the background, and comes back. */
  f_onPause(): void {
    this.$_isOnPause = true;
  }
  f_onResume(): void {
    this.$_isOnPause = false;
  }

  // The turning points of a battle

  f_met(go: () => void): void {
    const model = this.f_battleModel;
    if (model.$_isBattleHook || model.$_isSkiping) go();
    else if (model.f_bossLevel === 1 && this.tells(StoryType.$_BATTLE_BOSS_FIST_MEET, go)) return;
    else if (model.f_isMaxBossLevel && this.tells(StoryType.$_BATTLE_BOSS_LAST_MEET, go)) return;
    else this.introduce(go);
  }
  /** The last of several bosses. */
  private introduce(go: () => void): void {
    const { $_curType, f_isMaxBossLevel, f_checkPointData: row } = this.f_battleModel;
    const isMainLine = $_curType === SceneType.$_CHECKPOINT && f_isMaxBossLevel;
    const isShown = isMainLine && row?.$_infoShow && row.$_bossIDs.length > 1;
    const view = isShown && open(ViewId.CHECK_POINT_BOSS, row);
    if (view) view.f_setCallBack(this.waiting(go), this);
    else go();
  }

  f_wave(): void {
    const model = this.f_battleModel;
    this.$_canSkip = true;
    if (model.f_isContest) this.record.f_team(1, model.$_selfs);
    this.record.f_team(2, model.$_enemys);
    if (model.f_isContest) model.raise(BattleEvent.$_SELF_CARD_CHANGE);
    if (model.$_curType === SceneType.$_CHECKPOINT && model.f_isMaxBossLevel && !model.$_isSkiping) {
      open(ViewId.BOSS_WARMING);
    }
  }

  f_over(isWin: boolean): void {
    this.$_canSkip = false;
    const model = this.f_battleModel;
    // The endless battle ends with the own side, which then begins anew.
    if (model.$_isBattleHook) Manager_T.$_render.f_add(this.again, this, GameConst.f_TO_NEXT_TIME, 1, null, true);
    else this.f_doEndEffect(isWin);
  }
  private again(): void {
    const model = this.f_battleModel;
    // A map may show before there is a checkpoint to fight for, and the player be on his way to its boss.
    if (!model.f_checkPointData || !model.$_isBattleHook) return;
    model.f_setCheckPointData(model.f_checkPointData, true);
    // Its story has been told.
    model.$_storys = [];
    this.f_startBatle();
  }
  /** Whoever idles is the line-up as it is now. */
  private onHeroes(): void {
    const { $_isBattleHook, $_selfs } = this.f_battleModel;
    if (!$_isBattleHook || !this.flow) return;
    const heroes = models.f_getItems().f_getHeroStore();
    const now = heroes.f_getBattleList().flatMap((hero) => hero?.id ?? []);
    const fighting = $_selfs.flatMap(({ $_serverId: id = 0 }) => (heroes.f_getItemById(id) ? id : []));
    if (`${now}` === `${fighting}`) return;
    this.leave();
    this.again();
  }
  f_doEndEffect(isWin: boolean): void {
    const model = this.f_battleModel;
    const ms = GameConst.f_BATTLE_FINISH_TIME / model.f_playSpeed;
    Manager_T.$_render.f_add(this.finish, this, ms, 1, null, true, isWin);
    this.record.f_finish(isWin);
    model.raise(BattleEvent.$_BATTLE_DECIDED, isWin);
    if (model.$_isSkiping) return;
    model.f_setSlow(true);
    Manager_T.$_render.f_add(this.f_delayEnd, this, SLOW_MOTION, 1, null, true);
  }
  private finish(_elapsed: number, isWin: boolean): void {
    this.f_sendResult(isWin ? BattleResultType.WIN : BattleResultType.$_FAIL);
  }
  private f_delayEnd(): void {
    this.f_battleModel.f_setSlow(false);
  }

  // The result

  /** Tells the server how the battle went, or runs to its end at once. A player who gives up has lost. */
  f_sendResult(type: number): void {
    const model = this.f_battleModel;
    if (type === BattleResultType.$_SKIP) {
      if (this.$_canSkip) model.f_skip();
      return;
    }
    const { battle, flow } = this;
    if (this.isReported || model.$_isBattleHook) return;
    this.isReported = true;
    this.$_canSkip = false;
    this.f_setCanFight(false);
    const isWin = type === BattleResultType.WIN;
    if (!flow?.isOver) this.record.f_finish(isWin);
    const { f_fight: fight } = model;
    // A replay has been told of long ago.
    if (!battle || !flow || this.isShownAgain) {
      if (model.$_isHisReport) fight.watched();
      this.f_showResult(fight.decided() ?? isWin);
      return;
    }
    const end = this.endOf(battle, flow, fight.decided() ?? isWin);
    this.f_end = end;
    this.f_gains = this.consolation = null;
    this.isWaiting = fight.report(end);
    if (this.isWaiting) Manager_T.$_render.f_add(this.f_sendResultErro, this, ANSWER, 1, null, true);
    else this.f_showResult(end.isWin);
  }
  private endOf(battle: Battle, flow: BattleFlow, isWin: boolean): End {
    const { $_curData: data, f_everybody, $_battlePassTime } = this.f_battleModel;
    return {
      data,
      isWin,
      dead: flow.$_deadCount,
      seconds: $_battlePassTime / 1000,
      own: flow.f_standings(f_everybody.own),
      enemies: flow.f_standings(f_everybody.enemies),
      damage: (card) => battle.f_damageTo(card),
    };
  }
  /** The server does not answer: it may not know of the battle. */
  f_sendResultErro(): void {
    const isWin = !!this.f_end?.isWin;
    FloatMsg.f_show(word('commonIV88'));
    if (isWin && !Manager_T.$_socket.f_isConnected) {
      // It will hear of it.
      this.isWaiting = false;
      this.f_battleModel.f_skipEnd();
      Manager_T.$_view.f_hideAll();
      modes.leave(this.f_battleModel.$_curType, false);
      return;
    }
    this.isUnheard = isWin;
    this.f_showResult(false);
  }
  /** The server has answered, as `modes.settle` tells. */
  f_settle(mode: number, isWin?: boolean, gains?: Gains): boolean {
    const isHere = !!this.flow && this.isReported && this.f_battleModel.$_curType === mode;
    if (isHere && this.isWaiting) {
      this.f_showResult(isWin ?? !!this.f_end?.isWin, gains);
      return true;
    }
    const { $_view } = Manager_T;
    const defeat = $_view.f_getView<GameOverBase>(ViewId.GAME_OVER_FAIL);
    if (isHere && this.isUnheard && isWin !== false) {
      this.isUnheard = false;
      const view = defeat ? ViewId.GAME_OVER_FAIL : ViewId.GAME_OVER_WIN;
      const shown = $_view.f_getView<GameOverBase>(view);
      if (shown) {
        // It has been won after all.
        shown.$__notBackLastScene = true;
        $_view.f_hide(view);
        this.f_showResult(true, gains);
        return true;
      }
    }
    const screen = isHere ? $_view.f_getView<ResultView>(ViewId.GAME_OVER_WIN) : undefined;
    if (screen) {
      this.f_gains = gains;
      screen.f_setData(gains);
      return true;
    }
    if (isHere && defeat) {
      this.consolation = gains;
      return true;
    }
    if (gains?.length) tellGains(gains);
    else if (!isHere && isWin !== undefined) FloatMsg.f_show(word(isWin ? 'arenaIV21' : 'arenaIV22'));
    return false;
  }
  /** The player has left the result of a defeat. */
  f_console(): void {
    tellGains(this.consolation);
    this.consolation = null;
  }

  /** The battle is settled. */
  f_showResult(isWin: boolean, gains?: Gains): void {
    const model = this.f_battleModel;
    Manager_T.$_render.f_remove(this.f_sendResultErro, this);
    Manager_T.$_render.f_remove(this.f_enterFrame, this);
    for (const view of [ViewId.BOSS_WARMING, ViewId.HERO_CAMP_KZ]) Manager_T.$_view.f_hide(view);
    this.isWaiting = false;
    const { $_isSkiping: isSkipped } = model;
    model.f_skipEnd();
    this.f_setCanFight(false);
    this.battle?.stage.f_clearEffectList();
    this.f_doBattleCondition(isWin);
    model.$_isBattleWin = isWin;
    if (!this.isShownAgain) {
      this.f_gains = gains;
      if (this.f_end) this.f_end = { ...this.f_end, isWin };
      // Whoever has given up sees already what he has won.
      const gained = Manager_T.$_view.f_getView<GongXiHuoDe>(ViewId.GONG_XI_HUO_DE);
      if (gained?.$_sceneType === model.$_curType) return;
    }
    if (isWin) this.f_showWin(isSkipped);
    else this.f_showFail();
  }
  f_showWin(isSkipped = false): void {
    const model = this.f_battleModel;
    model.raise(BattleEvent.$_BATTLE_WIN);
    // Who has won stands there while the story is told.
    this.f_objectList?.f_clearFlyObject();
    this.f_objectList?.f_clearOtherObject();
    if (isSkipped) this.f_showWinImp();
    else this.tell(StoryType.$_BATTLE_BOSS_WIN, () => this.f_showWinImp());
  }
  f_showWinImp(): void {
    this.f_objectList?.f_clearSelfObject();
    const { result } = modes.of(this.f_battleModel.$_curType);
    const view = Manager_T.$_view.f_show<ResultView>((!this.isShownAgain && result) || ViewId.GAME_OVER_WIN);
    view?.f_setData(this.f_gains);
  }
  f_showFail(): void {
    const model = this.f_battleModel;
    // Whatever the fight was asking closes.
    model.raise(BattleEvent.$_BATTLE_FAIL);
    if (this.isOfOthers || model.f_fight.loss) {
      open(ViewId.GAME_OVER_WIN);
      return;
    }
    models.f_getGame().$_home?.f_switchVisible(HideConst.$_BATTLE);
    open(ViewId.GAME_OVER_FAIL);
    this.f_objectList?.f_clear();
  }
  private get isOfOthers(): boolean {
    return this.f_battleModel.$_isHisReport || this.record.$_isPlayOtherRecord;
  }
  /** A fight of others, or one that is over for long: nobody is told of it. */
  private get isShownAgain(): boolean {
    return this.isOfOthers || this.record.f_isReplayRecord;
  }

  /** How well the player has fought. */
  f_doBattleCondition(isWin: boolean): void {
    const model = this.f_battleModel;
    const { $_condition_win, $_condition_dead, $_condition_time } = DungeonConst;
    model.f_setBattleCondition($_condition_win, isWin ? 1 : 0);
    model.f_setBattleCondition($_condition_dead, this.flow?.$_deadCount ?? 0);
    model.f_setBattleCondition($_condition_time, (this.flow?.endTime ?? 0) / 1000);
  }

  /** Fights the last battle once more; it comes out the same. */
  f_againtBattle(): void {
    const model = this.f_battleModel;
    model.$_seed = model.$_lastSeed;
    model.f_sebossLevel(Math.min(1, model.f_bossLevel));
    this.f_startBatle();
  }

  // Going on in place

  /** The next fight of a mode. False when there is nobody to fight. */
  f_goOn(mode: number, data: unknown): boolean {
    const x = this.f_cameraX;
    if (!this.f_battleModel.f_plan(mode, data)) return false;
    Manager_T.$_view.f_hideAll();
    this.f_startBatle(x);
    return true;
  }
  /** The idle battle of the next checkpoint, where the line-up stands. */
  f_nextCheckPoint(): void {
    const model = this.f_battleModel;
    const next = GameManager.cvo.f_getCheckPoint().f_getCVO(model.f_checkPointData?.$_nextID ?? 0);
    if (!next) return;
    model.f_setCheckPointData(next, true);
    this.f_startBatle();
    if (model.$_formCPId > 0) open(ViewId.CHECK_POINT_EFFECT);
  }
  /** The line-up walks on, and the camera with it. */
  f_selfWalkToLeft(done?: () => void): void {
    models.f_getChat().f_hideIcon();
    this.f_setCanFight(false);
    const ms = GameConst.f_WALK_OFF_TIME;
    this.f_objectList?.f_selfMove(-WALK_ON, ms);
    this.f_camera?.f_moveTo(this.f_cameraX + WALK_ON, ms, undefined, done);
  }

  // Stories

  private tells(type: number, then: () => void): boolean {
    const id = this.f_checkStory(type);
    if (!id) return false;
    controls.$_story.f_showStory(id, this.waiting(then));
    return true;
  }
  private waiting(then: () => void): () => void {
    const next = () => {
      if (this.next !== next) return;
      this.next = null;
      then();
    };
    this.next = next;
    return next;
  }
  private tell(type: number, then: () => void): void {
    if (this.f_battleModel.$_isSkiping || !this.tells(type, then)) then();
  }
  /** The story of the checkpoint for a moment of `StoryType`; 0 without one. */
  f_checkStory(type: number): number {
    return storyOf(this.f_battleModel.$_storys, type);
  }

  // Leaving

  /** Out of the battle, to where its mode has its place. */
  f_leaveMode(mode: number, isWin: boolean): void {
    const rules = modes.of(mode);
    this.f_battleModel.f_battleType = State.$_AUTO_HOOK;
    // That is a scene, too.
    if (rules.back !== ViewId.IDLE_SCENE) models.f_getScene().f_backLastScene();
    if (rules.leave) rules.leave(isWin);
    else DungeonConst.f_backLastView(mode);
  }

  /** A scene without battles shows. */
  out(): void {
    this.leave();
    const model = this.f_battleModel;
    this.record.f_isReplayRecord = false;
    this.record.$_curRecordItem = null;
    model.$_isSkiping = false;
  }
  private leave(): void {
    const model = this.f_battleModel;
    const { $_render } = Manager_T;
    for (const waiting of [
      ...[this.f_enterFrame, this.f_render, this.f_startBattleImp2, this.f_sendResultErro],
      ...[this.again, this.finish, this.f_delayEnd],
    ]) {
      $_render.f_remove(waiting, this);
    }
    if (this.next) {
      this.next = null;
      controls.$_story.f_close();
      Manager_T.$_view.f_hide(ViewId.CHECK_POINT_BOSS);
    }
    model.f_flow?.f_leave();
    model.f_flow = undefined;
    model.f_battle = undefined;
  }

  // What the main line asks of the server

  f_tellMainDun($_isWin: boolean): boolean {
    const model = this.f_battleModel;
    return sendReliably(messages.BattleMainDunCMD, {
      $_fought: model.f_checkPointData?.id ?? model.$_guideBattleId,
      $_isWin,
    });
  }
  override f_onLogin(): void {
    EventFunManager.f_addFun(models.f_getItems(), ItemsEvent.$_HERO_UPDATE_EVENT, this.onHeroes, this);
  }
  /** For the server's word on the battle on the screen. */
  get f_isWaiting(): boolean {
    return !!this.flow && this.isWaiting;
  }

  f_hoodToBoss(): void {
    controls.map.f_showOnBattleBoss();
  }
  f_reBattleCheckPointBoss(): void {
    this.f_hoodToBoss();
  }
  f_nextCheckPointBoss(): void {
    this.f_hoodToBoss();
  }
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
  f_getHookReward(): void {
    send(messages.BattleGetHookRewardCMD);
  }
}

function tellGains(gains: Gains): void {
  if (gains?.length && typeof gains !== 'string') open(ViewId.GONG_XI_HUO_DE, gains);
}

interface ResultView extends OpenView {
  f_setData(gains: Gains): void;
}

/** Of the day. */
function isLastSecond(now: Date): boolean {
  return now.getHours() === 23 && now.getMinutes() === 59 && now.getSeconds() === 59;
}
function isStory(): boolean {
  return models.f_getStory().$_isPlayStory ?? false;
}
