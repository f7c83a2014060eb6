import { EventType } from '../../../engine';
import { ScrollerItem3 } from './ScrollerItem3';

/** Renderer that is selected by a tap on its lowest part. */
export abstract class ScrollerItem4<T = unknown> extends ScrollerItem3<T> {
  override f_addEvent(): void {
    super.f_addEvent();
    const [back] = this.$_groups;
    back.touchEnabled = true;
    this.f_addE(back, EventType.TOUCH_TAP, this.selectSelf);
  }
  private selectSelf(): void {
    this.f_setSelectData(this.f_getData(), true);
  }
}
