import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { list, u8 } from '../../framework/layout';

/**
 * Pushed at login and after each payment. Contains the ids of the offers that are no longer shown, because the player
 * has recharged enough.
 */
export class FftsInfoCMD extends message(Protocol.$_CMD_FFTS_INFO, { answer: { $_ids: list(u8) } }) {
  protected override f_onAnswer({ $_ids }: Answer<this>): void {
    models.f_getFufeits().f_setIdArr($_ids);
  }
}
