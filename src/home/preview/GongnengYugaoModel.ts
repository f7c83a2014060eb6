import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Ease, Tween } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import { GuideConst } from '../guide/GuideConst';
import { OpenIconPos } from './OpenIconPos';
import { announcedFunctions } from './openings';

/** The level-up screen is only shown from this role level on. */
const MIN_CELEBRATED_LEVEL = 6;
/** A function is not announced if it opens more than this many levels later. */
const MAX_LEVELS_AHEAD = 100;

/** Milliseconds until the level-up screen opens. */
const LEVEL_DELAY = 300;
/** Milliseconds in which an icon flies to its position on the home screen. */
const FLIGHT_TIME = 1000;
/** Milliseconds for which touches are blocked before the guide continues. */
const GUIDE_DELAY = 500;

/** Id of the row (`f_getGnygConst`) that says at which levels the home screen announces functions. */
const LEVEL_RANGE_ROW = 1;
/** Id of the row (`f_getGuide`) with the level from which the game recommends the first recharge. */
const FIRST_CHARGE_LEVEL_ROW = 10;

/** Picture of a flying icon, and the position and size with which it starts. */
interface IconBounds {
  source: Image_T['source'] | string | null;
  x: number;
  y: number;
  width: number;
  height: number;
}

/**
 * Announces new functions. The home screen shows the function that opens next. After a level-up, a screen celebrates
 * the new level as soon as no battle result or reward list is open. Back in the city, the
 * functions that open at exactly the new level are shown one after the other, and each icon flies to its position on
 * the home screen. After the last one, the guide continues.
 */
export class GongnengYugaoModel extends BaseModel_T {
  /** True while the level-up screen is about to open. */
  declare $_isToShow: boolean;
  /** True while a battle result or a reward list delays the level-up screen. */
  declare $_isDelayShow: boolean;
  /**
   * True from the opening of the level-up screen until all functions of the new level have been shown. While an icon is
   * flying, the value is false, and `continuesAfterFlight` keeps the previous one.
   */
  declare $_isLevelUp: boolean;
  /** Value of `$_isLevelUp` before an icon began to fly. */
  declare private continuesAfterFlight: boolean;
  /** Id of the unlock rule of the function that is shown or was shown last. */
  declare $_curOpenId: number;
  /** The icon that is flying to its position on the home screen. */
  declare $_effImg: Image_T | null;
  /** The flash that plays when the icon arrives. */
  declare $_boomAni: Animation_T | null;

  override f_init(): void {
    this.$_isToShow = false;
    this.$_isDelayShow = false;
    this.$_isLevelUp = false;
    this.continuesAfterFlight = false;
    this.$_curOpenId = 0;
    if (this.$_effImg || this.$_boomAni) this.f_stopItemEff();
    this.$_effImg = null;
    this.$_boomAni = null;
    Manager_T.$_render?.f_removeAll(this);
  }
  private get level(): number {
    return models.$_role?.f_level ?? 0;
  }

  // Announced functions

  /** Returns the functions that open at the current level or later and are already announced. */
  f_getShowOpenId(): number[] {
    return announcedFunctions()
      .filter(({ level, rule }) => level >= this.level && rule.$_showLv <= this.level)
      .map(({ rule }) => rule.id);
  }
  /** Returns the functions with the lowest level above the player's, or undefined if none are left. */
  f_getNextOpenId(): number[] | undefined {
    const ahead = announcedFunctions().filter(
      ({ level }) => level > this.level && level <= this.level + MAX_LEVELS_AHEAD,
    );
    if (!ahead.length) return undefined;
    return ahead.filter(({ level }) => level === ahead[0].level).map(({ rule }) => rule.id);
  }
  /**
   * Returns the one function that the home screen announces. Functions with `$_showId` 1 in the table are preferred.
   */
  f_getNextOneOpenId(): number | undefined {
    const next = this.f_getNextOpenId();
    return next?.findLast((id) => GameManager.cvo.f_getOpen().f_getCVO(id)?.$_showId === 1) ?? next?.[0];
  }
  /** Returns the functions that open at the player's present level. */
  f_getCurOpenId(): number[] {
    return announcedFunctions()
      .filter(({ level }) => level === this.level)
      .map(({ rule }) => rule.id);
  }

  // Announcement of the next function on the home screen

  private get levels(): readonly number[] {
    return GameManager.cvo.f_getGnygConst().f_getCVO(LEVEL_RANGE_ROW)?.f_analysisLevel() ?? [0, 0];
  }
  f_isOpen(): boolean {
    return this.level >= this.levels[0];
  }
  f_isClose(): boolean {
    return !this.f_getNextOneOpenId() || this.level >= this.levels[1];
  }
  f_showLeftCenter(): boolean {
    return this.f_isOpen() && !this.f_isClose();
  }

  // Level-up

  /** Returns false while a new level or a new function is shown. Meanwhile, the guide has to wait. */
  f_isCanGuide(): boolean {
    return !this.$_isToShow && !this.$_isDelayShow && !this.isShowing && !this.$_effImg;
  }
  private get isShowing(): boolean {
    return [ViewId.GONGXI_SHENGJI, ViewId.FUNCTION_OPEN].some((view) => Manager_T.$_view.f_isOpenning(view));
  }
  /** Prepares the level-up screen. */
  override f_newLevel(): void {
    this.$_isToShow = true;
    Manager_T.$_render.f_add(this.f_toShowLevelUp, this, LEVEL_DELAY, 1, null, true);
  }
  private f_toShowLevelUp(): void {
    // Wait for the result screen of a fight, and for the story that may precede it.
    if (controls.$_battle.f_isWaiting || models.f_getStory().$_isPlayStory) {
      this.f_newLevel();
      return;
    }
    this.$_isToShow = false;
    const { GAME_OVER_WIN, DI_LAO_OVER_WIN, GONG_XI_HUO_DE } = ViewId;
    if ([GAME_OVER_WIN, DI_LAO_OVER_WIN, GONG_XI_HUO_DE].some((view) => Manager_T.$_view.f_isOpenning(view)))
      this.$_isDelayShow = true;
    else this.f_doShowLevelUp();
  }
  private f_doShowLevelUp(): boolean {
    this.$_isDelayShow = false;
    if (this.level < MIN_CELEBRATED_LEVEL) return false;
    open(ViewId.GONGXI_SHENGJI);
    return true;
  }
  /** Opens the waiting level-up screen, if any. Call it when a battle result or a reward list has been closed. */
  f_checkShowLevUp(): void {
    if (!this.$_isDelayShow || !this.f_doShowLevelUp()) this.f_delayCheckGuide();
  }

  // Opened functions

  /** Shows the next function that has opened. Returns true if something is shown. */
  override f_popUp(isInCity: boolean): boolean {
    return isInCity && this.f_openFunctionView();
  }
  f_openFunctionView(): boolean {
    if (!isInGame()) return false;
    // The last function may still be on the screen, or its icon may be flying.
    if (this.isShowing || this.$_effImg) return true;
    const opened = this.$_isLevelUp ? this.f_getCurOpenId() : [];
    const next = opened[opened.indexOf(this.$_curOpenId) + 1];
    if (!next) {
      this.$_isLevelUp = false;
      return this.f_delayCheckGuide();
    }
    this.$_curOpenId = next;
    open(ViewId.FUNCTION_OPEN);
    if (next === OpenCVO.DAILY_TASKS) models.f_getDailyTask().f_invalidCheckRed();
    return true;
  }

  /** Lets an icon fly to its position on the home screen. `rule` is by default the function that was shown last. */
  f_playerItemEffect(icon: IconBounds, rule = 0): void {
    if (!isInGame()) return;
    // Use `||=`, because `$_isLevelUp` is already false if another icon is still flying.
    this.continuesAfterFlight ||= this.$_isLevelUp;
    this.$_isLevelUp = false;
    this.f_stopItemEff();
    const { x, y, width, height } = icon;
    const image = Manager_T.$_component.f_createImage(icon.source, x, y, width, height);
    this.$_effImg = image;
    for (const layer of image.f_layers) Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_ALERT, layer);
    const target = new OpenIconPos(rule || this.$_curOpenId);
    const position = { x: target.x - width / 2, y: target.y - height / 2 };
    models.f_getGuide().f_checkShowGuideModel(FLIGHT_TIME);
    Tween.get(image)
      .to(position, FLIGHT_TIME, Ease.quadOut)
      .call(() => this.playArrival(target));
  }
  private playArrival({ x, y }: OpenIconPos): void {
    const light = GameManager.$_animation.f_createEffect('gnkq_qiehuan2', false);
    this.$_boomAni = light;
    light.f_move(x, y);
    for (const layer of light.f_layers) Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_ALERT, layer);
    const finish = () => {
      this.f_stopItemEff();
      models.f_getGuide().f_checkHangup();
      // The player may have reached another level during the flight.
      this.$_isLevelUp ||= this.continuesAfterFlight;
      this.continuesAfterFlight = false;
      this.f_openFunctionView();
    };
    light.f_setPlayCompleteFun(finish, this);
    // Continue as well if the effect cannot be loaded.
    light.f_fail(finish, this);
  }
  f_stopItemEff(): void {
    if (this.$_effImg) Tween.removeTweens(this.$_effImg);
    this.$_effImg?.f_removeFromParent(true);
    this.$_boomAni?.f_removeFromParent(true);
    this.$_effImg = null;
    this.$_boomAni = null;
  }

  /**
   * Continues a running guide. If no guide is running, may start the guide to adventures or to the first recharge.
   * Returns true if a new guide has started.
   */
  private f_delayCheckGuide(): boolean {
    const guide = models.f_getGuide();
    if (guide.f_isInGuiding) {
      guide.f_checkShowGuideModel(GUIDE_DELAY);
      Manager_T.$_render.f_add(guide.f_checkContinueGuide, guide, 1, 1);
      return false;
    }
    if (guide.f_checkShowMxGuide()) return true;
    const minLevel =
      GameManager.cvo.f_getGuide().f_getLabel(FIRST_CHARGE_LEVEL_ROW)?.f_getNumber() ?? Number.POSITIVE_INFINITY;
    const { $_GROUP_FIRST_CHARGE, $_TYPE_HOME_FIRST_CHARGE } = GuideConst;
    if (this.level < minLevel || !guide.f_checkToGuideTips($_GROUP_FIRST_CHARGE, $_TYPE_HOME_FIRST_CHARGE))
      return false;
    open(ViewId.CHAOZHISHOUCHONG);
    return true;
  }

  /** Shows the first function of the present level again. Called by keyboard shortcuts for testers. */
  f_openTest(_level?: number): void {
    const [first] = this.f_getCurOpenId();
    if (!first) return;
    this.$_curOpenId = first;
    open(ViewId.FUNCTION_OPEN);
  }
}

function isInGame(): boolean {
  return models.f_getLogin().$_isLogin && !Manager_T.$_view.f_isOpenning(ViewId.LOGIN);
}
