import type { DisplayObject } from '../../../engine';
import { Manager_T } from '../../Manager_T';

/** The values that one property of a button's part takes in the button's states. */
export class EUIBtnStyle {
  $_key = '';
  $_normalVal: unknown;
  $_selectedVal: unknown;
  $_downVal: unknown;
  /** Whether it answers to presses. */
  $_isCanDown = false;

  apply(part: DisplayObject, value: unknown): void {
    (part as unknown as Record<string, unknown>)[this.$_key] = value;
  }

  f_pool(): void {
    Manager_T.$_pool.f_push(this);
  }
  f_reuse(): void {}
  f_unuse(): void {
    this.f_disposeSelf();
  }
  f_dispose(): void {
    this.f_disposeSelf();
  }
  f_disposeSelf(): void {
    this.$_key = '';
    this.$_normalVal = undefined;
    this.$_selectedVal = undefined;
    this.$_downVal = undefined;
    this.$_isCanDown = false;
  }
}
