import { LabelCVO } from '../../../../src/core/config/LabelCVO';
import { DxChangeCVO, DxLabel } from '../../../../src/hero/recruit/target/tables';
import { Camp, qualities } from '../../../content/cast';
import { Shop } from '../../../content/ids';
import { block } from '../../../tables/write';
import { ORB, PILL } from './goods';

export const PRICE = `item,${ORB.id},1`;

/**
 * Price of exchanging a hero for another one, in pills, by quality. The first number is for a hero with his initial
 * stars. The second one is added for each further star.
 */
const costs = { S: [4, 2], SS: [8, 4], SSR: [12, 6], SSS: [30, 10] } as const;
const LAST_STAR = 10;

/**
 * Prices of exchanging heroes. Only heroes of quality S or better with up to ten stars can be exchanged. All camps have
 * the same prices.
 */
export const swaps = block(
  DxChangeCVO,
  Object.values(Camp).flatMap(($_camp) =>
    (Object.keys(costs) as (keyof typeof costs)[]).flatMap(($_quality) => {
      const { star } = qualities[$_quality];
      const [first, more] = costs[$_quality];
      return Array.from({ length: LAST_STAR - star + 1 }, (_, i) => ({
        $_camp,
        $_quality,
        $_star: star + i,
        $_loss: `item,${PILL.id},${first + i * more}`,
      }));
    }),
  ),
);

export const targetTables = {
  f_getDxZhaomu: [
    swaps,
    block(LabelCVO, [
      { id: DxLabel.PRICE, $_valueStr: PRICE },
      { id: DxLabel.SHOP, $_valueStr: `${Shop.RECRUIT}` },
      // The figure on the screen blinks every 3 to 8 seconds.
      { id: DxLabel.BLINK, $_valueStr: '3|8' },
    ]),
  ],
};
