import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { i8, i32, list, row, rows } from '../../framework/layout';

const DAY = 86_400;

/** How it is with a card. */
export class YuekaData extends row({
  id: i8,
  /** In server seconds. */
  $_endTime: i32,
  /** 0 while the reward of today can be claimed. */
  $_dailyGain: i8,
  /** What has been recharged towards the card. */
  $_money: i32,
}) {
  /** It has run out, and the player is to be told. */
  declare $_needTips?: boolean;

  /** Days, the one that has begun included. */
  get $_leftTime(): number {
    return Math.ceil((this.$_endTime - serverSeconds()) / DAY);
  }
}

/** All cards (mode 1), or those that have changed. */
export class YuekaDataCMD extends message(Protocol.$_YUEKA_DATA, {
  answer: { $_mode: i8, $_cards: list(rows(YuekaData)) },
}) {
  protected override f_onAnswer({ $_mode, $_cards }: Answer<this>): void {
    models.f_getYueka().f_updateYuekaData($_mode, $_cards);
  }
}

/** Claims the reward of today. */
export class YuekaAwardCMD extends message(Protocol.$_YUEKA_AWARD, {
  once: true,
  ask: { id: i8 },
  answer: { $_result: i8, id: i8 },
}) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    models.f_getYueka().f_updateAward(id);
  }
}

/** The server tells that a card has run out, until the client says that the player has seen it. */
export class YuekaTipsCMD extends message(Protocol.$_YUEKA_TIPS, { ask: { id: i8 }, answer: { id: i8 } }) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    models.f_getYueka().f_updateTips(id);
  }
}
