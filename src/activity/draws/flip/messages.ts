import { type Answer, fields, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i8, i16, i32, list } from '../../../framework/layout';

/** Turns a card. The response is the state of the board. The server also pushes it without a request. */
export class FanpaiInfoCMD extends message(Protocol.$_CMD_FANPAI_INFO, {
  once: true,
  ask: {
    /** Number of the card, 1-based. */
    $_index: i8,
    /** One of `FlipCost`. */
    $_type: i8,
  },
  answer: {
    /** Round of the board, 1-based. */
    $_lunci: i8,
    /** Number of cards that the player has turned at the discount price today. */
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
 * Chooses the grand prize, given by its code: 23 is the third prize of round 2. The response contains the code of the
 * chosen prize, or 0 if none is chosen. The server also pushes it without a request.
 */
export class FanpaiChooseCMD extends message(Protocol.$_CMD_FANPAI_CHOOSE_INFO, {
  ask: { $_index: i16 },
  answer: { $_code: i16 },
}) {
  protected override f_onAnswer({ $_code }: Answer<this>): void {
    models.f_getFanpai().f_setDajiang(Math.floor($_code / 10), $_code % 10);
  }
}

/** How often the player has won each grand prize, given by its code. Pushed by the server. */
export class FanpaiAwardInfoCMD extends message(Protocol.$_CMD_FANPAI_DAJIANG_INFO, {
  answer: { $_wins: list(fields({ id: i16, $_count: i32 })) },
}) {
  protected override f_onAnswer({ $_wins }: Answer<this>): void {
    models.f_getFanpai().f_setDajiangCount($_wins);
  }
}
export type FanpaiAwardInfo = Answer<FanpaiAwardInfoCMD>['$_wins'][number];
