import { models } from '../../core/registry/models';
import { EventType, type Image } from '../../engine';

/** The switch for battle effects. */
export class ConfigRadio {
  constructor(private readonly image: Image) {
    image.on(EventType.TOUCH_TAP, this.f_onTap, this);
  }

  /** Shows the switch as on (1) or off (0). */
  f_show(value: number): void {
    this.image.source = value ? 'shezhi_di01_png' : 'shezhi_di02_png';
  }
  private f_onTap(): void {
    const model = models.f_getConfig();
    model.$_effectControl = model.$_effectControl ? 0 : 1;
    this.f_show(model.$_effectControl);
  }

  f_dispose(): void {
    this.image.offAll(this);
  }
}
