import { open } from '../../../core/links/open';
import { playSound } from '../../../core/resources/playSound';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { TaskBoxSkin } from '../skins';
import type { DailyTaskStageCVO } from '../tables';
import type { BoxLook } from '../taskLists';

/** A box on the bar with the points. A tap opens it, or shows its contents if the player needs more points. */
export class TaskBox extends skinned(EUIView_T, TaskBoxSkin) {
  private box: DailyTaskStageCVO | null = null;
  private canOpen = false;
  private isClaimed = false;

  constructor(private readonly claim: (points: number) => void) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onBox, this.$_touch, this.$_box);
  }

  f_setData(box: DailyTaskStageCVO, look: BoxLook, points: number, isClaimed: boolean): void {
    this.box = box;
    this.isClaimed = isClaimed;
    this.canOpen = !isClaimed && points >= box.$_needPoint;
    this.$_num.text = `${box.$_needPoint}`;
    this.$_box.source = isClaimed ? look.open : look.closed;
    this.$_box.visible = !(this.canOpen && look.effectShowsBox);
    this.$_glow.effect = look.effect;
    this.$_glow.visible = this.canOpen;
  }
  f_onBox(): void {
    playSound('btn_click');
    if (!this.box) return;
    if (this.canOpen) this.claim(this.box.$_needPoint);
    else if (!this.isClaimed) open(ViewId.DAILY_ACT_BOX_TIPS, this.box.$_award, ViewId.DAILY_ACT);
  }
}
