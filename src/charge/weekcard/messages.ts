import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i32 } from '../../framework/layout';

/** Told at each entry, after a purchase and at midnight. */
export class ZhoukaInfoCMD extends message(Protocol.$_CMD_ZHOUKA_INFO, {
  /** `id` is the card that was bought in this round, 0 for none; `$_is_get` 0 while today's reward can be claimed. */
  answer: { id: i32, $_is_get: i8 },
}) {
  protected override f_onAnswer(info: Answer<this>): void {
    models.f_getZhouka().f_setInfo(info);
  }
}

/** Claims the reward of today. */
export class ZhoukaGetCMD extends message(Protocol.$_CMD_ZHOUKA_GET, {
  once: true,
  ask: {},
  answer: { $_result: i8 },
}) {}
