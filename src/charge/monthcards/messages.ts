import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { i8, i32, list, row, rows } from '../../framework/layout';

const DAY = 86_400;

/** State of a month card. */
export class YuekaData extends row({
  id: i8,
  /** End in server seconds. */
  $_endTime: i32,
  /** 1 if today's reward has been claimed, otherwise 0. */
  $_dailyGain: i8,
  /** Amount recharged towards the next activation, in yuan. */
  $_money: i32,
}) {
  /** True if the card has expired and the player has not been told yet. */
  declare $_needTips?: boolean;

  /** Remaining days, including the current one. */
  get $_leftTime(): number {
    return Math.ceil((this.$_endTime - serverSeconds()) / DAY);
  }
}

/** Pushed: all cards (mode 1) or only the changed ones. */
export class YuekaDataCMD extends message(Protocol.$_YUEKA_DATA, {
  answer: { $_mode: i8, $_cards: list(rows(YuekaData)) },
}) {
  protected override f_onAnswer({ $_mode, $_cards }: Answer<this>): void {
    models.f_getYueka().f_updateYuekaData($_mode, $_cards);
  }
}

/** Claims today's reward. */
export class YuekaAwardCMD extends message(Protocol.$_YUEKA_AWARD, {
  once: true,
  ask: { id: i8 },
  answer: { $_result: i8, id: i8 },
}) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    models.f_getYueka().f_updateAward(id);
  }
}

/**
 * The server sends this when a card expires, and again at each login until the client answers with the same message.
 * That tells the server that the player has seen the notice.
 */
export class YuekaTipsCMD extends message(Protocol.$_YUEKA_TIPS, { ask: { id: i8 }, answer: { id: i8 } }) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    models.f_getYueka().f_updateTips(id);
  }
}
