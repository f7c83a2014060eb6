import {
  WarCollegeConstCVO,
  WarCollegeRankCVO,
  WarCollegeStarCVO,
  WarCollegeTaskCVO,
  WarSummonCVO,
  WarSummonInfoCVO,
} from '../../../src/pve/warcollege/tables';
import {
  AttackType,
  CollegeConstant,
  SummonType,
  TaskType,
  WarCollegeConst,
} from '../../../src/pve/warcollege/WarCollegeConst';
import { openings } from '../../content/calendar';
import { card } from '../../content/cast';
import { bossHp } from '../../content/curve';
import { goods } from '../../content/goods';
import { Scene } from '../../content/ids';
import { shopGoods } from '../../items/shop/tables';
import { block } from '../../tables/write';
import { BLUE_ORB, CREST, RED_ORB, TICKET } from './goods';

/** A player with this many tickets gets no free ones. */
export const MAX_FREE_TICKETS = 10;
export const MINUTES_PER_TICKET = 120;
/** Hours in which double attacks are at half price. */
export const DISCOUNT_HOURS = '12-14,18-20,21-23';
export const TICKETS_PER_ATTACK = { [AttackType.SINGLE]: 1, [AttackType.DOUBLE]: 2 } as const;
/** Prices in diamonds for the first, second … ticket of a day. */
export const TICKET_PRICES = [20, 20, 40, 40, 60];

// Weekday and hour at which the college opens, and for how many hours
const [[[day], hour, length]] = openings('warCollege');
const end = hour + length;
/** Returns the id of the shop's offer for an item. */
const offerOf = (item: number) => `${shopGoods.rows.find(({ $_base_id }) => $_base_id === item)?.id}`;
export const constants = block(
  WarCollegeConstCVO,
  Object.entries({
    [CollegeConstant.DISCOUNT_HOURS]: DISCOUNT_HOURS,
    [CollegeConstant.SINGLE_ATTACK]: `${TICKETS_PER_ATTACK[AttackType.SINGLE]}`,
    [CollegeConstant.DOUBLE_ATTACK]: `${TICKETS_PER_ATTACK[AttackType.DOUBLE]}`,
    [CollegeConstant.TICKET_PRICES]: TICKET_PRICES.join(','),
    [CollegeConstant.SCENE]: `${Scene.ARENA}`,
    [CollegeConstant.BLUE_OFFER]: offerOf(BLUE_ORB.id),
    [CollegeConstant.RED_OFFER]: offerOf(RED_ORB.id),
    [CollegeConstant.TICKET_OFFER]: offerOf(TICKET.id),
    [CollegeConstant.MINUTES_PER_TICKET]: `${MINUTES_PER_TICKET}`,
    [CollegeConstant.MAX_FREE_TICKETS]: `${MAX_FREE_TICKETS}`,
    [CollegeConstant.WOUNDED_BELOW_PERCENT]: '50',
    [CollegeConstant.OPENING_HOURS]: [day, hour, day + Math.floor(end / 24), end % 24].join(','),
  }).map(([id, $_value]) => ({ id: Number(id), $_value })),
);

// Teachers

interface Teacher {
  /** Card of the teacher. */
  boss: number;
  /** From 1 to 6. */
  grade: number;
  /** Number of average fights until the teacher is defeated. */
  fights: number;
  /** Worth in diamonds of the reward for each player who has fought the teacher. */
  worth: number;
}
const teacher = (boss: number, grade: number, fights: number, worth: number): Teacher => ({
  boss,
  grade,
  fights,
  worth,
});
export const teachers: readonly Teacher[] = [
  teacher(607, 1, 2, 40),
  teacher(603, 2, 2.5, 50),
  teacher(602, 3, 3, 60),
  teacher(604, 4, 5, 110),
  teacher(608, 4, 5, 110),
  teacher(609, 5, 7, 170),
  teacher(601, 6, 10, 260),
];
/** Teachers of this grade or higher count as elite. */
export const ELITE_GRADE = 4;
/** Id of the result if a summons brings a gift instead of a teacher. */
export const GIFT_EVENT = teachers.length + 1;
export const giftGains = `item,${RED_ORB.id},1`;
export const hpOf = ({ fights }: Teacher, level: number): number => Math.round(fights * bossHp(level, 60));

export const events = block(WarSummonInfoCVO, [
  ...teachers.map(({ boss, grade, worth }, i) => ({
    lab: grade,
    id: i + 1,
    $_name: card(boss).name,
    $_event: WarCollegeConst.$_EVENT_TYPE_TEACHER,
    $_teacherType: grade,
    $_monsterId: boss,
    $_bossSource: `${boss}`,
    $_killGain: goods(worth, 40_000_021, 'hero_exp', ...(grade >= ELITE_GRADE ? ['gold'] : []), 'coin'),
  })),
  {
    lab: 1,
    id: GIFT_EVENT,
    $_name: '空荡的教室',
    $_event: WarCollegeConst.$_EVENT_TYPE_TEACHER + 1,
    $_bossSource: '0',
    $_tips: '门后空无一人，只在讲台上留下了一份礼物。',
  },
]);

/** For each type of summons, the chances of the teachers in percent. The last value is the chance of a gift. */
export const CHANCES: Readonly<Record<number, readonly number[]>> = {
  [SummonType.BLUE]: [30, 25, 20, 8, 6, 3, 1, 7],
  // The other types only bring teachers that are rare in a blue summons.
  [SummonType.RED]: [0, 0, 0, 40, 40, 14, 6, 0],
  [SummonType.SPECIAL]: [0, 0, 0, 0, 0, 60, 40, 0],
};
const possibleRewards = 'item,40000021,1|hero_exp,1|gold,1|coin,1';
const summons = block(WarSummonCVO, [
  { $_type: SummonType.BLUE, $_loss: `item,${BLUE_ORB.id},1`, $_icon: 'zzxy_orb_blue', $_showAward: possibleRewards },
  { $_type: SummonType.RED, $_loss: `item,${RED_ORB.id},1`, $_icon: 'zzxy_orb_red', $_showAward: possibleRewards },
  { $_type: SummonType.SPECIAL, $_loss: `item,${CREST.id},1`, $_icon: 'zzxy_crest', $_showAward: possibleRewards },
]);

// Tasks of a week

/** From each of these role levels on, the tasks require more damage. */
const TASK_LEVELS = [0, 60, 70, 80, 90];
const task = (id: number, $_type: number, $_task: number, text: string, $_gain: string, $_level = 0) => ({
  id,
  $_type,
  $_task,
  $_gain,
  $_level,
  $_desc: `${text}（{1}）`,
});
export const tasks = block(WarCollegeTaskCVO, [
  ...[1, 3, 6, 10].map((n, i) =>
    task(i + 1, TaskType.KILL, n, '参与击败{0}位导师', goods(40 * (i + 1), 40_000_021, 'coin')),
  ),
  ...[1, 3].map((n, i) =>
    task(11 + i, TaskType.ELITE, n, '参与击败{0}位精英导师', `item,${[RED_ORB, CREST][i].id},1|gold,${30 * (i + 1)}`),
  ),
  task(21, TaskType.SHARE, 1, '分享自己的导师{0}次', `item,${BLUE_ORB.id},2`),
  ...[20, 60, 120].map((n, i) =>
    task(31 + i, TaskType.SCORE, n, '学院积分达到{0}', `item,${TICKET.id},${i + 1}|coin,${50_000 * (i + 1)}`),
  ),
  ...TASK_LEVELS.flatMap((level, l) =>
    [5, 20, 50].map((fights, i) => {
      const damage = Math.round((fights * bossHp(Math.max(52, level), 60)) / 10_000) * 10_000;
      const gains = goods(40 * (i + 1), 'hero_exp', 40_000_031);
      return task(100 + 10 * l + i, TaskType.HURT, damage, '对导师累计造成{0}伤害', gains, level);
    }),
  ),
]);

const ranks = block(WarCollegeRankCVO, [
  { $_rank: '1', $_gain: 'gold,200' },
  { $_rank: '2,3', $_gain: 'gold,120' },
  { $_rank: '4,10', $_gain: 'gold,60' },
]);
export const gainsAt = (place: number): string | undefined =>
  ranks.rows.find(({ $_rank }) => {
    const [first, last = first] = $_rank.split(',').map(Number);
    return first <= place && place <= last;
  })?.$_gain;
/** Bonus on the rewards of a fight: 5% for every 5 stars of the line-up, up to 50%. */
export const stars = block(
  WarCollegeStarCVO,
  Array.from({ length: 11 }, (_, i) => ({ $_star: 5 * i, $_ratio: 500 * i })),
);

export const collegeTables = {
  f_getWarCollegeConst: [constants],
  f_getWarCollegeSummon: [summons],
  f_getWarCollegeSummonInfo: [events],
  f_getWarCollegeTask: [tasks],
  WarCollegeRankDicCVO: [ranks],
  f_getWarCollegeStar: [stars],
};
export const costOfSummons = (type: number) => summons.rows.find(({ $_type }) => $_type === type)?.$_loss;
