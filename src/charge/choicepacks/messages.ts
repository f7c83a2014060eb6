import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i32, list, row, rows } from '../../framework/layout';

/** An offer: a group of packs, of which the player can buy one. */
export class DxlbInfo extends row({
  $_groupid: i32,
  /** End in server seconds. */
  $_endTime: i32,
}) {}

/** Requests all offers. Also pushed when they change. */
export class DxlbAllInfoCMD extends message(Protocol.$_CMD_DUOXUANLIBAO_ALLINFO, {
  ask: {},
  answer: { $_offers: list(rows(DxlbInfo)) },
}) {
  protected override f_onAnswer({ $_offers }: Answer<this>): void {
    models.f_getdxlb().f_setAllinfo($_offers);
  }
}

/** Pushed: a new offer. */
export class DxlbAloneInfoCMD extends message(Protocol.$_CMD_DUOXUANLIBAO_ALONEINFO, {
  answer: { $_groupid: i32, $_endTime: i32 },
}) {
  protected override f_onAnswer(offer: Answer<this>): void {
    models.f_getdxlb().f_setAloneinfo(new DxlbInfo(offer));
  }
}
