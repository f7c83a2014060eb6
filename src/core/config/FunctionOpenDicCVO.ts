import { i8, i16, row, text } from '../../framework/layout';
import { conditions } from './ConditionVO';
import { byKey } from './columns';

/** Unlock rule in the format of older data files. Replaced by `OpenCVO`. */
export class FunctionOpenCVO extends row({
  id: i16,
  $_conds: conditions,
  $_serverDay: i8,
  $_vipCond: conditions,
  $_vipCondLv: conditions,
  $_showLv: i8,
  $_desc: text,
  $_icon: text,
  $_title: text,
  $_condSource: text,
}) {}

export class FunctionOpenDicCVO extends row({ $_data: byKey(FunctionOpenCVO, (r) => r.id) }) {
  f_getCVO(id: number): FunctionOpenCVO | undefined {
    return this.$_data.f_get(id);
  }
}
