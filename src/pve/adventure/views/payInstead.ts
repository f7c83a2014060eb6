import { controls } from '../../../core/registry/controls';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { word } from '../../../framework/LangManager_T';
import type { MaoXianHandlerCVO } from '../tables';

/**
 * Pays to resolve the event of a cell instead of using an item or a hero. Shows a message if the player cannot afford
 * it.
 */
export function payInstead(row: MaoXianHandlerCVO | null, cell: number): void {
  const cost = row?.$_cost;
  if (!cost) return;
  if (cost.f_isEnough()) controls.$_maoXian.f_sendMaoXianMoneyHandler(cell);
  else FloatMsg.f_show(word('maoXianIV32', cost.f_name));
}
