import { GameManager } from '../../core/GameManager';

/**
 * One entry of an attribute text, such as `atk,150` or, with a fixed part, `atk,150+20`. Invalid numbers are read as 0.
 */
export class AttrItem {
  readonly $_attrKey: string;
  readonly $_attrValue: number;
  readonly $_fixedValue: number;
  /** Not used by this class. Callers can store a computed value here. */
  $_finalValue = 0;
  private id?: number;

  constructor(text: string, withFixed = false) {
    const [key, value] = text.split(',');
    const [main, fixed] = withFixed ? (value ?? '').split('+') : [value];
    this.$_attrKey = key;
    this.$_attrValue = Number(main) || 0;
    this.$_fixedValue = Number(fixed) || 0;
  }

  get f_attrKeyNum(): number | undefined {
    this.id ??= GameManager.cvo.f_getAttr().f_getNumberKey(this.$_attrKey);
    return this.id;
  }
}
