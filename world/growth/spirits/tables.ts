import { SkillSubType } from '../../../src/battle/skills/tables';
import { BattleSkillChoice2 } from '../../../src/battle/units/BattleAttackType';
import { FULL_RATE } from '../../../src/core/config/rates';
import {
  JingLingBookCVO,
  JingLingCVO,
  JingLingLevCVO,
  JingLingQualityCVO,
  JingLingSourcesCVO,
  JingLingStarCVO,
  JingLingStepCVO,
} from '../../../src/growth/spirits/tables';
import { registerSkills } from '../../battle/skills/rows';
import { ALL, CardType, cards, Location, sizeOf } from '../../content/cast';
import { attributes } from '../../content/curve';
import { goods } from '../../content/goods';
import { normalSkill, Owner, ownSkill, spiritItem, spiritModel } from '../../content/ids';
import { valuesOf } from '../../hero/attributes/tables';
import { block } from '../../tables/write';
import { pairs, type Spirit, spirits } from './cast';
import { DUST } from './goods';

/*
 * A step is an upgrade that raises the highest level of a spirit by `LEVELS_PER_STEP`.
 *
 * `content/curve.ts` plans which share of a player's power comes from spirits. Five worn spirits of quality 4 provide
 * that share when each has one step and level 40. Players usually have these after a week.
 */

// Materials for levels and steps
const FRUIT = 40_000_051;
const FEATHER = 40_000_052;

export const LEVELS_PER_STEP = 20;
export const LAST_STEP = 4;
/** Highest number of awakenings. */
export const LAST_STAR = 5;
const LAST_LEVEL = LEVELS_PER_STEP * (LAST_STEP + 1);
/** Above this level, each level of a spirit adds more than the one before. */
const FASTER_GROWTH_LEVEL = 30;
/** Returns the numbers from `first` to `last`. */
const upTo = (last: number, first = 0) => Array.from({ length: last - first + 1 }, (_, i) => first + i);

/** By quality: power at level 1, factor for upgrade costs, and letter. */
const QUALITIES: Readonly<Record<number, readonly [power: number, cost: number, letter: string]>> = {
  3: [250, 0.7, 'B'],
  4: [350, 1, 'A'],
  5: [450, 1.3, 'S'],
  6: [520, 1.7, 'SS'],
  7: [600, 2.2, 'SSS'],
};
const qualities = Object.keys(QUALITIES).map(Number);
/** Returns attributes that have this power, by attribute id. */
const attributesById = (power: number) => Object.fromEntries(valuesOf(attributes(power)));

// Upgrades

/** Returns the price of a level in diamonds. */
const levelWorth = (level: number): number => 1.5 * 1.07 ** level;
/** Converts a price in diamonds into costs: 70 % as items, the rest as coins. */
const cost = (worth: number, item: number) => ({
  $_costGains: goods(0.7 * worth, item),
  $_costMoney: goods(0.3 * worth, 'coin').replace('coin,', ''),
});
export const levels = block(
  JingLingLevCVO,
  qualities.flatMap(($_quality) =>
    upTo(LAST_LEVEL, 1).map(($_level) => ({
      $_quality,
      $_level,
      $_ratio: 600 * ($_level - 1) + 60 * Math.max(0, $_level - FASTER_GROWTH_LEVEL) ** 2,
      $_needStep: Math.ceil($_level / LEVELS_PER_STEP) - 1,
      ...cost(QUALITIES[$_quality][1] * levelWorth($_level), FRUIT),
    })),
  ),
);
export const steps = block(
  JingLingStepCVO,
  qualities.flatMap(($_quality) =>
    upTo(LAST_STEP).map(($_step) => ({
      $_quality,
      $_step,
      $_ratio: 5000 * $_step,
      $_needLevel: LEVELS_PER_STEP * ($_step + 1),
      ...cost(5 * QUALITIES[$_quality][1] * levelWorth(LEVELS_PER_STEP * ($_step + 1)), FEATHER),
    })),
  ),
);
export const stars = block(
  JingLingStarCVO,
  qualities.flatMap(($_quality) =>
    upTo(LAST_STAR).map(($_star) => ({
      $_quality,
      $_star,
      $_ratio: 6000 * $_star,
      $_dressPercent: 2000 + 300 * $_star,
      $_skillAddPer: 500 * $_star,
      $_costGains: goods(100 * QUALITIES[$_quality][1] * 2 ** $_star, DUST.id, FEATHER),
    })),
  ),
);

// Skills

/** Returns the id of a spirit's normal skill if `star` is 0. Otherwise returns the skill after `star` awakenings. */
const skill = (spirit: number, star: number): number => ownSkill(Owner.SPIRITS, 10 * spirit + star);
/** Strength of the anger skill after the first awakening, in percent of the spirit's attack, by number of targets. */
const ANGER_SKILL_PERCENT: Readonly<Record<number, number>> = { 1: 500, 2: 300, 3: 240, [ALL]: 180 };
/** Range that covers the whole field. */
const WHOLE_FIELD = 2000;
/** Value of `$_ackType` for magic damage. */
const MAGIC = 2;
/** Icon of the normal skill, the same for all spirits. It is also the icon of a support hero's normal skill. */
const NORMAL_SKILL_ICON = normalSkill(cards.find(({ location }) => location === Location.SUPPORT)?.id ?? 0);
const common = (spirit: number) => ({
  $_skillIcon: spiritItem(spirit),
  $_ackType: MAGIC,
  $_ackDis: WHOLE_FIELD,
  $_skillSound: 'skill_cast',
  $_hitEffectPos: 2,
  $_hitEffectLayer: 1,
});
const enemyTargets = {
  $_targetChoice2: BattleSkillChoice2.$_ENEMY,
  $_hitEffectResources: 'hit_light',
  $_hitSound: 'hit_spell',
};
const friendTargets = {
  $_targetChoice2: BattleSkillChoice2.$_SELF,
  $_hitEffectResources: 'hit_heal',
  $_hitSound: 'hit_heal',
};
/** Creates the anger skill that a spirit has after `star` awakenings. */
function angerSkill({ power: { name, targets, heals } }: Spirit, id: number, star: number) {
  const percent = Math.round(ANGER_SKILL_PERCENT[targets] * (1 + 0.25 * (star - 1)));
  const enemies = targets === ALL ? '所有敌人' : `${targets}名敌人`;
  const allies = targets === ALL ? '全体友方' : `最近的${targets}名友方`;
  return {
    ...common(id),
    ...(heals ? friendTargets : enemyTargets),
    id: skill(id, star),
    f_skillName: name,
    f_skillSubType: SkillSubType.ANGER,
    f_desc: heals ? `为${allies}恢复攻击力${percent}%的生命` : `对${enemies}造成攻击力${percent}%的魔法伤害`,
    $_hurtSet: 100 * percent,
    $_targetNums: targets,
    ...(targets === ALL && !heals && { $_hitEffectType2: 3, $_hitEffectResources: 'burst_light' }),
  };
}
registerSkills({
  skills: spirits.flatMap((spirit, i) => [
    {
      ...common(i + 1),
      ...enemyTargets,
      id: skill(i + 1, 0),
      f_skillName: '灵光弹',
      f_skillSubType: SkillSubType.NORMAL,
      $_skillIcon: NORMAL_SKILL_ICON,
      f_desc: '对最近的敌人造成攻击力150%的魔法伤害',
      $_hurtSet: 15_000,
      $_targetNums: 1,
    },
    ...upTo(LAST_STAR, 1).map((star) => angerSkill(spirit, i + 1, star)),
  ]),
});

// Spirits

export const spiritRows = block(
  JingLingCVO,
  spirits.map(({ name, quality, text }, i) => {
    const id = i + 1;
    const [power] = QUALITIES[quality];
    const { 1: $_attack, 2: $_hpMax, 3: $_phyDef, 4: $_magDef } = attributesById(power);
    const growing = attributes(power);
    return {
      id,
      itemId: spiritItem(id),
      $_name: name,
      $_shortDesc: text,
      des: text,
      $_quality: quality,
      $_levelAttr: growing,
      $_stepAttr: growing,
      $_starAttr: growing,
      $_mode_ID: spiritModel(id),
      $_scale: sizeOf(CardType.SPIRIT),
      $_type: CardType.SPIRIT,
      $_attack,
      $_hpMax,
      $_phyDef,
      $_magDef,
      $_critRate: 500,
      $_hitRate: FULL_RATE,
      $_attackSpeed: 5000,
      $_moveSpeed: 20,
      $_ackDistance: WHOLE_FIELD,
      $_normalSkillCd: 3000,
      $_angerSkillPer: 2000,
      $_skillList: `${skill(id, 0)}`,
      $_angerSkillList: upTo(LAST_STAR, 1)
        .map((star) => skill(id, star))
        .join('|'),
      $_stepBigLv: LAST_STEP,
      $_jueXingBigLv: LAST_STAR,
      $_iconId: spiritModel(id),
      $_headIcon: `head_${id}`,
      $_peiYangBigLv: LAST_STAR,
      $_animationPath: `book_${id}`,
    };
  }),
);
/** Pairs of spirits in the book. If the player activates a pair, it strengthens every hero of his line-up. */
export const book = block(
  JingLingBookCVO,
  pairs.map(([$_leftId, $_rightId, $_itemName], i) => ({
    id: i + 1,
    $_leftId,
    $_rightId,
    $_itemName,
    $_attr: attributes(20 + 30 * i),
  })),
);
/**
 * Places where players get spirits: the guild shop, the arena shop, the diamond shop and the cross-server shop. The ids
 * are those of `items/stores/sources.ts`.
 */
const SOURCES = '5|6|20|33';

export const spiritTables = {
  f_getJingLing: [
    block(JingLingSourcesCVO, [{ $_desc_output: SOURCES }]),
    spiritRows,
    levels,
    steps,
    stars,
    block(
      JingLingQualityCVO,
      qualities.map((id) => ({ id, $_qualityStr: QUALITIES[id][2], $_colorId: id })),
    ),
    book,
  ],
};
