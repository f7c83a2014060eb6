import { texts } from '../../../core/config/columns';
import { gain, gains } from '../../../core/config/GainLossVO';
import { i8, i16, i32, row, text } from '../../../framework/layout';

/** When there is a recharge wheel, what it costs and what it wins. `wheel/tables.ts` reads it and the others. */
export class PayTableResCVO extends row({
  $_id: i32,
  $_lossItem: gain,
  $_pool: i32,
  /** Of `GameConst`: server days or dates. */
  $_timeType: i8,
  $_begin: text,
  $_end: text,
  $_bg: text,
  /** Of the icon on the home screen, without its ending. */
  $_icon: text,
}) {}

export class PayTableAwardCVO extends row({
  $_pool_id: i32,
  $_id: i16,
  /** How often a player can win it. */
  $_count: i32,
  $_gains: gains,
  /** In how many of 10,000 spins, for as long as nothing has run out. */
  $_rate: i16,
}) {}

/** How a kind of tasks reads: {0} is the target, {1} how far it is. */
export class PayTableTaskEnumCVO extends row({ $_type: i16, $_desc: text }) {}

export class PayTableTaskInfoCVO extends row({
  /** The wheel. */
  $_actid: i32,
  $_taskid: i32,
  $_type: i16,
  /** The target comes first. */
  $_cond: texts,
  $_gains: gains,
  /** Where it is done, 0 for nowhere. */
  $_link: i32,
}) {
  get f_target(): number {
    return Number(this.$_cond[0]) || 0;
  }
}
