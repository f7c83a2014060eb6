import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { ReportType, reports } from '../../core/net/reports';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { type Container, type DisplayObject, getTimer, type Point, stage } from '../../engine';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import type { View_T } from '../../framework/ui/layered/View_T';
import { ExportConst } from '../../platform/PlatformConst';
import { RedId } from '../red/RedId';
import { GuideConst } from './GuideConst';
import { GuideInfo } from './GuideInfo';
import { GuideStatus } from './GuideStatus';
import { findTarget, isShowing, openScreensFor } from './screens';
import { isDone, pointAtHero } from './steps';
import type { GuideCVO } from './tables';
import { GuideView } from './views/GuideView';

/** Milliseconds between two regular checks. */
const CHECK_INTERVAL = 200;
/** Milliseconds for which the cover (an invisible layer above all screens) normally blocks all touches. */
const COVER_TIME = 200;
/** Milliseconds for which the cover blocks touches after the login, if a guide is going to start. */
const LOGIN_COVER_TIME = 500;
/** Milliseconds for which the cover blocks touches between two steps. */
const STEP_COVER_TIME = 300;
/** The guide ends until the next login after this number of taps on the target that have no effect. */
const MAX_USELESS_TAPS = 6;
/** After a useless tap, others do not count for this many milliseconds: the response may still be on its way. */
const TAP_INTERVAL = 1000;

/** Constants in the guide table, by their ids. */
const Label = {
  /** Role level from which the guide explains the adventure (`pve/adventure/`). */
  ADVENTURE_LEVEL: 1,
  /** The guide whose completion is reported to the channel. */
  REPORTED: 11,
} as const;

/** While one of these is open, the player is not in the game yet or has no connection. */
const LOGIN_VIEWS: readonly number[] = [ViewId.LOGIN, ViewId.CREATE_ROLE, ViewId.RECONNECT, ViewId.PRELOAD];
/** While one of these is open, no guide starts or continues, so that the player can read what he has gained. */
const RESULTS: readonly number[] = [ViewId.GAME_OVER_WIN, ViewId.GAME_OVER_FAIL, ViewId.GONG_XI_HUO_DE];
interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
}

/**
 * Views by guide group. A group contains all guides that explain the same function. The functions of the groups in this
 * list are marked as new until the player opens one of the views.
 */
const TIPS_DONE_BY_VIEW: readonly (readonly [group: number, ...views: number[]])[] = [
  [GuideConst.$_GROUP_ZHAOMU, ViewId.ZHAOMU],
  [GuideConst.$_GROUP_MAINLINE_BOX, ViewId.AIM_TASK],
  [GuideConst.$_GROUP_FUBAN, ViewId.RICHANG_FUBEN],
  [GuideConst.$_GROUP_SHENGDIAN, ViewId.SANCTUARY],
  [GuideConst.$_GROUP_FRIEND_ADD, ViewId.FRIENDS],
  [GuideConst.$_GROUP_GUILD, ViewId.GUILD_CREATE, ViewId.GUILD_SCENE],
];

/**
 * Leads new players through the game. A guide is a list of steps. In each step the player has to do one thing, such as
 * tapping a button, which is the target of the step. The screen that contains the target checks `f_toCheckShowGuide`
 * with the type of the step, marks the target with `pointAt`, and calls `f_continueGuide` when the player has done the
 * step.
 *
 * A tip is a guide that marks a function as new until the player uses it. Most tips then explain the function.
 *
 * The pointer (`GuideView`) is a ring, a hand and a figure with a text. While it is visible, the player can only touch
 * the target. So the model checks every 200 ms whether the target is still there. If not, it hides the pointer, and
 * shows it again when the target can be tapped.
 */
export class GuideModel extends BaseModel_T {
  /** Ids of the completed guides. */
  declare $_guidePassObj: Set<number>;
  /** First steps of the guides that start automatically, in order. */
  declare $_toGuideList: GuideCVO[];
  /** First steps of the tips whose conditions are not met yet, in reverse order. */
  declare $_toTipsList: GuideCVO[];
  /** First steps of the tips whose conditions are met, by group. Their functions are marked as new. */
  declare $_tipsObjs: Map<number, GuideCVO>;
  /** 0 if no guide is running. */
  declare $_curGuideId: number;
  /** The current step. Null if no guide is running. */
  declare $_nextCVO: GuideCVO | null;
  /** The previous step. */
  declare $_lastCVO: GuideCVO | null;
  /** True if the server has been told that the guide is completed. */
  declare $_isSave: boolean;
  /** Whether `f_showGuide` retries once when it does not find the target. */
  declare $_isContinue: boolean;
  /** True if the tip for the adventure starts as soon as the player is on the idle map. */
  declare $_isShowMxGuide: boolean;
  declare $_status: GuideStatus;
  declare $_guideInfo: GuideInfo;
  declare $_guideView: GuideView | null;
  /** True if the guide must not close the open views. */
  declare private keepsViews: boolean;
  /** Engine time in milliseconds until which the pointer stays hidden. */
  declare private hiddenUntil: number;
  declare private uselessTaps: number;
  /** Engine time in milliseconds from which the next useless tap counts. */
  declare private nextTapAt: number;

  override f_init(): void {
    this.$_guideView?.f_dispose();
    this.$_guideView = null;
    this.$_guideInfo ??= new GuideInfo();
    this.$_guidePassObj = new Set();
    this.$_toGuideList = [];
    this.$_toTipsList = [];
    this.$_tipsObjs = new Map();
    this.$_isShowMxGuide = false;
    this.resetGuide();
    this.$_status = GuideStatus.$_CLOSE;
  }
  /** Resets the state of the current guide. */
  private resetGuide(): void {
    this.$_curGuideId = 0;
    this.$_nextCVO = null;
    this.$_lastCVO = null;
    this.$_isSave = false;
    this.$_isContinue = false;
    this.keepsViews = false;
    this.hiddenUntil = 0;
    this.uselessTaps = 0;
    this.nextTapAt = 0;
    this.$_guideInfo.$_guideIndex = 0;
    this.$_guideInfo.$_lastChatX = this.$_guideInfo.$_lastChatY = undefined;
    this.$_guideInfo.f_clear();
  }

  get $_guidePassCnt(): number {
    return this.$_guidePassObj.size;
  }
  get f_nextCVO(): GuideCVO | null {
    return this.$_nextCVO;
  }
  get f_lastCVO(): GuideCVO | null {
    return this.$_lastCVO;
  }
  get f_curGuideType(): number {
    return this.$_nextCVO?.$_guideType ?? 0;
  }
  get f_guideView(): GuideView {
    this.$_guideView ??= new GuideView(this);
    return this.$_guideView;
  }
  private get table() {
    return GameManager.cvo.f_getGuide();
  }
  private get isClosed(): boolean {
    return this.$_status === GuideStatus.$_CLOSE;
  }

  // Login

  override f_afterLogin(): void {
    if (this.f_curGuideType === GuideConst.$_TYPE_STORY) controls.$_story.f_close();
    this.$_guideView?.f_closeGuide();
    this.resetGuide();
    this.$_guidePassObj = new Set(models.$_role?.$_guideIdList);
    this.$_tipsObjs = new Map();
    this.f_repaint();
    const waiting = this.table.f_idList.flatMap((id) => {
      const first = this.$_guidePassObj.has(id) ? undefined : this.table.f_get(id, 1);
      return first ?? [];
    });
    const groupOf = (step: GuideCVO) => this.table.f_getGroupCVO(step.$_groupId);
    const inOrder = (a: GuideCVO, b: GuideCVO) => a.$_sort - b.$_sort || a.id - b.id;
    this.$_toGuideList = waiting.filter((step) => groupOf(step)?.f_isForceGuide).sort(inOrder);
    this.$_toTipsList = waiting.filter((step) => groupOf(step)?.f_isTipsGuide).sort((a, b) => inOrder(b, a));
    this.$_status = GuideStatus.$_IDLE;
    if (this.$_toGuideList.length) this.f_guideView.f_showModal(true, LOGIN_COVER_TIME);
  }

  // Regular check

  f_startRender(): void {
    Manager_T.$_render.f_add(this.f_timerRender, this, CHECK_INTERVAL);
  }
  f_timerRender(): void {
    this.$_guideView?.f_checkHideModal();
    if (this.isClosed) return;
    this.f_checkUpdTips();
    this.completeOpenedTips();
    if (this.$_nextCVO) this.updatePointer(this.$_nextCVO);
    else if (this.canShowPointer) this.f_checkToGuide();
    if (!this.$_toGuideList.length && !this.$_curGuideId && !this.$_guideView?.f_isModal) {
      this.$_guideView?.f_dispose();
      this.$_guideView = null;
    }
  }
  /** Returns true if a guide may run: the player is in the game, has a connection, and no new function is announced. */
  f_isCanGuide(): boolean {
    if (!models.$_role || !models.f_getLogin().$_isLogin) return false;
    // Without a connection the player's actions would be lost.
    if (!Manager_T.$_socket.f_isConnected || LOGIN_VIEWS.some((view) => Manager_T.$_view.f_isOpenning(view)))
      return false;
    return models.f_getGongnengYugao().f_isCanGuide();
  }
  private get canShowPointer(): boolean {
    const isResult = RESULTS.some((view) => Manager_T.$_view.f_isOpenning(view));
    return !isResult && !models.f_getBattle().f_isBattle && this.f_isCanGuide();
  }

  /** Shows or hides the pointer, depending on whether the target of the step can be tapped. */
  private updatePointer(step: GuideCVO): void {
    if (!this.canShowPointer) {
      this.f_hideGuide();
      return;
    }
    if (getTimer() < this.hiddenUntil || this.$_guideView?.f_isModal) return;
    if (isDone(step)) {
      this.f_continueGuide(step.$_guideType);
      return;
    }
    if (this.$_status === GuideStatus.$_SHOWING) {
      const { x, y } = this.$_guideInfo;
      this.$_guideInfo.f_updateBefore();
      if (!this.isReachable()) this.f_hideGuide();
      else if (x !== this.$_guideInfo.x || y !== this.$_guideInfo.y) this.draw(this.$_guideInfo.$_isGray);
    } else {
      this.f_nextStep();
      // Some screens mark their target only once. After something has covered it, show the pointer again here.
      if (this.$_status === GuideStatus.$_WAITTING && this.$_guideInfo.f_target?.stage) this.f_showGuide();
    }
  }
  /** True while resources are loading. */
  get f_isWaiting(): boolean {
    return Manager_T.$_loader.f_isLoading;
  }
  /** Counts a tap on the target, and ends the guide after several taps without effect. Not called while loading. */
  f_afterTap(): void {
    if (!this.$_nextCVO || getTimer() < this.nextTapAt) return;
    this.nextTapAt = getTimer() + TAP_INTERVAL;
    if (++this.uselessTaps >= MAX_USELESS_TAPS) this.f_closeGuide();
  }

  // Tips

  /** Marks a function as new if the conditions of its tip are met now. */
  f_checkUpdTips(): void {
    for (let i = this.$_toTipsList.length - 1; i >= 0; i--) {
      const step = this.$_toTipsList[i];
      if (!step.f_isAllSatisfy()) continue;
      this.$_toTipsList.splice(i, 1);
      this.$_tipsObjs.set(step.$_groupId, step);
      this.f_repaint();
    }
  }
  /** The "new" marks of functions. Their key is the guide group. */
  override get reds(): Reds {
    return { [RedId.NEW]: () => Object.fromEntries([...this.$_tipsObjs.keys()].map((group) => [group, true])) };
  }
  /**
   * Call when the player opens a function. Starts its tip if the function is new to him. Returns true if the tip has
   * started.
   *
   * The first steps of some tips lead the player to the function. Pass the type of the last one of these steps as
   * `type` to skip them. If `type` is 0, the tip begins with its first step.
   */
  f_checkToGuideTips(group: number, type = 0): boolean {
    const step = this.$_tipsObjs.get(group);
    if (!step || this.isClosed || this.$_curGuideId || this.f_isIgnore(step)) return false;
    this.dropTip(group);
    this.f_checkToGuide2(step, true, type);
    return true;
  }
  /** Completes a tip, because the player has used its function. */
  f_doGuideTipsPass(group: number): void {
    const step = this.$_tipsObjs.get(group);
    if (!step) return;
    this.dropTip(group);
    this.f_afterPassGuide(step.id);
    this.save(step.id);
  }
  private dropTip(group: number): void {
    this.$_tipsObjs.delete(group);
    this.f_repaint();
  }
  private completeOpenedTips(): void {
    if (!this.$_tipsObjs.size || this.$_curGuideId) return;
    const { $_view } = Manager_T;
    // The guild grounds are a scene, not a view.
    const isPlayerIn = (view: number) => $_view.f_isOpenning(view) || $_view.f_getSceneViewID() === view;
    for (const [group, ...views] of TIPS_DONE_BY_VIEW) {
      if (!this.$_tipsObjs.has(group) || !views.some(isPlayerIn)) continue;
      this.f_doGuideTipsPass(group);
    }
  }

  /**
   * Starts the tip for the adventure if possible, and returns whether it has started. If a window is open or the player
   * does not see the idle map, the tip waits: `$_isShowMxGuide` is then true, and a later call starts it. If `check` is
   * false, only a waiting tip can start.
   */
  f_checkShowMxGuide(check = true): boolean {
    const group = GuideConst.$_GROUP_MAOXIAN;
    const { $_role, red } = models;
    const start = () => {
      const { f_isShowHook, f_isOnyScene } = models.f_getScene();
      if (!this.$_isShowMxGuide || !f_isShowHook || !f_isOnyScene || !this.f_checkToGuideTips(group, 0)) return false;
      this.$_isShowMxGuide = false;
      return true;
    };
    if (start()) return true;
    const level = this.table.f_getLabel(Label.ADVENTURE_LEVEL)?.f_getNumber() ?? Number.POSITIVE_INFINITY;
    if (!check || !red.f_isRed2(RedId.NEW, group) || !$_role || $_role.f_level < level) return false;
    this.$_isShowMxGuide = true;
    return start();
  }

  // Starting a guide

  /** Starts the first guide whose conditions are met. The others stay in the list. */
  f_checkToGuide(): void {
    const at = this.$_toGuideList.findIndex((step) => step.f_isAllSatisfy());
    if (at >= 0) this.f_checkToGuide2(this.$_toGuideList.splice(at, 1)[0]);
  }
  /** Returns true if the guide of the step is completed or its group is unknown. */
  f_isIgnore(step: GuideCVO): boolean {
    return this.f_isPass(step.id) || !this.table.f_getGroupCVO(step.$_groupId);
  }
  f_checkToGuide2(step: GuideCVO, isTip = false, type = 0): void {
    if (this.f_isIgnore(step)) {
      if (!isTip) this.f_checkToGuide();
      return;
    }
    this.resetGuide();
    this.$_curGuideId = step.id;
    this.keepsViews = isTip;
    this.f_updateCurrent(step);
    this.trace(`-------------【新手指引】 start guide_id:${step.id}【${this.f_getGroupName(step.$_groupId)}】`);
    this.report(step);
    const index = isTip && type ? this.table.f_guideTypeIndex(step.id, type) : 0;
    if (!index) {
      this.f_checkNextGuide(!isTip);
      return;
    }
    // The player has already done this step, so continue with the next one.
    this.f_updateCurrent(this.table.f_get(step.id, index) ?? step);
    this.f_continueGuide(type);
  }
  private f_updateCurrent(step: GuideCVO): void {
    this.$_nextCVO = step;
    this.$_guideInfo.$_isGray = !!step.$_isGray;
    this.$_status = GuideStatus.$_WAITTING;
  }
  private report({ id, $_index }: GuideCVO): void {
    reports.send(ReportType.$_Guild, { lev: `${id}_${$_index}` });
  }

  /** Opens the screens that the current step needs, and enters the step. */
  f_checkNextGuide(hideViews = true): void {
    if (this.isClosed) return;
    const step = this.$_nextCVO;
    if (!step || !this.table.f_get(step.id, 1)?.f_isAllSatisfy()) {
      this.f_closeGuide();
      return;
    }
    this.f_guideView.f_showModal(true);
    if (hideViews) Manager_T.$_view.f_hideAll([...this.viewsToKeep(step), ViewId.PRELOAD]);
    if (openScreensFor(step)) this.f_nextStep();
  }
  private viewsToKeep({ id, $_groupId, f_isFirst }: GuideCVO): readonly number[] {
    const entry = GuideConst.f_getEnterViewGuideType($_groupId);
    if (f_isFirst && entry && this.table.f_hasGuideType(id, entry)) return [];
    return GuideConst.f_getGuideViewID($_groupId) ?? [];
  }
  f_checkContinueGuide(): void {
    if (this.$_nextCVO) this.f_checkNextGuide(!this.keepsViews);
  }

  // The current step

  /**
   * Enters the current step. Dialogues and the pictures of the story (`GuideGuochangView`) are opened here. For most
   * other steps, the open screens check whether they contain the target.
   */
  f_nextStep(isContinue = false): void {
    const step = this.$_nextCVO;
    if (!step || this.isClosed) return;
    this.$_isContinue = isContinue;
    this.$_status = GuideStatus.$_WAITTING;
    if (!this.canShowPointer) return;
    switch (step.$_guideType) {
      case GuideConst.$_TYPE_DUIBAI:
        this.f_guideView.f_checkShowGuide();
        break;
      case GuideConst.$_TYPE_STORY:
        if (Manager_T.$_view.f_isOpenning(ViewId.NPC_TALK)) break;
        controls.$_story.f_showStory(step.f_argNumber, () => this.f_continueGuide(GuideConst.$_TYPE_STORY));
        break;
      case GuideConst.$_TYPE_GUOCHANG:
        if (!Manager_T.$_view.f_isOpenning(ViewId.GUIDE_GUOCHANG)) {
          open(ViewId.GUIDE_GUOCHANG, step);
        }
        break;
      case GuideConst.$_TYPE_HERO_UP_COMBAT:
        if (pointAtHero(step, this.$_guideInfo)) this.f_showGuide();
        break;
      default:
        findTarget(() => this.$_status === GuideStatus.$_SHOWING || this.$_nextCVO !== step);
    }
  }

  /** Shows the pointer if the target of the current step can be tapped. */
  f_showGuide(): void {
    const isContinue = this.$_isContinue;
    this.$_isContinue = false;
    const step = this.$_nextCVO;
    if (!step || this.isClosed || this.$_status === GuideStatus.$_IDLE || !this.canShowPointer) return;
    this.$_guideInfo.f_updateBefore();
    if (this.isReachable()) this.draw(!!step.$_isGray);
    else if (isContinue && !this.$_guideInfo.$_isUpdatePos) this.f_nextStep();
  }
  /**
   * Marks the target of the current step, or an `area` of it. Call it from the screen that contains the target. `tap`
   * must do what a tap on the target does.
   *
   * If the screen can replace `target` by another object, do not use this method. Call `f_updateClickObj`,
   * `f_nextCallBack` and `f_showGuide` yourself.
   */
  pointAt(owner: object, target: DisplayObject | View_T, tap: () => void, area: Partial<Area> = {}): void {
    const info = this.$_guideInfo;
    info.f_updateClickObj(() => {
      info.f_updatePos(target, area.x, area.y);
      info.$_width = area.width ?? target.width;
      info.$_height = area.height ?? target.height;
    }, owner);
    info.f_nextCallBack(tap, owner);
    this.f_showGuide();
  }
  private draw(isGray: boolean): void {
    const { x, y, $_width, $_height } = this.$_guideInfo;
    this.$_status = GuideStatus.$_SHOWING;
    this.f_guideView.f_updatePos(x, y, $_width, $_height, true, true, isGray);
  }
  /** Returns true if the target exists and a touch would reach it. */
  private isReachable(): boolean {
    const { $_isUpdatePos, f_target: target, x, y, $_width, $_height } = this.$_guideInfo;
    if (!$_isUpdatePos) return false;
    // With a target of size 0, the player could not touch anything. Only dialogue steps continue after a tap anywhere.
    if (!$_width || !$_height) return this.f_curGuideType === GuideConst.$_TYPE_DUIBAI;
    const [middleX, middleY] = [x + $_width / 2, y + $_height / 2];
    const { width, height } = Manager_T.$_stage;
    // The pointer would block the whole screen, although the player may have to scroll to the target first.
    if (middleX < 0 || middleY < 0 || middleX >= width || middleY >= height) return false;
    if (!target) return true;
    const centre = Manager_T.$_layer.f_root.localToGlobal(middleX, middleY);
    if (!target.stage || !isInSight(target, centre)) return false;
    const view = this.$_guideView;
    // Ignore the cover, which disappears by itself.
    const hit = view ? view.withoutCover(() => stage.hit(centre.x, centre.y)) : stage.hit(centre.x, centre.y);
    return !hit || !isAboveTarget(hit, target);
  }
  /** Call when a view that contains the target has been resized. */
  f_afterResize(owner: unknown): void {
    if (this.isClosed || this.$_status !== GuideStatus.$_SHOWING || !this.$_guideInfo.f_isCurrentObj(owner)) return;
    this.$_guideInfo.f_updateBefore();
    if (this.$_guideInfo.$_isUpdatePos) this.draw(this.$_guideInfo.$_isGray);
  }

  /** Call when the player has done a step of this type. Does nothing if the current step has another type. */
  f_continueGuide(type: number, ms = STEP_COVER_TIME): void {
    // A logout also closes screens, which must not count as progress.
    if (!this.f_isGuiding(type) || !models.f_getLogin().$_isLogin) return;
    this.f_guideView.f_showModal(true, ms);
    this.f_updateNextCVO();
    this.f_afterGuideTypeEnd(type);
    if (!this.$_nextCVO) {
      this.f_closeGuide();
      return;
    }
    this.f_hideGuide();
    this.f_nextStep(true);
  }
  /** Makes the next step the current one. After the last step, completes the guide. */
  f_updateNextCVO(): void {
    const step = this.$_nextCVO;
    if (!step) return;
    const { id, $_index } = step;
    const name = this.f_getGroupName(step.$_groupId);
    this.$_lastCVO = step;
    this.$_guideInfo.f_clear();
    this.hiddenUntil = 0;
    this.uselessTaps = 0;
    const next = this.table.f_get(id, $_index + 1);
    if (next) {
      if (step.$_isMainStep && !this.$_isSave) {
        this.save(id);
        this.trace(`updateNextCVO ----------【新手指引】 save guide_id:${id}【${name}】`);
      }
      this.f_updateCurrent(next);
      this.report(next);
      this.trace(`----------【新手指引】 updateNextCVO guide_id:${id}, index:${next.$_index}【${name}】`);
      return;
    }
    this.f_afterPassGuide(id);
    if (!this.$_isSave) {
      this.save(id);
      this.trace(`updateNextCVO last ----------【新手指引】 save guide_id:${id}【${name}】`);
    }
    if (id === this.table.f_getLabel(Label.REPORTED)?.f_getNumber()) {
      GameManager.$_platform.f_exporOther(ExportConst.$_Guide_complete);
    }
    this.trace(`----------【新手指引】 一组结束 guide_id:${id}【${name}】, index:${this.$_guideInfo.$_guideIndex}`);
    this.$_curGuideId = 0;
    this.$_guideInfo.$_guideIndex = 0;
    this.$_nextCVO = null;
  }
  /** Called when a step has ended. Updates the idle reward box, which is hidden during some steps. */
  private f_afterGuideTypeEnd(type: number): void {
    if (type !== GuideConst.$_TYPE_MAINLINE_BOSS && type !== GuideConst.$_TYPE_HOOK_GAIN) return;
    models.f_getGame().$_home?.f_battle?.f_box.f_update();
  }

  /** Tells the server that a guide is completed. A tip can be completed while another guide is running. */
  private save(guide: number): void {
    if (guide === this.$_curGuideId) this.$_isSave = true;
    controls.$_login.f_newHand(guide);
  }
  /**
   * Call when the player has done what a step explains, before the step ends. If it is the main step of the guide, the
   * server is told now that the guide is completed.
   */
  f_checkSaveGuide(type: number): void {
    const step = this.$_nextCVO;
    if (!step?.$_isMainStep || this.$_isSave || !this.f_isGuiding(type)) return;
    this.save(step.id);
    const name = this.f_getGroupName(step.$_groupId);
    this.trace(`-----checkSaveGuide-----【新手指引】 save guide_id:${step.id}【${name}】`);
  }
  f_afterPassGuide(guide: number): void {
    this.$_guidePassObj.add(guide);
  }
  f_isPass(guide: number): boolean {
    return this.$_guidePassObj.has(guide);
  }

  // Hiding

  /** Hides the pointer. The guide keeps running. */
  f_hideGuide(): void {
    if (this.$_status !== GuideStatus.$_IDLE && !this.isClosed) this.$_status = GuideStatus.$_WAITTING;
    this.$_guideView?.f_closeGuide();
  }
  /** Ends the running guide, if any. */
  f_closeGuide(): void {
    this.$_guideView?.f_closeGuide();
    const last = this.$_lastCVO;
    this.resetGuide();
    this.$_lastCVO = last;
    if (!this.isClosed) this.$_status = GuideStatus.$_IDLE;
  }
  /**
   * Hides the pointer while the server processes a request. It appears again if the step is not done after `ms`
   * milliseconds.
   */
  f_checkHideGuide(type: number, ms = STEP_COVER_TIME): void {
    if (!this.f_isGuiding(type)) return;
    this.f_hideGuide();
    this.hiddenUntil = getTimer() + ms;
  }
  /** Hides the pointer. Call it when a pop-up appears that the player must close first. */
  f_checkHangup(): void {
    if (this.$_nextCVO) this.f_hideGuide();
  }
  /** Blocks all touches for `ms` milliseconds, because a guide is about to continue. */
  f_checkShowGuideModel(ms = COVER_TIME): void {
    if (!this.isClosed) this.f_guideView.f_showModal(true, ms);
  }
  f_closeGuideModal(): void {
    this.$_guideView?.f_showModal(false);
  }
  /** Hides the pointer and removes the cover, so that the player can use the battle controls. */
  f_battleShowGuide(): void {
    this.f_checkHangup();
    this.f_closeGuideModal();
  }
  f_battleShowGuide2(): void {
    this.f_checkHangup();
  }

  // Queries

  /** Returns true if the current step has this type. */
  f_isGuiding(type: number): boolean {
    return !this.isClosed && !!this.$_nextCVO && this.f_curGuideType === type;
  }
  /** Returns true if the current step has this type and its target can be marked now. */
  f_toCheckShowGuide(type: number): boolean {
    return this.f_isGuiding(type) && getTimer() >= this.hiddenUntil;
  }
  /**
   * Returns true if the current step has this type. If no guide is running, checks the first step of the next guide.
   */
  f_isToGuid(type: number): boolean {
    if (this.$_nextCVO) return this.f_isGuiding(type);
    return !this.isClosed && this.nextReadyStep?.$_guideType === type;
  }
  private get nextReadyStep(): GuideCVO | undefined {
    return this.$_toGuideList.find((step) => step.f_isAllSatisfy());
  }
  get f_isInGuiding(): boolean {
    return !this.isClosed && this.$_curGuideId !== 0;
  }
  f_isGuidingOrToGuide(): boolean {
    return this.f_isInGuiding || (!this.isClosed && !!this.nextReadyStep);
  }
  f_isShowing(part: number): boolean {
    return isShowing(part);
  }
  f_getGroupName(group: number): string {
    return this.table.f_getGroupCVO(group)?.$_name ?? `${group}`;
  }
  private trace(line: string): void {
    if (GameManager.$_config.f_isTrace) Manager_T.$_log.f_trace(LogType_T.$_INFO, line);
  }
}

/** Returns true if the touched object belongs to another screen that lies above the screen of the target. */
function isAboveTarget(hit: DisplayObject, target: DisplayObject): boolean {
  const [hitPath, targetPath] = [pathOf(hit), pathOf(target)];
  // Find the last common parent, and the two children of it that contain the objects.
  const depth = hitPath.findIndex((o, i) => o !== targetPath[i]);
  if (depth < 1 || depth >= targetPath.length) return false;
  const parent = hitPath[depth - 1] as Container;
  const { $_uiLayer, $_uiLayers, f_root } = Manager_T.$_layer;
  const containsScreens =
    parent === f_root || parent === $_uiLayer || $_uiLayers.includes(parent) || (!!parent.stage && parent === stage);
  return containsScreens && parent.$children.indexOf(hitPath[depth]) > parent.$children.indexOf(targetPath[depth]);
}
/** Returns false if the object is hidden, or if this point of it has been scrolled out of sight. */
function isInSight(o: DisplayObject, { x, y }: Point): boolean {
  return pathOf(o).every((part) => {
    const inside = part.globalToLocal(x, y);
    return part.visible && (!part.scrollRect || part.scrollRect.contains(inside.x, inside.y));
  });
}
/** Returns the object and all its parents, beginning with the outermost one. */
function pathOf(o: DisplayObject): DisplayObject[] {
  const path: DisplayObject[] = [];
  for (let p: DisplayObject | null = o; p; p = p.parent) path.unshift(p);
  return path;
}
