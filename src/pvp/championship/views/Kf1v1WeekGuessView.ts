/*
 * Draws one fight out of the model's list of fights for betting and lets the player page through
 * them, bet on a side or watch the recorded fight. Drawing and clicks get their data through
 * f_getGuessInfo, f_getRoleList, f_getWheel and f_getWinRid, so a subclass that overrides these
 * shows another fight with the same code. Events of the model redraw the tab only while it is
 * shown. The position in the list is kept in $_guessIdx and is brought into range by shownIndex
 * before use.
 */
import { FULL_RATE } from '../../../core/config/rates';
import { open } from '../../../core/links/open';
import { isPending } from '../../../core/net/message';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { CrossPvpEvent } from '../../crossladder/CrossPvpConst';
import { Kf1v1WeekGuessCMD } from '../messages';
import { type Kf1v1RoleInfo, type Kf1v1WheelGuess, watch } from '../records';
import { Kf1v1WeekGuessViewSkin } from '../skins';
import { roundTime, WeekView } from './WeekView';

/**
 * A function, so the model is looked up at each use and not once when the module loads.
 */
const model = () => models.f_getCrossPvp();
/** Value of `$_guessIdx` for the last fight in the list. */
const LAST = -1;
type Side = 0 | 1;
const SIDES: readonly Side[] = [0, 1];

/** Tab with the fights of the current round on which players can bet. It shows one fight at a time. */
export class Kf1v1WeekGuessView extends skinned(WeekView, Kf1v1WeekGuessViewSkin) {
  /** 1-based index of the fight that the tab shows, or LAST. */
  $_guessIdx: number = LAST;

  // Overridden by `Kf1v1WeekWarView`, the tab with the live fight

  f_getGuessInfo(): Kf1v1WheelGuess | undefined {
    const { $_guessList: slots } = model();
    // An empty list gives undefined here, for LAST as well as for a number, and the callers handle
    // that.
    return slots[this.shownIndex(slots.length) - 1];
  }
  f_getRoleList(): readonly Kf1v1RoleInfo[] {
    return this.f_getGuessInfo()?.$_guessTarList ?? [];
  }
  f_getWheel(): number {
    // Without a fight, the current round of the championship stands in.
    return this.f_getGuessInfo()?.$_wheel ?? model().$_weekWheel;
  }
  f_getWinRid(): number {
    return this.f_getGuessInfo()?.$_winRid ?? 0;
  }
  protected f_doClickBtn(): void {
    open(ViewId.KF1V1_WEEK_JC);
  }
  protected get f_events(): readonly string[] {
    return [CrossPvpEvent.$_WEEK_GUESS, CrossPvpEvent.$_WEEK_GUESS_INFO];
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(() => this.f_doClickBtn(), this.$_btnBack, this.$_btnLabel1, this.$_btnLabel2);
    this.button(() => this.f_getRoleList()[0]?.f_showLook(), this.$_btnLook0);
    this.button(() => this.f_getRoleList()[1]?.f_showLook(), this.$_btnLook1);
    this.button(this.f_doPlayRecord, this.$_btnPlay);
    this.button(() => this.changeFight(-1), this.$_btnLeft);
    this.button(() => this.changeFight(1), this.$_btnRight);
    this.button(() => this.f_onGuessRole(0), this.$_btnGuess0);
    this.button(() => this.f_onGuessRole(1), this.$_btnGuess1);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    // f_events is a getter, so a subclass can replace these two events while the round event
    // stays.
    this.follow(model(), [CrossPvpEvent.$_WEEK_WHEEL_INFO, ...this.f_events], this.redrawIfVisible);
  }
  override f_switch(isShown: boolean): void {
    // The panel calls f_switch(true) again on a tab that is already open. Testing $_isShow before
    // the base class handles the switch keeps the chosen fight in that case; only reopening the
    // tab goes back to the last one.
    if (isShown && !this.$_isShow) this.$_guessIdx = LAST;
    super.f_switch(isShown);
  }
  override f_countdownRender(phase: number, seconds: number): void {
    if (this.$_isShow && this.$_cdTxt) this.$_cdTxt.text = roundTime(phase, seconds);
  }

  // Choosing a fight

  /** Returns the 1-based index of the fight to show if there are `count` fights. */
  private shownIndex(count: number): number {
    // With 5 fights, LAST gives 5, 7 gives 5 and 0 gives 1. With no fights, LAST gives 0 and a
    // number gives 1.
    return this.$_guessIdx === LAST ? count : Math.max(1, Math.min(count, this.$_guessIdx));
  }
  private changeFight(by: number): void {
    const count = model().$_guessList.length;
    // Starts from the fight on display, not from LAST itself: with 5 fights, one step left of LAST
    // gives 4. At either end the index stays as it is.
    this.$_guessIdx = Math.max(1, Math.min(count, this.shownIndex(count) + by));
    this.drawLater(this.f_drawData);
  }

  // Drawing

  private redrawIfVisible(): void {
    if (this.$_isShow) this.f_drawData();
  }
  protected override f_drawData(): void {
    // A hidden layer counts as no fights, which hides both arrows and leaves $_guessIdx untouched.
    const count = this.$_guessLayer.visible ? model().$_guessList.length : 0;
    // Turns LAST into a fixed number. If 3 fights are drawn and a fourth arrives, the tab stays on
    // the third and the right arrow appears.
    if (count) this.$_guessIdx = this.shownIndex(count);
    this.$_btnLeft.visible = count > 0 && this.$_guessIdx > 1;
    this.$_btnRight.visible = count > 0 && this.$_guessIdx < count;
    // Closes the dialog for the amount as soon as the fight on display no longer accepts bets.
    if (!model().f_isGuessTime(this.f_getGuessInfo())) Manager_T.$_view.f_hide(ViewId.KF1V1_WEEK_GUESS_SURE);
    this.$_titleTxt.text = model().f_getWheelTitle(model().$_weekWarType, model().$_weekWheel);
    for (const side of SIDES) this.drawSide(side);
    this.f_drawGuess();
  }
  private drawSide(side: Side): void {
    const player = this.f_getRoleList()[side];
    this[`$_nameTxt${side}`].text = this[`$_guessNameTxt${side}`].text = player?.$_showName ?? '';
    this[`$_winImg${side}`].visible = !!player && this.f_getWinRid() === player.rid;
    this[`$_icon${side}`].player = player?.player;
    this[`$_power${side}`].value = player?.fc ?? 0;
    // A rate of 0 or a missing player leads to an empty text below.
    const rate = player && GameUtil.f_fixNumber(player.$_guessRate / FULL_RATE, 2);
    this[`$_rateTxt${side}`].text = rate ? word('kf1v1WeekIV33', rate) : '';
    this[`$_chosen${side}`].visible = !!player && this.f_getGuessInfo()?.$_guessRid === player.rid;
    this.$_figures.show(side, player?.$_heroCombats);
  }
  protected f_drawGuess(): void {
    const [left, right] = this.f_getRoleList().map(({ $_guessRate }) => $_guessRate);
    // Rates of 3 and 1 give the left side 3/4, so a background 200 wide gets a bar of 150. If a
    // player is missing, the sum is NaN, the comparison fails and the bar is drawn at half.
    const share = left + right > 0 ? left / (left + right) : 1 / 2;
    this.$_rateBar.width = Math.floor(this.$_rateBack.width * share);
  }

  // Actions of the player

  private f_onGuessRole(side: Side): void {
    const slot = this.f_getGuessInfo();
    const player = slot?.$_guessTarList[side];
    if (!model().f_isGuessTime(slot, true) || !slot || !player) return;
    const previous = slot.f_guessRoleInfo;
    // One bet per fight: an earlier bet is only reported, with its player and amount. While a bet
    // is still waiting for its answer, the dialog stays closed, since the model may not know of
    // that bet yet.
    if (previous) FloatMsg.f_show(word('kf1v1WeekIV47', previous.$_showName, slot.$_guessNum));
    else if (!isPending(Kf1v1WeekGuessCMD)) open(ViewId.KF1V1_WEEK_GUESS_SURE, player, slot);
  }
  private f_doPlayRecord(): void {
    const [first, second] = this.f_getRoleList();
    const winner = this.f_getWinRid();
    // A replay needs both players, and the model has to accept the round and its winner.
    if (first && second && model().f_isBatleTime(this.f_getWheel(), winner, true)) {
      watch(first, second, first.rid === winner, 0);
    }
  }
}
