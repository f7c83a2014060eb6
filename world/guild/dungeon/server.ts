import { SjjlConst } from '../../../src/activity/bonuswindows/SjjlConst';
import { GCopyConst } from '../../../src/guild/dungeon/GCopyConst';
import {
  GuildCopyAtkCMD,
  GuildCopyAtkReturnCMD,
  GuildCopyBuffCMD,
  GuildCopyBuyAtkCountCMD,
  GuildCopyCMD,
  GuildCopyHomeShowHpCMD,
  GuildCopyHurtHpCMD,
  GuildCopyMyInfoCMD,
  GuildCopyRewardCMD,
} from '../../../src/guild/dungeon/messages';
import { GuildCopyLevelInfo } from '../../../src/guild/dungeon/records';
import { rewardsWithBonus } from '../../activity/bonuswindows/tables';
import { pseudoRandom } from '../../content/pseudoRandom';
import { simulatedPlayerNumber } from '../../content/simulatedPlayers';
import { claim } from '../../core/claims';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { defineNotice, NoticeAt, notice } from '../../core/notices';
import { player } from '../../core/players';
import { reward, spend } from '../../core/values';
import { type Boss, damageOf, dealDamage, fightForSimulatedPlayers } from '../../pve/worldboss/bosses';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { type Guild, guildOf, membersOf, onMemberEnter, realMembers } from '../core/guilds';
import {
  BONUS,
  bossAt,
  LAST,
  levels,
  MAX_ATTACKS,
  MAX_PURCHASES,
  OPENING_HOUR,
  PRICE,
  RESTORE_SECONDS,
} from './tables';

interface Dungeon {
  level: number;
  boss: Boss;
  /** Role ids of the players who have defeated the bosses, by level. */
  killers: Record<number, number>;
  cheers: number;
  cheeredUntil: number;
}
declare module '../core/guilds' {
  interface Guild {
    dungeon?: Dungeon;
  }
}
declare module '../../server/World' {
  interface Role {
    guildDungeon: {
      attacks: number;
      /** Time at which the last attack was restored. */
      back: number;
      /** Number of attacks bought today. */
      bought: number;
      /** Levels whose reward was claimed, in any guild. */
      claimed: number[];
      /** Damage of the last attack, which the next one can repeat. */
      damage: number;
    };
  }
}

const { $_CHALLENGE_FIGHT, $_CHALLENGE_QUICK_FIGHT } = GCopyConst;
/** Below this fraction of the boss's HP, all members are informed. */
const LOW_HP = 0.2;
const fallen = defineNotice({ id: 2811, at: NoticeAt.GUILD, text: '{0}对公会副本第{1}关的首领打出了最后一击！' });
const cheered = defineNotice({ id: 2812, at: NoticeAt.GUILD, text: '{0}点燃了战意之火，公会副本中所有成员更强了！' });
const rowOf = (level: number) => levels.rows[level - 1];

export const dungeonServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, eachMinute, onGrowTo } = server;
  rolePart('guildDungeon', () => ({
    attacks: 3,
    back: server.seconds,
    bought: 0,
    claimed: [],
    damage: 0,
  }));

  // Bosses of a guild

  const simulatedMemberIds = (guild: Guild): number[] => {
    const [viewer] = realMembers(server, guild);
    const all = viewer ? membersOf(server, viewer, guild) : [];
    return all.filter(({ id }) => simulatedPlayerNumber(id) >= 0).map(({ id }) => id);
  };
  /**
   * Creates the dungeon of a guild. Its progress depends on the guild's level, and the present boss is already damaged.
   */
  const begin = (guild: Guild): Dungeon => {
    const level = Math.min(LAST, 3 * guild.level - 2);
    const boss = bossAt(level, server.seconds);
    const people = simulatedMemberIds(guild);
    const killers: Record<number, number> = {};
    for (let i = 1; people.length && i < level; i++)
      killers[i] = people[Math.floor(pseudoRandom(guild.id, i) * people.length)];
    if (people.length) boss.hp = Math.round(boss.most / 2);
    return { level, boss, killers, cheers: 0, cheeredUntil: 0 };
  };
  /** Returns the dungeon after the attacks of simulated members up to now. */
  const dungeonOf = (guild: Guild): Dungeon => {
    guild.dungeon ??= begin(guild);
    const { dungeon } = guild;
    const people = simulatedMemberIds(guild);
    while (!dungeon.killers[dungeon.level]) {
      fightForSimulatedPlayers(dungeon.boss, server.seconds, people);
      if (!dungeon.boss.died) break;
      fall(guild, dungeon);
    }
    return dungeon;
  };
  const fall = (guild: Guild, dungeon: Dungeon) => {
    const { level, boss } = dungeon;
    const { killer = 0, died = server.seconds } = boss;
    dungeon.killers[level] = killer;
    const [viewer] = realMembers(server, guild);
    const one = viewer && player(server, viewer, killer);
    if (one) notice(server, fallen, [one, level], { ofGuild: guild.id });
    if (simulatedPlayerNumber(killer) < 0) {
      const text = `你对公会副本第${level}关的首领打出了最后一击，这是你的击杀奖励。`;
      sendMail(server, killer, { title: '击杀奖励', text, gains: rowOf(level).$_killReward });
    }
    if (level < LAST) Object.assign(dungeon, { level: level + 1, boss: bossAt(level + 1, died) });
  };

  const infoOf = (role: Role, { level: now, boss, killers, ...dungeon }: Dungeon, id: number) => {
    const killer = killers[id] ? player(server, role, killers[id]) : undefined;
    return new GuildCopyLevelInfo({
      id,
      $_monsterId: rowOf(id).$_monsterId,
      $_monsterHp: id === now ? boss.hp : 0,
      ...(id === now && { $_buffCount: dungeon.cheers, $_buffEndTime: dungeon.cheers && dungeon.cheeredUntil }),
      $_playerId: killers[id] ?? 0,
      $_playerName: killer?.name ?? '',
      sex: killer?.sex ?? 1,
      $_icon: killer?.portrait ?? 0,
      $_iconBack: killer?.frame ?? 0,
    });
  };
  const levelsFor = (role: Role, guild: Guild) => {
    const dungeon = dungeonOf(guild);
    const passed = Array.from({ length: dungeon.level - 1 }, (_, i) => i + 1);
    return {
      $_now: infoOf(role, dungeon, dungeon.level),
      $_others: passed.map((id) => infoOf(role, dungeon, id)),
    };
  };
  const sendLevels = (role: Role, guild: Guild) => {
    push(GuildCopyCMD, levelsFor(role, guild), role);
    const { level, boss } = dungeonOf(guild);
    push(GuildCopyHomeShowHpCMD, { id: boss.hp && boss.hp < LOW_HP * boss.most ? level : 0 }, role);
  };
  const sendAll = (guild: Guild) => {
    for (const role of realMembers(server, guild)) sendLevels(role, guild);
  };

  // The player's attacks

  /** Restores one attack every two hours, but not at night. */
  const recover = ({ guildDungeon: own }: Role): boolean => {
    const before = own.back;
    while (own.attacks < MAX_ATTACKS) {
      const due = own.back + RESTORE_SECONDS;
      const opens = server.secondsAt(server.dayOf(due), OPENING_HOUR);
      // No attack is restored at night. Move the time to the morning, so that the client shows the right one.
      if (due < opens) own.back = opens - RESTORE_SECONDS;
      else if (due > server.seconds) break;
      else {
        own.back = due;
        own.attacks++;
      }
    }
    return own.back !== before;
  };
  const ownOf = (role: Role) => {
    recover(role);
    const { attacks, bought, claimed, back } = role.guildDungeon;
    return { $_count: attacks, $_bought: bought, $_claimed: claimed, $_lastBack: back };
  };
  const sendOwn = (role: Role) => push(GuildCopyMyInfoCMD, ownOf(role), role);
  onMemberEnter((_, role, guild) => {
    sendLevels(role, guild);
    sendOwn(role);
    const { damage } = role.guildDungeon;
    const { level } = dungeonOf(guild);
    if (damage) push(GuildCopyHurtHpCMD, { id: level, $_type: $_CHALLENGE_FIGHT, $_hurt: damage }, role);
  });
  eachDay((role) => {
    role.guildDungeon.bought = 0;
    if (role.values.$_guildId) sendOwn(role);
  });
  eachMinute((serverId, _, isPast) => {
    if (isPast) return;
    for (const guild of Object.values(server.world.guilds ?? {})) {
      if (guild.server !== serverId || !guild.dungeon) continue;
      const { hp, born } = guild.dungeon.boss;
      const { boss } = dungeonOf(guild);
      if (boss.hp !== hp || boss.born !== born) sendAll(guild);
      for (const role of realMembers(server, guild)) if (recover(role)) sendOwn(role);
    }
  });

  answer(GuildCopyCMD, (role) => {
    const guild = guildOf(server, role);
    return guild && levelsFor(role, guild);
  });
  answer(GuildCopyMyInfoCMD, (role) => (guildOf(server, role) ? ownOf(role) : undefined));

  const attack = (role: Role, id: number, type: number): number => {
    const guild = guildOf(server, role);
    if (!guild) return Refusal.IMPOSSIBLE;
    const { guildDungeon: own } = role;
    const dungeon = dungeonOf(guild);
    const { boss, level } = dungeon;
    recover(role);
    if (id !== level || !boss.hp) return Refusal.LATE;
    if (type !== $_CHALLENGE_FIGHT && type !== $_CHALLENGE_QUICK_FIGHT) return Refusal.WRONG;
    const isQuick = type === $_CHALLENGE_QUICK_FIGHT;
    if (isQuick && !own.damage) return Refusal.NOT_DONE;
    if (!own.attacks) return Refusal.ATTEMPTS;
    if (own.attacks >= MAX_ATTACKS) own.back = server.seconds;
    own.attacks--;
    const stronger = dungeon.cheeredUntil > server.seconds ? dungeon.cheers * BONUS.percent : 0;
    const { hp } = boss;
    const damage = isQuick ? own.damage : Math.round(damageOf(server, role) * (1 + stronger / 10_000));
    const done = dealDamage(boss, role.id, damage, server.seconds);
    // The last hit is limited by the remaining HP, so keep the earlier damage if it was higher.
    own.damage = boss.hp ? done : Math.max(done, own.damage);
    reward(server, role, rewardsWithBonus(server, SjjlConst.$_ID_GCOPY, rowOf(level).$_challengeReward));
    push(GuildCopyHurtHpCMD, { id: level, $_type: type, $_hurt: own.damage }, role);
    if (!isQuick) push(GuildCopyAtkReturnCMD, { id: level, hp, $_leftHp: boss.hp }, role);
    sendOwn(role);
    if (boss.died) fall(guild, dungeon);
    sendAll(guild);
    return 0;
  };
  answer(GuildCopyAtkCMD, (role, { id, $_type }) => ({ id, $_type, $_result: attack(role, id, $_type) }));

  const buyAttack = (role: Role, num: number): number => {
    const { guildDungeon: own } = role;
    const guild = guildOf(server, role);
    recover(role);
    if (!guild) return Refusal.IMPOSSIBLE;
    if (num !== 1) return Refusal.WRONG;
    if (!dungeonOf(guild).boss.hp) return Refusal.LATE;
    if (own.bought >= MAX_PURCHASES) return Refusal.ATTEMPTS;
    if (own.attacks >= MAX_ATTACKS) return Refusal.FULL;
    if (!spend(server, role, PRICE)) return Refusal.DIAMONDS;
    own.bought++;
    own.attacks++;
    sendOwn(role);
    return 0;
  };
  answer(GuildCopyBuyAtkCountCMD, (role, { num }) => ({ num, $_result: buyAttack(role, num) }));

  const cheer = (role: Role): number => {
    const guild = guildOf(server, role);
    if (!guild) return Refusal.IMPOSSIBLE;
    const dungeon = dungeonOf(guild);
    const now = dungeon.cheeredUntil > server.seconds ? dungeon.cheers : 0;
    if (!dungeon.boss.hp) return Refusal.LATE;
    if (now >= BONUS.most) return Refusal.FULL;
    if (!spend(server, role, BONUS.price)) return Refusal.DIAMONDS;
    Object.assign(dungeon, { cheers: now + 1, cheeredUntil: server.seconds + BONUS.seconds });
    notice(server, cheered, [role], { ofGuild: guild.id });
    sendAll(guild);
    return 0;
  };
  answer(GuildCopyBuffCMD, (role) => ({ $_result: cheer(role) }));

  answer(GuildCopyRewardCMD, (role, { id }) => {
    const guild = guildOf(server, role);
    if (!guild || !rowOf(id)) return { id, $_result: Refusal.WRONG };
    const { level, killers } = dungeonOf(guild);
    const rewards = [{ id, gains: rowOf(id).$_passReward, isReached: id < level || !!killers[id] }];
    const $_result = claim(server, role, { claimed: role.guildDungeon.claimed, rewards }, id);
    if (!$_result) sendOwn(role);
    return { id, $_result };
  });

  /** Test roles have claimed all rewards except the last. */
  onGrowTo((role) => {
    const guild = guildOf(server, role);
    if (!guild) return;
    const { level } = dungeonOf(guild);
    role.guildDungeon.claimed = Array.from({ length: Math.max(0, level - 2) }, (_, i) => i + 1);
  });
};
