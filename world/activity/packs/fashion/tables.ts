import { SzlbCVO } from '../../../../src/activity/packs/fashion/tables';
import { GameConst } from '../../../../src/core/config/GameConst';
import { costs } from '../../../charge/purchase/prices';
import { periods } from '../../../content/calendar';
import { type Costume, costumes } from '../../../content/costumes';
import { goods, worthOfQuality } from '../../../content/goods';
import { costumeModel } from '../../../content/ids';
import { PayKind } from '../../../core/payments';
import { attributesAt, itemOf, THREAD } from '../../../growth/costumes/goods';
import { block } from '../../../tables/write';

/** Costume ids in order of sale. Costumes for common heroes come first. */
const ORDER = [8, 9, 10, 12, 11, 13, 15, 16, 17, 18, 19, 20, 21];
/** Price in money, by grade of the costume. */
const PRICES: Readonly<Record<number, number>> = { 5: 68, 6: 128, 7: 198 };
/** Returns the other rewards of the pack. Their value depends on the price and on the value of the costume. */
const extras = ({ grade }: Costume) => goods(30 * PRICES[grade] - worthOfQuality(grade), THREAD, 40_000_001, 'gold');

/** Returns the costume that is sold in the nth period of the event. */
export const costumeIn = (n: number): Costume => {
  const id = ORDER[(n - 1) % ORDER.length];
  return costumes.find((one) => one.id === id) ?? costumes[0];
};
export const fashionPacks = block(
  SzlbCVO,
  periods('fashion').map(({ n, first, last, hub }) => {
    const costume = costumeIn(n);
    return {
      id: n,
      $_ctype: PayKind.FASHION_PACKS,
      ...costs(PRICES[costume.grade]),
      $_count: 1,
      $_award: `item,${itemOf(costume)},1|${extras(costume)}`,
      $_attr: attributesAt(costume, 1),
      $_timeType: GameConst.$_SERVER_TIME,
      $_begin: `${first}`,
      $_end: `${last}`,
      $_viewIndex: hub,
      $_text: `title_${costume.id}`,
      $_dibg: `di_${costume.n}`,
      $_dragon: costumeModel(costume.cards[0], costume.n),
    };
  }),
);
