/*
 * Defines the attributes once as compact rows and derives the rest from them: the table for the
 * client, the attributes that count towards the fighting power, and the ids by which attribute
 * texts are parsed. Texts name an attribute by its key, while parsed values carry its id, so both
 * must stay unique.
 */
import { scoredOf } from '../../../src/hero/attributes/fight';
import { AttrCVO, PlainAttrCVO } from '../../../src/hero/attributes/tables';
import { block, type TableRows } from '../../tables/write';

/** Value of `$_format` for rates per 10,000. */
const RATE = 1;
/** Groups in which lists of attributes are shown, in this order. */
const Group = { BASIC: 1, HITS: 2, DAMAGE: 3, OTHER: 4 } as const;

type AttributeRow = readonly [id: number, key: string, name: string, score: number, group: number, isRate?: boolean];
/**
 * Rates share one score and are stored per 10,000, so a value of 500 means 5%.
 */
const rate = (id: number, key: string, name: string, group: number): AttributeRow => [id, key, name, 5000, group, true];

/**
 * An id must not be 0, because `valuesOf` would take it for an unknown key.
 */
const attributeRows: readonly AttributeRow[] = [
  [1, 'atk', '攻击', 10, Group.BASIC],
  [2, 'hp', '生命', 1, Group.BASIC],
  [3, 'pdef', '物防', 10, Group.BASIC],
  [4, 'mdef', '法防', 10, Group.BASIC],
  // These percentage attributes have no score, because they already raise the stats above.
  [5, 'atkPer', '攻击加成', 0, 0, true],
  [6, 'hpPer', '生命加成', 0, 0, true],
  [7, 'pdefPer', '物防加成', 0, 0, true],
  [8, 'mdefPer', '法防加成', 0, 0, true],
  [9, 'nowHp', '当前生命', 0, 0],
  [10, 'anger', '怒气', 0, 0],
  rate(102, 'crit', '暴击率', Group.HITS),
  rate(103, 'antiCrit', '抗暴率', Group.HITS),
  rate(106, 'hit', '命中率', Group.HITS),
  rate(107, 'dodge', '闪避率', Group.HITS),
  rate(104, 'critAdd', '暴击伤害', Group.DAMAGE),
  rate(105, 'critDec', '暴伤减免', Group.DAMAGE),
  rate(108, 'hurtAdd', '伤害加成', Group.DAMAGE),
  rate(109, 'hurtDec', '伤害减免', Group.DAMAGE),
  rate(110, 'healAdd', '治疗加成', Group.DAMAGE),
  rate(111, 'healIn', '受疗加成', Group.DAMAGE),
  rate(112, 'pveAdd', '对怪增伤', Group.DAMAGE),
  rate(113, 'pveDec', '对怪减伤', Group.DAMAGE),
  rate(202, 'pierce', '无视防御', Group.OTHER),
  rate(203, 'ignoreDec', '无视减伤', Group.OTHER),
  [101, 'angerMax', '怒气上限', 0, Group.OTHER],
  [201, 'speed', '攻击间隔', 0, 0],
  [204, 'move', '移动速度', 0, 0],
  [205, 'reach', '攻击距离', 0, 0],
];
/**
 * Attributes of group 0, such as atkPer, get no icon. The others need an entry in `SIGNS`, or they
 * show the icon of attribute 1.
 */
const attributes = block(
  AttrCVO,
  attributeRows.map(([id, $_attrKey, $_name, $_score, $_showType, isRate]) => ({
    id,
    $_attrKey,
    $_name,
    $_score,
    $_showType,
    $_format: isRate ? RATE : 0,
    $_icon: $_showType ? `attr_icon_${id}_png` : '',
  })),
);
/**
 * These keys are not in `ids`, so `valuesOf` throws an error for a text such as lev,5.
 */
const others = block(PlainAttrCVO, [
  { id: -2, $_attrKey: 'lev', $_name: '等级' },
  { id: -5, $_attrKey: 'expAdd', $_name: '挂机经验', $_format: RATE },
  { id: -7, $_attrKey: 'fight', $_name: '战力' },
  { id: -20, $_attrKey: 'star', $_name: '突破' },
  { id: -35, $_attrKey: 'phase', $_name: '阶级' },
]);

export const attributeTables: TableRows = { f_getAttr: [attributes, others] };

/** Attributes that count towards the fighting power. */
export const scored = scoredOf(attributes.rows);

const ids = new Map(attributeRows.map(([id, key]) => [key, id]));
/** Parses an attribute text such as `atk,10|hp,200` into pairs of id and value. */
export function valuesOf(text: string): [id: number, value: number][] {
  // Empty entries are dropped, so an empty text gives an empty list, and atk,10||hp,200 gives the
  // pairs 1, 10 and 2, 200.
  return text
    .split('|')
    .filter(Boolean)
    .map((entry) => {
      const [key, value] = entry.split(',');
      const id = ids.get(key);
      // A misspelt key stops the parsing here; otherwise the bonus would be lost without notice.
      if (!id) throw new Error(`Unknown attribute "${key}" in "${text}"`);
      return [id, Number(value)];
    });
}
