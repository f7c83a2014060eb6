import { GameManager } from '../../core/GameManager';

/** One entry of an attribute text: "atk,150", or with a fixed part "atk,150+20". What cannot be read is 0. */
export class AttrItem {
  readonly $_attrKey: string;
  readonly $_attrValue: number;
  readonly $_fixedValue: number;
  /** Written by whoever works it out from a source. */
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
