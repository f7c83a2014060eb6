import { type Answer, fields, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i8, i16, i32, list } from '../../../framework/layout';

/** What the player has done at the pool. Asked for at the entry; the server also pushes it after each wish and box. */
export class WishPoolInfoCMD extends message(Protocol.$_CMD_WISH_POOL_INFO, {
  answer: {
    /** The server second at which the boxes began to count; 0 for none. */
    $_cycleTime: i32,
    /** 1: the next wish brings more. */
    $_nextState: i8,
    /** In 1/10000. */
    $_critRate: i32,
    // Wishes of each kind that are used
    $_freeTime: i8,
    $_costTime: i8,
    $_vipTime: i8,
    /** Wishes that count for the boxes, and the boxes that are claimed. */
    $_progress: i16,
    $_boxId: list(i16),
  },
}) {
  protected override f_onAnswer(info: Answer<this>): void {
    models.f_getWishPool().f_updateInfo(info);
  }
}
export type WishPoolInfo = Answer<WishPoolInfoCMD>;

export class WishPoolDoCMD extends message(Protocol.$_CMD_WISH_POOL_DO, {
  once: true,
  ask: { $_count: i8 },
  answer: {
    $_type: i8,
    /** 0: the server has refused. */
    $_isDone: i8,
    $_awards: list(
      fields({
        /** 1: it has brought more, so many 1/10000 of the usual. */
        $_critState: i8,
        $_critRate: i32,
        $_award: list(fields({ f_base_id: i32, $_quantity: i32 })),
      }),
    ),
  },
}) {
  protected override f_onAnswer({ $_isDone, $_awards }: Answer<this>): void {
    if ($_isDone) models.f_getWishPool().f_updateAwardInfo($_awards);
  }
}
export type WishPoolDoInfo = Answer<WishPoolDoCMD>['$_awards'][number];

/** Claims a box. */
export class WishPoolBoxCMD extends message(Protocol.$_CMD_WISH_POOL_BOX, { once: true, ask: { id: i16 } }) {}
