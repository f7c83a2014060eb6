import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i32 } from '../../framework/layout';

/** Pushed at login, after a purchase and at midnight. */
export class ZhoukaInfoCMD extends message(Protocol.$_CMD_ZHOUKA_INFO, {
  /** `id` is the card that was bought in this round, or 0. `$_is_get` is 0 if today's reward can be claimed. */
  answer: { id: i32, $_is_get: i8 },
}) {
  protected override f_onAnswer(info: Answer<this>): void {
    models.f_getZhouka().f_setInfo(info);
  }
}

/** Claims today's reward. */
export class ZhoukaGetCMD extends message(Protocol.$_CMD_ZHOUKA_GET, {
  once: true,
  ask: {},
  answer: { $_result: i8 },
}) {}
