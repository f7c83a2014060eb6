import type { GainLossVO } from '../../core/config/GainLossVO';
import { askToSpend } from '../../core/ui/spend';
import { word } from '../../framework/LangManager_T';

/**
 * Asks before diamonds pay for a draw of an activity, until the player has ticked that away for the day. Of tickets that are
 * too few for it none are taken, which surprises who holds some.
 */
export function askDiamonds(
  draws: string,
  count: number,
  cost: GainLossVO,
  tickets: GainLossVO | undefined,
  draw: () => void,
): void {
  const held = tickets?.f_selfCount;
  const why = held ? word('drawTicketsShort', tickets.f_name, tickets.num, held) : '';
  askToSpend(word('drawForDiamonds', cost.num, cost.f_name, count) + why, draw, draws);
}
