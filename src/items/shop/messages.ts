import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i16, i32, list, map } from '../../framework/layout';
import { GuideConst } from '../../home/guide/GuideConst';

const model = () => models.f_getShop();

export class ShopBuyCMD extends message(Protocol.$_CMD_SHOP_BUY, {
  once: true,
  ask: { id: i32, $_count: i16 },
  answer: {
    id: i32,
    $_count: i16,
    /** 1 if the purchase succeeded. */
    $_bought: i8,
  },
}) {
  protected override f_onAnswer({ id, $_count, $_bought }: Answer<this>): void {
    if ($_bought === 1) model().buy(id, $_count);
    models.f_getGuide().f_continueGuide(GuideConst.$_TYPE_SHOP_BUY_BTN);
  }
}

/** Requests the player's purchases. The answer contains the purchased amounts by goods id. */
export class ShopQueryCMD extends message(Protocol.$_CMD_SHOP_QUEYT, {
  ask: { $_type: i8 },
  answer: { $_bought: map(i32, i16) },
}) {
  /**
   * Value of `$_type` that also requests the goods of all tabs. The server sends them in `ShopRefreshCMD` messages. The
   * request does not reduce the number of refreshes that the player has left.
   */
  static readonly $_WITH_GOODS = 1;

  protected override f_onAnswer({ $_bought }: Answer<this>): void {
    model().f_queryList($_bought);
  }
}

/**
 * Replaces the goods of a tab, which uses up one refresh. The server also sends this answer when it replaces goods by
 * itself, and for a `ShopQueryCMD` with `$_WITH_GOODS`.
 */
export class ShopRefreshCMD extends message(Protocol.$_CMD_SHOP_REFRESH, {
  once: true,
  ask: { $_shop_id: i16, $_index: i16 },
  answer: {
    $_shop_id: i16,
    $_index: i16,
    /** Number of used free refreshes. */
    $_freeCount: i16,
    /** Server time in seconds at which the player gets back a used free refresh. */
    $_shopUtime: i32,
    /** Number of used paid refreshes. */
    $_refreshCount: i16,
    $_goods: list(i32),
  },
}) {
  protected override f_onAnswer(answer: Answer<this>): void {
    const { $_shop_id, $_index, $_freeCount, $_refreshCount, $_shopUtime, $_goods } = answer;
    model().f_refreshShop($_shop_id, $_index, $_freeCount, $_refreshCount, $_shopUtime, $_goods);
  }
}

/** Goods of the adventure shop. */
export class ShopMxwfCMD extends message(Protocol.$_CMD_MXWF_SHOP, { answer: { $_goods: list(i32) } }) {
  protected override f_onAnswer({ $_goods }: Answer<this>): void {
    model().f_updateMxwf($_goods);
  }
}

/** Resets the purchase limits of these goods. */
export class ShopDeleteCMD extends message(Protocol.$_CMD_SHOP_DELETE, { answer: { $_goods: list(i32) } }) {
  protected override f_onAnswer({ $_goods }: Answer<this>): void {
    model().f_deleteLimits($_goods);
  }
}

/** A tab has new goods that the player has not seen yet. */
export class ShopNoticeRedCMD extends message(Protocol.$_CMD_SHOP_NOTICE_RED, {
  answer: { $_shop_id: i16, $_index: i16 },
}) {
  protected override f_onAnswer({ $_shop_id, $_index }: Answer<this>): void {
    model().f_noticeRed($_shop_id, $_index);
  }
}
