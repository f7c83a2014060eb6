import { BianduiCVO, JibanCVO } from '../../../src/hero/lineup/tables';
import { block, type TableRows } from '../../tables/write';

/**
 * Positions 1 to 5 are for fighting heroes, 11 to 18 for assistants. The first two are open from the start. The others
 * open with the role level.
 */
export const positions = block(BianduiCVO, [
  { id: 1 },
  { id: 2 },
  ...[3, 4, 5].map((id) => ({ id, $_openId: 600 + id })),
  ...Array.from({ length: 8 }, (_, i) => ({ id: 11 + i, $_openId: 611 + i })),
]);

const CAMP_NAMES = ['曙光', '永夜', '混沌'];
const BOND_NAMES = ['同心', '齐志', '誓约'];
/** Number of heroes of the same camp that a bond requires, and what it adds. */
const campBonds = [
  [2, 'hpPer,300'],
  [3, 'hpPer,600|atkPer,300'],
  [4, 'hpPer,900|atkPer,600'],
] as const;
/**
 * A bond between heroes of the same camp. It can require four heroes at most, because the main role, who is always in
 * the line-up, belongs to none of the three camps.
 */
const campBond = (camp: number, i: number) => ({
  id: camp * 10 + i + 1,
  $_type: camp,
  $_camps: `${camp}`,
  $_nums: `${campBonds[i][0]}`,
  $_name: `${CAMP_NAMES[camp - 1]}${BOND_NAMES[i]}`,
  $_attr: campBonds[i][1],
  $_desc0: `${campBonds[i][0]}名${CAMP_NAMES[camp - 1]}英雄上阵`,
});
export const bonds = block(JibanCVO, [
  ...[1, 2, 3].flatMap((camp) => [0, 1, 2].map((i) => campBond(camp, i))),
  {
    id: 41,
    $_type: 4,
    $_camps: '1,2,3',
    $_nums: '1,1,1',
    $_name: '三界同盟',
    $_attr: 'hpPer,400|atkPer,200',
    $_desc0: '三大阵营齐上阵',
  },
]);

export const lineupTables: TableRows = { f_getBiandui: [positions], f_getJiban: [bonds] };
