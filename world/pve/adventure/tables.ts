import { WideLabelCVO } from '../../../src/core/config/LabelCVO';
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { AdventureLabel, MaoXianConst } from '../../../src/pve/adventure/MaoXianConst';
import {
  MaoXianEventCVO,
  MaoXianHandlerCVO,
  MaoXianLvCVO,
  MaoXianMissionCVO,
  MaoXianMonsterCVO,
} from '../../../src/pve/adventure/tables';
import { bosses, monsters } from '../../content/cast';
import { averageHero, averageProgress, enemiesOfWave, opensAt, power, starOfPhase } from '../../content/curve';
import { findGood, gainsOf, goods, roundToTwoDigits } from '../../content/goods';
import { COUNTRIES, Scene } from '../../content/ids';
import { block } from '../../tables/write';
import { COPPER_KEY, EYE, GOLD_KEY, HOURGLASS, PICKAXE, REWARD_MATERIALS, ROPE, SILVER_KEY, TORCH } from './goods';
import { sweetOf } from './sweets/goods';
import { talkIds } from './talks';

/** Names of the adventure levels. Each level is a difficulty with five missions. */
const TITLES = [
  '见习旅人',
  '林间行者',
  '寻路人',
  '探险新星',
  '荒野猎手',
  '遗迹访客',
  '寻宝专家',
  '暗影斥候',
  '雪原先锋',
  '沙海领航',
  '熔岩征服者',
  '秘境学者',
  '王国探险家',
  '巨龙追踪者',
  '深渊行者',
  '星图绘者',
  '传奇旅者',
  '时空访客',
  '冒险大师',
  '冒险之王',
];
export const LEVELS = TITLES.length;
const levelNumbers = Array.from({ length: LEVELS }, (_, i) => i + 1);

/**
 * Returns after how many days an average player reaches an adventure level. The first level opens on the first evening,
 * and each level takes longer than the previous one.
 */
const dayOf = (level: number) => (level === 1 ? 0 : 1.25 * 1.27 ** (level - 2));
/** Role level for which the missions of an adventure level are balanced. */
export const roleLevelOf = (level: number): number =>
  level === 1 ? opensAt(OpenCVO.$_MXWF) : averageProgress(dayOf(level)).level;

const MISSION_EXP = 20;
/** Adventure exp that an average player gains in a day. */
const DAILY_EXP = 3 * MISSION_EXP;
export const levels = block(
  MaoXianLvCVO,
  TITLES.map((des, i) => ({
    id: i + 1,
    des,
    // A level takes at least five missions.
    $_need: Math.max(5 * MISSION_EXP, roundToTwoDigits(DAILY_EXP * (dayOf(i + 2) - dayOf(i + 1)))),
  })),
);

/**
 * Returns what a whole mission costs, in intelligence (`qingbao`), the currency of the adventure. Two thirds are paid
 * on entering, the rest for opening cells. A player collects about 10,000 a day.
 */
const costOf = (level: number) => Math.min(3000, 900 + 550 * (level - 1));
/**
 * Returns the value of a mission's rewards in diamonds. The rewards are worth more than twice the intelligence that the
 * mission costs, because the player also spends several minutes on it. Half of the rewards are found on the cells.
 */
const worthOf = (level: number) => (2.4 * costOf(level)) / 100;

interface MissionKind {
  /** Mission type of `MaoXianConst`. */
  type: number;
  name: string;
  /** Number of boards. */
  boards: number;
  /** Type, target number and text of the task. */
  task: readonly [kind: number, count: number, text: string];
}
/** Types of tasks. */
export const Task = {
  /** Open chests, or find pairs of cards on the memory board. */
  CHESTS: 1,
  /** Beat groups of monsters. */
  MONSTERS: 2,
  /** Beat the boss. */
  BOSS: 3,
} as const;
/** The five missions of each level, in order. */
export const missionKinds: readonly MissionKind[] = [
  { type: MaoXianConst.$_TYPE_NORMAL, name: '初探', boards: 2, task: [Task.CHESTS, 3, '打开3个宝箱'] },
  { type: MaoXianConst.$_TYPE_MONSTER, name: '清剿', boards: 1, task: [Task.MONSTERS, 5, '击败5处怪物'] },
  { type: MaoXianConst.$_TYPE_BOX, name: '寻宝', boards: 2, task: [Task.CHESTS, 8, '打开8个宝箱'] },
  { type: MaoXianConst.$_TYPE_CARD, name: '秘阵', boards: 1, task: [Task.CHESTS, 6, '在翻牌中找到6对相同的宝物'] },
  { type: MaoXianConst.$_TYPE_BOSS, name: '决战', boards: 2, task: [Task.BOSS, 1, '击败此地的首领'] },
];
const PLACES = ['幽光森林', '暮色古城', '霜语雪原', '金沙遗迹', '熔火山谷'];
const placeOf = (level: number) => (level - 1) % PLACES.length;

export const missions = block(
  MaoXianMissionCVO,
  levelNumbers.flatMap((level) =>
    missionKinds.map(({ type, name, boards, task: [kind, count, text] }, i) => {
      const cost = costOf(level);
      const worth = worthOf(level);
      const id = missionKinds.length * (level - 1) + i + 1;
      const award = `${goods(0.4 * worth, REWARD_MATERIALS[(level + i) % REWARD_MATERIALS.length], 'coin', 'hero_exp')}|item,${sweetOf(id)},2`;
      return {
        id,
        $_diff: level,
        $_type: type,
        $_page: boards,
        $_name: `${PLACES[placeOf(level)]}-${name}`,
        $_needCombat: roundToTwoDigits(0.7 * power(roleLevelOf(level))),
        $_openNeed: `qingbao,${Math.max(1, Math.round(cost / 3 / 20 / boards))}`,
        $_award: award,
        $_mxExp: MISSION_EXP,
        $_consume: `qingbao,${roundToTwoDigits((2 * cost) / 3)}`,
        $_show: gainsOf(award).find(({ text }) => text.startsWith('item'))?.text ?? '',
        $_taskInfo: `${kind},${count}`,
        $_taskAward: goods(0.2 * worth, 'coin', 'hero_exp'),
        $_taskDesc: text,
        $_clickCount: '2|3|4',
      };
    }),
  ),
);
export type Mission = (typeof missions.rows)[number];
/** Value of the items that a player finds on one cell, in diamonds. */
export const worthOfCell = (row: Mission): number => (0.5 * worthOf(row.$_diff)) / 8;

const event = ($_eventId: number, icon: string, des = '', $_anim = '') => ({
  $_eventId,
  $_icon: icon && `mxwf_icon_${icon}1_png`,
  $_anim,
  des,
});
export const events = block(MaoXianEventCVO, [
  event(MaoXianConst.$_CAN_OPEN, ''),
  event(MaoXianConst.$_CAN_NOT_OPEN, ''),
  event(MaoXianConst.$_WALK, ''),
  event(MaoXianConst.$_BUFF, 'spring'),
  event(MaoXianConst.$_BOX_SMALL, 'sack', '一个被人遗忘的包裹'),
  event(MaoXianConst.$_TALK, 'talk', '有人在这里等着'),
  event(MaoXianConst.$_PORTAL_OUT, 'portal'),
  event(MaoXianConst.$_KEY, 'key', '传送门的钥匙'),
  event(MaoXianConst.$_ROADBLOCK, 'rock', '巨石挡住了去路，需要矿镐，或是一位强壮的英雄。'),
  event(MaoXianConst.$_CHECK, 'gate', '古老的石门，只为真正的强者打开'),
  event(MaoXianConst.$_ANIM_1, 'thorns', '荆棘缠住了道路，需要火把，或是一位勇敢的英雄。'),
  event(MaoXianConst.$_ANIM_2, 'chasm', '脚下是深深的裂谷，需要绳索，或是一位敏捷的英雄。'),
  event(MaoXianConst.$_FIRE_MONTAIN, 'volcano', '无法通过的火山'),
  event(MaoXianConst.$_BOX_COPPER, 'copper', '铜宝箱上了锁，需要铜钥匙，或是一位英雄把它撬开。'),
  event(MaoXianConst.$_BOX_SILVER, 'silver', '银宝箱上了锁，需要银钥匙，或是一位英雄把它撬开。'),
  event(MaoXianConst.$_BOX_GOLD, 'gold', '金宝箱上了锁，需要金钥匙，或是一位英雄把它撬开。'),
  event(MaoXianConst.$_TALK_FIGHT, 'ambush', '来者不善'),
  event(MaoXianConst.$_FIGHT, 'monster', '怪物守在这里'),
  event(MaoXianConst.$_SHOP, 'shop', '旅行商人'),
  event(MaoXianConst.$_A_NO_OPEN, 'barrel', '多敲几下也许会打开'),
  event(MaoXianConst.$_A_HAVE, 'mushroom', '可以带走'),
  event(MaoXianConst.$_A_SPOOF, 'thicket', '无法穿过的树丛'),
  event(MaoXianConst.$_A_MAGIC, 'fountain', '泉水散发着微光'),
]);

/**
 * Groups of monsters of each adventure level. With a `strength` of 1, monsters are as strong as the same number of
 * heroes of an average player. Heroes keep their wounds, so an average team wins four or five fights.
 */
const MONSTER_GROUPS: readonly (readonly [size: number, strength: number])[] = [
  [2, 0.6],
  [3, 0.6],
  [2, 0.7],
  [3, 0.7],
  [4, 0.75],
  [3, 0.8],
  [2, 0.85],
  [4, 0.85],
];
/** Number of groups that can appear in a mission. Later missions of a level have stronger groups. */
export const GROUPS_PER_MISSION = 4;
/** Number of the group with the boss and its guards. */
export const BOSS_GROUP = MONSTER_GROUPS.length + 1;
const BOSS_STRENGTH = 0.9;
const sceneOf = (level: number) => Scene.BATTLE + (placeOf(level) % COUNTRIES.length);
export const groups = block(
  MaoXianMonsterCVO,
  levelNumbers.flatMap((level) => {
    const roleLevel = roleLevelOf(level);
    /** Returns `count` cards of monsters. Other levels and groups have other monsters. */
    const monstersOf = (group: number, count: number) =>
      Array.from({ length: count }, (_, i) => monsters[(3 * level + 4 * group + 5 * i) % monsters.length].id);
    const [a, b, c, d] = monstersOf(1, 4);
    const boss = bosses[level % bosses.length].id;
    return [
      ...MONSTER_GROUPS.map(([size, strength], i) => ({
        $_diff: level,
        $_group: i + 1,
        $_sceneId: sceneOf(level),
        $_monster: enemiesOfWave(roleLevel, (strength * size) / 5, monstersOf(i, size)).join('|'),
      })),
      {
        $_diff: level,
        $_group: BOSS_GROUP,
        $_sceneId: sceneOf(level),
        $_monster: enemiesOfWave(roleLevel, BOSS_STRENGTH, [a, b, boss, c, d]).join('|'),
      },
    ];
  }),
);

/** Returns the number of stars that a hero needs to resolve an event. */
const starsOf = (level: number) => Math.max(3, starOfPhase(averageHero(roleLevelOf(level)).phase));
/** HP that a hero needs to resolve an event, in percent. Silver and gold chests require more. */
const REQUIRED_HP = 40;
export const handlers = block(
  MaoXianHandlerCVO,
  levelNumbers.flatMap((level) => {
    const stars = starsOf(level);
    // Instead of using the item, the player can pay its worth in diamonds.
    const row = ($_eventId: number, $_itemId: number, $_params: string, price = findGood($_itemId)?.worth) => ({
      $_diff: level,
      $_eventId,
      $_itemId,
      $_params,
      $_cost: price ? `gold,${price}` : '',
    });
    return [
      row(MaoXianConst.$_PORTAL_OUT, MaoXianConst.$_ITEM_KEY, ''),
      row(MaoXianConst.$_TALK, 0, talkIds.friends.join('|')),
      row(MaoXianConst.$_TALK_FIGHT, 0, talkIds.foes.join('|')),
      row(MaoXianConst.$_CHECK, 0, `${stars}`, 10),
      row(MaoXianConst.$_ROADBLOCK, PICKAXE, `${stars}|${REQUIRED_HP}`),
      row(MaoXianConst.$_ANIM_1, TORCH, `${stars}|${REQUIRED_HP}`),
      row(MaoXianConst.$_ANIM_2, ROPE, `${stars}|${REQUIRED_HP}`),
      row(MaoXianConst.$_BOX_COPPER, COPPER_KEY, `${stars}|${REQUIRED_HP}`),
      row(MaoXianConst.$_BOX_SILVER, SILVER_KEY, `${stars}|${REQUIRED_HP + 20}`),
      row(MaoXianConst.$_BOX_GOLD, GOLD_KEY, `${stars + 1}|${REQUIRED_HP + 40}`),
    ];
  }),
);

export const constants = block(WideLabelCVO, [
  { id: AdventureLabel.PROP1, $_valueStr: `${HOURGLASS}` },
  { id: AdventureLabel.PROP2, $_valueStr: `${EYE}` },
]);
