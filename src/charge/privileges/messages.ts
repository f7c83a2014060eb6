import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i32, list, row, rows } from '../../framework/layout';

/** State of a privilege card. */
export class TequanState extends row({
  id: i8,
  $_isForever: i8,
  /** End in server seconds. */
  $_endTs: i32,
  /** Number of times that the player has activated the card. */
  $_activeCnt: i32,
}) {}

/** Pushed: all privilege cards of the player (mode 1) or only the changed ones. */
export class TequanInfoCMD extends message(Protocol.$_CMD_TEQUAN_INFO, {
  answer: { $_mode: i8, $_cards: list(rows(TequanState)) },
}) {
  protected override f_onAnswer({ $_mode, $_cards }: Answer<this>): void {
    models.f_getTequan().f_updateInfo($_mode === 1, $_cards);
  }
}

/** Buys a card for diamonds. The server then pushes the state of the card. */
export class TequanBuyCMD extends message(Protocol.$_CMD_TEQUAN_BUY, {
  once: true,
  ask: { id: i8 },
  answer: { $_result: i8 },
}) {}

/**
 * The server sends this when a card expires, and again at each login until the client answers with the same message.
 * That tells the server that the player has seen the notice.
 */
export class TequanTipsCMD extends message(Protocol.$_CMD_TEQUAN_TIPS, { ask: { id: i8 }, answer: { id: i8 } }) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    models.f_getTequan().f_showTips(id);
  }
}
