import { GScienceConst } from '../../../src/guild/science/GScienceConst';
import { GScienceCVO, GScienceLvCVO, GScienceTupoCVO, GScienceTypeCVO } from '../../../src/guild/science/tables';
import { attributes, opensAt, power, share } from '../../content/curve';
import { roundToTwoDigits } from '../../content/goods';
import { block } from '../../tables/write';
import { ofTechnology } from './balance';
import { BLUEPRINT, NOTES } from './goods';

/** Unlock rule of the technologies. */
export const UNLOCK_RULE = 125;
const { $_TYPE_1: ATTACK, $_TYPE_2: DEFENCE, $_TYPE_3: LIFE, $_TYPE_4: INCOME } = GScienceConst;
const LEVELS = 10;
/** Levels after which a breakthrough is needed. */
const BREAKTHROUGH_LEVELS = [3, 6, 9];
const PHASES = BREAKTHROUGH_LEVELS.length;
const FIGHTERS = 5;
const opens = opensAt(UNLOCK_RULE);
/** Role level at which a usual player has completed all technologies. */
const LAST_LEVEL = 93;

type Key = 'atk' | 'hp' | 'pdef' | 'mdef' | 'exp_add';
interface Technology {
  id: number;
  type: number;
  key: Key;
  name: string;
  // Role levels between which a usual player develops it
  from: number;
  until: number;
}
const kinds: readonly (readonly [type: number, key: Key, names: string])[] = [
  [ATTACK, 'atk', '利刃锻造 战阵操典 秘银附魔'],
  [DEFENCE, 'pdef', '重甲工艺 精钢铆接'],
  [DEFENCE, 'mdef', '护符雕刻 结界研究'],
  [LIFE, 'hp', '体能训练 战地医术 生命炼金'],
  [INCOME, 'exp_add', '冒险日志 探险地图 名师讲堂'],
];
export const technologies: readonly Technology[] = kinds.flatMap(([type, key, names], kind) => {
  const all = names.split(' ');
  const span = (LAST_LEVEL - opens) / all.length;
  return all.map((name, i) => ({
    id: 10 * (kind + 1) + i + 1,
    type,
    key,
    name,
    from: opens + i * span,
    until: opens + (i + 1) * span,
  }));
});

/** Total bonus of all technologies of a kind at a role level. For idle income it is a rate. */
function givenAt(key: Key, level: number): number {
  if (key === 'exp_add') return (1200 * (level - opens)) / (LAST_LEVEL - opens);
  const own = (ofTechnology(level) * share('guild', level) * power(level)) / FIGHTERS;
  return Number(new RegExp(`\\b${key},(\\d+)`).exec(attributes(own))?.[1] ?? 0);
}
/** Part of the bonus that comes from breakthroughs. */
const BREAKTHROUGH_SHARE = 0.25;
/** Bonuses of all steps as attribute texts. Each is larger than the one before. */
const steps = ({ key, from, until }: Technology, count: number, part: number): string[] => {
  const whole = part * (givenAt(key, until) - givenAt(key, from));
  let last = 0;
  return Array.from({ length: count + 1 }, (_, i) => {
    if (i) last = Math.max(last + 1, Math.round((whole * i) / count));
    return `${key},${last}`;
  });
};
const levelAt = ({ from, until }: Technology, step: number) => from + ((until - from) * step) / LEVELS;
/** Guild level of a usual player at a role level. */
const guildLevelAt = (level: number) => Math.floor(1 + 9 * ((level - opens) / (LAST_LEVEL - opens)) ** 2);
const price = (item: number, first: number, growth: number, level: number) =>
  `item,${item},${roundToTwoDigits(first * growth ** (level - opens))}`;

const LETTERS = 'abcd';
const letterOf = ({ type }: Technology) => LETTERS[type - 1];
export const NAME_WIDTH = 116;
const orderOf = (technology: Technology) =>
  technologies.filter(({ type, from }) => type === technology.type && from < technology.from).length;

export const types = block(
  GScienceTypeCVO,
  Object.values(GScienceConst).map(($_type) => ({ $_type, $_conds: `guild_level,${$_type}` })),
);
export const rows = block(
  GScienceCVO,
  technologies.map((one) => ({
    id: one.id,
    $_name: one.name,
    $_type: one.type,
    $_sort: orderOf(one),
    $_lvMax: LEVELS,
    $_phaseMax: PHASES,
    $_iconSource: `icon_${one.id}`,
    $_nameImage: `jtkj_name_${one.id}_png|${NAME_WIDTH}`,
  })),
);
export const levels = block(
  GScienceLvCVO,
  technologies.flatMap((one) =>
    steps(one, LEVELS, 1 - BREAKTHROUGH_SHARE).map(($_attr, lv) => {
      const at = levelAt(one, lv);
      return {
        id: one.id,
        lv,
        $_attr,
        $_cost: price(NOTES, 5, 1.045, at),
        $_conds: `guild_level,${guildLevelAt(at)}`,
        $_needTupo: BREAKTHROUGH_LEVELS.filter((gate) => gate <= lv).length,
        $_pointSource: `jtkj_${letterOf(one)}1_png`,
        $_iconBg: `back_${letterOf(one)}`,
      };
    }),
  ),
);
export const phases = block(
  GScienceTupoCVO,
  technologies.flatMap((one) =>
    steps(one, PHASES, BREAKTHROUGH_SHARE).map(($_attr, $_phase) => {
      const $_needLv = BREAKTHROUGH_LEVELS[$_phase] ?? LEVELS;
      const at = levelAt(one, $_needLv);
      return {
        id: one.id,
        $_phase,
        $_attr,
        $_cost: price(BLUEPRINT, 2, 1.03, at),
        $_needLv,
        $_conds: `guild_level,${guildLevelAt(at)}`,
        $_pointSource: `jtkj_${letterOf(one)}2_png`,
      };
    }),
  ),
);

/** Level and phase that a usual player has reached at a role level. The last breakthrough may still be open. */
export function usualAt({ from, until }: Technology, level: number): { lv: number; phase: number } {
  const lv = Math.min(LEVELS, Math.max(0, Math.floor((LEVELS * (level - from)) / (until - from))));
  return { lv, phase: BREAKTHROUGH_LEVELS.filter((gate) => gate < lv).length };
}
