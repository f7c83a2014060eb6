import { OpenCVO } from '../../../src/core/config/OpenCVO';
import {
  GuildDonateCVO,
  GuildHuoyueGainCVO,
  GuildHuoyueProCVO,
  GuildHuoyueWeekCVO,
  GuildJsGainCVO,
  GuildMvpCVO,
  GuildSkillCVO,
  GuildTargetCVO,
  GuildTargetRewardCVO,
  GuildTargetTaskCVO,
} from '../../../src/guild/core/tables';
import { Location, locationInText } from '../../content/cast';
import { attributes, opensAt, systemPower } from '../../content/curve';
import { type Deed, deeds } from '../../content/deeds';
import { goods, roundToTwoDigits } from '../../content/goods';
import { block } from '../../tables/write';
import { technologyShare } from '../science/balance';

// Donations. Twenty average members open two boxes a day and bring the guild about 500 experience

export const donations = block(GuildDonateCVO, [
  { id: 1, $_loss: 'coin,20000', $_gain: 'donate,200', exp: 20, $_progress: 10 },
  { id: 2, $_loss: 'gold,20', $_gain: 'donate,400', exp: 30, $_progress: 15 },
  { id: 3, $_loss: 'gold,100', $_gain: 'donate,1000', exp: 60, $_progress: 30 },
]);
export const donationBoxes = block(GuildJsGainCVO, [
  { id: 1, $_progress: 60, $_gain: 'guild_coin,50' },
  { id: 2, $_progress: 150, $_gain: `${goods(10, 'hero_exp')}|guild_coin,50` },
  { id: 3, $_progress: 240, $_gain: `${goods(15, 40_000_021)}|guild_coin,100` },
]);

// Skills: one for each basic attribute and location of heroes

const MAX_LEVEL = 50;
/** Attribute, name and description of the four skills. */
const SKILL_KINDS = [
  ['mdef', '魔抗', '提升{0}的魔法防御'],
  ['pdef', '坚甲', '提升{0}的物理防御'],
  ['atk', '锐锋', '提升{0}的攻击'],
  ['hp', '体魄', '提升{0}的生命'],
] as const;
const LOCATIONS = Object.values(Location);
const HEROES = 5;
/** Role level at which guilds are unlocked. */
const OPENING_LEVEL = opensAt(OpenCVO.$_GUILD);
const ROLE_LEVELS_PER_SKILL_LEVEL = 1.5;
const roleLevelFor = (skillLevel: number) => OPENING_LEVEL + ROLE_LEVELS_PER_SKILL_LEVEL * skillLevel;
/** Returns the skill level of an average player with this role level. */
export const averageSkillLevel = (roleLevel: number): number =>
  Math.min(MAX_LEVEL, Math.max(0, Math.floor((roleLevel - OPENING_LEVEL) / ROLE_LEVELS_PER_SKILL_LEVEL)));

const skillLevels = Array.from({ length: MAX_LEVEL }, (_, i) => i + 1);
/** Returns the attributes that all skills together give a hero at this skill level. */
const attributesAt = (skillLevel: number) => {
  const roleLevel = roleLevelFor(skillLevel);
  // Technologies bring the rest of the power that a role gets from its guild.
  const skillPower = (1 - technologyShare(roleLevel)) * systemPower('guild', roleLevel);
  return Object.fromEntries(
    attributes(skillPower / HEROES)
      .split('|')
      .map((attribute) => attribute.split(',')),
  );
};
/** Bonus of each skill at each level. Each level gives at least 1 more than the one before. */
const bonuses = SKILL_KINDS.map(([attribute]) => {
  let bonus = 0;
  return skillLevels.map((level) => {
    bonus = Math.max(bonus + 1, Number(attributesAt(level)[attribute]));
    return bonus;
  });
});
/**
 * Returns the price of a skill level in contribution, the currency `donate`. An average member earns a bit more than
 * 500 per day, which is enough to keep all skills at `averageSkillLevel`.
 */
const priceOf = (level: number) => Math.max(5, roundToTwoDigits(3 * 1.095 ** level));
/** Maximum skill level by guild level. */
const MAX_SKILL_LEVELS = [16, 23, 29, 33, 37, 41, 44, 46, 48, MAX_LEVEL];
/** Returns the id of a skill. `location` is a value of `Location`, `kind` is 1 to 4. */
export const skillId = (location: number, kind: number): number => 10 * location + kind;
export const skills = block(
  GuildSkillCVO,
  LOCATIONS.flatMap((location) =>
    SKILL_KINDS.flatMap(([attribute, $_name, desc], kind) =>
      skillLevels.map(($_lev) => ({
        id: skillId(location, kind + 1),
        $_lev,
        $_icon: kind + 1,
        $_localtion: location,
        $_name,
        $_desc: desc.replace('{0}', locationInText(location)),
        $_attr: `${attribute},${bonuses[kind][$_lev - 1]}`,
        $_loss: `donate,${priceOf($_lev)}`,
        $_guildLev: MAX_SKILL_LEVELS.findIndex((maxLevel) => $_lev <= maxLevel) + 1,
      })),
    ),
  ),
);
export const skillAt = (id: number, level: number) =>
  skills.rows.find((skill) => skill.id === id && skill.$_lev === level);

// Daily tasks and the activity points that they bring

/** Tasks that count the same deed. */
interface TaskType {
  deed: Deed;
  /** How often the member has to do it, and the activity points for that. */
  steps: readonly (readonly [count: number, points: number])[];
}
const taskTypes: readonly TaskType[] = [
  { deed: 'donate', steps: [[1, 20]] },
  {
    deed: 'gather',
    steps: [
      [1, 10],
      [3, 10],
    ],
  },
  {
    deed: 'quickFight',
    steps: [
      [1, 10],
      [2, 10],
    ],
  },
  {
    deed: 'draw',
    steps: [
      [1, 10],
      [5, 20],
    ],
  },
  {
    deed: 'arena',
    steps: [
      [2, 10],
      [5, 20],
    ],
  },
  { deed: 'heroLevel', steps: [[5, 10]] },
  { deed: 'buy', steps: [[2, 10]] },
  { deed: 'heart', steps: [[3, 10]] },
];
/** Returns the deed that a type of tasks counts. */
export const deedOf = (type: number): Deed => taskTypes[type - 1].deed;
const withoutCount = (text: string) => text.replace(/\{0\}.*$/, '');
export const tasks = block(
  GuildHuoyueProCVO,
  taskTypes.flatMap(({ deed, steps }, i) =>
    steps.map(([$_progress, $_addHuoyue], step) => ({
      $_type: i + 1,
      $_index: step + 1,
      $_progress,
      $_addHuoyue,
      $_icon: `gonghui_task_${deed}_png`,
      $_desc: `${withoutCount(deeds[deed].text)} {0}`,
      $_viewLinkId: deeds[deed].link,
    })),
  ),
);
/** Boxes that open for a member's activity points of a day. */
export const boxes = block(GuildHuoyueGainCVO, [
  { id: 1, $_progress: 30, $_gain: 'donate,100|coin,10000' },
  { id: 2, $_progress: 70, $_gain: `guild_coin,100|${goods(10, 'hero_exp')}` },
  { id: 3, $_progress: 120, $_gain: `${goods(20, 40_000_021)}|guild_coin,100` },
]);

/** Factor of the weekly reward by job, per 10,000. Leaders get more. */
const $_rates = '1,12000|2,11000|10,10000';
/** Creates the weekly rewards of one type. A week brings only the highest `amount` whose `points` have been reached. */
const weekRewards = (type: number, money: string, ...rewards: readonly (readonly [points: number, amount: number])[]) =>
  rewards.map(([$_progress, amount]) => ({ $_type: type, $_progress, $_gain: `${money},${amount}`, $_rates }));
export const weeks = block(GuildHuoyueWeekCVO, [
  // For a member's own activity points
  ...weekRewards(1, 'gold', [150, 20], [300, 40], [500, 70], [800, 100]),
  // For the activity points of all members, who share the amount
  ...weekRewards(2, 'donate', [2000, 3000], [5000, 6000], [9000, 10_000], [13_000, 15_000]),
]);
/** Rewards for the most active members of a week. The sample world has none: it only shows who these members are. */
export const best = block(GuildMvpCVO, []);

// Weekly targets. Twenty average members reach most of them

/** Targets that count the same deed. */
interface TargetType {
  deed: Deed | 'sign';
  text: string;
  /** How often the members have to do it for the first and for the second target. */
  counts: readonly number[];
}
const targetTypes: readonly TargetType[] = [
  { deed: 'sign', text: '成员在公会签到{0}次', counts: [40, 80] },
  { deed: 'donate', text: deeds.donate.text.replace('公会', '成员'), counts: [40, 80] },
  { deed: 'draw', text: `成员${deeds.draw.text}`, counts: [200, 500] },
  { deed: 'arena', text: `成员${deeds.arena.text}`, counts: [200, 500] },
  { deed: 'boss', text: `成员${deeds.boss.text}`, counts: [300, 800] },
  { deed: 'quickFight', text: `成员${deeds.quickFight.text}`, counts: [100, 200] },
];
export const targetDeeds = targetTypes.map(({ deed }) => deed);
export const targetKinds = block(
  GuildTargetCVO,
  targetTypes.map(({ text }, i) => ({ $_typeId: i + 1, $_typeDesc: text })),
);
export const targetBoxes = block(
  GuildTargetRewardCVO,
  [20, 40, 60, 80, 100, 120].map(($_pointCount, i) => ({
    id: i + 1,
    $_pointCount,
    $_iconOn: `gonghui_box_${i + 1}_png`,
    $_iconOff: `gonghui_box_open_${i + 1}_png`,
    $_reward: `${goods(20 + 9 * i, 40_000_021, 'hero_exp')}|guild_coin,${90 + 30 * i}`,
  })),
);
export const targets = block(
  GuildTargetTaskCVO,
  targetTypes.flatMap(({ counts }, i) =>
    counts.map(($_progressAll, step) => ({
      id: 10 * (i + 1) + step + 1,
      $_taskType: i + 1,
      $_progressAll,
      $_pointCount: step ? 15 : 8,
    })),
  ),
);
