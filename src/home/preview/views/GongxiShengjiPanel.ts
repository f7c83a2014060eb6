import { models } from '../../../core/registry/models';
import { BaseSuccView } from '../../../framework/ui/widgets/screens/BaseSuccView';
import { GongXiShengJiView } from './GongXiShengJiView';

/** Congratulates the player on a new level. */
export class GongxiShengjiPanel extends BaseSuccView {
  private content: GongXiShengJiView | null = null;

  override f_start(): void {
    super.f_start();
    this.$__isResize = true;
  }
  override f_configUI(): void {
    super.f_configUI();
    models.f_getGuide().f_checkHangup();
    models.f_getGongnengYugao().$_isLevelUp = true;
  }
  /** Called again if the level rises while the panel is open. */
  override f_show(): void {
    super.f_show();
    this.f_backHeight = 450;
    this.f_resize();
    this.content = this.addChild(this.own(new GongXiShengJiView(), this.content));
    this.content.y = -165;
  }
}
