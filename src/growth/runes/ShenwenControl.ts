import { open } from '../../core/links/open';
import { isAsked, send } from '../../core/net/message';
import { ViewId } from '../../core/ViewId';
import { BaseControl_T } from '../../framework/BaseControl_T';
import * as messages from './messages';
import type { ShenwenInfo } from './records';

/** What costs something is asked one at a time: whoever holds a button waits for each answer. */
export class ShenwenControl extends BaseControl_T {
  f_compose(pos: number): void {
    send(messages.ShenwenActCMD, { pos });
  }
  /** Item 0 takes off what the position wears. */
  f_wear($_wearPos: number, $_itemId: number): void {
    send(messages.ShenwenWearCMD, { $_wearPos, $_itemId });
  }
  /** `amount` is one of `Strengthening`. */
  f_streng($_itemid: number, amount: number): boolean {
    return !isAsked(messages.ShenwenStrengCMD) && send(messages.ShenwenStrengCMD, { $_itemid, $_type: amount });
  }
  f_jie($_itemId: number): void {
    send(messages.ShenwenJieCMD, { $_itemId });
  }
  f_shengpin($_type: number, $_itemId: number): void {
    send(messages.ShenwenQualityCMD, { $_type, $_itemId });
  }
  /** `way` is one of `Way`. The answer is read by what was asked last, so that nothing else may be asked before it. */
  f_xilian($_itemId: number, $_xilianPos: number, way: number): boolean {
    return (
      !isAsked(messages.ShenwenXilianCMD) && send(messages.ShenwenXilianCMD, { $_itemId, $_xilianPos, $_type: way })
    );
  }

  /** Tells of a rune, or of a kind, also one that the player does not have. */
  f_showShenwenMessageView(rune: ShenwenInfo | number, isWorn: boolean): void {
    open(ViewId.SHENWEN_MESSAGE, rune, isWorn);
  }
}
