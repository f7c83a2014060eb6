import { GameManager } from '../../core/GameManager';
import { i32, row } from '../../framework/layout';

/** A star that the player has lit or is lighting. */
export class StarPlateInfo extends row({
  id: i32,
  /** The latest level, which can still be in progress. */
  lv: i32,
  /** Server time in seconds at which this level is reached. */
  $_endTime: i32,
}) {
  get f_type(): number | undefined {
    return GameManager.cvo.f_getStarPlate().f_getCVO(this.id, 1)?.$_type;
  }
}
