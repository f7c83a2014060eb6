import type { GainLossVO } from '../../core/config/GainLossVO';
import { askToSpend } from '../../core/ui/spend';
import { word } from '../../framework/LangManager_T';

/**
 * Asks for confirmation before a draw is paid with diamonds. If the player holds some tickets, but too few for this
 * draw, the question explains why they are not used. He can turn the question off for today, separately for each `kind`
 * of draw.
 */
export function confirmDiamondDraw(
  kind: string,
  count: number,
  cost: GainLossVO,
  tickets: GainLossVO | undefined,
  draw: () => void,
): void {
  const held = tickets?.f_selfCount;
  const explanation = held ? word('drawTicketsShort', tickets.f_name, tickets.num, held) : '';
  askToSpend(word('drawForDiamonds', cost.num, cost.f_name, count) + explanation, draw, kind);
}
