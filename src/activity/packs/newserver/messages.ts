import { type Answer, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i32, list, row, rows } from '../../../framework/layout';

/** A pack on sale. */
export class XflbInfo extends row({
  id: i32,
  /** How often the player has bought the pack. */
  num: i32,
  // Start and end in server seconds
  $_startTime: i32,
  $_endTime: i32,
}) {}

/** Requests the packs on sale. The server also pushes them when a sale begins or ends, and after each purchase. */
export class XflbInfoCMD extends message(Protocol.$_CMD_XINFULIBAO_INFO, {
  ask: {},
  answer: { $_packs: list(rows(XflbInfo)) },
}) {
  protected override f_onAnswer({ $_packs }: Answer<this>): void {
    models.f_getXflb().f_setInfoArr($_packs);
  }
}
