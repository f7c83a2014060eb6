import { byKey, byPair } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i32, row } from '../../framework/layout';

/** A carnival, with its group of spins and the activity hub that contains it. */
export class ZhuanshiKhCVO extends row({ id: i32, $_lossId: i32, $_info: i32 }) {}

/** A spin of a group. */
export class ZhuanshiKhLossCVO extends row({
  id: i32,
  /** Number of the spin, 1-based. */
  $_count: i8,
  /** Diamonds that must have been recharged today. */
  $_chargeGold: i32,
  $_loss: gains,
  /** Maximum number of diamonds to win. */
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
  f_getInfo(activity: number): number | undefined {
    return this.$_activities.f_get(activity)?.$_info;
  }
  f_getLoss(activity: number, spin: number): ZhuanshiKhLossCVO | undefined {
    return this.$_losses[this.f_getLossId(activity)]?.[spin];
  }
  /** Returns the spin with the highest number. */
  f_getLastLoss(activity: number): ZhuanshiKhLossCVO | undefined {
    return Object.values(this.$_losses[this.f_getLossId(activity)] ?? {}).at(-1);
  }
}
