/*
 * Draws one task of the list and handles its button. The table row is looked up again by the
 * task's id for each drawing and each tap, so both use the round that the model holds at that
 * time.
 */
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import type { AimTaskTaskData } from '../../goals/records';
import { MbrwItemSkin } from '../skins';

/** Shows a knight task with its reward. */
export class KnightActItem extends skinned(ScrollerItem2<AimTaskTaskData>, MbrwItemSkin) {
  static readonly SIZE = { width: 198, height: 203 };

  override f_initUI(): void {
    super.f_initUI();
    this.button(this.f_onClick, this.$_claim);
  }
  override f_clearData(): void {
    super.f_clearData();
    this.$_awardBack.item = null;
  }
  private get row() {
    return this.$_data ? models.f_getKnightAct().f_getTaskInfo(this.$_data.id) : undefined;
  }

  override f_drawData(task: AimTaskTaskData): void {
    const { row } = this;
    // Without a row, the item keeps what it showed before.
    if (!row) return;
    const content = GameManager.cvo.f_getDailyTask().f_getEnum(row.$_enumId)?.$_content ?? '';
    // Only the first `{0}` is replaced, with the target of the task.
    this.$_desc.text = content.replace('{0}', () => row.f_getParamDesc());
    this.$_awardBack.item = row.$_award[0];
    const isClaimable = row.f_isClaimable(task.$_progress);
    this.$_claim.state = task.f_isLingqu() ? 'claimed' : isClaimable ? 'ready' : 'open';
  }
  f_onClick(): void {
    const { $_data: task, row } = this;
    if (!task || !row) return;
    // Nothing changes here on a claim. The answer updates the model, whose event makes the screen
    // redraw the list.
    if (row.f_isClaimable(task.$_progress)) controls.$_aimTask.f_sendKnightTaskGet(task.id);
    else GameManager.cvo.f_getViewLink().f_getCvo(row.$_viewLink)?.f_openView();
  }
}
