/*
 * Lists tasks with their progress and rewards and sends the claims. `stateOf` decides the order of
 * the list, the look of the button and whether a claim may be sent, so these agree with each
 * other. A claim changes nothing here by itself: the list is redrawn when the model reports an
 * update.
 */
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { type ClaimState, sortByClaimState } from '../../../tasks/claim';
import { WarCollegeRankItemSkin, WarCollegeRankSkin } from '../skins';
import { WarCollegeEvent } from '../WarCollegeConst';

const DONE_COLOR = 0x3d9011;
const OPEN_COLOR = 0xff2524;
const model = () => models.f_getWarCollege();
/**
 * Claimed is tested before done, so a task that is both counts as claimed and is not requested
 * again.
 */
const stateOf = (id: number): ClaimState =>
  model().f_isClaimed(id) ? 'claimed' : model().f_isDone(id) ? 'ready' : 'open';
const claim = (id: number) => controls.$_warCollege.f_sendTaskAward(id);

/** The player's tasks of this week and their rewards. */
export class WarCollegeRankPanel extends skinned(ScreenView, WarCollegeRankSkin) {
  declare private list: Rows<number>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, WarCollegeRankItem);
    this.button(this.claimAll, this.$_btnBack, this.$_btnLabel);
    this.button(this.close, this.$_closeBtn);
    this.drawList();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [WarCollegeEvent.$_UPDATE_INFO, WarCollegeEvent.$_UPDATE_TASK], this.drawList);
  }
  private get ids(): number[] {
    return sortByClaimState(
      model()
        .f_getTypeList()
        .sort((a, b) => a - b),
      stateOf,
    );
  }
  private drawList(): void {
    this.list.show(this.ids);
  }
  private claimAll(): void {
    // Sends a separate request for each ready task and skips the open and claimed ones.
    for (const id of this.ids) if (stateOf(id) === 'ready') claim(id);
  }
}

class WarCollegeRankItem extends skinned(ScrollerItem2<number>, WarCollegeRankItemSkin) {
  override f_initUI(): void {
    super.f_initUI();
    // The id is read at the tap, not when the button is set up, so the claim is for the task that
    // the item shows at that moment.
    this.button(() => {
      const id = this.$_data ?? 0;
      if (stateOf(id) === 'ready') claim(id);
      else FloatMsg.f_show(word('zzxyIV16'));
    }, this.$_claim);
  }
  /**
   * An id without a task leaves the item as it was.
   */
  override f_drawData(id: number): void {
    const task = model().f_getTask(id);
    if (!task) return;
    const progress = model().f_getProgress(task);
    const isDone = progress >= task.$_task;
    const { f_addColorTag } = HtmlUtil_T;
    // At 3 of 5 only the 3 is coloured; at 5 of 5 the whole text is.
    const text = isDone
      ? f_addColorTag(`${progress}/${task.$_task}`, DONE_COLOR)
      : `${f_addColorTag(progress, OPEN_COLOR)}/${task.$_task}`;
    // The colour tags in `text` are why this goes to `html` and not to `text`.
    this.$_taskLabel.html = task.$_desc.replace('{0}', `${task.$_task}`).replace('{1}', text);
    this.$_gains.items = task.$_gain;
    this.$_claim.state = stateOf(id);
    // Leave the button enabled until the reward is claimed, so that a tap can tell the player that the task is not
    // done.
    this.$_claim.enabled = stateOf(id) !== 'claimed';
    this.$_redPoint.visible = stateOf(id) === 'ready';
  }
}
