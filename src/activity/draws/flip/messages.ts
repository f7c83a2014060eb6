import { type Answer, fields, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i8, i16, i32, list } from '../../../framework/layout';

/** Turns a card. The board is the answer, and also pushed. */
export class FanpaiInfoCMD extends message(Protocol.$_CMD_FANPAI_INFO, {
  once: true,
  ask: {
    /** The card, from 1 on. */
    $_index: i8,
    /** Of `FlipCost`. */
    $_type: i8,
  },
  answer: {
    $_lunci: i8,
    /** Cards turned for less. */
    $_discount: i8,
    /** The turned ones. */
    $_arr: list(fields({ index: i8, baseid: i32, count: i32 })),
  },
}) {
  protected override f_onAnswer(board: Answer<this>): void {
    models.f_getFanpai().f_setInfo(board);
  }
}
export type FanpaiInfo = Answer<FanpaiInfoCMD>;
export type FanpaiCard = FanpaiInfo['$_arr'][number];

/** Chooses the great prize, named by its round and its place there: 23. The answer is also pushed; 0 is none. */
export class FanpaiChooseCMD extends message(Protocol.$_CMD_FANPAI_CHOOSE_INFO, {
  once: true,
  ask: { $_index: i16 },
  answer: { $_code: i16 },
}) {
  protected override f_onAnswer({ $_code }: Answer<this>): void {
    models.f_getFanpai().f_setDajiang(Math.floor($_code / 10), $_code % 10);
  }
}

/** Pushed: how often each great prize has been won. */
export class FanpaiAwardInfoCMD extends message(Protocol.$_CMD_FANPAI_DAJIANG_INFO, {
  answer: { $_wins: list(fields({ id: i16, $_count: i32 })) },
}) {
  protected override f_onAnswer({ $_wins }: Answer<this>): void {
    models.f_getFanpai().f_setDajiangCount($_wins);
  }
}
export type FanpaiAwardInfo = Answer<FanpaiAwardInfoCMD>['$_wins'][number];
