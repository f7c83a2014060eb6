import { backs, portraitOf } from '../login/portrait/tables';
import { heroes, isBest, qualities } from './cast';
import { averageHero, averageProgress, power } from './curve';
import { VIP } from './goods';
import { pseudoRandom } from './pseudoRandom';

/**
 * Simulated players of each server. All their properties are computed from the id of the server, their number (from 0)
 * and the server day, so nothing is stored. Usually, a player with a lower number is stronger.
 */

/** Properties that the client shows in its lists of players. */
export interface SimulatedPlayer {
  id: number;
  /** Id of the server. */
  server: number;
  name: string;
  /** 1 male, 2 female. The client calls it `$_career`. */
  sex: number;
  portrait: number;
  frame: number;
  level: number;
  power: number;
  checkpoint: number;
  vip: number;
  /** Id of the guild. If the player has no guild, the id is 0 and the name is empty. */
  guildId: number;
  guildName: string;
  /** Value of `GuildJob`; 0 without a guild. */
  guildJob: number;
  title: number;
  /**
   * Hero who represents the player, with his stars and his costume. Real players are represented by their main role.
   */
  card: number;
  star: number;
  costume: number;
}

/** Number of simulated players on each server. */
export const SIMULATED_PLAYERS = 200;
const FIRST_ID = 9_000_000;
const IDS_PER_SERVER = 1e7;
/** Number of the simulated player who progresses like an average player. */
const AVERAGE_PLAYER = 105;

/** A name consists of one of these words and one of the following ones. */
const FIRST_WORDS =
  '贪睡 快乐 暴躁 迷路 温柔 沉默 佛系 倔强 微笑 傲娇 淡定 慵懒 勇敢 机智 呆萌 流浪 追风 摘星 听雨 踏雪'.split(' ');
/** Each server uses one of these lines, so that players of servers with successive ids have different names. */
const SECOND_WORDS = [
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
/** Returns a name. Players of similar strength and members of the same guild get different first words. */
const nameOf = (server: number, i: number) => {
  const tens = Math.floor(i / 10);
  const secondWords = SECOND_WORDS[server % SECOND_WORDS.length];
  const firstWord = FIRST_WORDS[(tens + 2 * (i % 10) + 7 * server) % FIRST_WORDS.length];
  return firstWord + secondWords[(tens + i) % secondWords.length];
};
const names = new Set(FIRST_WORDS.flatMap((first) => SECOND_WORDS.flat().map((second) => first + second)));
/** Returns true if a simulated player of any server has this name. */
export const isSimulatedPlayerName = (name: string): boolean => names.has(name);

/** Returns the id of the simulated player with this number on a server. */
export const simulatedPlayerId = (server: number, i: number): number => server * IDS_PER_SERVER + FIRST_ID + i;
/** Returns the number of a simulated player on his server; -1 for a real player. */
export function simulatedPlayerNumber(id: number): number {
  const i = (id % IDS_PER_SERVER) - FIRST_ID;
  return i >= 0 && i < SIMULATED_PLAYERS ? i : -1;
}

// Appearance

/** Returns the role level that a portrait frame requires. */
const levelOf = (row: object) => Number((row as { $_actCond?: string }).$_actCond?.split(',')[1] ?? 0);
const frames = backs.rows.map((row) => ({ id: row.id, requiredLevel: levelOf(row) }));
/** Returns one of the portrait frames that a player of this level can use. `luck` is a number from 0 to 1. */
const pickFrame = (level: number, luck: number) => {
  const unlocked = frames.filter(({ requiredLevel }) => requiredLevel <= level);
  return unlocked[Math.floor(luck * unlocked.length)].id;
};

/** Returns the `$_type` of the line-ups (`TuijianTeamCVO`) that simulated players use at this role level. */
export const lineUpStage = (level: number): 1 | 2 | 3 => (level < 60 ? 1 : level < 80 ? 2 : 3);

/**
 * Heroes who represent players. Players of similar strength get different ones, because lists show them together. The
 * list does not include new heroes: if its length changed, nearly all simulated players would get another portrait.
 */
const representatives = heroes.filter(isBest).slice(0, 21);

/** Above this role level, `strengthFactor` rises with each level. */
const FASTER_GROWTH_LEVEL = 60;
/** Returns the ratio of a simulated player's power to the power of an average player of the same level. */
const strengthFactor = (level: number, i: number): number =>
  (1 + 0.008 * Math.max(0, level - FASTER_GROWTH_LEVEL)) * (1 + 0.4 * (1 - i / SIMULATED_PLAYERS) ** 4);
/** Returns a simulated player. `i` is the number of the player, and `day` is the server day. */
export function simulatedPlayer(server: number, i: number, day: number): SimulatedPlayer {
  const { level, checkpoint } = averageProgress(day * (2 - i / AVERAGE_PLAYER));
  const luck = (key: string) => pseudoRandom(server, i, key);
  const sex = 1 + Math.floor(2 * luck('sex'));
  const card = representatives[(i + 8 * server) % representatives.length];
  const guild = guildNumber(i);
  return {
    id: simulatedPlayerId(server, i),
    server,
    name: nameOf(server, i),
    sex,
    portrait: portraitOf(card.id),
    frame: pickFrame(level, luck('frame')),
    level,
    power: Math.round(power(level) * strengthFactor(level, i) * (0.95 + 0.1 * luck('power'))),
    checkpoint,
    vip: Math.floor(VIP.length * (1 - i / SIMULATED_PLAYERS) ** 2 * luck('vip')),
    guildId: guild && guildId(server, guild),
    guildName: guild ? guildName(server, guild) : '',
    guildJob:
      guild && (i < GUILDS_PER_SERVER ? GuildJob.MASTER : i < 3 * GUILDS_PER_SERVER ? GuildJob.VICE : GuildJob.MEMBER),
    title: 0,
    card: card.id,
    star: Math.max(qualities[card.quality].star, averageHero(level).phase),
    costume: 0,
  };
}

/** Maximum number of cached lists. */
const MAX_CACHE_SIZE = 60;
const cache = new Map<string, readonly SimulatedPlayer[]>();
/** Returns all simulated players of a server on a day, the strongest first. */
export function simulatedPlayers(server: number, day: number): readonly SimulatedPlayer[] {
  const key = `${server},${day}`;
  let list = cache.get(key);
  if (!list) {
    list = Array.from({ length: SIMULATED_PLAYERS }, (_, i) => simulatedPlayer(server, i, day)).sort(
      (a, b) => b.power - a.power,
    );
    if (cache.size >= MAX_CACHE_SIZE) cache.clear();
    cache.set(key, list);
  }
  return list;
}

// Guilds

export const GUILDS_PER_SERVER = 10;
/** Jobs of guild members, as in `src/guild/core/GuildConst.ts`. */
export const GuildJob = { MASTER: 1, VICE: 2, MEMBER: 10 } as const;
const GUILD_WORDS = '晨曦 银月 龙吟 星河 长风 赤焰 霜刃 云海 听潮 荆棘'.split(' ');
/** Second part of the names: one for each server, so that servers with successive ids have different guild names. */
const GUILD_KINDS = '骑士团 公会 联盟 军团 远征队 之家 商会 旅团 守望者 学院'.split(' ');

/** Returns the id of a guild. `n` is its number on the server, 1-based. */
export const guildId = (server: number, n: number): number => server * IDS_PER_SERVER + n;
const guildName = (server: number, n: number) => GUILD_WORDS[n - 1] + GUILD_KINDS[server % GUILD_KINDS.length];
/** Returns the number of a simulated player's guild, 1-based. Returns 0 for the weakest players, who have no guild. */
const guildNumber = (i: number) => (i < SIMULATED_PLAYERS - 2 * GUILDS_PER_SERVER ? (i % GUILDS_PER_SERVER) + 1 : 0);

export interface Guild {
  id: number;
  server: number;
  name: string;
  level: number;
  /** Maximum number of members. */
  places: number;
  /** Simulated members: the leader first, then the deputies, then the others, each by power. */
  members: readonly SimulatedPlayer[];
  power: number;
}

export const maxGuildMembers = (level: number): number => 25 + 2 * level;
/** Returns the guilds that the simulated players of a server have founded, the strongest first. */
export function guilds(server: number, day: number): Guild[] {
  const level = Math.min(10, Math.ceil(Math.sqrt(day)));
  return Array.from({ length: GUILDS_PER_SERVER }, (_, i) => {
    const id = guildId(server, i + 1);
    const members = simulatedPlayers(server, day)
      .filter((one) => one.guildId === id)
      .sort((a, b) => a.guildJob - b.guildJob);
    const power = members.reduce((sum, one) => sum + one.power, 0);
    return { id, server, name: guildName(server, i + 1), level, places: maxGuildMembers(level), members, power };
  }).sort((a, b) => b.power - a.power);
}
