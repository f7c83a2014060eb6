import { texts } from '../../../core/config/columns';
import { gain, gains } from '../../../core/config/GainLossVO';
import { i8, i16, i32, row, text } from '../../../framework/layout';

/**
 * Schedule, price and pictures of a recharge wheel. The rows of this file are part of the table in `wheel/tables.ts`.
 */
export class PayTableResCVO extends row({
  $_id: i32,
  $_lossItem: gain,
  $_pool: i32,
  /** Type of the schedule, see `GameConst.$_SERVER_TIME`: server days or dates. */
  $_timeType: i8,
  $_begin: text,
  $_end: text,
  $_bg: text,
  /** Icon on the home screen, without its file extension. */
  $_icon: text,
}) {}

export class PayTableAwardCVO extends row({
  $_pool_id: i32,
  $_id: i16,
  /** How often a player can win it. */
  $_count: i32,
  $_gains: gains,
  /** Chance in 10,000, as long as no award has run out. */
  $_rate: i16,
}) {}

/** Text of a task type: {0} is the target, {1} the progress. */
export class PayTableTaskEnumCVO extends row({ $_type: i16, $_desc: text }) {}

export class PayTableTaskInfoCVO extends row({
  /** The wheel. */
  $_actid: i32,
  $_taskid: i32,
  $_type: i16,
  /** The first value is the target. */
  $_cond: texts,
  $_gains: gains,
  /** Link to the place where the task can be done; 0 for none. */
  $_link: i32,
}) {
  get f_target(): number {
    return Number(this.$_cond[0]) || 0;
  }
}
