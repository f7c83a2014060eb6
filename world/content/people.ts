import { backs, portraitOf } from '../login/portrait/tables';
import { heroes, isBest, qualities } from './cast';
import { chance } from './chance';
import { power, usual, usualHero } from './curve';
import { VIP } from './goods';

/*
 * Who lives on each server beside the real players. All of it follows from the server, the number of the person and the
 * day, and nothing is stored.
 */

/** What a list of players can show of anybody. */
export interface Person {
  id: number;
  /** The id of the server. */
  server: number;
  name: string;
  /** 1 a man, 2 a woman: the client's careers. */
  sex: number;
  portrait: number;
  frame: number;
  level: number;
  power: number;
  checkpoint: number;
  vip: number;
  /** 0 and no name for who is in none. */
  guildId: number;
  guildName: string;
  /** Of `GuildJob`. */
  guildJob: number;
  title: number;
  /** The hero as whom everybody sees him, his stars and his costume: the main role of who plays. */
  card: number;
  star: number;
  costume: number;
}

export const PEOPLE = 200;
const FIRST_ID = 9_000_000;
const PER_SERVER = 1e7;
/** Who has come as far as a usual player. */
const USUAL = 105;

const WORDS =
  '贪睡 快乐 暴躁 迷路 温柔 沉默 佛系 倔强 微笑 傲娇 淡定 慵懒 勇敢 机智 呆萌 流浪 追风 摘星 听雨 踏雪'.split(' ');
/** Ten for each server, so that neighbouring servers share no name. */
const BEINGS = [
  '小熊 狐狸 大叔 少侠 书生 豆包 番茄 企鹅 柚子 阿福',
  '白兔 山猫 掌柜 剑客 画师 汤圆 土豆 海豹 桃子 小满',
  '松鼠 刺猬 船长 游侠 琴师 包子 南瓜 鲸鱼 橘子 阿宝',
  '麋鹿 乌鸦 老板 枪手 诗人 饺子 萝卜 海龟 柠檬 小七',
  '熊猫 仓鼠 教头 浪人 棋士 馒头 白菜 章鱼 葡萄 阿元',
  '猎豹 喜鹊 镖师 猎人 药师 年糕 蘑菇 河豚 樱桃 小北',
  '山羊 鹦鹉 铁匠 骑手 乐师 烧饼 玉米 海星 荔枝 阿青',
  '水獭 夜莺 渔夫 刀客 学士 麻团 冬瓜 螃蟹 石榴 小白',
  '棕熊 黄鹂 园丁 射手 道士 粽子 茄子 鲤鱼 芒果 阿木',
  '灰狼 燕子 木匠 骑士 先生 煎饼 豌豆 龙虾 杨梅 小鱼',
].map((words) => words.split(' '));
/** Neither neighbours in strength nor members of a guild share the first word. */
const nameOf = (server: number, i: number) => {
  const tens = Math.floor(i / 10);
  const beings = BEINGS[server % BEINGS.length];
  return WORDS[(tens + 2 * (i % 10) + 7 * server) % WORDS.length] + beings[(tens + i) % beings.length];
};
const names = new Set(WORDS.flatMap((word) => BEINGS.flat().map((being) => word + being)));
/** Whether a person has this name, on whichever server. */
export const isPersonsName = (name: string): boolean => names.has(name);

/** The number of a person on his server, from his id; -1 for the id of a role. */
export function personOf(id: number): number {
  const i = (id % PER_SERVER) - FIRST_ID;
  return i >= 0 && i < PEOPLE ? i : -1;
}

// How they look

const levelOf = (row: object) => Number((row as { $_actCond?: string }).$_actCond?.split(',')[1] ?? 0);
const frames = backs.rows.map((row) => ({ id: row.id, from: levelOf(row) }));
const pickFrame = (level: number, luck: number) => {
  const open = frames.filter(({ from }) => from <= level);
  return open[Math.floor(luck * open.length)].id;
};

/** Line-ups come in three stages, by role level. */
export const stageAt = (level: number): 1 | 2 | 3 => (level < 60 ? 1 : level < 80 ? 2 : 3);

/** Each shows himself as another of the best heroes, so that nobody meets his twin on a podium. */
const shown = heroes.filter(isBest);

/** The i-th person of a server, from the strongest, 0, on; `day` is the server day of whoever looks. */
export function person(server: number, i: number, day: number): Person {
  const { level, checkpoint } = usual(day * (2 - i / USUAL));
  const luck = (key: string) => chance(server, i, key);
  const sex = 1 + Math.floor(2 * luck('sex'));
  const card = shown[(i + 8 * server) % shown.length];
  const guild = guildNumber(i);
  return {
    id: server * PER_SERVER + FIRST_ID + i,
    server,
    name: nameOf(server, i),
    sex,
    portrait: portraitOf(card.id),
    frame: pickFrame(level, luck('frame')),
    level,
    // Whoever is ahead has also made more of what he has.
    power: Math.round(power(level) * (0.95 + 0.1 * luck('power') + 0.4 * (1 - i / PEOPLE) ** 4)),
    checkpoint,
    vip: Math.floor(VIP.length * (1 - i / PEOPLE) ** 2 * luck('vip')),
    guildId: guild && guildId(server, guild),
    guildName: guild ? guildName(server, guild) : '',
    guildJob: guild && (i < GUILDS ? GuildJob.MASTER : i < 3 * GUILDS ? GuildJob.VICE : GuildJob.MEMBER),
    title: 0,
    card: card.id,
    star: Math.max(qualities[card.quality].star, usualHero(level).phase),
    costume: 0,
  };
}

const MOST_KEPT = 60;
const kept = new Map<string, readonly Person[]>();
/** All people of a server on a day, strongest first. */
export function people(server: number, day: number): readonly Person[] {
  const key = `${server},${day}`;
  let list = kept.get(key);
  if (!list) {
    list = Array.from({ length: PEOPLE }, (_, i) => person(server, i, day)).sort((a, b) => b.power - a.power);
    if (kept.size >= MOST_KEPT) kept.clear();
    kept.set(key, list);
  }
  return list;
}

// Guilds

export const GUILDS = 10;
/** As the client numbers them. */
export const GuildJob = { MASTER: 1, VICE: 2, MEMBER: 10 } as const;
const GUILD_WORDS = '晨曦 银月 龙吟 星河 长风 赤焰 霜刃 云海 听潮 荆棘'.split(' ');
/** One for each server, so that no two guilds of neighbouring servers have one name. */
const GUILD_KINDS = '骑士团 公会 联盟 军团 远征队 之家 商会 旅团 守望者 学院'.split(' ');

export const guildId = (server: number, n: number): number => server * PER_SERVER + n;
const guildName = (server: number, n: number) => GUILD_WORDS[n - 1] + GUILD_KINDS[server % GUILD_KINDS.length];
/** The last are in none: 0. */
const guildNumber = (i: number) => (i < PEOPLE - 2 * GUILDS ? (i % GUILDS) + 1 : 0);

export interface Guild {
  id: number;
  server: number;
  name: string;
  level: number;
  /** How many may be in it. */
  places: number;
  /** The people in it, without real players: the master first, then by strength. */
  members: readonly Person[];
  power: number;
}

export const guildPlaces = (level: number): number => 25 + 2 * level;
/** A server's guilds as they would be without real players, strongest first. */
export function guilds(server: number, day: number): Guild[] {
  const level = Math.min(10, Math.ceil(Math.sqrt(day)));
  return Array.from({ length: GUILDS }, (_, i) => {
    const id = guildId(server, i + 1);
    const members = people(server, day)
      .filter((one) => one.guildId === id)
      .sort((a, b) => a.guildJob - b.guildJob);
    const power = members.reduce((sum, one) => sum + one.power, 0);
    return { id, server, name: guildName(server, i + 1), level, places: guildPlaces(level), members, power };
  }).sort((a, b) => b.power - a.power);
}
