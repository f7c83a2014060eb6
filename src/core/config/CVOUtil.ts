/*
 * Turns the compact texts of table rows into numbers, lists, maps and attributes. All list parsers
 * split with `pieces`, so null, undefined and empty texts give empty results. Attribute names are
 * translated into ids by the attribute table, which `GameManager.cvo` must be able to provide.
 */
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { MathUtil_T } from '../../framework/util/MathUtil_T';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import { GameManager } from '../GameManager';
import { CMDUtil } from '../net/CMDUtil';

type Attrs = Record<number, number>;

/** Parses the short texts in table rows. */
export class CVOUtil {
  /** Parses integers. Example: 3|5 */
  static f_toIntArr(text: string | null | undefined, separator = '|'): number[] {
    // Empty pieces are dropped, so 3||5 gives two numbers and later ones move forward.
    return pieces(text, separator).map(MathUtil_T.f_round);
  }

  /** Parses lists of integers. Example: 1,2|3,4 */
  static f_toIntArr2(text: string | null | undefined, outer = '|', inner = ','): number[][] {
    return pieces(text, outer).map((piece) => CVOUtil.f_toIntArr(piece, inner));
  }

  /** Parses pairs of keys and values. Example: 1,5|2,6 */
  static f_toIntKeyVal(text: string | null | undefined, outer = '|', inner = ','): Map<number, number> {
    const pairs = pieces(text, outer).map((piece) => piece.split(inner));
    // A piece without a separator, such as "7", is skipped. If a key occurs twice, the last value
    // wins: 1,5|1,6 gives 6 for key 1.
    return new Map(pairs.filter((p) => p.length > 1).map(([k, v]) => [MathUtil_T.f_round(k), MathUtil_T.f_round(v)]));
  }

  static f_readInt64(buffer: { f_readInt64(): number }): number {
    return buffer.f_readInt64();
  }

  /** Parses attributes. Example: atk,10|hp,200 */
  static f_toAttrVO(text: string | null | undefined): AttrVO {
    const attrs = Manager_T.$_pool.f_create(CMDUtil.$_attrType);
    // The spread passes the values and the ordered ids as two arguments.
    attrs.f_init(...CVOUtil.f_toAttrObj(text, true));
    return attrs;
  }

  /** Parses attributes into values by attribute id. With `keepOrder`, also returns the ids in the order of the text. */
  static f_toAttrObj(text: string | null | undefined, keepOrder?: false): Attrs;
  static f_toAttrObj(text: string | null | undefined, keepOrder: true): [Attrs, number[]];
  static f_toAttrObj(text: string | null | undefined, keepOrder = false): Attrs | [Attrs, number[]] {
    const values: Attrs = {};
    // An object lists integer keys in ascending order, so the order of the text needs its own
    // array.
    const ids: number[] = [];
    for (const piece of pieces(text, '|')) {
      const [key, value] = piece.split(',');
      const id = GameManager.cvo.f_getAttr().f_getNumberKey(key);
      if (id === undefined) {
        Manager_T.$_log.f_trace(LogType_T.$_ERROR, `未定义的属性: ${key}`);
        // An unknown attribute is logged and left out of both results, and the rest of the text is
        // still parsed.
        continue;
      }
      values[id] = MathUtil_T.f_round(value);
      ids.push(id);
    }
    return keepOrder ? [values, ids] : values;
  }

  /** Removes markup tags. */
  static f_toNormalString(text: string): string {
    // A "<" without a later ">" stays: "<b>5</b> < 6" becomes "5 < 6".
    return text.replace(/<[^>]*>/g, '');
  }
}

function pieces(text: string | null | undefined, separator: string): string[] {
  // `Boolean` removes only empty strings. The text "0" is kept, because it is not empty.
  return text ? text.split(separator).filter(Boolean) : [];
}
