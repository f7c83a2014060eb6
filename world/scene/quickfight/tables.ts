import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { QuickFightCVO } from '../../../src/scene/quickfight/tables';
import { idle } from '../../content/curve';
import { amounts, fullPrice } from '../../content/goods';
import { block, type TableRows } from '../../tables/write';

/** How many can be bought in a day, without privileges and events. */
export const MOST_BOUGHT = 3;
/** Those that the table has a price for: privileges and events allow some more. */
const PRICES = 20;

const FIRST = fullPrice('item,40000081,1');
/** What the next bought quick fight of a day costs: 20, 40, 60 … */
export const quickPrice = (bought: number): string => amounts({ gold: Math.min(100, FIRST * (bought + 1)) });

export const quickFightTables: TableRows = {
  f_getQuickFight: [
    block(
      QuickFightCVO,
      Array.from({ length: PRICES }, (_, i) => ({ id: i + 1, $_cost: quickPrice(i) })),
    ),
    block(LabelCVO, [
      { id: 1, $_valueStr: amounts(idle(1, 30)) }, // what the first idle rewards show
      { id: 6, $_valueStr: `${MOST_BOUGHT}` },
      { id: 7, $_valueStr: '3' }, // how often a tip offers more of them
    ]),
  ],
};
