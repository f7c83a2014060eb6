import { type Codec, i8, i16, row, text } from '../../framework/layout';
import { ConditionVO } from './ConditionVO';
import { CVOUtil } from './CVOUtil';
import { GainLossVO } from './GainLossVO';

/** Creates the class of the constants whose ids are stored with this codec. */
const label = (id: Codec<number>) =>
  class extends row({ id, $_valueStr: text }) {
    $_numVal?: number;
    $_strArr?: string[];
    $_numArr?: number[];
    $_numArr2?: number[][];
    $_loss?: GainLossVO;
    $_lossArr?: GainLossVO[];
    $_cond?: ConditionVO;
    $_condArr?: ConditionVO[];

    /** Returns the integer at the start of the text, or NaN. */
    f_getNumber(): number {
      this.$_numVal ??= Number.parseInt(this.$_valueStr, 10);
      return this.$_numVal;
    }
    f_getStrArr(separator = '|'): string[] {
      this.$_strArr ??= this.$_valueStr.split(separator);
      return this.$_strArr;
    }
    f_getNumArr(separator = '|'): number[] {
      this.$_numArr ??= CVOUtil.f_toIntArr(this.$_valueStr, separator);
      return this.$_numArr;
    }
    f_getNumArr2(outer = '|', inner = ','): number[][] {
      this.$_numArr2 ??= CVOUtil.f_toIntArr2(this.$_valueStr, outer, inner);
      return this.$_numArr2;
    }
    f_getLoss(): GainLossVO | undefined {
      this.$_loss ??= GainLossVO.f_parseOne(this.$_valueStr);
      return this.$_loss;
    }
    f_getLossArr(): GainLossVO[] {
      this.$_lossArr ??= GainLossVO.f_parse(this.$_valueStr);
      return this.$_lossArr;
    }
    f_getCond(): ConditionVO | undefined {
      this.$_cond ??= ConditionVO.f_parseOne(this.$_valueStr);
      return this.$_cond;
    }
    f_getCondArr(): ConditionVO[] {
      this.$_condArr ??= ConditionVO.f_parse(this.$_valueStr);
      return this.$_condArr;
    }
  };

/**
 * A constant of a feature, stored as text. There is a method for each format that the text can have. The first call
 * parses the text, and later calls return the same value, even with other separators. Do not change the returned
 * arrays.
 */
export class LabelCVO extends label(i8) {}
/** A `LabelCVO` with a 16-bit id, which some tables use. */
export class WideLabelCVO extends label(i16) {}
