import { GuildCopyCMD, GuildCopyHomeShowHpCMD } from '../../../src/guild/dungeon/messages';
import { GuildCopyLevelInfo } from '../../../src/guild/dungeon/records';
import { pick, pseudoRandom } from '../../content/pseudoRandom';
import { sendMail } from '../../core/mail';
import { defineNotice, NoticeAt, notice } from '../../core/notices';
import { player } from '../../core/players';
import { type Boss, fightForSimulatedPlayers } from '../../pve/worldboss/bosses';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { type Guild, realMembers, simulatedMembers } from '../core/guilds';
import { bossAt, LAST_LEVEL, rowOf } from './tables';

// The dungeon of a guild. Each level has a boss, whom all members attack until one of them defeats him

export interface Dungeon {
  /** The level whose boss the guild is attacking. */
  level: number;
  boss: Boss;
  /** By level: id of the player who has defeated the boss. */
  killers: Record<number, number>;
  /** Number of bonuses that members have bought. */
  cheers: number;
  /** End of these bonuses in server seconds. */
  cheeredUntil: number;
}
declare module '../core/guilds' {
  interface Guild {
    dungeon?: Dungeon;
  }
}

/** If the boss has less than this share of his HP (0 to 1), the home screen of all members shows him. */
const LOW_HP = 0.2;
const bossDefeated = defineNotice({ id: 2811, at: NoticeAt.GUILD, text: '{0}对公会副本第{1}关的首领打出了最后一击！' });

/** Carries out the attacks of simulated members up to now, and returns the dungeon. */
export function dungeonOf(server: GameServer, guild: Guild): Dungeon {
  guild.dungeon ??= createDungeon(server, guild);
  const { dungeon } = guild;
  const memberIds = simulatedMembers(server, guild).map(({ id }) => id);
  while (!dungeon.killers[dungeon.level]) {
    fightForSimulatedPlayers(dungeon.boss, server.seconds, memberIds);
    if (!dungeon.boss.died) break;
    finishLevel(server, guild, dungeon);
  }
  return dungeon;
}
/**
 * Creates the dungeon of a guild. The higher the guild's level, the more bosses its simulated members have already
 * defeated.
 */
function createDungeon(server: GameServer, guild: Guild): Dungeon {
  const level = Math.min(LAST_LEVEL, 3 * guild.level - 2);
  const boss = bossAt(level, server.seconds);
  const members = simulatedMembers(server, guild);
  const killers: Record<number, number> = {};
  if (members.length) {
    for (let i = 1; i < level; i++) killers[i] = pick(members, pseudoRandom(guild.id, i)).id;
    boss.hp = Math.round(boss.maxHp / 2);
  }
  return { level, boss, killers, cheers: 0, cheeredUntil: 0 };
}
/** Rewards the player who has defeated the boss, and lets the next boss appear. */
export function finishLevel(server: GameServer, guild: Guild, dungeon: Dungeon): void {
  const { level, boss } = dungeon;
  const { killer = 0, died = server.seconds } = boss;
  dungeon.killers[level] = killer;
  const [viewer] = realMembers(server, guild);
  const one = viewer && player(server, viewer, killer);
  if (one) notice(server, bossDefeated, [one, level], { ofGuild: guild.id });
  const text = `你对公会副本第${level}关的首领打出了最后一击，这是你的击杀奖励。`;
  sendMail(server, killer, { title: '击杀奖励', text, gains: rowOf(level).$_killReward });
  if (level < LAST_LEVEL) Object.assign(dungeon, { level: level + 1, boss: bossAt(level + 1, died) });
}

// Messages to the members

/** Returns the levels that the guild has reached, for the client. */
export function levelsFor(server: GameServer, role: Role, guild: Guild) {
  const dungeon = dungeonOf(server, guild);
  const passed = Array.from({ length: dungeon.level - 1 }, (_, i) => i + 1);
  return {
    $_now: levelInfo(server, role, dungeon, dungeon.level),
    $_others: passed.map((level) => levelInfo(server, role, dungeon, level)),
  };
}
function levelInfo(server: GameServer, role: Role, dungeon: Dungeon, id: number): GuildCopyLevelInfo {
  const { boss, killers, cheers, cheeredUntil } = dungeon;
  const isPresent = id === dungeon.level;
  const killer = killers[id] ? player(server, role, killers[id]) : undefined;
  return new GuildCopyLevelInfo({
    id,
    $_monsterId: rowOf(id).$_monsterId,
    $_monsterHp: isPresent ? boss.hp : 0,
    ...(isPresent && { $_buffCount: cheers, $_buffEndTime: cheers && cheeredUntil }),
    $_playerId: killers[id] ?? 0,
    $_playerName: killer?.name ?? '',
    sex: killer?.sex ?? 1,
    $_icon: killer?.portrait ?? 0,
    $_iconBack: killer?.frame ?? 0,
  });
}
export function sendLevels(server: GameServer, role: Role, guild: Guild): void {
  server.push(GuildCopyCMD, levelsFor(server, role, guild), role);
  const { level, boss } = dungeonOf(server, guild);
  server.push(GuildCopyHomeShowHpCMD, { id: boss.hp && boss.hp < LOW_HP * boss.maxHp ? level : 0 }, role);
}
export function sendLevelsToAll(server: GameServer, guild: Guild): void {
  for (const role of realMembers(server, guild)) sendLevels(server, role, guild);
}
