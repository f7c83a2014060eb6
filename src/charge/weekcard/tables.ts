import { byGroup, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i32, row, text } from '../../framework/layout';

export class ZhoukaCVO extends row({
  id: i32,
  /** Round in which the card is sold. Round 0 is used for all rounds without cards of their own. */
  $_round: i32,
  $_ctype: i8,
  $_money: i32,
  $_gold: i32,
  $_about: text,
  /** Immediate rewards and daily rewards, each with the effects on their icons. */
  $_gain_jihuo: gains,
  $_gain_jihuo_eff: texts,
  $_gain_seven: gains,
  $_gain_seven_eff: texts,
  $_icon: text,
  $_title: text,
  $_pic0: text,
  $_pic1: text,
  $_bg: text,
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
