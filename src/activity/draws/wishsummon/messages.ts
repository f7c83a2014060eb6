import { type Answer, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i8, i32, list } from '../../../framework/layout';

/** Chooses the grand prize; 0 is none. The response is also pushed. */
export class HeartWishChooseCMD extends message(Protocol.$_CMD_HEART_WISH_CHOOSE, {
  once: true,
  ask: { $_chooseid: i32 },
  answer: { $_chooseid: i32 },
}) {
  protected override f_onAnswer({ $_chooseid }: Answer<this>): void {
    models.f_getxyzm().f_setChooseid($_chooseid);
  }
}

/** Draws one or ten prizes. The list is empty if the server refuses. */
export class HeartWishTurnCMD extends message(Protocol.$_CMD_HEART_WISH_TURN, {
  once: true,
  /** One of `WishDraw`. */
  ask: { $_type: i8 },
  answer: { $_idarr: list(i32) },
}) {
  protected override f_onAnswer({ $_idarr }: Answer<this>): void {
    models.f_getxyzm().f_setArr($_idarr);
  }
}

/** Number of draws so far. */
export class HeartWishCountCMD extends message(Protocol.$_CMD_HEART_WISH_COUNT, {
  answer: {
    /** Numbers of free draws and of draws paid with diamonds. */
    free_count: i32,
    gold_count: i32,
    /** Draws since the last grand prize. */
    total_count: i32,
  },
}) {
  protected override f_onAnswer(counts: Answer<this>): void {
    models.f_getxyzm().f_countInfo(counts);
  }
}
export type HeartWishCountInfo = Answer<HeartWishCountCMD>;
