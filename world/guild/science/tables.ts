import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { GScienceConst } from '../../../src/guild/science/GScienceConst';
import { GScienceCVO, GScienceLvCVO, GScienceTupoCVO, GScienceTypeCVO } from '../../../src/guild/science/tables';
import { attributes, opensAt, systemPower } from '../../content/curve';
import { roundToTwoDigits } from '../../content/goods';
import { block } from '../../tables/write';
import { technologyShare } from './balance';
import { BLUEPRINT, NOTES } from './goods';

const { $_TYPE_1: ATTACK, $_TYPE_2: DEFENCE, $_TYPE_3: LIFE, $_TYPE_4: INCOME } = GScienceConst;
const LEVELS = 10;
/** Levels after which a breakthrough is needed. */
const BREAKTHROUGH_LEVELS = [3, 6, 9];
const PHASES = BREAKTHROUGH_LEVELS.length;
const HEROES_IN_LINEUP = 5;
/** Role level that unlocks the technologies. */
const FIRST_LEVEL = opensAt(OpenCVO.$_GSCIENCE);
/** Role level at which an average player has completed all technologies. */
const LAST_LEVEL = 93;

/** Attribute that a technology improves. */
type Key = 'atk' | 'hp' | 'pdef' | 'mdef' | 'expAdd';
interface Technology {
  id: number;
  type: number;
  key: Key;
  name: string;
  // Role levels between which an average player develops it.
  from: number;
  until: number;
}
/** The technologies of one type that improve the same attribute. */
const series: readonly (readonly [type: number, key: Key, names: string])[] = [
  [ATTACK, 'atk', '利刃锻造 战阵操典 秘银附魔'],
  [DEFENCE, 'pdef', '重甲工艺 精钢铆接'],
  [DEFENCE, 'mdef', '护符雕刻 结界研究'],
  [LIFE, 'hp', '体能训练 战地医术 生命炼金'],
  [INCOME, 'expAdd', '冒险日志 探险地图 名师讲堂'],
];
export const technologies: readonly Technology[] = series.flatMap(([type, key, names], index) => {
  const nameList = names.split(' ');
  const span = (LAST_LEVEL - FIRST_LEVEL) / nameList.length;
  return nameList.map((name, i) => ({
    id: 10 * (index + 1) + i + 1,
    type,
    key,
    name,
    from: FIRST_LEVEL + i * span,
    until: FIRST_LEVEL + (i + 1) * span,
  }));
});

/**
 * Total bonus for an attribute that an average player has from his technologies at a role level. For `expAdd`, the
 * experience of the idle income, it is a rate per 10,000.
 */
function bonusAt(key: Key, level: number): number {
  if (key === 'expAdd') return (1200 * (level - FIRST_LEVEL)) / (LAST_LEVEL - FIRST_LEVEL);
  const powerOfHero = (technologyShare(level) * systemPower('guild', level)) / HEROES_IN_LINEUP;
  return Number(new RegExp(`\\b${key},(\\d+)`).exec(attributes(powerOfHero))?.[1] ?? 0);
}
/** Share of the bonus that comes from breakthroughs, 0 to 1. */
const BREAKTHROUGH_SHARE = 0.25;
/**
 * Returns the bonus of a technology at each level or phase from 0 to `count`, as attribute texts. The last bonus is
 * `share` (0 to 1) of the total bonus of the technology.
 */
const bonuses = ({ key, from, until }: Technology, count: number, share: number): string[] => {
  const total = share * (bonusAt(key, until) - bonusAt(key, from));
  let last = 0;
  return Array.from({ length: count + 1 }, (_, i) => {
    if (i) last = Math.max(last + 1, Math.round((total * i) / count));
    return `${key},${last}`;
  });
};
/** Role level at which an average player reaches a level of a technology. */
const roleLevelAt = ({ from, until }: Technology, lv: number) => from + ((until - from) * lv) / LEVELS;
/** Level of an average player's guild at a role level. */
const guildLevelAt = (level: number) => Math.floor(1 + 9 * ((level - FIRST_LEVEL) / (LAST_LEVEL - FIRST_LEVEL)) ** 2);
const price = (item: number, first: number, growth: number, level: number) =>
  `item,${item},${roundToTwoDigits(first * growth ** (level - FIRST_LEVEL))}`;

/** Returns the letter for the technology's type in the names of pictures, such as `a` in `jtkj_a1_png`. */
const letterOf = ({ type }: Technology) => 'abcd'[type - 1];
/** Width of the pictures that show the names, in pixels. */
export const NAME_WIDTH = 116;
const orderOf = (technology: Technology) =>
  technologies.filter(({ type, from }) => type === technology.type && from < technology.from).length;

export const types = block(
  GScienceTypeCVO,
  Object.values(GScienceConst).map(($_type) => ({ $_type, $_conds: `guild_level,${$_type}` })),
);
export const rows = block(
  GScienceCVO,
  technologies.map((technology) => ({
    id: technology.id,
    $_name: technology.name,
    $_type: technology.type,
    $_sort: orderOf(technology),
    $_lvMax: LEVELS,
    $_phaseMax: PHASES,
    $_iconSource: `icon_${technology.id}`,
    $_nameImage: `jtkj_name_${technology.id}_png|${NAME_WIDTH}`,
  })),
);
export const levels = block(
  GScienceLvCVO,
  technologies.flatMap((technology) =>
    bonuses(technology, LEVELS, 1 - BREAKTHROUGH_SHARE).map(($_attr, lv) => {
      const roleLevel = roleLevelAt(technology, lv);
      return {
        id: technology.id,
        lv,
        $_attr,
        $_cost: price(NOTES, 5, 1.045, roleLevel),
        $_conds: `guild_level,${guildLevelAt(roleLevel)}`,
        $_needTupo: BREAKTHROUGH_LEVELS.filter((needed) => needed <= lv).length,
        $_pointSource: `jtkj_${letterOf(technology)}1_png`,
        $_iconBg: `back_${letterOf(technology)}`,
      };
    }),
  ),
);
export const phases = block(
  GScienceTupoCVO,
  technologies.flatMap((technology) =>
    bonuses(technology, PHASES, BREAKTHROUGH_SHARE).map(($_attr, $_phase) => {
      const $_needLv = BREAKTHROUGH_LEVELS[$_phase] ?? LEVELS;
      const roleLevel = roleLevelAt(technology, $_needLv);
      return {
        id: technology.id,
        $_phase,
        $_attr,
        $_cost: price(BLUEPRINT, 2, 1.03, roleLevel),
        $_needLv,
        $_conds: `guild_level,${guildLevelAt(roleLevel)}`,
        $_pointSource: `jtkj_${letterOf(technology)}2_png`,
      };
    }),
  ),
);

/**
 * Level and phase of a technology that an average player has reached at a role level. If a breakthrough is needed
 * before the next level, he has not made it yet.
 */
export function averageState({ from, until }: Technology, level: number): { lv: number; phase: number } {
  const lv = Math.min(LEVELS, Math.max(0, Math.floor((LEVELS * (level - from)) / (until - from))));
  return { lv, phase: BREAKTHROUGH_LEVELS.filter((needed) => needed < lv).length };
}
