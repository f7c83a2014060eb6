import type { GainLossVO } from '../../../core/config/GainLossVO';
import { DrawType } from './ZhaomuConst';

/** Prices of a pool. `ZhaomuCVO` explains them. */
export interface DrawPrices {
  $_loss1Item?: GainLossVO;
  $_loss1Asset?: GainLossVO;
  $_loss2Item?: GainLossVO;
  $_loss2Asset?: GainLossVO;
  $_loss2Item2?: GainLossVO;
}
interface DrawCost {
  type: number;
  cost: GainLossVO | undefined;
}

/**
 * Returns how the player pays for one or ten heroes: with a voucher or items if he has enough of them, otherwise with
 * money. If the pool has no price in money, returns the price in items.
 */
export function drawCost(row: DrawPrices, isTen: boolean): DrawCost {
  const has = (cost: GainLossVO | undefined) => !!cost?.f_isEnough();
  if (isTen && has(row.$_loss2Item2)) return { type: DrawType.TEN_VOUCHER, cost: row.$_loss2Item2 };
  const [item, money] = isTen ? [row.$_loss2Item, row.$_loss2Asset] : [row.$_loss1Item, row.$_loss1Asset];
  const [byItem, byMoney] = isTen ? [DrawType.TEN_ITEM, DrawType.TEN_MONEY] : [DrawType.ONE_ITEM, DrawType.ONE_MONEY];
  return has(item) || !money ? { type: byItem, cost: item } : { type: byMoney, cost: money };
}
