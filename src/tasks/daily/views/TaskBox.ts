import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { TaskBoxSkin } from '../skins';
import type { DailyTaskStageCVO } from '../tables';
import type { BoxLook } from '../taskLists';

/** A box on the points bar. A tap opens it, or shows its contents if it is still locked. */
export class TaskBox extends skinned(EUIView_T, TaskBoxSkin) {
  private box: DailyTaskStageCVO | null = null;
  private isWaiting = false;
  private isOpen = false;

  constructor(private readonly claim: (points: number) => void) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onBox, this.$_touch, this.$_box);
  }

  f_setData(box: DailyTaskStageCVO, look: BoxLook, points: number, isOpen: boolean): void {
    this.box = box;
    this.isOpen = isOpen;
    this.isWaiting = !isOpen && points >= box.$_needPoint;
    this.$_num.text = `${box.$_needPoint}`;
    this.$_box.source = isOpen ? look.open : look.closed;
    this.$_box.visible = !(this.isWaiting && look.isWhole);
    this.$_glow.effect = look.effect;
    this.$_glow.visible = this.isWaiting;
  }
  f_onBox(): void {
    Manager_T.$_sound.f_playEffectSound(GameManager.$_path.f_getSoundPath('btn_click'));
    if (!this.box) return;
    if (this.isWaiting) this.claim(this.box.$_needPoint);
    else if (!this.isOpen) open(ViewId.DAILY_ACT_BOX_TIPS, this.box.$_award, ViewId.DAILY_ACT);
  }
}
