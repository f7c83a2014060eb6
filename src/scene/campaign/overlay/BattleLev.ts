import { BattleTimer } from '../../../home/frame/BattleTimer';

/** Name of the checkpoint, in the frame of the timer. */
export class BattleLev extends BattleTimer {
  set f_name(name: string) {
    this.$_text.f_text = name;
  }
}
