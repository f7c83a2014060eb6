import { type Answer, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i32, list, row, rows } from '../../../framework/layout';

/** So many of something for sale: in the cart, or bought. */
export class FkgwcInfo extends row({ id: i32, $_num: i32 }) {}

/** Sets how many of something lie in the cart, 0 for none. The answer is the whole cart. */
export class FkgwcCMD extends message(Protocol.$_CMD_GOUWUCHE_INFO, {
  ask: { id: i32, $_num: i32 },
  answer: { $_list: list(rows(FkgwcInfo)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    models.f_getFkgwc().f_setInfo($_list);
  }
}

/** Buys all that lies in the cart. The answer is what was bought since the beginning. */
export class FkgwcBuyCMD extends message(Protocol.$_CMD_GOUWUCHE_BUY, {
  once: true,
  ask: {},
  answer: { $_list: list(rows(FkgwcInfo)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    models.f_getFkgwc().f_setBuyInfo($_list);
  }
}
