import { FULL_RATE } from '../../../src/core/config/rates';
import * as rows from '../../../src/growth/runes/tables';
import { registerSkills } from '../../battle/skills/rows';
import { attributes, systemPower } from '../../content/curve';
import { findGood } from '../../content/goods';
import { Owner, ownSkill, rune } from '../../content/ids';
import { block, type TableRows } from '../../tables/write';

// A rune has five grades. Each grade allows ten more strengthening levels, five more ranks, and one more slot for a
// random attribute.

/** Item that runes are composed of and upgraded with. */
const ESSENCE = 40_000_041;
/** Item that re-rolling costs. */
const STONE = 40_000_042;
/** Id of the rune shop in `items/stores/sources.ts`. The tip of a rune names this shop as the place to get it. */
const SHOP = 7;
const POSITIONS = 5;

/**
 * `quality` is the quality of the item, `gradeNumber` the number of the grade in the tables of runes. At `roleLevel`,
 * an average player has completed the grade; his runes then provide the power that `systemPower('runes', …)` returns.
 * `growth` multiplies the attributes of strengthening and ranks. `maxRoll` is the highest value that can be rolled,
 * relative to the full value of the attribute: 10,000 is the full value, 12,000 is 1.2 times as much.
 */
const GRADES = [
  { quality: 3, gradeNumber: 3, letter: 'B', roleLevel: 52, growth: 1, maxRoll: 8500 },
  { quality: 4, gradeNumber: 6, letter: 'A', roleLevel: 64, growth: 1.06, maxRoll: 9000 },
  { quality: 5, gradeNumber: 10, letter: 'S', roleLevel: 76, growth: 1.12, maxRoll: 10_000 },
  { quality: 6, gradeNumber: 15, letter: 'SS', roleLevel: 88, growth: 1.2, maxRoll: 11_000 },
  { quality: 7, gradeNumber: 16, letter: 'SSR', roleLevel: 100, growth: 1.3, maxRoll: 12_000 },
] as const;
export const LEVELS_PER_GRADE = 10;
export const RANKS_PER_GRADE = 5;

/**
 * The kinds of runes, each made for one kind of hero (tank, warrior, main role, ranged, support). `attributeShares` are
 * the shares of attack, HP and each of the two defences in the rune's power.
 */
const KINDS = [
  { word: '烈阳神纹', attributeShares: [0.16, 0.44, 0.2] },
  { word: '新月神纹', attributeShares: [0.3, 0.3, 0.2] },
  { word: '旋星神纹', attributeShares: [0.34, 0.3, 0.18] },
  { word: '藤蔓神纹', attributeShares: [0.5, 0.2, 0.15] },
  { word: '兽首神纹', attributeShares: [0.24, 0.36, 0.2] },
] as const;
export const runeNames = Object.fromEntries(KINDS.map(({ word }, i) => [`shenwen_name_${i + 1}`, word]));

const attributesByShare = (amount: number, [atk, hp, defence]: readonly [number, number, number]): string =>
  [
    attributes(amount * atk, 'atk'),
    attributes(amount * hp, 'hp'),
    attributes(amount * defence, 'pdef'),
    attributes(amount * defence, 'mdef'),
  ].join('|');

/** Power of one rune that has completed the grade. */
const gradePower = GRADES.map(({ roleLevel }) => systemPower('runes', roleLevel) / POSITIONS);
/** Shares of that power: base attributes, strengthening, ranks, skill and rolled attributes. */
const PowerShare = { BASE: 0.25, LEVELS: 0.35, RANKS: 0.2, SKILL: 0.05, ROLLS: 0.15 } as const;
const BEST = GRADES[GRADES.length - 1];
/** Power that all levels together add to a rune, before it is multiplied by the `growth` of the grade. */
const maxLevelPower = (gradePower[GRADES.length - 1] * PowerShare.LEVELS) / BEST.growth;

// Grades

const gradesOfAllKinds = KINDS.flatMap(({ attributeShares }, k) =>
  GRADES.map((grade, g) => ({ ...grade, attributeShares, kind: k + 1, index: g, id: rune(k + 1, grade.quality) })),
);
export const bases = block(
  rows.ShenwenBaseCVO,
  gradesOfAllKinds.map(({ id, kind, index, gradeNumber, letter, growth, maxRoll, attributeShares }) => {
    const growing = attributesByShare(maxLevelPower * growth, attributeShares);
    return {
      id,
      $_nextId: rune(kind, GRADES[index].quality + 1),
      $_quality: gradeNumber,
      $_grade: letter,
      $_index: kind,
      $_nameSource: `label_shenwen_name_${kind}_png`,
      $_strengAttr: growing,
      $_lvUpAttr: growing,
      $_maxLv: RANKS_PER_GRADE * (index + 1),
      $_xilianNum: index + 1,
      $_maxStreng: LEVELS_PER_GRADE * (index + 1),
      $_xilianEff: maxRoll,
      $_eff: `shenwen_rune_${kind}`,
    };
  }),
);
// The base attributes of a rune are stored in the item table.
for (const { id, index, attributeShares } of gradesOfAllKinds) {
  const item = findGood(id);
  const $_attr = attributesByShare(gradePower[index] * PowerShare.BASE, attributeShares);
  if (item) item.row = { ...item.row, $_attr, $_smelt: '', $_desc_output: `${SHOP}` };
}

// Levels and ranks

/**
 * Returns for each level the factor for the attributes in `$_strengAttr`, from 0 to 1. The factors rise evenly within a
 * grade. `perGrade` is the number of levels in a grade. Ranks use the same function.
 */
function ratesOf(perGrade: number): number[] {
  const gradeEnds = [0, ...GRADES.map(({ growth }, g) => (gradePower[g] * PowerShare.LEVELS) / growth / maxLevelPower)];
  return Array.from({ length: perGrade * GRADES.length }, (_, i) => {
    const g = Math.floor(i / perGrade);
    return gradeEnds[g] + ((gradeEnds[g + 1] - gradeEnds[g]) * ((i % perGrade) + 1)) / perGrade;
  });
}
/** Experience that one essence gives. */
export const ESSENCE_EXP = 10;
export const levels = block(
  rows.ShenwenStrengCVO,
  ratesOf(LEVELS_PER_GRADE).map((rate, i) => ({
    lv: i + 1,
    exp: ESSENCE_EXP * Math.round(1 + 6 * (i / 50) ** 2),
    $_material: `coin,${300 * (i + 1)}`,
    $_ratio: Math.round(FULL_RATE * rate),
  })),
);
const skillOfGrade = (grade: number): number => ownSkill(Owner.RUNES, 100 + grade);
/** Attributes that ranks add, relative to those that levels add. */
const RANK_FACTOR = PowerShare.RANKS / PowerShare.LEVELS;
export const ranks = block(
  rows.ShenwenJieCVO,
  ratesOf(RANKS_PER_GRADE).map((rate, i) => ({
    lv: i + 1,
    $_material: `item,${ESSENCE},${Math.ceil((i + 1) / 4)}|coin,${1000 * (i + 1)}`,
    $_ratio: Math.round(FULL_RATE * rate * RANK_FACTOR),
    $_skillId: (i + 1) % RANKS_PER_GRADE ? 0 : skillOfGrade((i + 1) / RANKS_PER_GRADE),
  })),
);
/** Essences and stones that each grade costs. */
const COSTS = ['3', '5,3', '12,10', '25,20', '50,40'];
export const qualities = block(
  rows.ShenwenQualityCVO,
  GRADES.map(({ gradeNumber }, g) => {
    const [essences, stones] = COSTS[g].split(',');
    return { lv: gradeNumber, $_material: `item,${ESSENCE},${essences}${stones ? `|item,${STONE},${stones}` : ''}` };
  }),
);

/** Skills that the last rank of each grade unlocks for the wearer. A new skill replaces the previous one. */
export const skills = GRADES.map((_, g) => ({
  id: skillOfGrade(g + 1),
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

// Re-rolls: each slot can have any of these four attributes. The id of an attribute is its position in `KEYS`, 1-based.

const KEYS = ['atk', 'hp', 'pdef', 'mdef'] as const;
/** Value of an average player's roll, relative to the highest one. */
export const AVERAGE_ROLL = 0.7;
const fullRollPower =
  (gradePower[GRADES.length - 1] * PowerShare.ROLLS) / GRADES.length / AVERAGE_ROLL / (BEST.maxRoll / FULL_RATE);
export const rolls = block(
  rows.ShenwenXilianCVO,
  GRADES.flatMap((_, h) =>
    KEYS.map((key, i) => {
      const [, value] = attributes(fullRollPower, key).split(',');
      return { nth: h + 1, id: i + 1, $_source: `${key},1,${value}`, $_weight: 1, max: 1 };
    }),
  ),
);
/** Returns the full value of an attribute in the `nth` slot. */
export const fullValue = (nth: number, id: number): number =>
  Number(rolls.rows.find((row) => row.nth === nth && row.id === id)?.$_source.split(',')[2] ?? 0);
export const keyOf = (id: number): string => KEYS[id - 1] ?? '';

/** Ratings of rolled values, from the lowest. They are words, because letters stand for the grades of runes. */
const RATINGS = ['粗糙', '普通', '良好', '优秀', '卓越', '完美'];
/** Last parts of the names of the pictures with these words. */
export const ratingPictures = RATINGS.map((_, i) => `rating${i + 1}`);
export const ratingWords = Object.fromEntries(RATINGS.map((word, i) => [ratingPictures[i], word]));
const ratings = block(
  rows.ShenwenXilianDetailCVO,
  [1, 3000, 5000, 7000, 8500, 9500].map((min, i, all) => ({
    min,
    // A rating ends where the next one begins, so that each score has one.
    max: all[i + 1] ?? 20_000,
    $_showLv: ratingPictures[i],
    $_showColor: `shenwen_bar_${i + 1}_png`,
  })),
);

/** Number of stones that a roll costs, by slot. */
export const ROLL_COSTS = [1, 1, 2, 2, 3];
const constants = block(rows.ShenwenLabelCVO, [
  { key: 'strength_loss', value: `${ESSENCE},${ESSENCE_EXP}` },
  { key: 'base_id', value: KINDS.map((_, k) => rune(k + 1, GRADES[0].quality)).join('|') },
  { key: 'xilian_quality', value: GRADES.map(({ letter }) => letter.toLowerCase()).join(',') },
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
  f_getShenwenStreng: [levels],
  f_getShenwenLV: [ranks],
  f_getShenwenQuality: [qualities],
  f_getShenwenXilian: [rolls],
  f_getShenwenXilianDetail: [ratings],
  f_getShenwenConst: [constants],
};

/**
 * Returns the progress of an average player's runes at a role level. 1.5 means that he has completed the first grade
 * and half of the second one. `unlockLevel` is the role level that unlocks runes.
 */
export function runeProgress(level: number, unlockLevel: number): number {
  const gradeLevels = [unlockLevel, ...GRADES.map(({ roleLevel }) => roleLevel)];
  const g = Math.min(
    GRADES.length - 1,
    Math.max(
      0,
      gradeLevels.findLastIndex((gradeLevel) => gradeLevel <= level),
    ),
  );
  return Math.min(GRADES.length, g + Math.max(0, level - gradeLevels[g]) / (gradeLevels[g + 1] - gradeLevels[g]));
}
/** Returns the item of a kind of rune for this progress. */
export const runeForProgress = (kind: number, progress: number): number =>
  rune(kind, GRADES[Math.min(GRADES.length - 1, Math.floor(progress))].quality);
