import { type Answer, fields, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i8, i16, i32, list } from '../../../framework/layout';

/** State of the pool. Requested at login and pushed after each wish and each claimed box. */
export class WishPoolInfoCMD extends message(Protocol.$_CMD_WISH_POOL_INFO, {
  answer: {
    /** Start of the period in which wishes count towards the boxes, in server seconds; 0 outside such periods. */
    $_cycleTime: i32,
    /** 1 if the next wish is lucky, which means that it brings more coins than usual. */
    $_nextState: i8,
    /** Factor for the coins of the next wish, per 10,000: 20,000 doubles them. */
    $_critRate: i32,
    // Number of free wishes, paid wishes and additional VIP wishes that the player has used today
    $_freeTime: i8,
    $_costTime: i8,
    $_vipTime: i8,
    /** Number of wishes that count towards the boxes. */
    $_progress: i16,
    /** Ids of the claimed boxes. */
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
    /** 0 if the server has refused. */
    $_isDone: i8,
    $_awards: list(
      fields({
        /** 1 if the wish was lucky. */
        $_critState: i8,
        /** Factor for the coins of the wish, per 10,000: 20,000 doubles them. */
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

/** Claims a box. The server then pushes `WishPoolInfoCMD`. */
export class WishPoolBoxCMD extends message(Protocol.$_CMD_WISH_POOL_BOX, {
  once: true,
  ask: { id: i16 },
}) {}
