/*
 * Lets the player set a stake between 0 and the maximum, shows the gain it would bring, and sends
 * the bet. The amount changes only through f_setJcNum, which applies the bounds: the step buttons,
 * the button for the maximum and the drawing all go through it. On confirmation, f_onSure reads
 * the stored player, fight and amount and checks the betting time before it sends.
 */
import { FULL_RATE } from '../../../core/config/rates';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { WeekLabel } from '../ChampionshipConst';
import type { Kf1v1RoleInfo, Kf1v1WheelGuess } from '../records';
import { Kf1v1WeekGuessSureSkin } from '../skins';

/**
 * While the player holds down the + or - button, the bet changes repeatedly, in growing steps. Returns the size of the
 * nth step in betting coins.
 */
export function stepOf(n = 1): number {
  if (n <= 10) return 1;
  // From 11 to 30 the step grows with every second count: 11 gives 9, 12 and 13 give 29, 30 gives
  // 209. After that each count adds 50, beginning with 1059 at 31.
  return n <= 30 ? 20 * Math.floor((n - 10) / 2) + 9 : 50 * (n - 10) + 9;
}
/** Returns the highest bet that the player can place. */
export function f_getMaxGuess(): number {
  const held = models.$_role?.f_kf1v1Guess ?? 0;
  const maxCount = GameManager.cvo.f_getKf1v1Week().f_number(WeekLabel.BET);
  // A limit of 0, which f_number also returns for a missing setting, means that there is none:
  // with 500 coins held, a limit of 300 gives 300 and a limit of 0 gives 500.
  return maxCount > 0 ? Math.min(held, maxCount) : held;
}

/** Dialog in which the player chooses the amount of a bet. */
export class Kf1v1WeekGuessSure extends skinned(ScreenView, Kf1v1WeekGuessSureSkin) {
  private player: Kf1v1RoleInfo | null = null;
  private slot: Kf1v1WheelGuess | null = null;
  $_guessNum = 0;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_close);
    this.button(this.close, this.$_btnCancel);
    this.addStepButton(this.$_btnMinus, -1);
    this.addStepButton(this.$_btnPlus, 1);
    // Passes all coins held; f_setJcNum lowers the amount to the limit if there is one.
    this.button(() => this.f_setJcNum(models.$_role?.f_kf1v1Guess ?? 0), this.$_btnMax);
    this.button(this.f_onSure, this.$_btnSure);
    this.drawLater(this.f_drawData);
  }
  private addStepButton(part: Kf1v1WeekGuessSure['$_btnPlus'], direction: 1 | -1): void {
    const button = this.button(() => this.f_setJcNum(this.$_guessNum + direction), part);
    button.f___longClick((_button: EUIButton, _isOver: boolean, _isStopped: boolean, n?: number) => {
      this.f_setJcNum(this.$_guessNum + direction * stepOf(n));
    }, this);
  }
  override f_show(player?: Kf1v1RoleInfo, slot?: Kf1v1WheelGuess): void {
    super.f_show();
    if (player && slot) this.f_setData(player, slot);
  }
  f_setData(player: Kf1v1RoleInfo, slot: Kf1v1WheelGuess): void {
    this.player = player;
    this.slot = slot;
    this.drawLater(this.f_drawData);
  }

  private f_drawData(): void {
    if (!this.player) return;
    this.$_nameTxt.text = this.player.$_showName;
    const maxCount = f_getMaxGuess();
    this.$_maxTxt.text = `${maxCount}`;
    // Each drawing starts from the maximum and replaces an amount chosen before it.
    this.f_setJcNum(maxCount);
  }
  private f_setJcNum(value: number): void {
    // With a maximum of 300, a request for 320 becomes 300 and one for -1 becomes 0.
    this.$_guessNum = Math.max(0, Math.min(value, f_getMaxGuess()));
    this.$_numTxt.text = `${this.$_guessNum}`;
    this.$_gainTxt.text = `${Math.floor((this.$_guessNum * (this.player?.$_guessRate ?? 0)) / FULL_RATE)}`;
  }
  private f_onSure(): void {
    const { player, slot, $_guessNum: count } = this;
    // Betting can end while the dialog is open, so the time is checked at the click. An amount of
    // 0 sends nothing.
    if (player && slot && count && models.f_getCrossPvp().f_isGuessTime(slot, true)) {
      controls.$_crossPvp.f_guess(player.rid, count, slot.$_wheel, slot.$_guessIdx);
    }
    this.close();
  }
}
