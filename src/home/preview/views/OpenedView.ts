import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import type { Effect } from '../../../core/ui/componentParts';
import { EventType, type Group, type Image } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';

/**
 * Base class of the screens that show a new function or activity: first a flash, then the icon in a glow. When the
 * screen closes, the icon flies to its position on the home screen.
 */
export abstract class OpenedView extends ScreenView {
  declare $_loop: Effect;
  declare $_new: Group;
  declare $_icon: Image;

  /** A tap on the view closes it, like a tap beside it. */
  protected override get blocksTouches(): boolean {
    return false;
  }
  override f_configUI(): void {
    super.f_configUI();
    const light = this.addOwned(GameManager.$_animation.f_createEffect('gnkq_juji', false));
    light.touchEnabled = light.touchChildren = false;
    light.f_move(210, 500);
    const showIcon = () => {
      light.visible = false;
      this.$_loop.visible = this.$_new.visible = true;
    };
    light.f_setPlayCompleteFun(showIcon, this);
    light.f_fail(showIcon, this);
    this.touchEnabled = true;
    this.on(EventType.TOUCH_TAP, this.f_onClick, this);
    models.f_getGuide().f_checkHangup();
  }
  protected abstract f_onClick(): void;
  /**
   * Id of an unlock rule. The icon flies to the `$_showPos` of this rule. 0 means the rule of the function that the
   * screen shows.
   */
  protected abstract get f_rule(): number;

  override f_dispose(): void {
    const { $_icon: icon, f_rule: rule } = this;
    const corner = icon.localToGlobal(0, 0);
    const { x, y } = Manager_T.$_layer.f_root.globalToLocal(corner.x, corner.y);
    const bounds = { x, y, source: icon.source, width: icon.width * this.scaleX, height: icon.height * this.scaleY };
    super.f_dispose();
    models.f_getGongnengYugao().f_playerItemEffect(bounds, rule);
  }
}
