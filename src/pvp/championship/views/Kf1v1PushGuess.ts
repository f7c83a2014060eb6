/*
 * Shows one fight with its two players, the possible gain and the betting times, and leads on to
 * the betting tab of the weekly championship. The fight arrives through f_show or f_setData, is
 * kept in $_data and is drawn by f_drawData, which is requested through drawLater. The two look
 * buttons read $_data at the time of the click, so they follow a change of fight.
 */
import { FULL_RATE } from '../../../core/config/rates';
import { GameManager } from '../../../core/GameManager';
import { goTo } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { WeekLabel, WeekTab } from '../ChampionshipConst';
import type { Kf1v1WheelGuess } from '../records';
import { Kf1v1PushGuessSkin } from '../skins';

const clock = (second: number) => DateUtil_T.f_formatDate(second, DateUtil_T.$_HH_MM, '-', '');

/** Dialog that invites the player to bet on a fight. */
export class Kf1v1PushGuess extends skinned(ScreenView, Kf1v1PushGuessSkin) {
  $_data: Kf1v1WheelGuess | null = null;

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getKf1v1Zs('guess_bg', 'png');
    this.button(() => this.$_data?.$_guessTarList[0]?.f_showLook(), this.$_btnLook0);
    this.button(() => this.$_data?.$_guessTarList[1]?.f_showLook(), this.$_btnLook1);
    this.button(this.f_onGo, this.$_btnGo);
    this.drawLater(this.f_drawData);
  }
  override f_show(slot?: Kf1v1WheelGuess): void {
    super.f_show();
    if (slot) this.f_setData(slot);
  }
  f_setData(slot: Kf1v1WheelGuess): void {
    this.$_data = slot;
    this.drawLater(this.f_drawData);
  }
  /**
   * Has the shape of the arguments of f_show, so the same fight can be passed in again.
   */
  override f_getBackData(): unknown[] {
    return [this.$_data];
  }
  private f_onGo(): void {
    this.close();
    goTo(ViewId.KF1V1_WEEK, WeekTab.JC);
  }

  private f_drawData(): void {
    const { $_data: slot } = this;
    // f_configUI also requests a drawing, possibly before a fight has been set.
    if (!slot) return;
    const { $_weekWarType, $_weekWheel, $_weekBattleTs } = models.f_getCrossPvp();
    this.$_titleTxt.text = models.f_getCrossPvp().f_getWheelTitle($_weekWarType, $_weekWheel);
    // If there is no limit, the player can bet all his betting coins.
    const maxCount = GameManager.cvo.f_getKf1v1Week().f_number(WeekLabel.BET) || (models.$_role?.f_kf1v1Guess ?? 0);
    // Rates are in units of FULL_RATE. With a rate of 1.5 times FULL_RATE and 55 coins, 82.5 is
    // rounded down to 82.
    this.$_descTxt1.html = word('kf1v1WeekIV66', Math.floor((slot.f_maxRate * maxCount) / FULL_RATE));
    // Without a next time, this part is left out together with its line break.
    const next = slot.$_guessNextTs > 0 ? `${word('kf1v1WeekIV67', clock(slot.$_guessNextTs))}\n` : '';
    this.$_descTxt2.html = next + word('kf1v1WeekIV68', clock($_weekBattleTs));
    for (const side of [0, 1] as const) {
      // A side without a player is cleared, so nothing of an earlier fight remains.
      const player = slot.$_guessTarList[side];
      this[`$_nameTxt${side}`].text = player?.$_showName ?? '';
      this[`$_icon${side}`].player = player?.player;
      this[`$_power${side}`].value = player?.fc ?? 0;
      this.$_figures.show(side, player?.$_heroCombats);
    }
  }
}
