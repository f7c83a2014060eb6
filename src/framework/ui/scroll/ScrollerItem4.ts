import { EventType } from '../../../engine';
import { ScrollerItem3 } from './ScrollerItem3';

/** Renderer whose item is selected when the player taps the lowest part, usually the background. */
export abstract class ScrollerItem4<T = unknown> extends ScrollerItem3<T> {
  override f_addEvent(): void {
    super.f_addEvent();
    const [lowest] = this.$_groups;
    lowest.touchEnabled = true;
    this.f_addE(lowest, EventType.TOUCH_TAP, this.selectSelf);
  }
  private selectSelf(): void {
    this.f_setSelectData(this.f_getData(), true);
  }
}
