import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i32 } from '../../framework/layout';

/** Pushed at login, after a purchase, after a claim and at midnight: state of the player's weekly card. */
export class ZhoukaInfoCMD extends message(Protocol.$_CMD_ZHOUKA_INFO, {
  /** Id of the card that the player has bought this week (0 for none), and 1 if he has claimed today's reward. */
  answer: { id: i32, $_is_get: i8 },
}) {
  protected override f_onAnswer(info: Answer<this>): void {
    models.f_getZhouka().f_setInfo(info);
  }
}

/** Claims today's reward. The server then pushes `ZhoukaInfoCMD`. */
export class ZhoukaGetCMD extends message(Protocol.$_CMD_ZHOUKA_GET, {
  once: true,
  ask: {},
  answer: { $_result: i8 },
}) {}
