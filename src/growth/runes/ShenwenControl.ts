import { open } from '../../core/links/open';
import { isPending, send } from '../../core/net/message';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseControl_T } from '../../framework/BaseControl_T';
import * as messages from './messages';
import type { ShenwenInfo } from './records';

/** Sends requests about runes. Strengthening and re-rolling send nothing while a response is pending. */
export class ShenwenControl extends BaseControl_T {
  f_compose(kind: number): void {
    send(messages.ShenwenActCMD, { pos: kind });
  }
  /** Item 0 takes off the rune at this position. */
  f_wear($_wearPos: number, $_itemId: number): void {
    send(messages.ShenwenWearCMD, { $_wearPos, $_itemId });
  }
  /** Strengthens a rune by one or five levels. `amount` is a value of `Strengthening`. */
  f_streng($_itemid: number, amount: number): boolean {
    return !isPending(messages.ShenwenStrengCMD) && send(messages.ShenwenStrengCMD, { $_itemid, $_type: amount });
  }
  /** Raises the rank. */
  f_jie($_itemId: number): void {
    send(messages.ShenwenJieCMD, { $_itemId });
  }
  /** Raises the grade. */
  f_shengpin($_type: number, $_itemId: number): void {
    send(messages.ShenwenQualityCMD, { $_type, $_itemId });
  }
  /**
   * `rollType` is one of `RollType`. The response contains neither the roll type nor the previous value of the slot.
   * The client remembers both for one request only, so it waits for each response before it sends the next request.
   */
  f_xilian($_itemId: number, $_xilianPos: number, rollType: number): boolean {
    if (isPending(messages.ShenwenXilianCMD)) return false;
    models.f_getShenwen().rememberSlot($_itemId, $_xilianPos);
    return send(messages.ShenwenXilianCMD, { $_itemId, $_xilianPos, $_type: rollType });
  }

  /** Opens the tip of a rune, given by its data or its kind. With `isWorn`, the player can take it off there. */
  f_showShenwenMessageView(rune: ShenwenInfo | number, isWorn: boolean): void {
    open(ViewId.SHENWEN_MESSAGE, rune, isWorn);
  }
}
