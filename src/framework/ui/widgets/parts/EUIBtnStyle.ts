import type { DisplayObject } from '../../../../engine';
import { PoolObject } from '../../../PoolObject';

/** The values that one property of a button's part takes in the button's states. */
export class EUIBtnStyle extends PoolObject {
  $_key = '';
  $_normalVal: unknown;
  $_selectedVal: unknown;
  $_downVal: unknown;
  /** Whether it answers to presses. */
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
