import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { DisplayObject } from '../../engine';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { ViewExtArgKey_T, ViewOpenType_T } from '../../framework/ui/ViewConst';
import type { EUIButton } from '../../framework/ui/widgets/parts/EUIButton';
import { ScreenView } from '../../framework/ui/widgets/screens/ScreenView';
import { GuideConst } from '../../home/guide/GuideConst';
import { BattleEvent } from '../engine/BattleEvent';
import { type End, modes } from '../flow/modes';
import { isWatched } from '../flow/ResultScreens';
import { State } from '../flow/State';
import { DamageView } from './DamageView';

const SECOND = 1000;

/**
 * Base of the result screens. They close when the player taps beside them or when the countdown ends. Then the screen
 * from which the fight was entered opens again.
 */
export abstract class GameOverBase extends ScreenView {
  /** Mode of the fight, one of `SceneType`. */
  $__sceneType = 0;
  /** Remaining seconds of the countdown. */
  $__count = 0;
  /** If true, the previous scene does not open when the screen closes, because another fight or a replay follows. */
  $__notBackLastScene = false;

  protected get model() {
    return models.f_getBattle();
  }
  protected get record() {
    return models.f_getRecord();
  }
  protected get fight() {
    return this.model.f_fight;
  }
  /** Outcome of the fight. Null if the player has only watched it. */
  protected get end(): End | null {
    return this.isWatched ? null : controls.$_battle.f_end;
  }
  /** True for a fight that the player has only watched: a past one, or one between other players. */
  protected get isWatched(): boolean {
    return isWatched();
  }

  /** False, so that a tap on the result screen has the same effect as a tap beside it. */
  protected override get blocksTouches(): boolean {
    return false;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$__sceneType = this.model.$_curType;
    this.$__count = this.fight.countDown;
    this.f_countOn();
    this.f_invalidate(InvalidationType_T.$_DATA);
    Manager_T.$_sound.f_stopBackSound();
    const guide = models.f_getGuide();
    guide.f_checkHideGuide(guide.f_curGuideType, 10);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.model, BattleEvent.$_BATTLE_DAMAGE_CLOSE, this.f_countOn);
  }

  // Countdown. It pauses while the player looks at the statistics

  protected f_countOn(): void {
    if (this.fight.countDown <= 0) return;
    Manager_T.$_render.f_add(this.f____render, this, SECOND);
    this.f____render();
  }
  protected f_countOff(): void {
    Manager_T.$_render.f_remove(this.f____render, this);
  }
  /** Called every second of the countdown. */
  abstract f____render(): void;

  // Buttons

  abstract f_onBtnClick(button: EUIButton): void;

  protected resultButton(back: DisplayObject, label: DisplayObject): EUIButton {
    return this.button((_e, which) => this.f_onBtnClick(which), back, label);
  }
  protected f_replay(view: number, isWin: boolean): void {
    this.$__notBackLastScene = true;
    Manager_T.$_view.f_hideAll();
    Manager_T.$_view.f_hide(view);
    controls.$_record.f_playCurRecord(isWin);
  }
  protected f_showDamage(isWin: boolean): void {
    this.f_countOff();
    Manager_T.$_tip.f_show(DamageView).f_setData(isWin);
  }

  // Leaving

  /**
   * Closes the result screen without returning to the previous scene. Then calls `next`, which begins another fight or
   * opens a screen, and shows a new level above it unless `next` returns false.
   */
  protected f_goOn(view: number, next?: (() => unknown) | null): void {
    this.$__notBackLastScene = true;
    const { record } = this;
    Manager_T.$_view.f_hideAll();
    record.f_isReplayRecord = false;
    Manager_T.$_view.f_hide(view);
    if (next?.() !== false) this.f_announce();
  }
  /** Shows the level-up window if the player has reached a new level during the fight. */
  protected f_announce(): void {
    models.f_getGongnengYugao().f_checkShowLevUp();
  }

  /** `flag` is true if the player returns to the screen from which he has entered or watched the fight. */
  override f_hide(flag = false): boolean {
    if (flag) this.f_leave();
    else if (!this.$__notBackLastScene) models.f_getScene().f_backLastScene();
    // Leaving may close all windows, so the level-up window opens afterwards. If another fight follows, `f_goOn` opens
    // it. If a replay follows, it opens after the replay.
    if (flag || !this.$__notBackLastScene) this.f_announce();
    this.f_checkNextGuide();
    this.f_dispose();
    return true;
  }
  private f_leave(): void {
    const { model, record } = this;
    // Read these values first, because ending the replay resets them.
    const { isWatched } = this;
    const { $_lastSceneId, $_lastViewId } = record;
    Manager_T.$_view.f_hide(ViewId.PVP_BATTLE);
    record.f_isReplayRecord = false;
    const isWin = model.$_isBattleWin;
    if (isWatched) {
      model.f_battleType = State.$_AUTO_HOOK;
      models.f_getScene().f_backLastScene();
      this.f_backToReport($_lastSceneId, $_lastViewId);
    } else modes.leave(this.$__sceneType, isWin);
  }
  /** Returns to the screen from which the player has watched the fight. */
  private f_backToReport(scene: number, view: number): void {
    const { map } = controls;
    if (scene) map.f_enterMap(scene);
    if (Manager_T.$_view.f_backToExtViews(ViewExtArgKey_T.$_KEY1, view)) return;
    if (view) {
      trace(`------------- backLastView 返回界面 viewID:${view}`);
      Manager_T.$_view.f_show(view, null, ViewOpenType_T.$_MANUAL_BACK);
    } else {
      trace('------------- backLastView 返回界面挂机场景');
      map.f_showOnHook(true);
    }
  }
  private f_checkNextGuide(): void {
    const guide = models.f_getGuide();
    const type = GUIDES_TO_FIGHTS.find((step) => guide.f_isGuiding(step));
    if (type) guide.f_continueGuide(type);
  }

  override f_dispose(): void {
    this.f_countOff();
    controls.$_sound.f_playMapBackSound();
    super.f_dispose();
  }
}

/** Guides that lead the player to a fight. They continue when the result screen closes. */
const GUIDES_TO_FIGHTS = [
  GuideConst.$_TYPE_MAINLINE_BOSS,
  GuideConst.$_TYPE_WUJIN_COMBAT,
  GuideConst.$_TYPE_ARENA_COMBAT,
  GuideConst.$_TYPE_FUBEN_COMBAT,
  GuideConst.$_TYPE_VIVO_COMBAT,
];

function trace(line: string): void {
  if (GameManager.$_config.f_isTrace) Manager_T.$_log.f_trace(LogType_T.$_DEBUG, line);
}
