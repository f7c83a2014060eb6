import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { QuickFightCVO } from '../../../src/scene/quickfight/tables';
import { idle } from '../../content/curve';
import { amounts, fullPrice } from '../../content/goods';
import { block, type TableRows } from '../../tables/write';

/** Number of quick fights that a player can buy per day without privileges and events. */
export const MAX_BOUGHT = 3;
/** Number of prices in the table. Privileges and events allow more than `MAX_BOUGHT`. */
const PRICE_COUNT = 20;

const FIRST_PRICE = fullPrice('item,40000081,1');
/**
 * Returns the price of the next quick fight: 20, 40, 60 … 100 diamonds. `bought` is the number that the player has
 * already bought today.
 */
export const quickPrice = (bought: number): string => amounts({ gold: Math.min(100, FIRST_PRICE * (bought + 1)) });

export const quickFightTables: TableRows = {
  f_getQuickFight: [
    block(
      QuickFightCVO,
      Array.from({ length: PRICE_COUNT }, (_, i) => ({ id: i + 1, $_cost: quickPrice(i) })),
    ),
    block(LabelCVO, [
      { id: 1, $_valueStr: amounts(idle(1, 30)) }, // rewards for the first 30 minutes of idling
      { id: 6, $_valueStr: `${MAX_BOUGHT}` },
      { id: 7, $_valueStr: '3' }, // number of times that a role sees the recommendation for quick fights
    ]),
  ],
};
