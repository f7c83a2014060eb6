import { GameManager } from '../../core/GameManager';
import { i32, row } from '../../framework/layout';

/** A point that the player has. */
export class StarPlateInfo extends row({
  id: i32,
  /** That it has reached, or is reaching. */
  lv: i32,
  /** The server second at which it reaches that. */
  $_endTime: i32,
}) {
  get f_type(): number | undefined {
    return GameManager.cvo.f_getStarPlate().f_getCVO(this.id, 1)?.$_type;
  }
}
