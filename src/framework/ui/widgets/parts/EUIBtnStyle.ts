import type { DisplayObject } from '../../../../engine';
import { PoolObject } from '../../../PoolObject';

/** Values of one property of a button's part, depending on the state of the button. */
export class EUIBtnStyle extends PoolObject {
  $_key = '';
  $_normalVal: unknown;
  $_selectedVal: unknown;
  $_downVal: unknown;
  /** True if the value changes while the button is pressed. */
  $_isCanDown = false;

  apply(part: DisplayObject, value: unknown): void {
    (part as unknown as Record<string, unknown>)[this.$_key] = value;
  }

  override f_start(): void {}
  override f_disposeSelf(): void {
    this.$_key = '';
    this.$_normalVal = undefined;
    this.$_selectedVal = undefined;
    this.$_downVal = undefined;
    this.$_isCanDown = false;
  }
}
