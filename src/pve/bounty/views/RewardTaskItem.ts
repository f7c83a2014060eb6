import { SjjlConst } from '../../../activity/bonuswindows/SjjlConst';
import { ActivityEvent } from '../../../activity/framework/ActivityConst';
import { TequanEvent } from '../../../charge/privileges/TequanConst';
import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { spend } from '../../../core/ui/spend';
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
import { requirementsText } from '../requirementsText';
import { xcrw02Skin } from '../skins';
import type { RewardTaskCVO } from '../tables';
import type { RewardTaskPanel } from './RewardTaskPanel';

export type TaskPlace = readonly [board: number, slot: number];

const BAR = 220;
/** Part of an image name, by number of stars. */
const TITLES = ['lv', 'lv', 'lv', 'lan', 'zi', 'cheng', 'hong'];

const model = () => models.f_getRewardTask();
const rowOf = ([task]: TaskEntry) => GameManager.cvo.f_getRewardTask().f_getCVO(task);
/** Returns the price for finishing the remaining time of a task. */
const quickCost = (entry: TaskEntry, row: RewardTaskCVO): GainLossVO | undefined =>
  row.$_quickConsume &&
  Object.assign(row.$_quickConsume.f_clone(), {
    num: Math.floor((row.$_quickConsume.num * model().f_getLeft(entry)) / model().f_getDuration(entry)),
  });

/** A task on a board. */
export class RewardTaskItem extends skinned(ScrollerItem2<TaskPlace>, xcrw02Skin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(() => this.$_data && RewardTaskItem.f_click(...this.$_data), this.$_button, this.$_buttonLabel);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [RewardTaskEvent.$_REWARD_TASK_INFO_UPDATE], this.drawState);
    this.follow(models.f_getTequan(), [TequanEvent.$_INFO_UPDATE], this.drawState);
    this.follow(models.f_getSjjl(), [ActivityEvent.$_SJJL_LIST_CHANGE], this.drawState);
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
    this.$_titleBack.source = `xcrw_di_${TITLES[row.$_star] ?? TITLES[1]}_png`;
    const stars = [this.$_star0, this.$_star1, this.$_star2, this.$_star3, this.$_star4, this.$_star5];
    for (const [i, star] of stars.entries()) star.source = i < row.$_star ? 'xcrw_star1_png' : 'xcrw_star2_png';
    this.drawState();
  }
  private drawState(): void {
    const { entry } = this;
    const row = rowOf(entry);
    if (!row) return;
    const isOffered = !entry[1];
    this.$_gains.items = model().f_getAward(entry);
    this.$_track.visible = this.$_bar.visible = !isOffered;
    this.$_costTag.visible = isOffered;
    this.$_needs.visible = isOffered;
    if (isOffered) {
      this.$_needs.html = requirementsText(row);
      const cost = models.f_getSjjl().f_changeCount(row.$_consume, SjjlConst.$_ID_XUANSHANG);
      this.$_costTag.text = `${word('rewardTaskIV30')}${cost}`;
    }
    this.drawTime();
  }
  /** Calculates the remaining time from the clock, so that it is still correct after the device has been asleep. */
  private drawTime(): void {
    const { entry } = this;
    const row = rowOf(entry);
    if (!row || !this.$_button) return;
    const isOffered = !entry[1];
    const left = isOffered ? 0 : Math.max(0, model().f_getLeft(entry));
    const isDone = !isOffered && !left;
    const duration = model().f_getDuration(entry);
    this.$_time.text = isOffered
      ? ''
      : isDone
        ? word('rewardTaskIV8')
        : DateUtil_T.f_formatStr(left, DateUtil_T.$_DD_HH_MM_SS);
    this.$_bar.width = isOffered ? 0 : (BAR * (duration - left)) / duration;
    const cost = left ? quickCost(entry, row) : undefined;
    this.$_button.visible = this.$_buttonLabel.visible = !left || !!cost;
    this.$_button.source = isDone ? Pic.BUTTON : Pic.BUTTON_BLUE;
    this.$_buttonLabel.source = `label_btn_${isOffered ? 'paiqian' : isDone ? 'lingqu' : 'jiasu'}_png`;
    this.$_light.visible = isDone;
    this.$_costIcon.source = cost ? `comN1_money_${cost.$_type}_png` : '';
    this.$_cost.text = cost ? `${cost.num}` : '';
  }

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
      spend(quickCost(entry, row), () => control.f_sendTaskBeQuick(board, slot), 'hurryBounties');
    } else if (startedToday(board) >= (MAX_STARTED[board] ?? 0)) FloatMsg.f_show(word('rewardTaskIV31'));
    else open(ViewId.REWARD_TASK_INFO, row, board, slot);
  }
}

/** Returns the number of tasks started today on a board, including claimed ones. */
const startedToday = (board: number) =>
  model()
    .f_getTaskIdList(board)
    .filter((slot) => model().f_getTask(board, slot)[1]).length;
