import { type Answer, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i16, i32, map } from '../../../framework/layout';
import { XsthEvent } from './XsthConst';

/** Requests the purchase counts of the packs for real money. The server also pushes them after each purchase. */
export class XsthCMD extends message(Protocol.$_CMD_XSTH_BUY, { ask: {}, answer: { $_counts: map(i32, i16) } }) {
  protected override f_onAnswer({ $_counts }: Answer<this>): void {
    models.f_getXsth().f_setbuyInfoArr($_counts);
  }
}

/** Requests the purchase counts of the diamond packs. The server also pushes them after each purchase. */
export class XsthBuyInfoCMD extends message(Protocol.$_CMD_XSTH_ZSBUY_INFO, {
  ask: {},
  answer: { $_counts: map(i32, i16) },
}) {
  protected override f_onAnswer({ $_counts }: Answer<this>): void {
    models.f_getXsth().f_setbuyInfoArr1($_counts);
  }
}

/** Buys a pack for diamonds. */
export class XsthBuyCMD extends message(Protocol.$_CMD_XSTH_ZSBUY, {
  once: true,
  usesErrorTable: true,
  ask: { id: i32 },
  answer: { id: i32, $_result: i32 },
}) {
  protected override f_onAnswer(_answer: Answer<this>): void {
    models.f_getXsth().raise(XsthEvent.$_ZS_BUY);
  }
  protected override f_onRefusal(answer: Answer<this>): void {
    super.f_onRefusal(answer);
    this.f_onAnswer(answer);
  }
}
