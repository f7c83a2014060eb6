import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { FULL_RATE } from '../../../src/core/config/rates';
import { EqmLabel } from '../../../src/hero/equipment/EqmConst';
import {
  EqmBaseCVO,
  EqmBwJlLossRowCVO,
  EqmComposeCVO,
  EqmDashiRowCVO,
  EqmLossRowCVO,
  EqmSuitCVO,
} from '../../../src/hero/equipment/tables';
import { EqmBaowuSkillCVO, EqmRandomAttr } from '../../../src/hero/equipment/treasureTables';
import { attributes } from '../../content/curve';
import { equipment, findGood, type Good, good, goods, registerGoods, TIERS } from '../../content/goods';
import { Owner, ownItem, piece, treasureSkillItem } from '../../content/ids';
import { block, type TableRows } from '../../tables/write';
import {
  type EquipmentKind,
  GROWTH_RATES,
  kindOfSlot,
  MAX_LEVELS,
  MAX_REFINING,
  MAX_STRENGTHENING,
  PowerShare,
  piecePower,
  REFINE_AHEAD,
  refineRate,
  roleLevelToStrengthen,
  stepCost,
  strengthenRate,
} from './balance';

const REFINE_STONE = 40_000_031;
const TREASURE_REFINE_STONE = 40_000_032;
const SLOTS = [1, 2, 3, 4];
const TREASURES = [5, 6];
const QUALITIES = [2, 3, 4, 5, 6, 7] as const;
const levels = (count: number) => Array.from({ length: count }, (_, i) => i + 1);

/** Attribute that each slot provides. */
const ATTRIBUTES = { 1: 'atk', 2: 'pdef', 3: 'hp', 4: 'mdef', 5: 'hp', 6: 'atk' } as const;
type Slot = keyof typeof ATTRIBUTES;

// Pieces

interface PieceInfo {
  id: number;
  slot: Slot;
  quality: number;
  /** Role level at which an average player wears the piece. */
  level: number;
  /**
   * Rank among the pieces for the same slot. When a player replaces a piece, the client offers to transfer the levels
   * only to a piece with a higher rank.
   */
  star: number;
  suit: number;
}
/** Role levels at which an average player wears treasures, by quality. */
export const TREASURE_LEVELS: Readonly<Record<number, number>> = { 2: 40, 3: 50, 4: 60, 5: 70, 6: 85, 7: 100 };
const pieces: readonly PieceInfo[] = [
  ...SLOTS.flatMap((slot) =>
    TIERS.map((quality, i) => ({
      id: equipment(slot, i + 1),
      slot: slot as Slot,
      quality,
      level: 10 * (i + 1),
      star: i + 1,
      suit: i + 1,
    })),
  ),
  ...TREASURES.flatMap((slot) =>
    QUALITIES.map((quality) => ({
      id: piece(slot, quality),
      slot: slot as Slot,
      quality,
      level: TREASURE_LEVELS[quality],
      star: TIERS.indexOf(quality) + 1,
      suit: 0,
    })),
  ),
];
export const bases = block(
  EqmBaseCVO,
  pieces.map(({ id, slot, quality, level, suit }) => {
    const power = piecePower(kindOfSlot(slot), level);
    // At `averageLevel`, strengthening or refining provides `powerShare` of the piece's power. The calculation ignores
    // the `acceleration` in `GROWTH_RATES`.
    const growth = (powerShare: number, step: number, averageLevel: number) =>
      attributes((power * powerShare * FULL_RATE) / (step * averageLevel), ATTRIBUTES[slot]);
    return {
      $_itemBase: id,
      $_qhAttrVO: growth(PowerShare.STRENGTHEN, GROWTH_RATES.strengthening.step, level),
      $_jlAttrVO: growth(PowerShare.REFINE, GROWTH_RATES.refining.step, level / 10),
      $_suitId: suit,
      $_qhMaxlev: MAX_LEVELS[kindOfSlot(slot)][quality],
      $_jlMaxlev: MAX_LEVELS[kindOfSlot(slot)][quality] / 10,
      $_fcScore: Math.round(power),
    };
  }),
);
// The attributes that a piece has without any levels are a column of the table of items.
for (const { id, slot, level, star } of pieces) {
  const item = findGood(id);
  const $_attr = attributes(piecePower(kindOfSlot(slot), level) * PowerShare.BASE, ATTRIBUTES[slot]);
  if (item) item.row = { ...item.row, $_attr, $_star: star };
}

/**
 * Bonus of a complete suit, relative to the power of its pieces. It is low, so that a better piece always makes the
 * hero stronger, even if it breaks up a suit.
 */
const SUIT_BONUS = 0.04;
export const suits = block(
  EqmSuitCVO,
  TIERS.flatMap((_, i) => {
    const bonus = 4 * piecePower('equipment', 10 * (i + 1)) * SUIT_BONUS;
    return [
      { $_suitId: i + 1, $_count: 2, $_attr: attributes(bonus / 3, 'hp') },
      { $_suitId: i + 1, $_count: 4, $_attr: attributes((2 * bonus) / 3, 'atk') },
    ];
  }),
);

// Costs of levels. Each quality has its own column, which is empty above the highest level of that quality.

/** Fractions of an average player's spending on equipment. He spends the rest on the pieces themselves. */
const PRICE = { STRENGTHEN: 0.15, REFINE: 0.2 } as const;
const inQualities = (kind: EquipmentKind, level: number, cost: string) =>
  Object.fromEntries(QUALITIES.map((q) => [`$_cost${q}`, level <= MAX_LEVELS[kind][q] ? cost : ''])) as Record<
    `$_cost${(typeof QUALITIES)[number]}`,
    string
  >;

const strengthening = (kind: EquipmentKind) =>
  levels(MAX_STRENGTHENING).map((n) => ({
    ...inQualities(kind, n, goods(Math.max(0.1, stepCost(kind, n - 1, n) * PRICE.STRENGTHEN), 'coin')),
    $_level: n,
    $_attrRate: strengthenRate(n),
    $_roleLev: roleLevelToStrengthen(n),
  }));
const refining = (kind: EquipmentKind, stone: number) =>
  levels(MAX_REFINING).map((n) => {
    const price = Math.max(5 * n, stepCost(kind, 10 * (n - 1), 10 * n) * PRICE.REFINE);
    return {
      ...inQualities(kind, 10 * n, goods(price, stone)),
      $_level: n,
      $_attrRate: refineRate(n),
      $_roleLev: Math.max(1, 10 * (n - REFINE_AHEAD)),
    };
  });

export const losses = {
  eqmQh: block(EqmLossRowCVO, strengthening('equipment')),
  bwQh: block(EqmLossRowCVO, strengthening('treasures')),
  eqmJl: block(EqmLossRowCVO, refining('equipment', REFINE_STONE)),
  /** From the sixth level on, refining a treasure also costs a copy of it. */
  bwJl: block(
    EqmBwJlLossRowCVO,
    refining('treasures', TREASURE_REFINE_STONE).map((level) => ({ ...level, $_selfCnt: level.$_level > 5 ? 1 : 0 })),
  ),
};

// A master level is a bonus that a position gets when all its equipment or all its treasures have reached a level.
// There is one for every tenth strengthening level, and one for every refining level.

/**
 * `step` is the number of levels between two master levels. `share` is the fraction of `PowerShare.MASTER` that these
 * master levels provide.
 */
function masters(kind: EquipmentKind, slots: number, step: number, share: number) {
  return block(
    EqmDashiRowCVO,
    levels(MAX_STRENGTHENING / 10).map((id) => ({
      id,
      $_needLev: id * step,
      $_attr: attributes(slots * piecePower(kind, 10 * id) * PowerShare.MASTER * share, 'atk', 'hp'),
    })),
  );
}
export const masterRows = {
  eqmQh: masters('equipment', 4, 10, 0.5),
  bwQh: masters('treasures', 2, 10, 0.5),
  eqmJl: masters('equipment', 4, 1, 0.5),
  bwJl: masters('treasures', 2, 1, 0.5),
};

// Treasure skills

/** The item that opens a socket, and the item that removes a skill. */
export const [DRILL, TONGS] = registerGoods([
  good(ownItem(Owner.EQUIPMENT, 1), '琢孔钻', 50, 5, 'drill', 'gold', '为宝物开启一个新的技能孔'),
  good(ownItem(Owner.EQUIPMENT, 2), '取魂钳', 20, 4, 'pincers', 'silver', '从宝物中取出技能，技能不会损坏'),
]);

const labels = block(LabelCVO, [
  { id: EqmLabel.FIRST_SOCKETS, $_valueStr: '4,1|5,1|6,2|7,2' },
  { id: EqmLabel.MORE_SOCKETS, $_valueStr: '5,1|6,1|7,2' },
  { id: EqmLabel.OPEN_ITEM, $_valueStr: `${DRILL.id}` },
  { id: EqmLabel.OPEN_COUNTS, $_valueStr: '1,2|2,5' },
  { id: EqmLabel.DROP_ITEM, $_valueStr: `${TONGS.id}` },
  { id: EqmLabel.DROP_COUNTS, $_valueStr: '4,1|5,2|6,4' },
  { id: EqmLabel.DROP_PRICE, $_valueStr: `${TONGS.worth}` },
]);

export const labelOf = (id: number): string => labels.get(id).$_valueStr;
/** Returns the value for a key in a label such as `4,1|5,2`. */
export const pairOf = (label: number, key: number): number =>
  Number(new RegExp(`(?:^|\\|)${key},(\\d+)`).exec(labelOf(label))?.[1] ?? 0);

/**
 * Skills, one of each type. `value` is the rate per 10,000 that the first grade adds to the attribute `key`. If `slot`
 * is not 0, only treasures for this slot can hold the skill. `word` is the name of the attribute.
 */
const SKILLS: readonly (readonly [
  name: string,
  key: string,
  value: number,
  slot: number,
  sign: string,
  word: string,
])[] = [
  ['锋锐', 'atkPer', 200, 0, 'sword-brandish', '攻击'],
  ['磐石', 'hpPer', 200, 0, 'stone-block', '生命'],
  ['坚甲', 'pdefPer', 300, 0, 'armor-upgrade', '物防'],
  ['灵障', 'mdefPer', 300, 0, 'magic-shield', '法防'],
  ['会心', 'crit', 150, 6, 'target-shot', '暴击'],
  ['洞察', 'hit', 150, 6, 'all-seeing-eye', '命中'],
  ['轻灵', 'dodge', 150, 5, 'running-ninja', '闪避'],
  ['守御', 'hurtDec', 100, 5, 'vibrating-shield', '减伤'],
];
const GRADES = [
  { color: 4, name: '初阶', worth: 200 },
  { color: 5, name: '中阶', worth: 800 },
  { color: 6, name: '高阶', worth: 2000 },
] as const;
const skillRows = SKILLS.flatMap(([name, key, value, slot, sign, word], i) =>
  GRADES.map((grade, g) => {
    const id = 10 * (i + 1) + g + 1;
    const given = value * (g + 1);
    const desc = `${word}提高${given / 100}%`;
    const row = {
      id,
      $_name: grade.name + name,
      $_type: i + 1,
      $_color: grade.color,
      $_attr: `${key},${given}`,
      $_typeLimit: slot,
      fc: 200 * (g + 1),
      $_itemId: treasureSkillItem(id),
      $_desc: desc,
      $_icon: `${treasureSkillItem(id)}`,
    };
    const hue = (['purple', 'orange', 'red'] as const)[g];
    const item: Good = {
      ...good(row.$_itemId, `${row.$_name}之魂`, grade.worth, grade.color, sign, hue, `可镶入宝物，${desc}`),
      row: { $_effect: `baowu_skill,${id}`, $_formShowStr: word },
    };
    return { row, item };
  }),
);
registerGoods(skillRows.map(({ item }) => item));
export const skills = block(
  EqmBaowuSkillCVO,
  skillRows.map(({ row }) => row),
);

/** Attributes that a new treasure can get at random. `rolls` contains the ranges of their values by quality. */
export const ROLLED = ['crit', 'antiCrit', 'hit', 'dodge'] as const;
export const rolls = block(
  EqmRandomAttr,
  QUALITIES.filter((quality) => quality > 3).map((quality) => {
    const max = 50 * (quality - 3) ** 2;
    return {
      id: quality,
      $_attrStr: ROLLED.map((key) => `${key},${max / 5},${max}`).join('|'),
      $_colorStr: ['ff9a3c', 'e06cff', '58c8ff', '7be03a'].join('|'),
      $_fcScore1: 5000,
      $_fcScore2: 100 * (quality - 3),
    };
  }),
);

// Composing: two pieces of a tier become one piece of the next tier.

export const steps = block(
  EqmComposeCVO,
  SLOTS.flatMap((slot) =>
    levels(TIERS.length - 1).map((tier) => ({
      $_part: slot,
      $_itemId: equipment(slot, tier),
      $_nextId: equipment(slot, tier + 1),
      $_costNum: 2,
      $_cost: goods(2 ** tier / 2, 'coin'),
      $_gain: `item,${equipment(slot, tier + 1)},1`,
    })),
  ),
);

export const equipmentTables: TableRows = {
  f_getEqm: [
    bases,
    losses.eqmQh,
    losses.bwQh,
    losses.eqmJl,
    losses.bwJl,
    masterRows.eqmQh,
    masterRows.bwQh,
    masterRows.eqmJl,
    masterRows.bwJl,
    labels,
    suits,
  ],
  f_getEqmCompose: [steps],
  f_getEqmRandomAttrDic: [rolls],
  f_getEqmBaowuSkillDic: [skills],
};
