import { models } from '../../../core/registry/models';
import { BaseSuccView } from '../../../framework/ui/widgets/screens/BaseSuccView';
import { GongXiShengJiView } from './GongXiShengJiView';

/** With the new level alone; below that are up to so many rows of what opens. */
const LOW = 318;
const ROW = 120;
const ROWS = 2.5;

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
    const { length } = models.f_getGongnengYugao().f_celebratedIds;
    this.f_backHeight = LOW + (length && ROW * Math.min(length, ROWS) + 20);
    this.f_resize();
    this.content = this.addChild(this.own(new GongXiShengJiView(), this.content));
    this.content.y = -165;
  }
  override f_dispose(): void {
    models.f_getGongnengYugao().f_endLevelUp();
    super.f_dispose();
  }
}
