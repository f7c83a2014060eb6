import { byGroup, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i32, row, text } from '../../framework/layout';

/** A weekly card. For the columns about its price, see `PaidOffer`. */
export class ZhoukaCVO extends row({
  id: i32,
  /** Round in which the card is sold. Rounds without cards of their own sell those of round 0. */
  $_round: i32,
  $_ctype: i8,
  $_money: i32,
  $_gold: i32,
  /** Not used by the client. */
  $_about: text,
  /** Rewards that the player gets immediately. */
  $_gain_jihuo: gains,
  /** Names of the effects around these rewards. */
  $_gain_jihuo_eff: texts,
  /** Rewards that the player gets each day. */
  $_gain_seven: gains,
  /** Names of the effects around these rewards. */
  $_gain_seven_eff: texts,
  /** Icon in the list of cards. */
  $_icon: text,
  // Pictures of the card's screen: name of the card, its value, the card itself, and the background
  $_title: text,
  $_pic0: text,
  $_pic1: text,
  $_bg: text,
  // Texts of the card's screen. After the purchase, only the last one is shown.
  $_hua0: text,
  $_hua1: text,
  $_hua2: text,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
}) {}

export class ZhoukaDicCVO extends row({ $_rounds: byGroup(ZhoukaCVO, (r) => r.$_round) }) {
  f_getInfo(id: number): ZhoukaCVO | undefined {
    return this.f_getAllInfo().find((row) => row.id === id);
  }
  f_getAllInfo(): ZhoukaCVO[] {
    return [...this.$_rounds.values()].flat();
  }
  f_getSiglyRoundInfo(round: number): readonly ZhoukaCVO[] | undefined {
    return this.$_rounds.get(round);
  }
  f_getAllRoundInfo(): ReadonlyMap<number, readonly ZhoukaCVO[]> {
    return this.$_rounds;
  }
}
