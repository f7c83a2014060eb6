/*
 * Fills the reward window in one of two layouts, chosen from the contest state and the remaining
 * time in the model. While the contest is undecided, the first group of parts shows victory and
 * the second defeat; afterwards the first group alone shows the actual result and the window is
 * lower. `draw` stores the end time, `drawTime` counts down to it every second and requests a new
 * `draw` when it is reached. An event about the reward state redraws everything too.
 */
import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import type { ItemIcon } from '../../../items/icons/itemIcon';
import { GPointConst, GPointEvent } from '../GPointConst';
import { GPointRewardTipSkin } from '../skins';

const { $_CAN_GET, $_GET_END, $_FAIL } = GPointConst;
/** Height of the window in pixels: `both` with the rewards for victory and for defeat, `one` with only one of them. */
const HEIGHT = { both: 920, one: 605 };
const WIN_TITLE = 'jdqdz_label_sheng_png';
const LOSS_TITLE = 'jdqdz_label_bai_png';

const model = () => models.f_getGPoint();
/** True while a contest is running or if there has been none. */
const isUndecided = () => !model().$_actState || model().f_getEndTimeSeconds() > 0;

/** Shows the rewards of the last contest or, while its result is unknown, those for victory and defeat. */
export class GPointRewardTip extends skinned(ScreenView, GPointRewardTipSkin) {
  /** End of the contest in server seconds; 0 if no countdown is shown. */
  private end = 0;
  /**
   * Assigned in `f_configUI`, which must therefore run before `draw` uses the button.
   */
  declare private claim: EUIButton;

  override f_configUI(): void {
    super.f_configUI();
    for (const text of [this.$_wTxt1, this.$_fTxt1]) text.html = word('gPointIV36');
    for (const text of [this.$_wTxt2, this.$_fTxt2]) text.html = word('gPointIV37');
    this.claim = this.button(this.onClaim, this.$_btnBack, this.$_btnLabel);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GPointEvent.REWARD_STATE], this.draw);
    this.every(1000, this.drawTime);
    this.draw();
  }

  private draw(): void {
    const { f_winGain, f_winMasterGain, f_failGain, f_failMasterGain } = GameManager.cvo.f_getGPoint();
    const showsBoth = isUndecided();
    const canClaim = model().$_rewardState === $_CAN_GET;
    const left = model().f_getEndTimeSeconds();
    // The remaining seconds become a fixed server time, so `drawTime` needs no counter of its own.
    // With 90 seconds left at server second 1000, `end` is 1090, and at second 1030 the text shows
    // 60. A reward that can be claimed suppresses the countdown.
    this.end = left > 0 && !canClaim ? serverSeconds() + left : 0;
    this.claim.f_setGray(!canClaim);
    // A decided contest with any state other than `$_FAIL` is drawn as a victory.
    const hasLost = !showsBoth && model().$_actState === $_FAIL;
    this.$_winImg.source = hasLost ? LOSS_TITLE : WIN_TITLE;
    fill([this.$_wBg1, this.$_wBg2], hasLost ? f_failMasterGain : f_winMasterGain);
    this.$_scroller1.items = hasLost ? f_failGain : f_winGain;
    const partsForDefeat = [
      this.$_lossBack,
      this.$_lossImg,
      this.$_scroller2,
      this.$_fBg1,
      this.$_fBg2,
      this.$_fTxt1,
      this.$_fTxt2,
    ];
    for (const part of partsForDefeat) part.visible = showsBoth;
    this.height = showsBoth ? HEIGHT.both : HEIGHT.one;
    this.f_resize();
    if (showsBoth) {
      fill([this.$_fBg1, this.$_fBg2], f_failMasterGain);
      this.$_scroller2.items = f_failGain;
    }
    this.drawTime();
  }
  private drawTime(): void {
    const left = this.end - serverSeconds();
    // A function, so that the time is only formatted while some of it is left.
    const time = () => DateUtil_T.f_formatStr(left, DateUtil_T.$_DD_HH_MM_SS);
    this.$_timeTxt.html = this.end && left > 0 ? word('gPointIV19', time(), word('gPointIV22')) : '';
    // Clearing `end` first keeps the following ticks from requesting another redraw. `draw` itself
    // ends by calling this method, so the new drawing goes through `drawLater` and not through a
    // direct call.
    if (this.end && left <= 0) {
      this.end = 0;
      this.drawLater(this.draw);
    }
  }

  private onClaim(): void {
    const { $_rewardState } = model();
    // The order decides which message appears: a claimable reward is requested even if contest
    // time remains, and a running contest is reported before a reward that has already been
    // collected.
    if ($_rewardState === $_CAN_GET) controls.$_gPoint.getReward();
    else if (model().f_getEndTimeSeconds() > 0) FloatMsg.f_show(word('gPointIV21', word('gPointIV23')));
    else if ($_rewardState === $_GET_END) FloatMsg.f_show(word('gPointIV43'));
    else FloatMsg.f_show(word('gPointIV21', word('gPointIV22')));
  }
}

function fill(icons: readonly ItemIcon[], gains: readonly GainLossVO[]): void {
  // Icons beyond the end of `gains` receive undefined, which replaces the item of an earlier
  // drawing.
  for (const [i, icon] of icons.entries()) icon.item = gains[i];
}
