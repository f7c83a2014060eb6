/*
 * Shows the current round from the knight model and lets the player scroll through its tasks and
 * claim the prize. A new round redraws everything through `f_drawRound`, which ends in
 * `f_showTask`, while progress and claims only run `f_showTask`. That method derives the state of
 * the prize, the order of the tasks and the scroll position from the model. Taps on the prize
 * button only send a request, and the screen changes when the answer has updated the model.
 */
import { GameConst } from '../../../core/config/GameConst';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { AimTaskTaskData } from '../../goals/records';
import { KnightActEvent } from '../KnightActConst';
import type { KnightActModel } from '../KnightActModel';
import { Mbrw1Skin } from '../skins';
import type { KnightActCVO } from '../tables';
import { KnightActItem } from './KnightActItem';

/** Id with which each visit to this screen is reported to the server. Some goals require a visit. */
const REPORTED_PAGE = 9;
/** Number of tasks that are visible at a time. */
const VISIBLE_TASKS = 3;
/**
 * Scroll positions are multiples of this width, so a task is never cut off at rest.
 */
const CELL_WIDTH = KnightActItem.SIZE.width;
const SECOND = 1000;

/** RUNNING: not all tasks are done. READY: the player can claim the hero. */
const PrizeState = { RUNNING: 1, READY: 2, CLAIMED: 3 } as const;

/** Screen of the knight tasks: the hero to win, the remaining time, and a row of tasks with arrows for scrolling. */
export class KnightActView extends skinned(ScreenView, Mbrw1Skin) {
  /** One of the constants of `PrizeState`. */
  $_state: number = PrizeState.RUNNING;
  /** The tasks in display order. */
  private tasks: readonly AimTaskTaskData[] = [];
  /** Index of the first visible task, or of the one the list is scrolling to. */
  private firstVisible = 0;
  /** Id of the round that is shown. */
  private shownRound = 0;
  /**
   * `declare` creates no field initializer, so a value set by `f_configUI` cannot be overwritten
   * with undefined during construction.
   */
  declare private awardButton: EUIButton;
  declare private list: Rows<AimTaskTaskData>;

  private get model(): KnightActModel {
    return models.f_getKnightAct();
  }
  /** Undefined if there is no round. */
  private get round(): KnightActCVO | undefined {
    return GameManager.cvo.f_getKnightAct().f_getInfo(this.model.$_info.$_round);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, KnightActItem);
    // The list can only be scrolled with the arrows.
    this.$_scroller.scrollPolicyH = 'off';
    this.button(this.f_onCheck, this.$_checkBack, this.$_checkIcon, this.$_checkLabel);
    this.awardButton = this.button(this.f_onAward, this.$_awardBack, this.$_awardLabel);
    this.button(() => this.scrollBy(-1), this.$_leftBtn);
    this.button(() => this.scrollBy(1), this.$_rightBtn);
    // The remaining time depends on the clock, not on an event, so it needs its own timer.
    this.every(SECOND, this.f_drawTime);
    this.f_drawRound();
    // The red dot depends on all events of `KnightActEvent`, including this one.
    this.model.raise(KnightActEvent.$_ENTER_VIEW);
    controls.$_aimTask.f_sendOpenView(REPORTED_PAGE);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.model, [KnightActEvent.$_UPDATE_INFO], this.f_drawRound);
    this.follow(this.model, [KnightActEvent.$_UPDATE_TASK, KnightActEvent.$_UPDATE_AWARD], this.f_showTask);
  }

  f_drawRound(): void {
    const { round } = this;
    const { $_back, $_backEffect, $_kuang, $_descEffect, $_actDesc, $_pro, $_check } = this;
    // The prize button is not in this list, because `f_showTask` decides whether it is visible.
    for (const part of [$_back, $_backEffect, $_kuang, $_descEffect, $_actDesc, $_pro, $_check]) part.visible = !!round;
    this.$_nobody.visible = !round;
    if (round) {
      this.$_kuang.source = round.$_kuangRes;
      const { $_isMobilWeb } = GameConst;
      // Either the picture or the effect is set, and the other is emptied, so that the two never
      // overlap.
      this.$_back.url = $_isMobilWeb ? GameManager.$_path.f_getAimTask(round.$_backRes) : null;
      this.$_backEffect.effect = $_isMobilWeb ? '' : round.$_backEff;
      this.$_descEffect.effect = round.$_descEff;
      const hero = round.$_gain[0]?.cvo?.f_heroCVO;
      const name = hero ? hero.$_quality + word('aimTaskIV16') + hero.$_name : (round.$_gain[0]?.f_name ?? '');
      const color = hero?.f_getColor() ?? GameColor.$_YELLOW;
      HtmlUtil_T.f_setHtml(this.$_actDesc, word('aimTaskIV15', HtmlUtil_T.f_addColorTag(name, color)));
    }
    const { $_round } = this.model.$_info;
    // If the same round is sent again, the list stays where the player has scrolled to.
    if ($_round !== this.shownRound) this.firstVisible = 0;
    this.shownRound = $_round;
    this.f_drawTime();
    this.f_showTask();
  }
  f_drawTime(): void {
    const { $_info } = this.model;
    HtmlUtil_T.f_setHtml(this.$_actTime, $_info.f_getLeftTimeDesc());
  }

  f_showTask(): void {
    const { $_taskList, $_isGet } = this.model.$_info;
    const count = $_taskList.length;
    // A task without a table row counts as not done, so it keeps the prize locked.
    const doneCount = $_taskList.filter((task) => this.model.f_getTaskInfo(task.id)?.f_isDone(task.$_progress)).length;
    const progress =
      doneCount < count
        ? `${HtmlUtil_T.f_addColorTag(`${doneCount}`, GameColor.$_RED)}/${count}`
        : HtmlUtil_T.f_addColorTag(`${doneCount}/${count}`, GameColor.$_GREEN4);
    HtmlUtil_T.f_setHtml(this.$_pro, word('aimTaskIV17', progress));

    // Without a round the list can be empty, and then 0 of 0 tasks would count as complete. The
    // check of `round` prevents the state READY in that case.
    if (doneCount < count || !this.round) this.$_state = PrizeState.RUNNING;
    else this.$_state = $_isGet ? PrizeState.CLAIMED : PrizeState.READY;
    const isReady = this.$_state === PrizeState.READY;
    this.awardButton.f_visible = !!this.round && this.$_state !== PrizeState.CLAIMED;
    this.$_awardLabel.source = isReady ? 'label_btn_lqjl_png' : 'label_btn_wwc1_png';
    this.$_awardBack.source = isReady ? Pic.LARGE_BUTTON : Pic.LARGE_BUTTON_BLUE;
    this.$_yilingqu.visible = this.$_state === PrizeState.CLAIMED;
    this.$_awardLight.visible = isReady;

    // If the list is too long to show all tasks at once, claimed tasks come last.
    const rank = (task: AimTaskTaskData) => (count > VISIBLE_TASKS && task.f_isLingqu() ? 1 : 0);
    // The list is copied because `sort` works in place and the original belongs to the model. If
    // task 1 of four is claimed, the order is 2, 3, 4, 1.
    this.tasks = [...$_taskList].sort((a, b) => rank(a) - rank(b) || a.id - b.id);
    this.list.show(this.tasks);
    // The server may have sent fewer tasks than before.
    this.firstVisible = this.clampFirst(this.firstVisible);
    // This jump is not animated, so the arrows can be updated right after it.
    this.$_scroller.f_scrollTo(this.firstVisible * CELL_WIDTH, false);
    this.f_showArrowState();
  }

  f_showArrowState(): void {
    const { scrollH } = this.$_scroller.viewport;
    // Number of tasks beyond the right edge. With six tasks and the list scrolled by one cell
    // (198), it is 6 - 3 - 1 = 2. Rounding absorbs small deviations of the scroll position. The
    // result is negative if there are fewer than three tasks.
    const hiddenAtRight = Math.round(this.tasks.length - VISIBLE_TASKS - scrollH / CELL_WIDTH);
    this.$_leftBtn.visible = this.tasks.length > VISIBLE_TASKS && scrollH > 0;
    this.$_rightBtn.visible = hiddenAtRight > 0;
    const isClaimable = (task: AimTaskTaskData) => this.model.f_getTaskInfo(task.id)?.f_isClaimable(task.$_progress);
    // The check for more than 0 is also needed for `slice`, because `slice(-0)` would return the
    // whole list instead of nothing.
    this.$_rightLight.visible = hiddenAtRight > 0 && this.tasks.slice(-hiddenAtRight).some(isClaimable);
  }
  private scrollBy(direction: number): void {
    // The target changes at once, not after the animation, so quick taps add up.
    this.firstVisible = this.clampFirst(this.firstVisible + direction);
    // The arrows depend on the actual scroll position, so they are updated when the animation is
    // over.
    this.$_scroller.f_scrollTo(this.firstVisible * CELL_WIDTH, true, this.f_showArrowState, this);
  }
  private clampFirst(firstVisible: number): number {
    // The last start index for six tasks is 3. For two tasks the inner result is at most -1, which
    // `Math.max` raises to 0, so the order of the two calls matters.
    return Math.max(0, Math.min(firstVisible, this.tasks.length - VISIBLE_TASKS));
  }

  f_onCheck(): void {
    const [prize] = this.round?.$_gain ?? [];
    // Without a round or a prize there is no card to show.
    if (!prize?.cvo) return;
    const hero = new ItemsModelInfo();
    hero.cvo = prize.cvo;
    open(ViewId.ZHAOMU_BIG_CARD, hero, false, models.$_role?.f_showNickName);
  }
  f_onAward(): void {
    // The state stays READY until the answer arrives and `$_UPDATE_AWARD` runs `f_showTask`. In
    // the state CLAIMED, a tap does nothing.
    if (this.$_state === PrizeState.READY) controls.$_aimTask.f_sendKnightAwardGet();
    else if (this.$_state === PrizeState.RUNNING) FloatMsg.f_show(word('aimTaskIV18'));
  }
}
