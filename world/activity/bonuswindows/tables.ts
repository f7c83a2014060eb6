import { SjjlCVO, SjjlIdCVO } from '../../../src/activity/bonuswindows/tables';
import { FULL_RATE } from '../../../src/core/config/rates';
import type { Thing } from '../../art/things';
import { bonusModes } from '../../content/calendar';
import { gainsOf } from '../../content/goods';
import { Owner, ownLink } from '../../content/ids';
import { linkOf } from '../../scene/buildings/places';
import type { GameServer } from '../../server/GameServer';
import { block } from '../../tables/write';

interface Bonus {
  /** One of the ids in `SjjlConst`. */
  id: number;
  name: string;
  thing: Thing;
  /** Card of the hero in the picture. */
  hero: number;
  /** Landscape behind the hero. */
  landscape: string;
  /** Increase of the rewards or discount on the costs, in parts per 10,000. */
  value: number;
  /** Description of the bonus for the player. {0} stands for the percentage. */
  effect: string;
  link: number;
  text: string;
}
const DUNGEONS = linkOf(2, 5);
const dungeon = (id: number, name: string, thing: Thing, hero: number, reward: string): Bonus => ({
  id,
  name,
  thing,
  hero,
  landscape: 'dusk',
  value: 5000,
  effect: `${reward}+{0}`,
  link: DUNGEONS,
  text: `${name}副本掉落提升<br/>多打几次更划算`,
});

export const bonuses: readonly Bonus[] = [
  dungeon(101, '英雄经验', ['upgrade', 'green'], 103, '英雄经验'),
  dungeon(102, '英雄碎片', ['three-friends', 'purple'], 205, '英雄碎片'),
  dungeon(103, '进阶', ['gem-chain', 'gold'], 304, '进阶材料'),
  dungeon(104, '金币', ['coins', 'gold'], 106, '金币'),
  dungeon(105, '神纹', ['rune-stone', 'teal'], 207, '神纹材料'),
  dungeon(106, '装备', ['anvil', 'silver'], 306, '装备材料'),
  {
    id: 201,
    name: '冒险',
    thing: ['treasure-map', 'brown'],
    hero: 107,
    landscape: 'forest',
    value: 2000,
    effect: '情报消耗-{0}',
    link: ownLink(Owner.ADVENTURE, 1),
    text: '商队带来了新地图<br/>冒险消耗的情报更少',
  },
  {
    id: 301,
    name: '悬赏',
    thing: ['scroll-quill', 'brown'],
    hero: 206,
    landscape: 'city',
    value: 2000,
    effect: '派遣消耗-{0}',
    link: linkOf(2, 10),
    text: '酒馆老板请客<br/>派遣英雄的花费更少',
  },
  {
    id: 401,
    name: '地牢',
    thing: ['dungeon-gate', 'silver'],
    hero: 305,
    landscape: 'lava',
    value: 5000,
    effect: '地牢奖励+{0}',
    link: linkOf(2, 13),
    text: '地牢深处灯火通明<br/>每层宝箱都装得更满',
  },
  {
    id: 501,
    name: '首领',
    thing: ['dragon-head', 'red'],
    hero: 109,
    landscape: 'snow',
    value: 5000,
    effect: '首领奖励+{0}',
    link: 2700,
    text: '世界首领带着宝物出巢<br/>现在正是讨伐之时',
  },
  {
    id: 601,
    name: '阵营',
    thing: ['knight-banner', 'blue'],
    hero: 209,
    landscape: 'desert',
    value: 5000,
    effect: '首通奖励+{0}',
    link: ownLink(Owner.ACTIVITIES, 6),
    text: '各阵营招募勇士<br/>首次通关的奖励更丰厚',
  },
  {
    id: 701,
    name: '公会',
    thing: ['castle', 'silver'],
    hero: 307,
    landscape: 'guild',
    value: 5000,
    effect: '挑战奖励+{0}',
    link: linkOf(3, 6),
    text: '与伙伴并肩作战<br/>公会副本的奖励更丰厚',
  },
  {
    id: 801,
    name: '对决',
    thing: ['crossed-swords', 'red'],
    hero: 309,
    landscape: 'dusk',
    value: 5000,
    effect: '对决奖励+{0}',
    link: ownLink(Owner.ACTIVITIES, 1),
    // {0} is the name of the last champion. Keep it at the end of the text, because the name can be empty.
    text: '胜者满载而归<br/>快去赶超冠军赛的冠军<br/>{0}',
  },
];

export const isDiscount = (effect: string): boolean => effect.includes('-');
export const rows = block(
  SjjlCVO,
  bonuses.map(({ id, name, value, effect, link, text }) => ({
    id,
    $_name: name,
    $_addType: isDiscount(effect) ? '1' : '2',
    $_addValue: value,
    $_addDesc: effect,
    $_icon: `sjjl_icon_${id}_png`,
    $_iconLabel: `label_sjjl_${id}_png`,
    $_titleRes: `title_${id}`,
    bg: `bg_${id}`,
    $_formRes: id < 200 ? 'form1' : 'form2',
    $_npcRes: `npc_${id}`,
    $_linkId: link,
    $_desc: text,
  })),
);
/** The server announces each bonus as an activity with the same id. */
export const ids = block(
  SjjlIdCVO,
  bonuses.map(({ id }) => ({ id, $_ids: `${id}` })),
);

// Used by the server code of the modes

/** Returns the value of a bonus in parts per 10,000; 0 if the mode has no bonus on that day, by default today. */
const rateOf = (server: GameServer, bonus: number, day?: number) =>
  bonusModes(server, day).includes(bonus) ? rows.get(bonus).$_addValue : 0;
/** Returns today's cost of a mode. `bonus` is the id of the mode's bonus in `SjjlConst`. */
export const costWithBonus = (server: GameServer, bonus: number, cost: number): number =>
  Math.floor(cost * (1 - rateOf(server, bonus) / FULL_RATE));
/**
 * Returns the rewards of a mode on a day, by default today. `bonus` is the id of the mode's bonus in `SjjlConst`, `day`
 * a day of `server.dayOf()`.
 */
export const rewardsWithBonus = (server: GameServer, bonus: number, gains: string, day?: number): string => {
  const factor = 1 + rateOf(server, bonus, day) / FULL_RATE;
  const increase = ({ count, text }: { count: number; text: string }) =>
    text.replace(/\d+ *$/, `${Math.floor(count * factor)}`);
  return gainsOf(gains).map(increase).join('|');
};
