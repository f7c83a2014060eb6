import { type Answer, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i32, list, row, rows } from '../../../framework/layout';

/** An item and its amount, either in the cart or bought so far. */
export class FkgwcInfo extends row({ id: i32, $_num: i32 }) {}

/** Sets the amount of an item in the cart; 0 removes it. The response contains the whole cart. */
export class FkgwcCMD extends message(Protocol.$_CMD_GOUWUCHE_INFO, {
  ask: { id: i32, $_num: i32 },
  answer: { $_list: list(rows(FkgwcInfo)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    models.f_getFkgwc().f_setInfo($_list);
  }
}

/** Buys the whole cart. The response contains the purchase counts. */
export class FkgwcBuyCMD extends message(Protocol.$_CMD_GOUWUCHE_BUY, {
  once: true,
  ask: {},
  answer: { $_list: list(rows(FkgwcInfo)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    models.f_getFkgwc().f_setBuyInfo($_list);
  }
}
