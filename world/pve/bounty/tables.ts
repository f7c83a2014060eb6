import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { RewardTaskCVO, RewardTaskLevelCVO } from '../../../src/pve/bounty/tables';
import { Camp, heroes, qualities } from '../../content/cast';
import { averageHero, opensAt, starOfPhase } from '../../content/curve';
import { goods } from '../../content/goods';
import { block } from '../../tables/write';

/** Role level at which the bounties open. */
export const OPENS = opensAt(OpenCVO.$_REWARD_TASK);
const CAMPS = [Camp.DAWN, Camp.NIGHT, Camp.CHAOS] as const;

/**
 * Role levels are divided into bands. Each band has its own tasks, because their rewards and requirements grow with the
 * level. These are the lowest levels of the bands.
 */
const BANDS = [OPENS, 45, 55, 65, 75, 85];
/** Returns the index of the band to which a role level belongs. */
export const bandAt = (level: number): number =>
  Math.max(
    0,
    BANDS.findLastIndex((lowest) => lowest <= level),
  );
const IDS_PER_BAND = 1000;
/** Returns the index of the band to which a task belongs. */
export const bandOf = (task: number): number => Math.floor(task / IDS_PER_BAND);

/**
 * Tasks by number of stars. `time` is the duration in seconds, and `places` the maximum number of heroes. The value of
 * the reward in diamonds is `worth` times the lowest level of the task's band.
 */
const TASKS_BY_STARS = [
  { time: 1800, places: 1, worth: 0.12 },
  { time: 3600, places: 2, worth: 0.18 },
  { time: 7200, places: 3, worth: 0.28 },
  { time: 4 * 3600, places: 3, worth: 0.42 },
  { time: 6 * 3600, places: 4, worth: 0.62 },
  { time: 8 * 3600, places: 5, worth: 0.9 },
];
/** Value of the bounty coins that a task costs, relative to the value of its reward. */
const COIN_SHARE = 0.6;
const COINS_PER_DIAMOND = 100;

/**
 * Names of the tasks for the player's own heroes: three for each number of stars. Each of the three requires a
 * different camp.
 */
const TASK_NAMES = [
  ['看守营地篝火', '喂养夜行信鸽', '清扫酒馆后院'],
  ['护送粮食商队', '采集月光草药', '清理废弃矿道'],
  ['驱赶林中狼群', '修复古老结界', '追捕集市盗贼'],
  ['守卫边境哨塔', '探查无名古墓', '讨伐山贼头目'],
  ['夺回圣殿宝物', '调查暗影教团', '镇压熔岩巨兽'],
  ['护卫公主远行', '封印梦魇之门', '猎杀远古巨龙'],
];
/** Names of team tasks, for which another player lends a hero. */
const TEAM_TASKS = [
  '合力修桥',
  '结伴采药',
  '联合巡逻',
  '同行护镖',
  '共守粮仓',
  '围捕大盗',
  '会师古堡',
  '合围匪巢',
  '联军夺旗',
  '夜袭敌营',
  '并肩屠龙',
  '共破魔阵',
];

/** Items and currencies that a task brings as its reward. Successive tasks use successive entries. */
const REWARDS = [
  ['coin'],
  ['hero_exp'],
  [40_000_021, 'coin'],
  [40_000_031, 'hero_exp'],
  [40_000_041, 'coin'],
  [40_000_051, 'coin'],
] as const;

/** Requirements for the heroes of a task. See `needsOf` of the client. */
interface Requirements {
  camp?: readonly [camp: number, heroes: number];
  star?: readonly [stars: number, heroes: number];
  card?: number;
}
/** Board with tasks for the player's own heroes. */
export const PERSON = 1;
/** Board with team tasks. */
export const TEAM = 2;
/** Creates a task. `n` is its number within the band. */
function task(band: number, n: number, name: string, star: number, requirements: Requirements, type = PERSON) {
  const { time, places, worth } = TASKS_BY_STARS[star - 1];
  const value = worth * BANDS[band];
  const { camp = [0, 0], star: stars = [0, 0], card = 0 } = requirements;
  const gains = goods(value, ...REWARDS[(n + star) % REWARDS.length]);
  return {
    id: IDS_PER_BAND * band + n,
    $_name: name,
    $_content: `${name}，完成后可获得丰厚的报酬`,
    $_time: time,
    $_star: star,
    $_quality: star,
    $_condition: `${camp}|${stars}|${card},${card ? 1 : 0}`,
    $_type: type,
    $_count: type === TEAM ? Math.min(4, places) : places,
    $_helpCount: type === TEAM ? 1 : 0,
    $_award: star > 4 ? `${gains}|gold,${4 * star}` : gains,
    $_consume: 10 * Math.round((COIN_SHARE * COINS_PER_DIAMOND * value) / 10),
    $_quickConsume: `gold,${5 * star * star}`,
  };
}

/**
 * Returns how many stars the heroes of a task need. The most difficult tasks require as many as the heroes of an
 * average player have, easier tasks require fewer.
 */
const requiredStars = (band: number, star: number) =>
  Math.max(2, starOfPhase(averageHero(BANDS[band]).phase) - Math.ceil((6 - star) / 2));
/** Heroes with good cards. There is a task for each of them. */
const goodHeroes = heroes.filter(({ quality }) => qualities[quality].star >= 4);
export const tasks = block(
  RewardTaskCVO,
  BANDS.flatMap((_, band) => [
    ...TASK_NAMES.flatMap((names, i) =>
      names.map((name, j) => {
        const star = i + 1;
        const needed = Math.ceil(TASKS_BY_STARS[i].places / 2);
        const stars = star > 2 ? ([requiredStars(band, star), Math.max(1, needed - 1)] as const) : undefined;
        return task(band, 10 * star + j, name, star, { camp: [CAMPS[j], needed], star: stars });
      }),
    ),
    ...TEAM_TASKS.map((name, i) => {
      const star = 1 + Math.floor(i / 2);
      const needed = Math.min(3, 1 + Math.ceil((star - 1) / 2));
      return task(band, 100 + i, name, star, { star: [requiredStars(band, star), needed] }, TEAM);
    }),
    // These tasks require a particular hero. Better heroes bring a higher reward.
    ...goodHeroes.map(({ id, name, quality }) => {
      const star = Math.min(6, qualities[quality].star);
      return { ...task(band, 200 + id, `派${name}探望旧友`, star, { card: id }), $_count: 1 };
    }),
  ]),
);
export type TaskRow = (typeof tasks.rows)[number];
export const taskOf = (id: number) => tasks.get(id);

/**
 * Bounty levels. `qualities` lists the qualities of the tasks that a level offers. To reach the level, the player must
 * finish tasks on both boards: '3,20' means 20 tasks of quality 3 or higher.
 */
const LEVELS: readonly (readonly [qualities: string, own: string, team: string])[] = [
  ['1,2,3', '0,0', '0,0'],
  ['1,2,3,4', '1,8', '1,2'],
  ['2,3,4', '2,15', '2,4'],
  ['2,3,4,5', '3,20', '3,6'],
  ['3,4,5', '3,30', '3,9'],
  ['3,4,5,6', '4,40', '4,12'],
  ['4,5,6', '4,50', '4,16'],
  ['5,6', '5,60', '5,20'],
];
export const levels = block(
  RewardTaskLevelCVO,
  LEVELS.map(([$_qualityList, $_personValue, $_teamValue], i) => ({
    $_level: i + 1,
    $_personValue,
    $_teamValue,
    $_qualityList,
  })),
);
