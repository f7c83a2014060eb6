import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { i32, row } from '../../framework/layout';
import type { PetDressCVO } from './tables';

/** A pet that the player owns. */
export class PetDressInfo extends row({
  id: i32,
  /** Server time in seconds at which the pet joined the player. */
  $_startTime: i32,
  /** Duration in seconds, 0 for a permanent pet. */
  $_leftTime: i32,
}) {
  get f_isForever(): boolean {
    return !this.$_leftTime;
  }
  get f_endTime(): number {
    return this.$_startTime + this.$_leftTime;
  }
  get f_isOnTime(): boolean {
    return this.f_isForever || serverSeconds() < this.f_endTime;
  }
  get cvo(): PetDressCVO | undefined {
    return GameManager.cvo.f_getPetDress().f_getCVO(this.id);
  }
}
