import { BattleTimer } from '../../../home/frame/BattleTimer';

/** Shows the name of the checkpoint, on the same background as the timer. */
export class BattleLev extends BattleTimer {
  set f_name(name: string) {
    this.$_text.f_text = name;
  }
}
