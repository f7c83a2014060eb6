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
import { Place, whoStands } from '../../content/cast';
import { attributes, opensAt, power, share } from '../../content/curve';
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

// Skills: one for each basic attribute and line-up position. Their levels follow the role level

const LEVELS = 50;
const KINDS = [
  ['mdef', '魔抗', '提升{0}的魔法防御'],
  ['pdef', '坚甲', '提升{0}的物理防御'],
  ['atk', '锐锋', '提升{0}的攻击'],
  ['hp', '体魄', '提升{0}的生命'],
] as const;
const PLACES = Object.values(Place);
const FIGHTERS = 5;
const opens = opensAt(2);
const roleLevelAt = (level: number) => opens + 1.5 * level;
/** Skill level of a usual player at a role level. */
export const usualSkill = (roleLevel: number): number =>
  Math.min(LEVELS, Math.max(0, Math.floor((roleLevel - opens) / 1.5)));

const skillLevels = Array.from({ length: LEVELS }, (_, i) => i + 1);
const given = (level: number) => {
  const at = roleLevelAt(level);
  return Object.fromEntries(
    attributes(((1 - technologyShare(at)) * share('guild', at) * power(at)) / FIGHTERS)
      .split('|')
      .map((one) => one.split(',')),
  );
};
/** Total bonus of each level. Each is larger than the one before. */
const bonuses = KINDS.map(([key]) => {
  let last = 0;
  return skillLevels.map((level) => {
    last = Math.max(last + 1, Number(given(level)[key]));
    return last;
  });
});
/**
 * Price in contribution. An average member earns a bit more than 500 per day, which is enough to keep all skills at the
 * usual level.
 */
const priceOf = (level: number) => Math.max(5, roundToTwoDigits(3 * 1.095 ** level));
/** Maximum skill level by guild level. */
const MAX_SKILL_LEVELS = [16, 23, 29, 33, 37, 41, 44, 46, 48, LEVELS];
export const skillId = (place: number, kind: number): number => 10 * place + kind;
export const skills = block(
  GuildSkillCVO,
  PLACES.flatMap((place) =>
    KINDS.flatMap(([key, $_name, desc], kind) =>
      skillLevels.map(($_lev) => ({
        id: skillId(place, kind + 1),
        $_lev,
        $_icon: kind + 1,
        $_localtion: place,
        $_name,
        $_desc: desc.replace('{0}', whoStands(place)),
        $_attr: `${key},${bonuses[kind][$_lev - 1]}`,
        $_loss: `donate,${priceOf($_lev)}`,
        $_guildLev: MAX_SKILL_LEVELS.findIndex((highest) => $_lev <= highest) + 1,
      })),
    ),
  ),
);
export const skillAt = (id: number, level: number) => skills.rows.find((one) => one.id === id && one.$_lev === level);

// Activity. The deeds of the daily tasks count here, too

interface Task {
  deed: Deed;
  /** Required number of times, and the activity for it. */
  steps: readonly (readonly [count: number, activity: number])[];
}
const taskKinds: readonly Task[] = [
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
/** Deed that a type of tasks counts. */
export const deedOf = (type: number): Deed => taskKinds[type - 1].deed;
const withoutCount = (text: string) => text.replace(/\{0\}.*$/, '');
export const tasks = block(
  GuildHuoyueProCVO,
  taskKinds.flatMap(({ deed, steps }, i) =>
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
export const boxes = block(GuildHuoyueGainCVO, [
  { id: 1, $_progress: 30, $_gain: 'donate,100|coin,10000' },
  { id: 2, $_progress: 70, $_gain: `guild_coin,100|${goods(10, 'hero_exp')}` },
  { id: 3, $_progress: 120, $_gain: `${goods(20, 40_000_021)}|guild_coin,100` },
]);

/** Reward factor by job, per 10,000. Leaders get more. */
const $_rates = '1,12000|2,11000|10,10000';
const tiers = (type: number, money: string, ...steps: readonly (readonly [progress: number, amount: number])[]) =>
  steps.map(([$_progress, amount]) => ({ $_type: type, $_progress, $_gain: `${money},${amount}`, $_rates }));
export const weeks = block(GuildHuoyueWeekCVO, [
  ...tiers(1, 'gold', [150, 20], [300, 40], [500, 70], [800, 100]),
  // Rewards for the guild's activity points, which the members share.
  ...tiers(2, 'donate', [2000, 3000], [5000, 6000], [9000, 10_000], [13_000, 15_000]),
]);
export const best = block(GuildMvpCVO, [
  { f_rank: 1, $_gain: 'guild_coin,300' },
  { f_rank: 2, $_gain: 'guild_coin,200' },
  { f_rank: 3, $_gain: 'guild_coin,100' },
]);

// Weekly targets. Twenty average members reach most of them

interface Target {
  deed: Deed | 'sign';
  text: string;
  counts: readonly number[];
}
const targetList: readonly Target[] = [
  { deed: 'sign', text: '成员在公会签到{0}次', counts: [40, 80] },
  { deed: 'donate', text: deeds.donate.text.replace('公会', '成员'), counts: [40, 80] },
  { deed: 'draw', text: `成员${deeds.draw.text}`, counts: [200, 500] },
  { deed: 'arena', text: `成员${deeds.arena.text}`, counts: [200, 500] },
  { deed: 'boss', text: `成员${deeds.boss.text}`, counts: [300, 800] },
  { deed: 'quickFight', text: `成员${deeds.quickFight.text}`, counts: [100, 200] },
];
export const targetDeeds = targetList.map(({ deed }) => deed);
export const targetKinds = block(
  GuildTargetCVO,
  targetList.map(({ text }, i) => ({ $_typeId: i + 1, $_typeDesc: text })),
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
  targetList.flatMap(({ counts }, i) =>
    counts.map(($_progressAll, step) => ({
      id: 10 * (i + 1) + step + 1,
      $_taskType: i + 1,
      $_progressAll,
      $_pointCount: step ? 15 : 8,
    })),
  ),
);
