import { StarLabel } from '../../../src/growth/astrolabe/StarPlateConst';
import {
  StarPlateChangeCVO,
  StarPlateCVO,
  StarPlateDescCVO,
  StarPlateLabelCVO,
} from '../../../src/growth/astrolabe/tables';
import { attributes, opensAt, power, share, spent } from '../../content/curve';
import { amounts, roundToTwoDigits } from '../../content/goods';
import { block } from '../../tables/write';
import { HOURGLASS, STARDUST } from './goods';
import { starLesson, starSkill } from './skills';

export const UNLOCK_RULE = 108;
export const PLATES = [1, 2, 3, 4] as const;
const FIGHTERS = 5;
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

// Every plate contains the stars of seven Chinese constellations, connected in the same way.

const HOUSES = ['角亢氐房心尾箕', '斗牛女虚危室壁', '奎娄胃昴毕参伐', '井鬼柳星张翼轸'];
const CAMPS = ['曙光英雄', '永夜英雄', '混沌英雄', '主角与无阵营英雄'];
/** The stars that each star requires, row by row. */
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
/**
 * Role levels after the unlock level at which the first level of each row can be bought, and how much later the next
 * levels follow.
 */
const OPENS = [0, 0, 2, 5, 9, 13, 17];
const LATER = [0, 6, 14];
/** Duration of the first level in minutes, by row. Each further level takes twice as long. */
const MINUTES = [0, 5, 15, 30, 60, 120, 240];
/** Stars that give a skill. The last one requires its neighbours to have this level. */
const GREAT = [5, 10, 14];
const LAST_NEEDS = 2;

interface Step {
  n: number;
  lv: number;
  row: number;
  needs: readonly number[];
  opens: number;
}
const stars = TREE.flatMap((points, row) => points.map((needs) => ({ row, needs })));
const steps: readonly Step[] = stars.flatMap(({ row, needs }, i) =>
  LATER.map((later, l) => ({ n: i + 1, lv: l + 1, row, needs, opens: opensAt(UNLOCK_RULE) + OPENS[row] + later })),
);
const openings = [...new Set(steps.map(({ opens }) => opens))].sort((a, b) => a - b);
/**
 * Distributes a value that grows with the role level over all steps, and returns the part of one step. Steps that open
 * at the same level share the growth until the next ones open.
 */
function partOf({ opens }: Step, valueAt: (level: number) => number): number {
  const next = openings[openings.indexOf(opens) + 1] ?? opens + 4;
  return (valueAt(next) - valueAt(opens)) / steps.filter((step) => step.opens === opens).length;
}

/** Large stars add attack. */
const KEYS = ['hp', 'atk', 'pdef', 'hp', 'mdef'] as const;
const NAMES = { atk: '攻击', hp: '生命', pdef: '物防', mdef: '法防' };
function gives(step: Step) {
  const key = GREAT.includes(step.n) ? 'atk' : KEYS[step.n % KEYS.length];
  const text = attributes(
    partOf(step, (level) => (share('astrolabe', level) * power(level)) / FIGHTERS),
    key,
  );
  return { text, key, value: Number(text.split(',')[1]) };
}
/** The text shows the total of all levels up to this one. */
function told(step: Step): string {
  const levels = steps.filter(({ n, lv }) => n === step.n && lv <= step.lv).map(gives);
  return `${NAMES[levels[0].key]}+${levels.reduce((sum, { value }) => sum + value, 0)}`;
}
function costs(step: Step): string {
  const worth = partOf(step, (level) => spent('astrolabe', level)) / PLATES.length;
  return `item,${STARDUST},${roundToTwoDigits(8 * worth)}|${amounts({ coin: roundToTwoDigits(200 * worth) })}`;
}

export const starId = (plate: number, n: number): number => 100 * plate + n;
const descId = (plate: number, { n, lv }: Step): number => 10 * starId(plate, n) + lv;

const of = <T>(make: (plate: number, step: Step) => T): T[] =>
  PLATES.flatMap((plate) => steps.map((step) => make(plate, step)));

export const levels = block(
  StarPlateCVO,
  of((plate, step) => {
    const { n, lv, row, needs, opens } = step;
    const great = GREAT.indexOf(n) + 1;
    const least = row === TREE.length - 1 ? LAST_NEEDS : 1;
    return {
      $_type: plate,
      id: starId(plate, n),
      lv,
      $_openCond: `lev,${opens}`,
      $_preCond: needs.map((other) => `${starId(plate, other)},${least}`).join('|'),
      $_attr: gives(step).text,
      $_skillId: great && starSkill(plate, great, lv),
      $_cost: costs(step),
      cd: 60 * MINUTES[row] * 2 ** (lv - 1),
      $_name: `${n > 7 ? '下' : '上'}${HOUSES[plate - 1][(n - 1) % 7]}宿`,
      $_descId: descId(plate, step),
      $_pointSize: great ? 1 : needs.length === 1 ? 3 : 2,
    };
  }),
);
const descriptions = block(
  StarPlateDescCVO,
  of((plate, step) => {
    const great = GREAT.indexOf(step.n) + 1;
    const skill = great && starLesson(plate, great, step.lv);
    const gain = `${CAMPS[plate - 1]}${told(step)}`;
    return { id: descId(plate, step), des: skill ? `${gain}<br/>【${skill.name}】${skill.text}` : gain };
  }),
);

/** Players can exchange surplus currencies for stardust. */
export const trades = block(StarPlateChangeCVO, [
  { id: 1, $_cost1: 'iron,100', $_cost2: 'coin,10000', $_get: `item,${STARDUST},200` },
  { id: 2, $_cost1: 'honor,100', $_cost2: 'coin,10000', $_get: `item,${STARDUST},200` },
  { id: 3, $_cost1: 'guild_coin,100', $_cost2: 'coin,10000', $_get: `item,${STARDUST},200` },
  { id: 4, $_cost1: 'gold,20', $_cost2: 'coin,20000', $_get: `item,${STARDUST},400` },
  { id: 5, $_cost1: `item,${STARDUST},100`, $_cost2: 'coin,10000', $_get: `item,${HOURGLASS},10` },
]);

export const plateTables = { f_getStarPlate: [labels, levels, trades, descriptions] };
