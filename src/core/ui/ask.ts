import { AlignType_T } from '../../framework/ui/widgets/looks/AlignType_T';
import { AlertPanel } from './AlertPanel';

/**
 * Asks the player a question and calls `yes` if he agrees:
 *
 *   ask(word('commonIV74'), () => send(ArenaBuyCMD, { $_count: 1 }));
 */
export function ask(question: string, yes: () => void, no?: () => void): AlertPanel {
  const { YES, NO } = AlertPanel;
  return AlertPanel.f_show(question, null, () => yes(), no ? () => no() : null, YES | NO);
}

/** Shows the rules of a feature. A tap beside the dialog closes it. With `hasCross`, it also has a close button. */
export function explain(rules: string, hasCross = false): AlertPanel {
  return AlertPanel.f_show(rules, null, null, null, hasCross ? AlertPanel.$_CLOSE : 0, AlignType_T.$_LEFT);
}
