import { FULL_RATE } from '../../core/config/rates';
import { Manager_T } from '../../framework/Manager_T';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { AttrItem } from './AttrItem';
import { AttrType, percentageOf } from './AttrType';
import { AttrVO } from './AttrVO';
import { AttrVoInfo } from './AttrVoInfo';

/** Parses and combines lists of attributes. Each returned `AttrVO` is new and belongs to the caller. */
export class AttrUtil {
  /** Parses an attribute text such as `atk,10|hp,200`, or `atk,150+20` if `withFixed` is true (see `AttrItem`). */
  static f_getAttrItems(text: string | null | undefined, withFixed = false): AttrItem[] | undefined {
    return text ? text.split('|').map((entry) => new AttrItem(entry, withFixed)) : undefined;
  }
  static f_getAttrVoByItems(items: readonly AttrItem[] | null | undefined): AttrVO {
    const sum = Manager_T.$_pool.f_create(AttrVO);
    for (const { $_attrKey, $_attrValue } of items ?? []) sum.f_add($_attrKey, $_attrValue);
    return sum;
  }

  /**
   * Returns all attributes of a unit. The percentage attributes of all three arguments are added up and raise the base
   * stats of `base`. All other attributes of the extras are added afterwards, so the percentages do not raise them.
   */
  static f_getTotalAttr(base: AttrVO, extra1?: AttrVO | null, extra2?: AttrVO | null): AttrVO {
    const total = Manager_T.$_pool.f_create(AttrVO);
    const extra = Manager_T.$_pool.f_create(AttrVO);
    total.f_addAttrVO(base);
    extra.f_addAttrVO(extra1);
    extra.f_addAttrVO(extra2);
    const { $_attrs: extraValues } = extra;
    for (const id of AttrType.$_ATTR_PER_BASE_LIST) {
      const percentageId = percentageOf(id) as number;
      if (extraValues[percentageId]) {
        total.f_add(percentageId, extraValues[percentageId]);
        delete extraValues[percentageId];
      }
    }
    for (const id of AttrType.$_ATTR_PER_BASE_LIST) {
      const rate = total.f_getAttrValue(percentageOf(id) as number);
      const value = total.f_getAttrValue(id);
      // Do not use `value * (1 + rate / FULL_RATE)`: a rounding error could make the stored integer 1 too low.
      total.put(id, value + (value * rate) / FULL_RATE);
    }
    for (const id of Object.keys(extraValues)) total.f_add(Number(id), extraValues[Number(id)]);
    for (const id of total.f_keys) if (id >= 0 && total.$_attrs[id] < 0) total.$_attrs[id] = 0;
    extra.f_pool();
    return total;
  }

  static add(infos1: readonly AttrVoInfo[], infos2: readonly AttrVoInfo[]): AttrVoInfo[] {
    return combined(infos1, infos2, 1);
  }
  static f_subtract(infos1: readonly AttrVoInfo[], infos2: readonly AttrVoInfo[]): AttrVoInfo[] {
    return combined(infos1, infos2, -1);
  }
  /** Changes the infos in place. */
  static f_multiplyNum(infos: AttrVoInfo[], factor: number): AttrVoInfo[] {
    for (const info of infos) info.num *= factor;
    return infos;
  }
  static f_getCloneAttrInfos(infos: readonly AttrVoInfo[]): AttrVoInfo[] {
    return infos.map((info) => info.f_clone());
  }
  /** Returns a text with one line for each attribute: its name, its value and its increase. */
  static f_getContrastTxt(infos: readonly AttrVoInfo[], increments: readonly AttrVoInfo[]): string {
    const lines = infos.map(({ $_name, num }, i) => {
      const rise = HtmlUtil_T.f_addColorTag(`（↑${increments[i]?.num ?? 0}）`, GameColor.$_MOREN_COLOR);
      return `${$_name}  ${num}\t\t${rise}`;
    });
    return lines.join('\n');
  }
}

function combined(infos1: readonly AttrVoInfo[], infos2: readonly AttrVoInfo[], sign: 1 | -1): AttrVoInfo[] {
  return infos1.map(({ id, num }, i) => {
    const info = new AttrVoInfo();
    info.f_setInfo(id, num + sign * (infos2[i]?.num ?? 0));
    return info;
  });
}
