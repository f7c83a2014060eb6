import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i16, i32, list, rows } from '../../framework/layout';
import { StarPlateInfo } from './records';

/** All stars of the player. Pushed after the login, `StarPlateResetCMD` and `StarPlateTimeCMD`. */
export class StarPlateCMD extends message(Protocol.$_CMD_STAR_PLATE_DATA, {
  answer: { $_points: list(rows(StarPlateInfo)) },
}) {
  protected override f_onAnswer({ $_points }: Answer<this>): void {
    models.f_getStarPlate().f_cmdData($_points);
  }
}

/**
 * The server sends this after each of the requests below. `$_code` is one of `StarPlateResult`, or 0 in these cases:
 * - The server has refused the request.
 * - The player has bought a level that the star only reaches after a waiting time.
 * - The player has exchanged items.
 */
export class StarPlateBackCMD extends message(Protocol.$_CMD_STAR_PLATE_BACK, { answer: { $_code: i8 } }) {
  protected override f_onAnswer({ $_code }: Answer<this>): void {
    models.f_getStarPlate().f_back($_code);
  }
}
/** Buys the next level of a star. */
export class StarPlateUpCMD extends message(Protocol.$_CMD_STAR_PLATE_UP, {
  once: true,
  ask: { id: i32 },
  answer: StarPlateInfo.fields,
}) {
  protected override f_onAnswer(point: Answer<this>): void {
    models.f_getStarPlate().f_cmdChangeData(new StarPlateInfo(point));
  }
}

/** Exchanges items. `id` is the row of `StarPlateChangeCVO`. */
export class StarPlateChangeCMD extends message(Protocol.$_CMD_STAR_PLATE_CHANGE, { once: true, ask: { id: i16 } }) {}
/** Removes all stars of a plate and returns their costs. `type` is the number of the plate. */
export class StarPlateResetCMD extends message(Protocol.$_CMD_STAR_PLATE_RESET, { once: true, ask: { type: i8 } }) {}
/** Ends the waiting time until a star reaches the bought level. `type` is the means of payment, one of `PayType`. */
export class StarPlateTimeCMD extends message(Protocol.$_CMD_STAR_PLATE_TIME, {
  once: true,
  ask: { id: i32, type: i8 },
}) {}
