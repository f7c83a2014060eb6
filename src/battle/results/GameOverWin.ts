import { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { playSound } from '../../core/resources/playSound';
import { ViewId } from '../../core/ViewId';
import { type Container, type DisplayObject, skinned } from '../../engine';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import type { View_T } from '../../framework/ui/layered/View_T';
import type { EUIButton } from '../../framework/ui/widgets/parts/EUIButton';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import type { ItemEntry } from '../../items/icons/BaseDiamond';
import { MoneyConst } from '../../items/money/MoneyConst';
import { BattleEvent } from '../engine/BattleEvent';
import { type Gains, modes } from '../flow/modes';
import { centreLabel, placeExitButton, placeSmallButtons } from './buttonPositions';
import { ExpBar } from './ExpBar';
import { GameOverBase } from './GameOverBase';
import { GameOverWinSkin } from './skins';

const EXIT_LABEL = 'label_btn_tuicu_png';

/** Result screen for victories, in some modes also for defeats. Shows the gains, and buttons such as "next fight". */
export class GameOverWin extends skinned(GameOverBase, GameOverWinSkin) {
  $__gains: readonly ItemEntry[] = [];
  declare $__btnExit: EUIButton;
  declare $__btnNext: EUIButton;
  declare $__btnReplay: EUIButton;
  declare $__btnTongji: EUIButton;
  private bar: ExpBar | null = null;
  /** Action of the button "next". */
  private onNext: (() => unknown) | null = null;
  /** True if a button or the countdown closes the screen, false if a tap beside the screen does. */
  private isClosedByButton = false;
  /** Key of a text with the remaining seconds, which `$__timeTxt` shows. Empty if the mode has no such text. */
  f_timeKey = '';
  /** True if the player's own side has won. In a fight between two other players, true if the attacker has won. */
  get f_isWin(): boolean {
    const { $_isBattleWin: hasAttackerWon, isDefender } = this.model;
    return hasAttackerWon !== isDefender;
  }

  /**
   * True if the screen says that the player has won. In modes with `defeatScreen: 'victory'`, it also says so after a
   * defeat.
   */
  private get showsVictory(): boolean {
    return this.f_isWin || this.fight.defeatScreen === 'victory';
  }

  /** True if the player must choose a button, so that a tap beside the screen does not close it. */
  private get mustChoose(): boolean {
    return !this.isWatched && this.fight.stays;
  }

  override f_configUI(): void {
    super.f_configUI();
    playSound('win');
    this.$__btnExit = this.resultButton(this.$__btnExitBack, this.$__btnExitLabel);
    this.$__btnNext = this.resultButton(this.$__btnNextBack, this.$__btnNextLabel);
    this.$__btnReplay = this.resultButton(this.$__btnReplayBack, this.$__btnReplayLabel);
    this.$__btnTongji = this.resultButton(this.$__btnTongjiBack, this.$__btnTongjiLabel);
    // If a tap anywhere closes the screen, the exit button takes no touches.
    this.$__btnExit.f_touchEnabled = this.mustChoose;

    const isLost = !this.showsVictory;
    this.$_rays.visible = this.$_shenglitu.visible = this.$_liziplay.visible = !isLost;
    this.$_shenglitu1.visible = isLost;
    (isLost ? this.open1 : this.open).play();

    this.$__itemBg.url = GameManager.$_path.f_getCommPath('comm_overBg');
    this.$__clickDes.x = this.$__count > 0 ? 263 : 284;
    this.$__cdTxt.visible = this.$__count > 0;
    this.$__cdTxt.text = `${this.$__count}S`;
    this.$__normalLayer.visible = true;
    for (const part of [this.$__molongLayer, this.$__expLayer, this.$_guildMingLayer]) part.visible = false;
    for (const part of [this.$__tipLeft, this.$__tipRight, this.$__tipCenter]) part.visible = false;
    this.$__tipTxt1.visible = this.$__tipTxt2.visible = false;
    this.f_label(EXIT_LABEL);
    this.f_initData();
    models.f_getGame().f_afterBattle(true);
  }

  // Gains

  private f_initData(): void {
    const { end } = this;
    const mode = modes.of(this.$__sceneType);
    this.f_setData(controls.$_battle.f_gains);
    this.onNext = (end && mode.next?.(end)) || null;
    this.$__btnNext.f_visible = !!this.onNext;
    if (end) mode.draw?.(this, end);
  }
  /** Shows the gains that the server has sent. If it has not sent any, shows those that the mode returns. */
  f_setData(serverGains?: Gains): void {
    if (!this.$_isDrawInit) return;
    const gains = this.end && (serverGains ?? this.fight.gains(this.end));
    const text = typeof gains === 'string' ? gains : '';
    this.$__gains = typeof gains === 'string' || !gains ? [] : gains;
    this.$__yaowangtext.visible = !!text;
    HtmlUtil_T.f_setHtml(this.$__yaowangtext, text);
    this.f_invalidate(InvalidationType_T.$_DATA);
  }

  // Called by the modes

  /** Adds a part, which is released together with the screen. */
  f_add<T extends DisplayObject & { f_dispose(): void }>(part: T, x = 0, y = 0, parent: Container = this): T {
    part.x = x;
    part.y = y;
    return this.own(parent.addChild(part));
  }
  /** Does the same as `f_add` for a `View_T`. */
  f_put<T extends View_T>(part: T, parent: Container = this): T {
    return this.addOwned(part, parent);
  }
  /** Adds a button that closes the screen and then calls `then`. */
  f_addChoice(back: DisplayObject, label: DisplayObject, then?: () => void): void {
    this.button(
      () => {
        this.f_decide();
        then?.();
      },
      back,
      label,
    );
  }
  /** Moves the rewards down to make room for parts that the mode adds. */
  f_lowerGains(): void {
    this.$__gainsRow.y = 748;
    this.$__itemBg.y = 735;
  }
  /** Sets the picture that is the label of a button, by default of the exit button. */
  f_label(source: string, back = this.$__btnExitBack, label = this.$__btnExitLabel): void {
    label.source = source;
    centreLabel(back, label);
  }
  /** Shows the player's experience bar and fills it by the gained experience. */
  f_showExp(): void {
    this.$__expLayer.visible = true;
    this.bar = this.own(new ExpBar(this));
    this.bar.f_doAnim(countOf(this.$__gains, MoneyConst.$_ITEM_EXP));
  }

  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.f_drawData();
  }
  private f_drawData(): void {
    this.$__gainsRow.items = this.$__gains;
    this.$__itemBg.visible = !this.$__yaowangtext.visible;
    this.$__tip.visible = this.$__itemBg.visible && !this.$__tipCenter.visible;
    if (this.isWatched) this.f_hideRecordUI();
    else {
      const { replay, damage } = this.fight.buttons;
      this.$__btnReplay.f_visible = replay;
      this.$__btnTongji.f_visible = damage;
    }
    placeExitButton(this.$__btnExit, this.$__btnNext.f_visible);
    this.f_drawLayout();
  }
  /** Hides experience, statistics and other parts that are not shown for a fight that the player has only watched. */
  private f_hideRecordUI(): void {
    this.$__molongLayer.visible = this.$__expLayer.visible = this.$__commLayer.visible = false;
    this.$__normalLayer.visible = true;
    for (const button of [this.$__btnNext, this.$__btnTongji, this.$__btnReplay]) button.f_visible = false;
  }
  f_drawLayout(): void {
    placeSmallButtons([
      [this.$__btnReplay, this.$__btnReplayLabel],
      [this.$__btnTongji, this.$__btnTongjiLabel],
    ]);
  }

  // Buttons and countdown

  override f_onBtnClick(button: EUIButton): void {
    if (button === this.$__btnNext) this.f_goOn(ViewId.GAME_OVER_WIN, this.onNext);
    else if (button === this.$__btnReplay) this.f_replay(ViewId.GAME_OVER_WIN, this.model.$_isBattleWin);
    else if (button === this.$__btnTongji) {
      this.f_showDamage(this.showsVictory);
      this.f_announce();
    } else this.f_decide();
  }
  /** Closes the screen after a tap on a button or at the end of the countdown. */
  f_decide(): void {
    this.isClosedByButton = true;
    Manager_T.$_view.f_hide(ViewId.GAME_OVER_WIN, false, true);
  }

  override f____render(): void {
    this.$__cdTxt.text = `${this.$__count}S`;
    if (this.f_timeKey) this.$__timeTxt.text = word(this.f_timeKey, this.$__count);
    if (this.$__count-- > 0) return;
    const { end } = this;
    const { timeUp } = modes.of(this.$__sceneType);
    if (!end || !timeUp) {
      this.record.f_isReplayRecord = false;
      this.f_decide();
      return;
    }
    this.f_goOn(ViewId.GAME_OVER_WIN, () => timeUp(end));
  }
  override f_hide(flag = false): boolean {
    return !(flag && this.mustChoose && !this.isClosedByButton) && super.f_hide(flag);
  }

  override f_dispose(): void {
    models.f_getAimTask().raise(BattleEvent.$_GAME_OVER_WIN_DISPOSE);
    this.bar = null;
    this.$__gains = [];
    this.onNext = null;
    super.f_dispose();
  }
}

/** Returns the amount of an item among the gains. */
function countOf(gains: readonly ItemEntry[], item: number): number {
  for (const gain of gains) {
    if (Array.isArray(gain) && gain[0] === item) return gain[1];
    if (gain instanceof GainLossVO && gain.$_baseId === item) return gain.num;
  }
  return 0;
}
