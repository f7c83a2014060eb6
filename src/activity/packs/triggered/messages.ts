import { type Answer, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i16, i32, list, row, rows } from '../../../framework/layout';

/** An offer to the player. `$_endTime` is in server seconds. */
export class TriShopData extends row({ $_id: i16, $_endTime: i32, $_buyCount: i16 }) {}

/** Pushed: all offers. */
export class TriShopInfoCMD extends message(Protocol.$_CMD_TRI_SHOP_INFO, {
  answer: { $_offers: list(rows(TriShopData)) },
}) {
  protected override f_onAnswer({ $_offers }: Answer<this>): void {
    models.f_getTriShop().f_updateInfo(new Map($_offers.map((offer) => [offer.$_id, offer])));
  }
}

/** Pushed: a new offer. */
export class TriShopSingleCMD extends message(Protocol.$_CMD_TRI_SHOP_SINGLE, { answer: rows(TriShopData) }) {
  protected override f_onAnswer(offer: Answer<this>): void {
    models.f_getTriShop().f_postSingle(offer);
  }
}

/** Buys an offer. The response contains the new purchase count. */
export class TriShopBuyCMD extends message(Protocol.$_CMD_TRI_SHOP_BUY, {
  once: true,
  ask: { id: i16 },
  answer: { $_result: i32, id: i16, $_buyCount: i16 },
}) {
  protected override f_onAnswer({ id, $_buyCount }: Answer<this>): void {
    models.f_getTriShop().f_setCount(id, $_buyCount);
  }
}
