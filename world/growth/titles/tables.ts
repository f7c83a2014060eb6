import { TEMPORARY_GROUP, TimeType, TitleCVO } from '../../../src/growth/titles/tables';
import { attributes, checkpointName, power } from '../../content/curve';
import { good, registerGoods } from '../../content/goods';
import { titleItem } from '../../content/ids';
import type { RoleValues } from '../../core/values';
import { block } from '../../tables/write';

type Value = 'f_level' | 'f_checkPoint' | 'f_vipLevel' | 'f_fight';
export interface Title {
  id: number;
  name: string;
  /** Quality from 3 (blue) to 7 (gold). */
  grade: number;
  /** Text that tells how players get it. */
  from: string;
  /** A title has attributes either for the main role or for every hero in the line-up. */
  mainRoleAttributes?: string;
  teamAttributes?: string;
  /** Number of days that one item adds. Titles without this value are permanent. */
  days?: number;
  /** Number of items that make a temporary title permanent. */
  itemsUntilPermanent?: number;
  /** Given to players who have reached this value. */
  reached?: readonly [value: Value, min: number];
  /** Given every day to the strongest players of a server, down to this rank. */
  maxRank?: number;
  /** Given to players who log in on these server days. */
  openDays?: readonly number[];
}

// Attributes of a title. They are worth 0.4 % (main role) or 0.6 % (team) of the power that the line-up of an average
// player has at the role level `level`.

const forMainRole = (level: number, ...keys: Parameters<typeof attributes>[1][]) =>
  attributes(power(level) * 0.004, ...keys);
const forTeam = (level: number, ...keys: Parameters<typeof attributes>[1][]) =>
  attributes((power(level) * 0.006) / 5, ...keys);

export const titles: readonly Title[] = [
  {
    id: 1,
    name: '初露锋芒',
    grade: 3,
    mainRoleAttributes: forMainRole(30, 'atk'),
    from: '玩家等级达到27级',
    reached: ['f_level', 27],
  },
  {
    id: 2,
    name: '百炼勇者',
    grade: 4,
    mainRoleAttributes: forMainRole(45, 'atk', 'hp'),
    from: '玩家等级达到45级',
    reached: ['f_level', 45],
  },
  {
    id: 3,
    name: '开拓先锋',
    grade: 4,
    teamAttributes: forTeam(45, 'hp'),
    from: `通关主线${checkpointName(120)}`,
    reached: ['f_checkPoint', 120],
  },
  {
    id: 4,
    name: '贵宾名流',
    grade: 5,
    mainRoleAttributes: forMainRole(60, 'atk', 'hp'),
    from: 'VIP等级达到3级',
    reached: ['f_vipLevel', 3],
  },
  {
    id: 5,
    name: '荣耀骑士',
    grade: 5,
    mainRoleAttributes: forMainRole(60),
    from: '玩家等级达到60级',
    reached: ['f_level', 60],
  },
  {
    id: 6,
    name: '大陆征服者',
    grade: 6,
    teamAttributes: forTeam(70, 'atk', 'hp'),
    from: `通关主线${checkpointName(220)}`,
    reached: ['f_checkPoint', 220],
  },
  {
    id: 7,
    name: '万夫莫敌',
    grade: 6,
    mainRoleAttributes: forMainRole(76),
    from: '战力达到15万',
    reached: ['f_fight', 150_000],
  },
  {
    id: 8,
    name: '传奇英雄',
    grade: 7,
    teamAttributes: forTeam(84, 'atk', 'hp'),
    from: '玩家等级达到80级',
    reached: ['f_level', 80],
  },
  {
    id: 9,
    name: '七日之星',
    grade: 5,
    teamAttributes: forTeam(50, 'atk', 'hp'),
    days: 7,
    itemsUntilPermanent: 2,
    openDays: [3, 7],
    from: '开服第3天、第7天登录，集齐两个永久生效',
  },
  {
    id: 10,
    name: '群星闪耀',
    grade: 6,
    teamAttributes: forTeam(60, 'atk', 'hp'),
    days: 1,
    maxRank: 10,
    from: '每日零点战力位列本服前10',
  },
  {
    id: 11,
    name: '天下第一',
    grade: 7,
    teamAttributes: forTeam(76, 'atk', 'hp'),
    days: 1,
    maxRank: 1,
    from: '每日零点战力位列本服第1',
  },
  // Titles for the best players of the cross-server ladder. They last until the next season ends.
  { id: 12, name: '天梯王者', grade: 7, teamAttributes: forTeam(76, 'atk', 'hp'), days: 7, from: '天梯赛赛季排名第1' },
  {
    id: 13,
    name: '天梯宗师',
    grade: 6,
    teamAttributes: forTeam(70, 'atk', 'hp'),
    days: 7,
    from: '天梯赛赛季排名第2、3',
  },
  { id: 14, name: '天梯高手', grade: 5, teamAttributes: forTeam(60, 'atk'), days: 7, from: '天梯赛赛季排名第4~10' },
  // Titles for players who fight for strongholds
  { id: 15, name: '据点征服者', grade: 5, mainRoleAttributes: forMainRole(60, 'atk'), days: 3, from: '据点争夺获胜' },
  {
    id: 16,
    name: '据点勇士',
    grade: 4,
    mainRoleAttributes: forMainRole(45, 'hp'),
    days: 3,
    from: '参加据点争夺但未获胜',
  },
];
const byId = new Map(titles.map((title) => [title.id, title]));
export const findTitle = (id: number): Title | undefined => byId.get(id);

/** Returns what an item of this title sells for. Players can only sell items of titles that they own forever. */
export const recyclingReward = ({ grade }: Title): string => `coin,${20_000 * grade}`;

/** Returns a text such as "，持续7天" for titles that end, otherwise an empty text. */
export const durationText = ({ days }: Title): string => (days ? `，持续${days}天` : '');

registerGoods(
  titles.map((title) => ({
    ...good(
      titleItem(title.id),
      // The duration is part of the name, because the dialog in which the player uses the item shows only the name.
      `称号·${title.name}${title.days ? `（${title.days}天）` : ''}`,
      0,
      title.grade,
      'laurel-crown',
      (['blue', 'purple', 'orange', 'red', 'gold'] as const)[title.grade - 3],
      `使用后激活称号“${title.name}”${durationText(title)}`,
    ),
    row: { $_effect: `title,${title.id}`, $_usable: true, $_smelt: recyclingReward(title) },
  })),
);

export const titleRows = block(
  TitleCVO,
  titles.map(
    ({
      id,
      name,
      grade,
      mainRoleAttributes: $_attr = '',
      teamAttributes: $_team = '',
      from,
      days,
      itemsUntilPermanent,
      maxRank,
    }) => ({
      id,
      $_name: name,
      // The client lists the title for rank 1 only while the player owns it.
      $_group: maxRank === 1 ? TEMPORARY_GROUP : 1,
      sort: grade,
      $_attr,
      $_team,
      $_timeType: days && !itemsUntilPermanent ? TimeType.TEMPORARY : TimeType.PERMANENT,
      img: `title_${id}`,
      $_getFromStr: from,
      $_effect: `chenghao_${id}`,
    }),
  ),
);

export const hasReached = ({ reached }: Title, values: RoleValues): boolean =>
  !!reached && Number(values[reached[0]]) >= reached[1];
