import { EventType } from '../../../engine';
import { ScrollerItem3 } from './ScrollerItem3';

/** Renderer that selects its item when the player taps its rearmost part, usually the background. */
export abstract class ScrollerItem4<T = unknown> extends ScrollerItem3<T> {
  override f_addEvent(): void {
    super.f_addEvent();
    const [rearmost] = this.$_groups;
    rearmost.touchEnabled = true;
    this.f_addE(rearmost, EventType.TOUCH_TAP, this.selectSelf);
  }
  private selectSelf(): void {
    this.f_setSelectData(this.f_getData(), true);
  }
}
