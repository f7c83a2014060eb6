import { FULL_RATE } from '../../../src/core/config/rates';
import * as rows from '../../../src/growth/runes/tables';
import { registerSkills } from '../../battle/skills/rows';
import { attributes, power, share } from '../../content/curve';
import { findGood } from '../../content/goods';
import { Owner, ownSkill, rune } from '../../content/ids';
import { block, type TableRows } from '../../tables/write';

/*
 * A rune has five grades. Each grade allows ten more strengthening levels, five more ranks and one more slot. At the
 * role level in `usual`, an average player has completed the grade, and the runes provide the power that `share`
 * defines.
 */

const ESSENCE = 40_000_041;
const STONE = 40_000_042;
const SHOP = 7;
const POSITIONS = 5;

/**
 * `quality` is the quality of the item, 3 to 7. `pips` is the client's number for the dot pictures. `growth` multiplies
 * the power of strengthening, and `reach` is the highest value of a roll, per 10,000.
 */
const GRADES = [
  { quality: 3, pips: 3, letter: 'B', usual: 52, growth: 1, reach: 8500 },
  { quality: 4, pips: 6, letter: 'A', usual: 64, growth: 1.06, reach: 9000 },
  { quality: 5, pips: 10, letter: 'S', usual: 76, growth: 1.12, reach: 10_000 },
  { quality: 6, pips: 15, letter: 'SS', usual: 88, growth: 1.2, reach: 11_000 },
  { quality: 7, pips: 16, letter: 'SSR', usual: 100, growth: 1.3, reach: 12_000 },
] as const;
export const STRENGTHENINGS = 10;
export const LEVELS = 5;

/**
 * Runes by kind: the name, and the shares of attack, HP and each defence in the rune's power. Each kind is made for
 * heroes of one location.
 */
const KINDS = [
  { word: '烈阳神纹', shape: [0.16, 0.44, 0.2] },
  { word: '新月神纹', shape: [0.3, 0.3, 0.2] },
  { word: '旋星神纹', shape: [0.34, 0.3, 0.18] },
  { word: '藤蔓神纹', shape: [0.5, 0.2, 0.15] },
  { word: '兽首神纹', shape: [0.24, 0.36, 0.2] },
] as const;
export const runeNames = Object.fromEntries(KINDS.map(({ word }, i) => [`shenwen_name_${i + 1}`, word]));

const attributesByShape = (amount: number, [atk, hp, defence]: readonly [number, number, number]): string =>
  [
    attributes(amount * atk, 'atk'),
    attributes(amount * hp, 'hp'),
    attributes(amount * defence, 'pdef'),
    attributes(amount * defence, 'mdef'),
  ].join('|');

/** Power of one rune with a completed grade, and the shares of its sources. */
const gradePower = GRADES.map(({ usual }) => (share('runes', usual) * power(usual)) / POSITIONS);
const PowerShare = { OWN: 0.25, STRENGTHENED: 0.35, LEVELS: 0.2, SKILL: 0.05, ROLLED: 0.15 } as const;
const BEST = GRADES[GRADES.length - 1];
/** Power that strengthening adds to the best grade in total. */
const maxStrengthPower = (gradePower[GRADES.length - 1] * PowerShare.STRENGTHENED) / BEST.growth;

// Grades

const grades = KINDS.flatMap(({ shape }, k) =>
  GRADES.map((grade, g) => ({ ...grade, shape, kind: k + 1, n: g, id: rune(k + 1, grade.quality) })),
);
export const bases = block(
  rows.ShenwenBaseCVO,
  grades.map(({ id, kind, n, pips, letter, growth, reach, shape }) => {
    const grows = attributesByShape(maxStrengthPower * growth, shape);
    return {
      id,
      $_nextId: rune(kind, GRADES[n].quality + 1),
      $_quality: pips,
      $_grade: letter,
      $_index: kind,
      $_nameSource: `label_shenwen_name_${kind}_png`,
      $_strengAttr: grows,
      $_lvUpAttr: grows,
      $_maxLv: LEVELS * (n + 1),
      $_xilianNum: n + 1,
      $_maxStreng: STRENGTHENINGS * (n + 1),
      $_xilianEff: reach,
      $_eff: `shenwen_rune_${kind}`,
    };
  }),
);
// The base attributes of a rune are stored in the item table.
for (const { id, n, shape } of grades) {
  const item = findGood(id);
  const $_attr = attributesByShape(gradePower[n] * PowerShare.OWN, shape);
  if (item) item.row = { ...item.row, $_attr, $_smelt: '', $_desc_output: `${SHOP}` };
}

// Levels and ranks

/** Returns the rate of each step. The growth within a grade is distributed evenly over its steps. */
function ratesOf(perGrade: number): number[] {
  const ends = [
    0,
    ...GRADES.map(({ growth }, g) => (gradePower[g] * PowerShare.STRENGTHENED) / growth / maxStrengthPower),
  ];
  return Array.from({ length: perGrade * GRADES.length }, (_, i) => {
    const g = Math.floor(i / perGrade);
    return ends[g] + ((ends[g + 1] - ends[g]) * ((i % perGrade) + 1)) / perGrade;
  });
}
/**
 * Experience that one essence gives. Each level requires a multiple of it, so that the client calculates whole
 * essences.
 */
export const EXP = 10;
export const strengthenings = block(
  rows.ShenwenStrengCVO,
  ratesOf(STRENGTHENINGS).map((rate, i) => ({
    lv: i + 1,
    exp: EXP * Math.round(1 + 6 * (i / 50) ** 2),
    $_material: `coin,${300 * (i + 1)}`,
    $_ratio: Math.round(FULL_RATE * rate),
  })),
);
const skill = (step: number): number => ownSkill(Owner.RUNES, 100 + step);
const levelled = PowerShare.LEVELS / PowerShare.STRENGTHENED;
export const levels = block(
  rows.ShenwenJieCVO,
  ratesOf(LEVELS).map((rate, i) => ({
    lv: i + 1,
    $_material: `item,${ESSENCE},${Math.ceil((i + 1) / 4)}|coin,${1000 * (i + 1)}`,
    $_ratio: Math.round(FULL_RATE * rate * levelled),
    $_skillId: (i + 1) % LEVELS ? 0 : skill((i + 1) / LEVELS),
  })),
);
const COSTS = ['3', '5,3', '12,10', '25,20', '50,40'];
export const qualities = block(
  rows.ShenwenQualityCVO,
  GRADES.map(({ pips }, g) => {
    const [essences, stones] = COSTS[g].split(',');
    return { lv: pips, $_material: `item,${ESSENCE},${essences}${stones ? `|item,${STONE},${stones}` : ''}` };
  }),
);

/** Skill for the wearer with each grade. A higher one replaces the previous one. */
export const skills = GRADES.map((_, g) => ({
  id: skill(g + 1),
  $_attrVO: attributes(gradePower[g] * PowerShare.SKILL, 'atk', 'hp'),
}));
registerSkills({
  passives: skills.map(({ id, $_attrVO }, g) => {
    const [atk, hp] = $_attrVO.split('|').map((pair) => pair.split(',')[1]);
    return {
      id,
      $_name: '神纹共鸣',
      $_des0: `神纹共鸣${g + 1}阶：攻击+${atk}，生命+${hp}`,
      $_isAttr: true,
      $_attrVO,
      $_skillIcon: `${rune(3, GRADES[g].quality)}`,
    };
  }),
});

// Re-rolls: every slot can have any of the four attributes. The ids are those of the attributes.

const KEYS = ['atk', 'hp', 'pdef', 'mdef'] as const;
/** Part of the maximum value that an average roll reaches. */
export const USUAL_ROLL = 0.7;
const fullRollPower =
  (gradePower[GRADES.length - 1] * PowerShare.ROLLED) / GRADES.length / USUAL_ROLL / (BEST.reach / FULL_RATE);
export const rolls = block(
  rows.ShenwenXilianCVO,
  GRADES.flatMap((_, h) =>
    KEYS.map((key, i) => {
      const [, value] = attributes(fullRollPower, key).split(',');
      return { nth: h + 1, id: i + 1, $_source: `${key},1,${value}`, $_weight: 1, max: 1 };
    }),
  ),
);
/** Returns the full value of an attribute in a slot. */
export const fullOf = (nth: number, id: number): number =>
  Number(rolls.rows.find((row) => row.nth === nth && row.id === id)?.$_source.split(',')[2] ?? 0);
export const keyOf = (id: number): string => KEYS[id - 1] ?? '';

const bands = block(
  rows.ShenwenXilianDetailCVO,
  [1, 3000, 5000, 7000, 8500, 9500].map((min, i, all) => ({
    min,
    max: (all[i + 1] ?? 20_001) - 1,
    $_showLv: ['C', 'B', 'A', 'S', 'SS', 'SSR'][i],
    $_showColor: `shenwen_bar_${i + 1}_png`,
  })),
);

export const ROLL_COSTS = [1, 1, 2, 2, 3];
const labels = block(rows.ShenwenLabelCVO, [
  { key: 'strength_loss', value: `${ESSENCE},${EXP}` },
  { key: 'base_id', value: KINDS.map((_, k) => rune(k + 1, GRADES[0].quality)).join('|') },
  { key: 'xilian_quality', value: GRADES.map(({ letter }) => letter).join(',') },
  { key: 'xilian_count', value: ROLL_COSTS.join(',') },
  { key: 'shenwen_link', value: '906' },
  { key: 'open_id', value: '33' },
  { key: 'max_id', value: `${rune(3, BEST.quality)}` },
  { key: 'shenwen_id', value: `${ESSENCE}` },
  { key: 'xilian_item', value: `${STONE}` },
  { key: 'xilian_num', value: `${GRADES.length}` },
  { key: 'xilian_tips_qua', value: '8000' },
]);

export const runeTables: TableRows = {
  f_getShenwenBase: [bases],
  f_getShenwenStreng: [strengthenings],
  f_getShenwenLV: [levels],
  f_getShenwenQuality: [qualities],
  f_getShenwenXilian: [rolls],
  f_getShenwenXilianDetail: [bands],
  f_getShenwenConst: [labels],
};

/** Returns the progress of an average player's runes. 1.5 means that half of the second grade is completed. */
export function runeProgress(level: number, opens: number): number {
  const ends = [opens, ...GRADES.map(({ usual }) => usual)];
  const g = Math.min(
    GRADES.length - 1,
    Math.max(
      0,
      ends.findLastIndex((end) => end <= level),
    ),
  );
  return Math.min(GRADES.length, g + Math.max(0, level - ends[g]) / (ends[g + 1] - ends[g]));
}
/** Returns the rune of a kind for this progress. */
export const runeOf = (kind: number, progress: number): number =>
  rune(kind, GRADES[Math.min(GRADES.length - 1, Math.floor(progress))].quality);
