import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { Label } from '../../../src/items/recycle/tables';
import { opensAt } from '../../content/curve';
import { Shop } from '../../content/ids';
import { block } from '../../tables/write';

/**
 * First and last server day on which the rebirth of heroes has a reduced price. In the first days, players still find
 * out which heroes they want.
 */
export const SALE_DAYS = [1, 7] as const;

const label = (id: number, value: string | number) => ({ id, $_valueStr: `${value}` });

export const labels = block(LabelCVO, [
  label(Label.HERO_COST, 'gold,50'),
  label(Label.EQM_COST, 'gold,20'),
  label(Label.HERO_SHOP, Shop.HEROES),
  label(Label.EQM_SHOP, Shop.EQUIPMENT),
  label(Label.BAOWU_SHOP, Shop.TREASURES),
  label(Label.JINGLING_COST, 'gold,30'),
  label(Label.JINGLING_SHOP, Shop.DIAMONDS),
  label(Label.ZHANLING_SHOP, Shop.CROSS_SERVER),
  label(Label.SALE, `open_day,${SALE_DAYS}|lev,${opensAt(OpenCVO.$_HUISHOU_CS)}`),
  label(Label.SALE_COST, 'gold,20'),
  label(Label.STARS, '6,7,8,9,10'),
  label(Label.SALE_STAR, 8),
]);
