import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { BaseSuccView } from '../../../framework/ui/widgets/BaseSuccView';
import { GongXiShengJiView } from './GongXiShengJiView';

const BACK_HEIGHT = 450;

/** The player has reached a new level. */
export class GongxiShengjiPanel extends BaseSuccView {
  override f_start(): void {
    super.f_start();
    this.$__isResize = true;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.f_backHeight = BACK_HEIGHT;
    const content = this.own(new GongXiShengJiView());
    content.y = -165;
    this.addChild(content);
    models.get('f_getGuide').f_checkHangup();
    GameManager.$_model.f_getGongnengYugao().$_isLevelUp = true;
  }
}
