import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { list } from '../../framework/layout';
import { entryFields } from './records';

/** Requests the best players of the server, whom the show-off window presents. */
export class XuanyaoInfoCMD extends message(Protocol.$_CMD_XUANYAO_INFO, { answer: { $_entries: list(entryFields) } }) {
  protected override f_onAnswer({ $_entries }: Answer<this>): void {
    models.f_getXuanyao().f_initData($_entries);
  }
}
