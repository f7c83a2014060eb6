import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import type { EUIButton } from '../../../framework/ui/widgets/EUIButton';
import type { AimTaskTaskData } from '../../goals/records';
import { MbrwItemSkin } from '../skins';

/** A task of the round. */
export class KnightActItem extends skinned(ScrollerItem2<AimTaskTaskData>, MbrwItemSkin) {
  static readonly SIZE = { width: 198, height: 203 };

  declare private clickButton: EUIButton;

  override f_initUI(): void {
    super.f_initUI();
    this.clickButton = this.button(this.f_onClick, this.$_btnBack, this.$_btnLabel);
  }
  override f_clearData(): void {
    super.f_clearData();
    this.$_awardBack.item = null;
  }
  private get row() {
    return this.$_data ? GameManager.$_model.f_getKnightAct().f_getTaskInfo(this.$_data.id) : undefined;
  }

  override f_drawData(task: AimTaskTaskData): void {
    const { row } = this;
    if (!row) return;
    const content = GameManager.cvo.f_getDailyTask().f_getEnum(row.$_enumId)?.$_content ?? '';
    this.$_desc.text = content.replace('{0}', () => row.f_getParamDesc());
    this.$_awardBack.item = row.$_award[0];
    const isClaimable = row.f_isClaimable(task.$_progress);
    const isClaimed = task.f_isLingqu();
    this.clickButton.f_visible = !isClaimed && (isClaimable || row.$_viewLink > 0);
    this.$_btnLabel.source = isClaimable ? 'label_btn_lingqu1_png' : 'label_btn_qwwc_png';
    this.$_btnBack.source = isClaimable ? 'comN1_btn2_2_png' : 'comN1_btn2_1_png';
    this.$_count.text = isClaimed || this.clickButton.f_visible ? '' : `${task.$_progress}/${row.f_getParamDesc()}`;
    this.$_yilingqu.visible = isClaimed;
    this.$_awardBack.gray = isClaimed;
    this.$_light.visible = isClaimable;
  }
  f_onClick(): void {
    const { $_data: task, row } = this;
    if (!task || !row) return;
    if (row.f_isClaimable(task.$_progress)) GameManager.$_control.$_aimTask.f_sendKnightTaskGet(task.id);
    else GameManager.cvo.f_getViewLink().f_getCvo(row.$_viewLink)?.f_openView();
  }
}
