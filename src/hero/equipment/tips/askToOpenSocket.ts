import { models } from '../../../core/registry/models';
import { AlertPanel } from '../../../core/ui/AlertPanel';
import { word } from '../../../framework/LangManager_T';
import { AlignType_T } from '../../../framework/ui/widgets/looks/AlignType_T';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';

/** Opens a dialog with "yes" and "no" that does not close when the player taps outside it. */
export function askYesNo(text: string, onYes: (isCheck: boolean) => void, flags = 0): AlertPanel {
  const { YES, NO } = AlertPanel;
  return AlertPanel.f_show(text, null, onYes, null, YES | NO | flags, AlignType_T.$_MIDDLE, false);
}

/**
 * Asks whether to open the next socket for its price. It does not matter which locked socket the player has tapped,
 * because the server always opens the next one.
 */
export function askToOpenSocket(treasure: ItemsModelInfo): void {
  const { eqm } = models;
  const cost = eqm.openCost(treasure);
  const name = cost.f_colorName;
  askYesNo(word('eqmIV29', `${name}*${cost.num}`, `${name}*${cost.f_selfCount}`), () =>
    eqm.f_unLock(false, [[treasure]]),
  );
}
