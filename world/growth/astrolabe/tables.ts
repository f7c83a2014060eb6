import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { StarLabel } from '../../../src/growth/astrolabe/StarPlateConst';
import {
  StarPlateChangeCVO,
  StarPlateCVO,
  StarPlateDescCVO,
  StarPlateLabelCVO,
} from '../../../src/growth/astrolabe/tables';
import { attributes, opensAt, spent, systemPower } from '../../content/curve';
import { amounts, roundToTwoDigits } from '../../content/goods';
import { block } from '../../tables/write';
import { HOURGLASS, STARDUST } from './goods';
import { describeStarSkill, starSkillId } from './skills';

/**
 * Numbers of the plates. Plates 1 to 3 strengthen the heroes of the camp with the same number, plate 4 the main role
 * and the heroes without a camp.
 */
export const PLATES = [1, 2, 3, 4] as const;
const LINEUP_SIZE = 5;
/**
 * The player can pay to complete a level in progress immediately: one hourglass, or `gold` diamonds, for every
 * `seconds` seconds that are left.
 */
export const HURRY = { seconds: 600, gold: 2 } as const;
export const RESET_COST = 'gold,50';

export const labels = block(StarPlateLabelCVO, [
  { id: StarLabel.HURRY_ITEM, $_value: `${HOURGLASS}` },
  { id: StarLabel.HURRY_SECONDS, $_value: `${HURRY.seconds}` },
  { id: StarLabel.HURRY_GOLD, $_value: `${HURRY.gold}` },
  { id: StarLabel.RESET_COST, $_value: RESET_COST },
  { id: StarLabel.UP, $_value: '1' },
  { id: StarLabel.DOWN, $_value: '4' },
  { id: StarLabel.LEFT, $_value: '2' },
  { id: StarLabel.RIGHT, $_value: '3' },
]);

// Every plate has 14 stars: two for each of seven Chinese constellations. The stars of all plates are connected in the
// same way.

// The third plate should end with 觜参. The font lacks 觜, so the plate ends with 参伐. 伐 is a part of 参.
const CONSTELLATIONS = ['角亢氐房心尾箕', '斗牛女虚危室壁', '奎娄胃昴毕参伐', '井鬼柳星张翼轸'];
/** The heroes that each plate strengthens. */
const HEROES = ['曙光英雄', '永夜英雄', '混沌英雄', '主角与无阵营英雄'];
/** For each star, the numbers of the stars that it requires. Stars are numbered row by row, starting with 1. */
const TREE: readonly (readonly (readonly number[])[])[] = [
  [[]],
  [[1], [1]],
  [[2], [2, 3], [3]],
  [
    [4, 5],
    [5, 6],
  ],
  [[7], [7, 8], [8]],
  [
    [9, 10],
    [10, 11],
  ],
  [[12, 13]],
];
/** For each row: level 1 of its stars is unlocked this many role levels after the astrolabe itself. */
const ROW_LEVELS = [0, 0, 2, 5, 9, 13, 17];
/** Levels 2 and 3 of a star are unlocked this many role levels after its level 1. The 0 is for level 1 itself. */
const LEVEL_DELAYS = [0, 6, 14];
/** Minutes until level 1 of a star is reached, by row. Each further level takes twice as long. */
const ROW_MINUTES = [0, 5, 15, 30, 60, 120, 240];
/** Numbers of the large stars, which give a skill. */
const LARGE_STARS = [5, 10, 14];
/** Level that the last star requires of the two stars above it. The other stars require level 1. */
const LAST_STAR_REQUIRES = 2;

/** One level of a star. */
interface Step {
  /** Number of the star on its plate. */
  n: number;
  lv: number;
  /** 0-based. */
  row: number;
  /** Numbers of the required stars. */
  needs: readonly number[];
  /** Role level at which it can be bought. */
  opens: number;
}
const stars = TREE.flatMap((points, row) => points.map((needs) => ({ row, needs })));
const steps: readonly Step[] = stars.flatMap(({ row, needs }, i) =>
  LEVEL_DELAYS.map((delay, l) => ({
    n: i + 1,
    lv: l + 1,
    row,
    needs,
    opens: opensAt(OpenCVO.$_STAR_PLATE) + ROW_LEVELS[row] + delay,
  })),
);
/** The role levels at which steps open. */
const openings = [...new Set(steps.map(({ opens }) => opens))].sort((a, b) => a - b);
/**
 * Returns how much one step adds to a value such as the power. `valueAt` returns the total value at a role level.
 * Example: if steps open at role levels 50 and 53, those that open at 50 share the growth from 50 to 53 equally.
 */
function partOf({ opens }: Step, valueAt: (level: number) => number): number {
  const next = openings[openings.indexOf(opens) + 1] ?? opens + 4;
  return (valueAt(next) - valueAt(opens)) / steps.filter((step) => step.opens === opens).length;
}

/** Attributes that small and medium stars add. Star `n` adds the one with index `n % 5`. Large stars add attack. */
const ATTRIBUTES = ['hp', 'atk', 'pdef', 'hp', 'mdef'] as const;
const ATTRIBUTE_NAMES = { atk: '攻击', hp: '生命', pdef: '物防', mdef: '法防' };
/** Returns the key and the value of the attribute that a step adds, and the text for the table. */
function attributeOf(step: Step) {
  const key = LARGE_STARS.includes(step.n) ? 'atk' : ATTRIBUTES[step.n % ATTRIBUTES.length];
  const text = attributes(
    partOf(step, (level) => systemPower('astrolabe', level) / LINEUP_SIZE),
    key,
  );
  return { text, key, value: Number(text.split(',')[1]) };
}
/** Returns the text for the attribute that a star adds with this level and all levels below it. */
function totalUpTo(step: Step): string {
  const levels = steps.filter(({ n, lv }) => n === step.n && lv <= step.lv).map(attributeOf);
  return `${ATTRIBUTE_NAMES[levels[0].key]}+${levels.reduce((sum, { value }) => sum + value, 0)}`;
}
function costOf(step: Step): string {
  const worth = partOf(step, (level) => spent('astrolabe', level)) / PLATES.length;
  return `item,${STARDUST},${roundToTwoDigits(8 * worth)}|${amounts({ coin: roundToTwoDigits(200 * worth) })}`;
}

export const starId = (plate: number, n: number): number => 100 * plate + n;
const descId = (plate: number, { n, lv }: Step): number => 10 * starId(plate, n) + lv;

/** Calls `make` for each step of each plate, and returns the results. */
const mapSteps = <T>(make: (plate: number, step: Step) => T): T[] =>
  PLATES.flatMap((plate) => steps.map((step) => make(plate, step)));

export const levels = block(
  StarPlateCVO,
  mapSteps((plate, step) => {
    const { n, lv, row, needs, opens } = step;
    // 1 to 3, or 0 if the star is not large
    const largeStar = LARGE_STARS.indexOf(n) + 1;
    const requiredLevel = row === TREE.length - 1 ? LAST_STAR_REQUIRES : 1;
    return {
      $_type: plate,
      id: starId(plate, n),
      lv,
      $_openCond: `lev,${opens}`,
      $_preCond: needs.map((other) => `${starId(plate, other)},${requiredLevel}`).join('|'),
      $_attr: attributeOf(step).text,
      $_skillId: largeStar && starSkillId(plate, largeStar, lv),
      $_cost: costOf(step),
      cd: 60 * ROW_MINUTES[row] * 2 ** (lv - 1),
      $_name: `${n > 7 ? '下' : '上'}${CONSTELLATIONS[plate - 1][(n - 1) % 7]}宿`,
      $_descId: descId(plate, step),
      $_pointSize: largeStar ? 1 : needs.length === 1 ? 3 : 2,
    };
  }),
);
const descriptions = block(
  StarPlateDescCVO,
  mapSteps((plate, step) => {
    const largeStar = LARGE_STARS.indexOf(step.n) + 1;
    const skill = largeStar && describeStarSkill(plate, largeStar, step.lv);
    const gain = `${HEROES[plate - 1]}${totalUpTo(step)}`;
    return { id: descId(plate, step), des: skill ? `${gain}<br/>【${skill.name}】${skill.text}` : gain };
  }),
);

/** Exchanges of surplus currencies for stardust, and of stardust for hourglasses. */
export const trades = block(StarPlateChangeCVO, [
  { id: 1, $_cost1: 'iron,100', $_cost2: 'coin,10000', $_get: `item,${STARDUST},200` },
  { id: 2, $_cost1: 'honor,100', $_cost2: 'coin,10000', $_get: `item,${STARDUST},200` },
  { id: 3, $_cost1: 'guild_coin,100', $_cost2: 'coin,10000', $_get: `item,${STARDUST},200` },
  { id: 4, $_cost1: 'gold,20', $_cost2: 'coin,20000', $_get: `item,${STARDUST},400` },
  { id: 5, $_cost1: `item,${STARDUST},100`, $_cost2: 'coin,10000', $_get: `item,${HOURGLASS},10` },
]);

export const plateTables = { f_getStarPlate: [labels, levels, trades, descriptions] };
