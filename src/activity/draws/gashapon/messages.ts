import { type Answer, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i32, list } from '../../../framework/layout';

const model = () => models.f_getXynd();

/**
 * Chooses the grand prize. The response contains the id of the chosen one, 0 for none. The server also pushes it
 * without a request.
 */
export class XyndChooseCMD extends message(Protocol.$_CMD_NIUDAN_CHOOSE, {
  ask: { $_chooseid: i32 },
  answer: { $_chooseid: i32 },
}) {
  protected override f_onAnswer({ $_chooseid }: Answer<this>): void {
    model().f_setChooseID($_chooseid);
  }
}

/** Draws a capsule. The response contains the id of its prize, or 0 if the server refuses. */
export class XyndTurnCMD extends message(Protocol.$_CMD_NIUDAN_TURN, { once: true, answer: { $_eggid: i32 } }) {
  protected override f_onAnswer({ $_eggid }: Answer<this>): void {
    model().f_setEggID($_eggid);
  }
}

/** Number of draws since the machine was last filled. Pushed by the server. */
export class XyndInfoCMD extends message(Protocol.$_CMD_NIUDAN_COUNT, { answer: { $_count: i32 } }) {
  protected override f_onAnswer({ $_count }: Answer<this>): void {
    model().f_setCount($_count);
  }
}

/** Ids of the prizes that the player has drawn since the machine was last filled. Pushed by the server. */
export class XyndListCMD extends message(Protocol.$_CMD_NIUDAN_LIST, { answer: { $_idarr: list(i32) } }) {
  protected override f_onAnswer({ $_idarr }: Answer<this>): void {
    model().f_setArr($_idarr);
  }
}
