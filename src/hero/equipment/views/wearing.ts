import { models } from '../../../core/registry/models';
import { AlertPanel } from '../../../core/ui/AlertPanel';
import { word } from '../../../framework/LangManager_T';
import { AlignType_T } from '../../../framework/ui/widgets/looks/AlignType_T';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { WearType } from '../EqmConst';

/**
 * Puts on pieces at a position. If a new piece can take over the levels of the old one, a dialog first asks the player
 * whether to transfer them. If he ticks the box in the dialog, his answer also applies to later calls.
 *
 * `question` is the key of the dialog's text. `send` sends the request; its parameter is a value of `WearType`.
 */
export function wear(
  position: number,
  pieces: readonly ItemsModelInfo[],
  question: string,
  send: (type: number) => void,
): void {
  const model = models.f_hero;
  const worn = models.f_getItems().f_getEqmStore();
  const replacesGrown = (piece: ItemsModelInfo) =>
    piece.f_needTransferUp(worn.f_getItem(position, piece.cvo?.$_type ?? 0));
  if (model.$_wearTransferUp || !pieces.some(replacesGrown)) {
    send(model.$_wearTransferUp ? model.$_wearTransferType : WearType.ON);
    return;
  }
  const answer = (type: number) => (isCheck: boolean, _params: unknown[], outside?: boolean) => {
    model.$_wearTransferUp = isCheck;
    model.$_wearTransferType = type;
    // A tap outside the dialog means "no" for later calls, but puts nothing on now.
    if (!outside) send(type);
  };
  const { YES, NO, $_CHECK } = AlertPanel;
  AlertPanel.f_show(
    word(question),
    null,
    answer(WearType.ON_WITH_LEVELS),
    answer(WearType.ON),
    YES | NO | $_CHECK,
    AlignType_T.$_MIDDLE,
  ).offerNotToAskAgain();
}
