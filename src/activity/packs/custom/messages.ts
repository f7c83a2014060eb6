import { type Answer, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i16, i32, list, row, rows } from '../../../framework/layout';

/** 1-based positions of the chosen rewards in their lists; 0 for a list that the pack does not have. */
const picks = { $_index0: i32, $_index1: i32, $_index2: i32 };

/** The player's choices for a pack, and how often he has bought it. */
export class DzlbInfo extends row({ id: i16, $_count: i32, ...picks }) {
  get picks(): number[] {
    return [this.$_index0, this.$_index1, this.$_index2];
  }
}
const infos = { $_infos: list(rows(DzlbInfo)) };

/**
 * Sets the chosen rewards of a pack that is free or costs real money. The server also pushes the response at login
 * and after each purchase.
 */
export class DzlbInfoListCMD extends message(Protocol.$_CMD_DZLB_INFOLIST, {
  once: true,
  ask: { id: i16, ...picks },
  answer: infos,
}) {
  protected override f_onAnswer({ $_infos }: Answer<this>): void {
    models.f_getDzlb().f_setInfo($_infos);
  }
}
/** Requests the chosen rewards and purchase counts of the diamond packs. The server also pushes the response. */
export class DzlbZsInfoListCMD extends message(Protocol.$_CMD_DZLB_GET_ZSINFOLIST, { ask: {}, answer: infos }) {
  protected override f_onAnswer({ $_infos }: Answer<this>): void {
    models.f_getDzlb().f_strInfo1($_infos);
  }
}
/** Sets the chosen rewards of a diamond pack. The server responds with `DzlbZsInfoListCMD`. */
export class DzlbZsInChooseCMD extends message(Protocol.$_CMD_DZLB_SEND_ZSINFOLIST, {
  once: true,
  ask: { id: i16, ...picks },
}) {}

/** Claims a free pack. The server responds with `DzlbInfoListCMD`. */
export class DzlbFreeCMD extends message(Protocol.$_CMD_DZLB_FREEPICK, {
  once: true,
  ask: { id: i16 },
}) {}
/** Buys a diamond pack. The server then also pushes `DzlbZsInfoListCMD`. */
export class DzlbZsBuyCMD extends message(Protocol.$_CMD_DZLB_BUY, {
  once: true,
  ask: { id: i16 },
}) {}
