import { models } from '../../../core/registry/models';
import { AlertPanel } from '../../../core/ui/AlertPanel';
import { word } from '../../../framework/LangManager_T';
import { AlignType_T } from '../../../framework/ui/widgets/looks/AlignType_T';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';

/** A question with yes and no, which has to be answered. */
export function mustAnswer(text: string, onYes: (isCheck: boolean) => void, flags = 0): AlertPanel {
  const { YES, NO } = AlertPanel;
  return AlertPanel.f_show(text, null, onYes, null, YES | NO | flags, AlignType_T.$_MIDDLE, false);
}

/** Whichever locked socket was tapped, the next one is opened, and told the price of. */
export function askToOpen(treasure: ItemsModelInfo): void {
  const { eqm } = models;
  const cost = eqm.openCost(treasure);
  const name = cost.f_colorName;
  mustAnswer(word('eqmIV29', `${name}*${cost.num}`, `${name}*${cost.f_selfCount}`), () =>
    eqm.f_unLock(false, [[treasure]]),
  );
}
