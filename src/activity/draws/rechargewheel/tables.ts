import { texts } from '../../../core/config/columns';
import { gain, gains } from '../../../core/config/GainLossVO';
import { i8, i16, i32, row, text } from '../../../framework/layout';

/**
 * Schedule, price and pictures of a recharge wheel. The rows of this file are part of the table in `wheel/tables.ts`.
 */
export class PayTableResCVO extends row({
  $_id: i32,
  /** Price of a spin. */
  $_lossItem: gain,
  /** Id of the pool, which is the set of awards on the wheel. */
  $_pool: i32,
  /** Type of the schedule, see `GameConst.$_SERVER_TIME`: server days or dates. */
  $_timeType: i8,
  $_begin: text,
  $_end: text,
  /** Not used. */
  $_bg: text,
  /** Icon on the home screen, without its file extension. All wheels use the icon of wheel 1. */
  $_icon: text,
}) {}

/** An award in a pool. */
export class PayTableAwardCVO extends row({
  $_pool_id: i32,
  $_id: i16,
  /** How often a player can win the award. */
  $_count: i32,
  $_gains: gains,
  /** Chance per 10,000. When the player cannot win an award any more, the chances of all others increase. */
  $_rate: i16,
}) {}

/** Text of a type of tasks. {0} is replaced with the target. */
export class PayTableTaskEnumCVO extends row({ $_type: i16, $_desc: text }) {}

/** A task of a recharge wheel. */
export class PayTableTaskInfoCVO extends row({
  /** Id of the wheel. */
  $_actid: i32,
  $_taskid: i32,
  $_type: i16,
  /** The first value is the target. */
  $_cond: texts,
  $_gains: gains,
  /** Link to the screen where the player can do the task; 0 for none. */
  $_link: i32,
}) {
  get f_target(): number {
    return Number(this.$_cond[0]) || 0;
  }
}
