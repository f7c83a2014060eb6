import { OpenCVO } from '../../../core/config/OpenCVO';
import { GameManager } from '../../../core/GameManager';
import { goTo } from '../../../core/links/open';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { BossBtnTipsItemSkin } from '../skins';

/** A way to gain experience: the daily tasks or a quick fight. */
export class BossBtnTipItem extends skinned(ScrollerItem2<number>, BossBtnTipsItemSkin) {
  static readonly TASK_ITEM = 1;
  static readonly QUICK_ITEM = 2;

  declare private goButton: EUIButton;

  override f_initUI(): void {
    this.goButton = this.button(this.f_onGo, this.$_btnBack, this.$_btnLabel);
  }
  private get isTask(): boolean {
    return this.$_data === BossBtnTipItem.TASK_ITEM;
  }
  override f_drawData(): void {
    this.$_icon.source = this.isTask ? 'main_icon_task_png' : 'battle_kuaisuzhandou_png';
    this.$_name.text = word(this.isTask ? 'checkPointIV4' : 'checkPointIV5');
    const isOpen = !this.isTask || OpenCVO.f_isOpenOne(OpenCVO.DAILY_TASKS);
    this.goButton.f_visible = isOpen;
    this.$_cond.text = isOpen ? '' : (GameManager.cvo.f_getOpen().f_getCVO(OpenCVO.DAILY_TASKS)?.$_unlockDesc ?? '');
  }
  private f_onGo(): void {
    goTo(this.isTask ? ViewId.DAILY_ACT : ViewId.QUICK_FIGHT_TIP);
  }
}
