import { GameManager } from '../../core/GameManager';

/**
 * One entry of an attribute text, such as `atk,150`. Buffs use entries such as `atk,150+20`: a rate per 10,000 and a
 * fixed value, which is added. Invalid numbers are read as 0.
 */
export class AttrItem {
  readonly $_attrKey: string;
  readonly $_attrValue: number;
  readonly $_fixedValue: number;
  /** Callers can store the value here that they compute from the rate and the fixed value. */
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
