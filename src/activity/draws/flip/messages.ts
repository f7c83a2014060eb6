import { type Answer, fields, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i8, i16, i32, list } from '../../../framework/layout';

/** Turns a card. The response is the board. It is also pushed. */
export class FanpaiInfoCMD extends message(Protocol.$_CMD_FANPAI_INFO, {
  once: true,
  ask: {
    /** The card, 1-based. */
    $_index: i8,
    /** One of `FlipCost`. */
    $_type: i8,
  },
  answer: {
    $_lunci: i8,
    /** Number of cards that were turned at the discount price. */
    $_discount: i8,
    /** The turned cards. */
    $_arr: list(fields({ index: i8, baseid: i32, count: i32 })),
  },
}) {
  protected override f_onAnswer(board: Answer<this>): void {
    models.f_getFanpai().f_setInfo(board);
  }
}
export type FanpaiInfo = Answer<FanpaiInfoCMD>;
export type FanpaiCard = FanpaiInfo['$_arr'][number];

/**
 * Chooses the grand prize. The code combines its round and its position there: 23 is the third prize of round 2. 0 is
 * none. The response is also pushed.
 */
export class FanpaiChooseCMD extends message(Protocol.$_CMD_FANPAI_CHOOSE_INFO, {
  once: true,
  ask: { $_index: i16 },
  answer: { $_code: i16 },
}) {
  protected override f_onAnswer({ $_code }: Answer<this>): void {
    models.f_getFanpai().f_setDajiang(Math.floor($_code / 10), $_code % 10);
  }
}

/** Pushed: how often each grand prize has been won. */
export class FanpaiAwardInfoCMD extends message(Protocol.$_CMD_FANPAI_DAJIANG_INFO, {
  answer: { $_wins: list(fields({ id: i16, $_count: i32 })) },
}) {
  protected override f_onAnswer({ $_wins }: Answer<this>): void {
    models.f_getFanpai().f_setDajiangCount($_wins);
  }
}
export type FanpaiAwardInfo = Answer<FanpaiAwardInfoCMD>['$_wins'][number];
