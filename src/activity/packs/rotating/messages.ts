import { type Answer, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i32, list } from '../../../framework/layout';

/** Requests the packs that the player has bought. The server also pushes them after each purchase. */
export class XjhlCMD extends message(Protocol.$_CMD_label_xjhl_buy, { ask: {}, answer: { $_ids: list(i32) } }) {
  protected override f_onAnswer({ $_ids }: Answer<this>): void {
    models.f_getXjhl().f_setrechargeArr($_ids);
  }
}
