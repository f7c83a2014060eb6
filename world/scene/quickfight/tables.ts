import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { QuickFightCVO } from '../../../src/scene/quickfight/tables';
import { idle } from '../../content/curve';
import { amounts, fullPrice } from '../../content/goods';
import { block, type TableRows } from '../../tables/write';

/** Maximum number per day without privileges and events. */
export const MOST_BOUGHT = 3;
/** Number of prices in the table. Privileges and events allow more than `MOST_BOUGHT`. */
const PRICES = 20;

const FIRST = fullPrice('item,40000081,1');
/** Returns the price of the next bought quick fight of the day: 20, 40, 60 … 100 diamonds. */
export const quickPrice = (bought: number): string => amounts({ gold: Math.min(100, FIRST * (bought + 1)) });

export const quickFightTables: TableRows = {
  f_getQuickFight: [
    block(
      QuickFightCVO,
      Array.from({ length: PRICES }, (_, i) => ({ id: i + 1, $_cost: quickPrice(i) })),
    ),
    block(LabelCVO, [
      { id: 1, $_valueStr: amounts(idle(1, 30)) }, // first idle rewards
      { id: 6, $_valueStr: `${MOST_BOUGHT}` },
      { id: 7, $_valueStr: '3' }, // number of tips that recommend quick fights
    ]),
  ],
};
