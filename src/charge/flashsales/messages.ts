import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i32, map } from '../../framework/layout';

/** What the counts are of: the packs of the hubs, or the sales that open for one player. */
export const SaleList = { PACKS: 1, EXTRA: 2 } as const;

/** How often each was had. Pushed at each entry, and when they have changed. */
export class QiangGouCMD extends message(Protocol.$_CMD_QIANGGOU_LIST, {
  answer: { $_type: i8, $_list: map(i32, i32) },
}) {
  protected override f_onAnswer({ $_type, $_list }: Answer<this>): void {
    models.f_getQianggou().f_setCounts($_type, $_list);
  }
}

/** Claims a free pack; the list is the answer. */
export class QiangGouAwardCMD extends message(Protocol.$_CMD_QIANGGOU_AWARD, {
  once: Protocol.$_CMD_QIANGGOU_LIST,
  ask: { id: i32 },
}) {}
