import { models } from '../../../core/registry/models';
import { BaseSuccView } from '../../../framework/ui/widgets/screens/BaseSuccView';
import { GongXiShengJiView } from './GongXiShengJiView';

const BACK_HEIGHT = 450;
/** With the new level alone. */
const LOW = 150;

/** The player has reached a new level. */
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
  /** Again when the level has risen further in the meantime. */
  override f_show(): void {
    super.f_show();
    this.f_backHeight = models.f_getGongnengYugao().f_getShowOpenId().length ? BACK_HEIGHT : LOW;
    this.content = this.addChild(this.own(new GongXiShengJiView(), this.content));
    this.content.y = -165;
  }
}
