import { DropCVO } from '../../../src/core/config/DropDictCVO';
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { SealMapConstant } from '../../../src/pve/sealmap/FfywConst';
import { FfywDesCVO, FfywInfoCVO } from '../../../src/pve/sealmap/tables';
import { openings } from '../../content/calendar';
import { bosses, card, monsters } from '../../content/cast';
import { Difficulty, enemiesOfWave, opensAt, power } from '../../content/curve';
import { goods, roundToTwoDigits } from '../../content/goods';
import { Owner, ownSkill, Scene } from '../../content/ids';
import { portraitOf } from '../../login/portrait/tables';
import { block } from '../../tables/write';
import { EXTRA_CHALLENGE_ITEM } from './goods';

export const CHALLENGES = 3;
const MINUTE = 60;

const constantValues: Readonly<Record<number, number>> = {
  [SealMapConstant.CHALLENGES_PER_DAY]: CHALLENGES,
  [SealMapConstant.FIGHT_SECONDS]: 60,
  [SealMapConstant.SCENE]: Scene.BATTLE + 1,
  [SealMapConstant.EXTRA_CHALLENGE_ITEM]: EXTRA_CHALLENGE_ITEM,
  [SealMapConstant.COMMENT_COOLDOWN]: 10,
  ...Object.fromEntries(SealMapConstant.RESET_HOURS.map((id, i) => [id, openings('sealMap')[i][1]])),
};
export const constants = block(
  FfywDesCVO,
  Object.entries(constantValues).map(([id, $_value]) => ({ id: Number(id), $_value })),
);

/** Positions along the winding path, starting on the left. */
const POSITIONS: readonly (readonly [x: number, y: number])[] = [
  [40, 690],
  [210, 760],
  [390, 690],
  [300, 520],
  [90, 470],
  [170, 290],
  [380, 330],
  [560, 250],
  [640, 440],
  [570, 640],
  [760, 730],
  [900, 590],
  [800, 400],
  [900, 210],
];
const LEVELS_BETWEEN_POINTS = 5;
export const levelOf = (id: number): number => opensAt(OpenCVO.$_FYYW) + LEVELS_BETWEEN_POINTS * (id - 1);
/** Returns the id of a point's additional rewards. `ownSkill` creates ids for drops as well as for skills. */
const dropId = (id: number) => ownSkill(Owner.BOSSES, id);

export const points = block(
  FfywInfoCVO,
  POSITIONS.map(([x, y], i) => {
    const id = i + 1;
    const level = levelOf(id);
    const boss = bosses[i % bosses.length];
    const guards = [2, 9].map((step) => monsters[(step + 3 * i) % monsters.length].id);
    return {
      id,
      $_lev: `lev,${level}`,
      $_cond: `lev,${opensAt(OpenCVO.$_FYYW)}|lev,${level}`,
      $_name: boss.name,
      // Strong enough that a player usually needs two fights
      $_bosslist: enemiesOfWave(level, 1.15 * Difficulty.HARD, [boss.id, ...guards]).join('|'),
      $_power: roundToTwoDigits(Difficulty.HARD * power(level)),
      $_head: portraitOf(boss.id),
      // The monsters stay until the next ones arrive, so that players always find some to fight during the day
      $_escapetime: 120 * MINUTE,
      $_occupytime: 20 * MINUTE,
      $_award: goods(level / 4, 40_000_041, 'coin'),
      $_dropid: dropId(id),
      $_local: `${x},${y}`,
      $_scale: '0.5',
      $_monsterlocal: '140|1120',
    };
  }),
);

/** Additional rewards with their chance per 10,000. */
export const drops = block(
  DropCVO,
  points.rows.flatMap(({ id = 0 }) =>
    [
      [goods(levelOf(id) / 5, 40_000_042), 5000],
      [goods(levelOf(id) / 6, 'gold'), 4000],
      [`item,${EXTRA_CHALLENGE_ITEM},1`, 1500],
    ].map(([$_gain, $_rate]) => ({ id: dropId(id), $_gain: `${$_gain}`, $_rate: Number($_rate) })),
  ),
);
export const lookOf = (id: number): string => card(id).figure;
