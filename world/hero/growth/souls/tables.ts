import { SOCKETS, SoulCVO, SoulGroupCVO, SoulPlaceCVO } from '../../../../src/hero/growth/souls/tables';
import { warSoulItem } from '../../../content/ids';
import { block, type TableRows } from '../../../tables/write';
import { sets, souls } from './goods';

const POSITIONS = [1, 2, 3, 4, 5];
/** Each socket costs this much more than the previous one. The first socket is free. */
const COIN_STEP = 20_000;
/**
 * Conditions for opening each socket, besides its price: role level (`lev`), and the stars of the hero, which are
 * called `phase` here. The player opens the sockets in order, so no socket has easier conditions than the previous one.
 */
const CONDITIONS = [
  'lev,48',
  'lev,50',
  'lev,52',
  'lev,55',
  'lev,58',
  'lev,62|phase,6',
  'lev,66|phase,6',
  'lev,70|phase,7',
];

export const sockets = block(
  SoulPlaceCVO,
  POSITIONS.flatMap((pos) =>
    SOCKETS.map(($_place, i) => ({
      pos,
      $_place,
      $_conds: CONDITIONS[i],
      $_cost: i ? `coin,${COIN_STEP * i}` : '',
    })),
  ),
);

export const soulTables: TableRows = {
  f_getSoul: [
    block(
      SoulCVO,
      souls.map(({ id, name, kind, category, quality, attribute, skill, power, location, text }) => ({
        id,
        $_name: name,
        $_type: kind,
        $_type2: category,
        $_quality: quality,
        $_sort: kind,
        $_attr: attribute,
        $_skillId: skill,
        $_fight: power,
        $_onlyHero: location,
        $_resId: warSoulItem(id),
        $_des: text.join('　'),
      })),
    ),
  ],
  f_getSoulGroup: [
    block(
      SoulGroupCVO,
      sets.map(({ quality, count, attribute }) => ({ $_quality: quality, num: count, $_attr: attribute })),
    ),
  ],
  f_getSoulPlace: [sockets],
};
