import { models } from '../../../core/registry/models';
import { BaseSuccView } from '../../../framework/ui/widgets/screens/BaseSuccView';
import { GongXiShengJiView } from './GongXiShengJiView';

/** Height of the panel without a list. */
const BASE_HEIGHT = 318;
const ROW_HEIGHT = 120;
/** Number of rows visible without scrolling. */
const VISIBLE_ROWS = 2.5;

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
    const { length } = models.f_getGongnengYugao().f_celebratedIds;
    this.f_backHeight = BASE_HEIGHT + (length && ROW_HEIGHT * Math.min(length, VISIBLE_ROWS) + 20);
    this.f_resize();
    this.content = this.addChild(this.own(new GongXiShengJiView(), this.content));
    this.content.y = -165;
  }
  override f_dispose(): void {
    models.f_getGongnengYugao().f_endLevelUp();
    super.f_dispose();
  }
}
