import { controls } from '../../../core/registry/controls';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { word } from '../../../framework/LangManager_T';
import type { MaoXianHandlerCVO } from '../tables';

/** Pays for what is on a cell in the place of an item or a hero, if there is enough. */
export function payInstead(row: MaoXianHandlerCVO | null, cell: number): void {
  const cost = row?.$_cost;
  if (!cost) return;
  if (cost.f_isEnough()) controls.$_maoXian.f_sendMaoXianMoneyHandler(cell);
  else FloatMsg.f_show(word('maoXianIV32', cost.f_name));
}
