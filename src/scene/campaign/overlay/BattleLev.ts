import { BattleTimer } from '../../../home/frame/BattleTimer';

/** The name of the checkpoint, in the frame of a time. */
export class BattleLev extends BattleTimer {
  set f_name(name: string) {
    this.$_text.f_text = name;
  }
}
