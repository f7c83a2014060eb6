import { byKey, ints } from '../../core/config/columns';
import { gain, gains } from '../../core/config/GainLossVO';
import { LabelCVO } from '../../core/config/LabelCVO';
import { i8, i16, i32, list, row, rows, text } from '../../framework/layout';

/** A hole of the cave. */
export class MolongkuCVO extends row({
  id: i16,
  /** 1 to 3. Holes of type 1 bring the most. */
  $_type: i8,
  $_name: text,
  $_posx: i16,
  $_posy: i16,
}) {}

/** Hourly rewards of a hole. They depend on the player's level in the adventure (`pve/adventure`). */
export class MolongkuOwnGainCVO extends row({
  id: i16,
  $_minLev: i16,
  $_maxLev: i16,
  $_gains: gains,
  // Not used by the client
  $_gains2: gains,
  $_gains2Cd: ints,
}) {
  /** Amount of the second reward, or of the first one if there is no second. */
  get f_showNum(): number {
    return (this.$_gains[1] ?? this.$_gains[0])?.num ?? 0;
  }
}

/** Price of the n-th attempt that a player buys on one day. `$_count` is n. */
export class MolongkuBuyLossCVO extends row({ $_count: i16, $_vipLev: i8, $_loss: gain }) {}

/** Reward for a number of fights on one day. */
export class MolongkuTaskCVO extends row({ id: i8, $_count: i16, $_gains: gains }) {}

/** An option when the player occupies a hole: how long he holds it, and the price. */
export class MolongkuHoleLossCVO extends row({
  id: i8,
  $_name: text,
  /** Duration in hours. */
  $_timeCd: i16,
  /** How often a player can use this option in each hole. */
  $_count: i16,
  /** Null if the option is free. */
  $_loss: gain,
}) {}

/** Reward for a place in the ranking of the season. */
export class MolongkuRankGainCVO extends row({
  $_rank: i16,
  $_gains: gains,
  /**
   * Minutes for which a player must have occupied holes to get this place. The ranking shows this number if no player
   * has the place yet. The sample server does not check this number.
   */
  $_minutes: i32,
}) {}

export class MolongkuDicCVO extends row({
  f_labelObj: byKey(LabelCVO, (r) => r.id),
  f_cvos: byKey(MolongkuCVO, (r) => r.id),
  $_ownGains: list(rows(MolongkuOwnGainCVO)),
  f_buyLoss: byKey(MolongkuBuyLossCVO, (r) => r.$_count),
  f_taskCvos: byKey(MolongkuTaskCVO, (r) => r.id),
  f_holeLoss: byKey(MolongkuHoleLossCVO, (r) => r.id),
  f_rankGains: list(rows(MolongkuRankGainCVO)),
}) {
  /** Returns the value of a constant, or 0. `id` is one of `MolongLabel`. */
  f_number(id: number): number {
    return this.f_labelObj.f_get(id)?.f_getNumber() || 0;
  }
  f_getCVO(hole: number): MolongkuCVO | undefined {
    return this.f_cvos.f_get(hole);
  }
  f_holeIds(type: number): number[] {
    return this.f_cvos.f_values.filter(({ $_type }) => $_type === type).map(({ id }) => id);
  }
  f_getOwnGain(hole: number, level: number): MolongkuOwnGainCVO | null {
    const rows = this.$_ownGains.filter(({ id }) => id === hole);
    return rows.find(({ $_minLev, $_maxLev }) => $_minLev <= level && level <= $_maxLev) ?? null;
  }
  get f_maxBuyCnt(): number {
    return Math.max(0, ...this.f_buyLoss.f_values.map(({ $_count }) => $_count));
  }
}
