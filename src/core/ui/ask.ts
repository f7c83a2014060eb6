import { AlignType_T } from '../../framework/ui/widgets/looks/AlignType_T';
import { AlertPanel } from './AlertPanel';

/** Asks the player, and goes on when he agrees: `ask(word('commonIV74'), () => send(ArenaBuyCMD, { $_count: 1 }))`. */
export function ask(question: string, yes: () => void, no?: () => void): AlertPanel {
  const { YES, NO } = AlertPanel;
  return AlertPanel.f_show(question, null, () => yes(), no ? () => no() : null, YES | NO);
}

/** Shows the rules of something, until a tap beside them, or on the cross that some have. */
export function explain(rules: string, hasCross = false): AlertPanel {
  return AlertPanel.f_show(rules, null, null, null, hasCross ? AlertPanel.$_CLOSE : 0, AlignType_T.$_LEFT);
}
