import { AwakeningLabel, HeroJueXingCVO, JueXingLabelCVO } from '../../../src/hero/growth/awakening/tables';
import { block } from '../../tables/write';

/** Item that awakening costs. */
export const CRYSTAL = 40_000_061;
/** Price in diamonds for a missing crystal. */
export const GOLD_PER_CRYSTAL = 10;
export const LAST_AWAKENING_LEVEL = 30;
/** Values of `$_type`: 0 for the battle position of the main role, 1 for the other positions. */
const [MASTER, OTHERS] = [0, 1];

/** Returns the text for a bonus on four attributes. A `rate` of 100 is 1%. */
const raiseAll = (rate: number) => ['atkPer', 'hpPer', 'pdefPer', 'mdefPer'].map((key) => `${key},${rate}`).join('|');
const rows = block(
  HeroJueXingCVO,
  [MASTER, OTHERS].flatMap(($_type) =>
    Array.from({ length: LAST_AWAKENING_LEVEL }, (_, i) => ({
      $_type,
      lv: i + 1,
      $_costNumOnce: 1 + Math.floor(i / 10),
      $_maxNum: 30 + 10 * i,
      $_attrAdd: raiseAll($_type === MASTER ? 50 : 40),
    })),
  ),
);
const labels = block(JueXingLabelCVO, [
  { id: AwakeningLabel.STAR, $_value: '5' },
  { id: AwakeningLabel.ITEM, $_value: `${CRYSTAL}` },
  // Ranges of the progress in percent. The client has a text for each of them.
  ...[20, 40, 60, 80].map((bound, i) => ({ id: AwakeningLabel.FIRST_BOUND + i, $_value: `${bound - 20},${bound}` })),
  { id: AwakeningLabel.GOLD, $_value: `${GOLD_PER_CRYSTAL}` },
]);
export const growthTables = { f_getHeroJueXing: [rows, labels] };

/** Returns the awakening levels of a battle position. */
export const awakeningLevels = (position: number): (typeof rows)['rows'] =>
  rows.rows.filter(({ $_type }) => $_type === (position === 1 ? MASTER : OTHERS));
