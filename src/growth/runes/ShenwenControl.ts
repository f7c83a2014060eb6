import { open } from '../../core/links/open';
import { isPending, send } from '../../core/net/message';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseControl_T } from '../../framework/BaseControl_T';
import * as messages from './messages';
import type { ShenwenInfo } from './records';

/** Rune requests. Requests with costs wait for the previous response, because the player can hold the button. */
export class ShenwenControl extends BaseControl_T {
  f_compose(pos: number): void {
    send(messages.ShenwenActCMD, { pos });
  }
  /** Item 0 takes off the rune at this position. */
  f_wear($_wearPos: number, $_itemId: number): void {
    send(messages.ShenwenWearCMD, { $_wearPos, $_itemId });
  }
  /** `amount` is one of `Strengthening`. */
  f_streng($_itemid: number, amount: number): boolean {
    return !isPending(messages.ShenwenStrengCMD) && send(messages.ShenwenStrengCMD, { $_itemid, $_type: amount });
  }
  f_jie($_itemId: number): void {
    send(messages.ShenwenJieCMD, { $_itemId });
  }
  f_shengpin($_type: number, $_itemId: number): void {
    send(messages.ShenwenQualityCMD, { $_type, $_itemId });
  }
  /** `way` is one of `Way`. The response does not contain it, so only one request may be pending. */
  f_xilian($_itemId: number, $_xilianPos: number, way: number): boolean {
    if (isPending(messages.ShenwenXilianCMD)) return false;
    models.f_getShenwen().rememberSlot($_itemId, $_xilianPos);
    return send(messages.ShenwenXilianCMD, { $_itemId, $_xilianPos, $_type: way });
  }

  /** Opens the tip of a rune. For a kind that the player does not own, pass the kind. */
  f_showShenwenMessageView(rune: ShenwenInfo | number, isWorn: boolean): void {
    open(ViewId.SHENWEN_MESSAGE, rune, isWorn);
  }
}
