import { SjjlConst } from '../../../activity/bonuswindows/SjjlConst';
import { ActivityEvent } from '../../../activity/framework/ActivityConst';
import { TequanEvent } from '../../../charge/privileges/TequanConst';
import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import { MAX_STARTED, RewardTaskEvent } from '../RewardTaskConst';
import type { TaskEntry } from '../RewardTaskModel';
import { xcrw02Skin } from '../skins';
import type { RewardTaskCVO } from '../tables';
import type { RewardTaskPanel } from './RewardTaskPanel';

/** A task, given by its board and its slot on the board. */
export type TaskSlot = readonly [board: number, slot: number];

const BAR_WIDTH = 180;
/** Colour of the picture behind the title, by number of stars. It is a part of the picture's name. */
const TITLE_COLORS = ['lv', 'lv', 'lv', 'lan', 'zi', 'cheng', 'hong'];

const model = () => models.f_getRewardTask();
const rowOf = ([task]: TaskEntry) => GameManager.cvo.f_getRewardTask().f_getCVO(task);
/** Returns the price for finishing a running task now. */
const quickCost = (entry: TaskEntry, row: RewardTaskCVO): GainLossVO | undefined =>
  row.$_quickConsume &&
  Object.assign(row.$_quickConsume.f_clone(), {
    num: Math.floor((row.$_quickConsume.num * model().f_getLeft(entry)) / model().f_getDuration(entry)),
  });

/** A task on a board. */
export class RewardTaskItem extends skinned(ScrollerItem2<TaskSlot>, xcrw02Skin) {
  /** True if the task was running when its state was drawn. */
  private isRunning = false;

  override f_configUI(): void {
    super.f_configUI();
    this.button(() => this.$_data && RewardTaskItem.f_click(...this.$_data), this.$_button, this.$_buttonLabel);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [RewardTaskEvent.$_REWARD_TASK_INFO_UPDATE], this.drawState);
    // Privileges change the rewards of a task that has not begun, and the current bonus changes its price.
    this.follow(models.f_getTequan(), [TequanEvent.$_INFO_UPDATE], this.drawOffer);
    this.follow(models.f_getSjjl(), [ActivityEvent.$_SJJL_LIST_CHANGE], this.drawOffer);
    this.every(1000, this.drawTime);
  }
  private get entry(): TaskEntry {
    const [board = 0, slot = 0] = this.$_data ?? [];
    return model().f_getTask(board, slot);
  }

  override f_drawData(): void {
    const row = rowOf(this.entry);
    if (!row) return;
    this.$_name.text = row.$_name;
    this.$_titleBack.source = `xcrw_di_${TITLE_COLORS[row.$_star] ?? TITLE_COLORS[1]}_png`;
    const stars = [this.$_star0, this.$_star1, this.$_star2, this.$_star3, this.$_star4, this.$_star5];
    for (const [i, star] of stars.entries()) star.source = i < row.$_star ? 'xcrw_star1_png' : 'xcrw_star2_png';
    this.drawState();
  }
  private drawOffer(): void {
    if (!this.entry[1]) this.drawState();
  }
  private drawState(): void {
    const { entry } = this;
    const row = rowOf(entry);
    if (!row) return;
    const hasBegun = entry[1] !== 0;
    this.$_gains.items = model().f_getAward(entry);
    this.$_track.visible = this.$_bar.visible = hasBegun;
    this.$_costTag.visible = !hasBegun;
    const tagCost = models.f_getSjjl().f_changeCount(row.$_consume, SjjlConst.$_ID_XUANSHANG);
    this.$_costTag.text = `${word('rewardTaskIV30')}${tagCost}`;

    this.isRunning = this.secondsLeft > 0;
    const isFinished = hasBegun && !this.isRunning;
    const cost = this.isRunning ? quickCost(entry, row) : undefined;
    this.$_button.visible = this.$_buttonLabel.visible = !this.isRunning || !!cost;
    this.$_button.source = isFinished ? Pic.BUTTON : Pic.BUTTON_BLUE;
    let label = 'paiqian';
    if (hasBegun) label = isFinished ? 'lingqu' : 'jiasu';
    this.$_buttonLabel.source = `label_btn_${label}_png`;
    this.$_light.visible = isFinished;
    this.$_costIcon.source = cost ? `comN1_money_${cost.$_type}_png` : '';
    this.$_cost.text = cost ? `${cost.num}` : '';
    if (isFinished) this.$_time.text = word('rewardTaskIV8');
    else if (!hasBegun) this.$_time.text = '';
    this.$_bar.width = BAR_WIDTH;
    this.drawTime();
  }
  /** Seconds until the task is finished. 0 if it is already finished or has not begun. */
  private get secondsLeft(): number {
    const { entry } = this;
    // The client's clock can be a second behind the server, so limit the time to the duration.
    return entry[1] ? Math.min(model().f_getDuration(entry), Math.max(0, model().f_getLeft(entry))) : 0;
  }
  /**
   * Draws the remaining time and the progress bar of a running task. Called every second. The time is computed from the
   * clock and not counted down, so that it is still correct after the device has been asleep.
   */
  private drawTime(): void {
    if (!this.isRunning) return;
    const { secondsLeft } = this;
    if (!secondsLeft) {
      this.drawState();
      return;
    }
    const duration = model().f_getDuration(this.entry);
    this.$_time.text = DateUtil_T.f_formatStr(secondsLeft, DateUtil_T.$_DD_HH_MM_SS);
    this.$_bar.width = (BAR_WIDTH * (duration - secondsLeft)) / duration;
  }

  /**
   * Claims the reward of a finished task, pays to finish a running one, or opens the selection of heroes for a new one.
   */
  static f_click(board: number, slot: number): void {
    const guide = models.f_getGuide();
    guide.f_continueGuide(GuideConst.$_TYPE_XSRW_PT_BTN);
    guide.f_continueGuide(GuideConst.$_TYPE_XSRW_PT_BTN2);
    Manager_T.$_view.f_getView<RewardTaskPanel>(ViewId.REWARD_TASK)?.f_setScrollerOn();
    const entry = model().f_getTask(board, slot);
    const row = rowOf(entry);
    if (!row) return;
    const { $_rewardTask: control } = controls;
    if (entry[1] > 0 && model().f_getLeft(entry) <= 0) control.f_sendGetAward(board, slot);
    else if (entry[1] > 0) {
      if (quickCost(entry, row)?.f_isEnough(true, true)) control.f_sendTaskBeQuick(board, slot);
    } else if (countBegun(board) >= (MAX_STARTED[board] ?? 0)) FloatMsg.f_show(word('rewardTaskIV31'));
    else open(ViewId.REWARD_TASK_INFO, row, board, slot);
  }
}

/**
 * Returns how many tasks on a board have begun, including claimed ones. The server removes claimed tasks at midnight.
 */
const countBegun = (board: number) =>
  model()
    .f_getTaskIdList(board)
    .filter((slot) => model().f_getTask(board, slot)[1]).length;
