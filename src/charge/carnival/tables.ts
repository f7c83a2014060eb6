import { byKey, byPair } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i32, row } from '../../framework/layout';

/** A diamond carnival: an activity with spins that cost diamonds, but win more than they cost. */
export class ZhuanshiKhCVO extends row({
  id: i32,
  /** Group of its spins. */
  $_lossId: i32,
  /** Activity hub that contains its page. */
  $_info: i32,
}) {}

/** A spin. */
export class ZhuanshiKhLossCVO extends row({
  /** Group that contains the spin. */
  id: i32,
  /** Position in the group, 1-based. */
  $_count: i8,
  /** Diamonds that the player must have recharged today. */
  $_chargeGold: i32,
  /** Cost. */
  $_loss: gains,
  /** Maximum number of diamonds that the spin can win. */
  $_showGold: i32,
}) {}

export class ZhuanshiKhDicCVO extends row({
  $_activities: byKey(ZhuanshiKhCVO, (r) => r.id),
  $_losses: byPair(
    ZhuanshiKhLossCVO,
    (r) => r.id,
    (r) => r.$_count,
  ),
}) {
  f_getLossId(activity: number): number {
    return this.$_activities.f_get(activity)?.$_lossId ?? 0;
  }
  /** Returns the activity hub of a carnival. */
  f_getInfo(activity: number): number | undefined {
    return this.$_activities.f_get(activity)?.$_info;
  }
  f_getLoss(activity: number, spin: number): ZhuanshiKhLossCVO | undefined {
    return this.$_losses[this.f_getLossId(activity)]?.[spin];
  }
  /** Returns the last spin of a carnival. */
  f_getLastLoss(activity: number): ZhuanshiKhLossCVO | undefined {
    return Object.values(this.$_losses[this.f_getLossId(activity)] ?? {}).at(-1);
  }
}
