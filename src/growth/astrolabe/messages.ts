import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i16, i32, list, rows } from '../../framework/layout';
import { StarPlateInfo } from './records';

/** All points of the player, at the entry and whenever several change. */
export class StarPlateCMD extends message(Protocol.$_CMD_STAR_PLATE_DATA, {
  answer: { $_points: list(rows(StarPlateInfo)) },
}) {
  protected override f_onAnswer({ $_points }: Answer<this>): void {
    models.f_getStarPlate().f_cmdData($_points);
  }
}

/** What follows from the requests below; also from one that is refused, which is 0. */
export class StarPlateBackCMD extends message(Protocol.$_CMD_STAR_PLATE_BACK, { answer: { $_code: i8 } }) {
  protected override f_onAnswer({ $_code }: Answer<this>): void {
    models.f_getStarPlate().f_back($_code);
  }
}
const once = Protocol.$_CMD_STAR_PLATE_BACK;

/** Buys the next level of a point. */
export class StarPlateUpCMD extends message(Protocol.$_CMD_STAR_PLATE_UP, {
  once,
  ask: { id: i32 },
  answer: StarPlateInfo.fields,
}) {
  protected override f_onAnswer(point: Answer<this>): void {
    models.f_getStarPlate().f_cmdChangeData(new StarPlateInfo(point));
  }
}

export class StarPlateChangeCMD extends message(Protocol.$_CMD_STAR_PLATE_CHANGE, { once, ask: { id: i16 } }) {}
export class StarPlateResetCMD extends message(Protocol.$_CMD_STAR_PLATE_RESET, { once, ask: { type: i8 } }) {}
/** Hurries the running level of a point; the type is of `PayType`. */
export class StarPlateTimeCMD extends message(Protocol.$_CMD_STAR_PLATE_TIME, { once, ask: { id: i32, type: i8 } }) {}
