import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { View_T } from '../../../framework/ui/layered/View_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { nextMidnight } from '../looks';
import { SxmjEvent } from '../SxmjConst';
import { SxmjEnterSkin } from '../skins';

/** Entry in the list of modes. It shows the boss of today and the time until the next one. */
export class SxmjEnter extends View_T {
  declare private card: DreamCard;

  override f_initLayer(): void {
    this.card = this.f_createLayer().addChild(new DreamCard());
    this.touchEnabled = this.touchChildren = false;
  }
  protected override release(): void {
    this.card.f_dispose();
    super.release();
  }
}

class DreamCard extends skinned(EUIView_T, SxmjEnterSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.f_drawData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getSxmj(), [SxmjEvent.$_SXMJ_INFO_UPDATE], this.f_drawData);
  }
  private f_drawData(): void {
    const boss = models.f_getSxmj().f_getBossCvoToday();
    if (!boss) return;
    const path = (name: string) => GameManager.$_path.f_getSxmjPath(name);
    this.$_iconBg.url = path('iconBg');
    this.$_icon.url = path(`iconBoss_${boss.$_style}`);
    this.$_name.url = path(`name_${boss.$_style}`);
    this.$_lbTime.end = nextMidnight();
  }
}
