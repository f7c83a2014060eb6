import { type Answer, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i8, i32, list } from '../../../framework/layout';

/**
 * Chooses the grand prize. The response contains the id of the chosen one, 0 for none. The server also pushes it
 * without a request.
 */
export class HeartWishChooseCMD extends message(Protocol.$_CMD_HEART_WISH_CHOOSE, {
  ask: { $_chooseid: i32 },
  answer: { $_chooseid: i32 },
}) {
  protected override f_onAnswer({ $_chooseid }: Answer<this>): void {
    models.f_getxyzm().f_setChooseid($_chooseid);
  }
}

/** Draws one or ten prizes. The response contains their ids, or an empty list if the server refuses. */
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

/** Counts of the player's draws. Pushed by the server. */
export class HeartWishCountCMD extends message(Protocol.$_CMD_HEART_WISH_COUNT, {
  answer: {
    /** Number of free draws that the player has used during the event. */
    free_count: i32,
    /** Number of draws paid with diamonds during the event. */
    gold_count: i32,
    /** Number of draws since the last grand prize. */
    total_count: i32,
  },
}) {
  protected override f_onAnswer(counts: Answer<this>): void {
    models.f_getxyzm().f_countInfo(counts);
  }
}
export type HeartWishCountInfo = Answer<HeartWishCountCMD>;
