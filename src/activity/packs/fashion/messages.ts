import { type Answer, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i16, i32, list, row, rows } from '../../../framework/layout';

/** Purchase count of a pack. */
export class SzlbInfo extends row({ id: i16, $_count: i32 }) {}

/** Requests the purchase counts. The server also pushes them after each purchase. */
export class SzlbInfoCMD extends message(Protocol.$_CMD_SZLB_INFO, {
  ask: {},
  answer: { $_packs: list(rows(SzlbInfo)) },
}) {
  protected override f_onAnswer({ $_packs }: Answer<this>): void {
    models.f_getSzlb().f_setInfo($_packs);
  }
}
