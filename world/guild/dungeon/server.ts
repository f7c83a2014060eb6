import { SjjlConst } from '../../../src/activity/bonuswindows/SjjlConst';
import { FULL_RATE } from '../../../src/core/config/rates';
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
import { pick, pseudoRandom } from '../../content/pseudoRandom';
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
  ATTACK_PRICE,
  BONUS,
  bossAt,
  LAST_LEVEL,
  levels,
  MAX_ATTACKS,
  MAX_PURCHASES,
  OPENING_HOUR,
  RESTORE_SECONDS,
} from './tables';

interface Dungeon {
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
declare module '../../server/World' {
  interface Role {
    guildDungeon: {
      /** Number of attacks left. */
      attacks: number;
      /** Time at which the player began to wait for his next attack, in server seconds. */
      back: number;
      /** Number of attacks bought today. */
      bought: number;
      /** Levels whose reward was claimed, in any guild. */
      claimed: number[];
      /** A quick attack skips the battle and deals this damage. 0 before the first attack. */
      damage: number;
    };
  }
}

const { $_CHALLENGE_FIGHT, $_CHALLENGE_QUICK_FIGHT } = GCopyConst;
/** If the boss has less than this share of his HP (0 to 1), the home screen of all members shows him. */
const LOW_HP = 0.2;
const bossDefeated = defineNotice({ id: 2811, at: NoticeAt.GUILD, text: '{0}对公会副本第{1}关的首领打出了最后一击！' });
const bonusBought = defineNotice({
  id: 2812,
  at: NoticeAt.GUILD,
  text: '{0}点燃了战意之火，公会副本中所有成员更强了！',
});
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

  // The dungeon of a guild

  const simulatedMemberIds = (guild: Guild): number[] => {
    const [viewer] = realMembers(server, guild);
    const all = viewer ? membersOf(server, viewer, guild) : [];
    return all.filter(({ id }) => simulatedPlayerNumber(id) >= 0).map(({ id }) => id);
  };
  /**
   * Creates the dungeon of a guild. The higher the guild's level, the more bosses its simulated members have already
   * defeated.
   */
  const createDungeon = (guild: Guild): Dungeon => {
    const level = Math.min(LAST_LEVEL, 3 * guild.level - 2);
    const boss = bossAt(level, server.seconds);
    const memberIds = simulatedMemberIds(guild);
    const killers: Record<number, number> = {};
    if (memberIds.length) {
      for (let i = 1; i < level; i++) killers[i] = pick(memberIds, pseudoRandom(guild.id, i));
      boss.hp = Math.round(boss.maxHp / 2);
    }
    return { level, boss, killers, cheers: 0, cheeredUntil: 0 };
  };
  /** Carries out the attacks of simulated members up to now, and returns the dungeon. */
  const dungeonOf = (guild: Guild): Dungeon => {
    guild.dungeon ??= createDungeon(guild);
    const { dungeon } = guild;
    const memberIds = simulatedMemberIds(guild);
    while (!dungeon.killers[dungeon.level]) {
      fightForSimulatedPlayers(dungeon.boss, server.seconds, memberIds);
      if (!dungeon.boss.died) break;
      finishLevel(guild, dungeon);
    }
    return dungeon;
  };
  /** Rewards the player who has defeated the boss, and lets the next boss appear. */
  const finishLevel = (guild: Guild, dungeon: Dungeon) => {
    const { level, boss } = dungeon;
    const { killer = 0, died = server.seconds } = boss;
    dungeon.killers[level] = killer;
    const [viewer] = realMembers(server, guild);
    const one = viewer && player(server, viewer, killer);
    if (one) notice(server, bossDefeated, [one, level], { ofGuild: guild.id });
    if (simulatedPlayerNumber(killer) < 0) {
      const text = `你对公会副本第${level}关的首领打出了最后一击，这是你的击杀奖励。`;
      sendMail(server, killer, { title: '击杀奖励', text, gains: rowOf(level).$_killReward });
    }
    if (level < LAST_LEVEL) Object.assign(dungeon, { level: level + 1, boss: bossAt(level + 1, died) });
  };

  /** Returns the data of the level `id` for the client. */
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
    push(GuildCopyHomeShowHpCMD, { id: boss.hp && boss.hp < LOW_HP * boss.maxHp ? level : 0 }, role);
  };
  const sendAll = (guild: Guild) => {
    for (const role of realMembers(server, guild)) sendLevels(role, guild);
  };

  // The player's attacks

  /** Restores one attack every two hours, but not at night. Returns true if this has changed the player's data. */
  const restoreAttacks = ({ guildDungeon: state }: Role): boolean => {
    const before = state.back;
    while (state.attacks < MAX_ATTACKS) {
      const due = state.back + RESTORE_SECONDS;
      const opens = server.secondsAt(server.dayOf(due), OPENING_HOUR);
      // Attacks that are due at night are restored in the morning. The client calculates this time from `back`.
      if (due < opens) state.back = opens - RESTORE_SECONDS;
      else if (due > server.seconds) break;
      else {
        state.back = due;
        state.attacks++;
      }
    }
    return state.back !== before;
  };
  const attacksOf = (role: Role) => {
    restoreAttacks(role);
    const { attacks, bought, claimed, back } = role.guildDungeon;
    return { $_count: attacks, $_bought: bought, $_claimed: claimed, $_lastBack: back };
  };
  const sendAttacks = (role: Role) => push(GuildCopyMyInfoCMD, attacksOf(role), role);
  onMemberEnter(server, (role, guild) => {
    sendLevels(role, guild);
    sendAttacks(role);
    const { damage } = role.guildDungeon;
    const { level } = dungeonOf(guild);
    if (damage) push(GuildCopyHurtHpCMD, { id: level, $_type: $_CHALLENGE_FIGHT, $_hurt: damage }, role);
  });
  eachDay((role) => {
    role.guildDungeon.bought = 0;
    if (role.values.$_guildId) sendAttacks(role);
  });
  eachMinute((serverId, _, isPast) => {
    if (isPast) return;
    for (const guild of Object.values(server.world.guilds ?? {})) {
      if (guild.server !== serverId || !guild.dungeon) continue;
      const { hp, born } = guild.dungeon.boss;
      const { boss } = dungeonOf(guild);
      if (boss.hp !== hp || boss.born !== born) sendAll(guild);
      for (const role of realMembers(server, guild)) if (restoreAttacks(role)) sendAttacks(role);
    }
  });

  answer(GuildCopyCMD, (role) => {
    const guild = guildOf(server, role);
    return guild && levelsFor(role, guild);
  });
  answer(GuildCopyMyInfoCMD, (role) => (guildOf(server, role) ? attacksOf(role) : undefined));

  const attack = (role: Role, id: number, type: number): number => {
    const guild = guildOf(server, role);
    if (!guild) return Refusal.IMPOSSIBLE;
    const { guildDungeon: state } = role;
    const dungeon = dungeonOf(guild);
    const { boss, level } = dungeon;
    restoreAttacks(role);
    if (id !== level || !boss.hp) return Refusal.LATE;
    if (type !== $_CHALLENGE_FIGHT && type !== $_CHALLENGE_QUICK_FIGHT) return Refusal.WRONG;
    const isQuick = type === $_CHALLENGE_QUICK_FIGHT;
    if (isQuick && !state.damage) return Refusal.NOT_DONE;
    if (!state.attacks) return Refusal.ATTEMPTS;
    // The player had the maximum number of attacks, so the time until the next one is restored begins now.
    if (state.attacks >= MAX_ATTACKS) state.back = server.seconds;
    state.attacks--;
    const bonus = dungeon.cheeredUntil > server.seconds ? dungeon.cheers * BONUS.rate : 0;
    const { hp } = boss;
    const damage = isQuick ? state.damage : Math.round(damageOf(server, role) * (1 + bonus / FULL_RATE));
    const done = dealDamage(boss, role.id, damage, server.seconds);
    // An attack that defeats the boss only counts his remaining HP, so keep the earlier damage if it was higher.
    state.damage = boss.hp ? done : Math.max(done, state.damage);
    reward(server, role, rewardsWithBonus(server, SjjlConst.$_ID_GCOPY, rowOf(level).$_challengeReward));
    push(GuildCopyHurtHpCMD, { id: level, $_type: type, $_hurt: state.damage }, role);
    if (!isQuick) push(GuildCopyAtkReturnCMD, { id: level, hp, $_leftHp: boss.hp }, role);
    sendAttacks(role);
    if (boss.died) finishLevel(guild, dungeon);
    sendAll(guild);
    return 0;
  };
  answer(GuildCopyAtkCMD, (role, { id, $_type }) => ({ id, $_type, $_result: attack(role, id, $_type) }));

  const buyAttack = (role: Role, num: number): number => {
    const { guildDungeon: state } = role;
    const guild = guildOf(server, role);
    restoreAttacks(role);
    if (!guild) return Refusal.IMPOSSIBLE;
    if (num !== 1) return Refusal.WRONG;
    if (!dungeonOf(guild).boss.hp) return Refusal.LATE;
    if (state.bought >= MAX_PURCHASES) return Refusal.ATTEMPTS;
    if (state.attacks >= MAX_ATTACKS) return Refusal.FULL;
    if (!spend(server, role, ATTACK_PRICE)) return Refusal.DIAMONDS;
    state.bought++;
    state.attacks++;
    sendAttacks(role);
    return 0;
  };
  answer(GuildCopyBuyAtkCountCMD, (role, { num }) => ({ num, $_result: buyAttack(role, num) }));

  const buyBonus = (role: Role): number => {
    const guild = guildOf(server, role);
    if (!guild) return Refusal.IMPOSSIBLE;
    const dungeon = dungeonOf(guild);
    const bonuses = dungeon.cheeredUntil > server.seconds ? dungeon.cheers : 0;
    if (!dungeon.boss.hp) return Refusal.LATE;
    if (bonuses >= BONUS.most) return Refusal.FULL;
    if (!spend(server, role, BONUS.price)) return Refusal.DIAMONDS;
    Object.assign(dungeon, { cheers: bonuses + 1, cheeredUntil: server.seconds + BONUS.seconds });
    notice(server, bonusBought, [role], { ofGuild: guild.id });
    sendAll(guild);
    return 0;
  };
  answer(GuildCopyBuffCMD, (role) => ({ $_result: buyBonus(role) }));

  answer(GuildCopyRewardCMD, (role, { id }) => {
    const guild = guildOf(server, role);
    if (!guild || !rowOf(id)) return { id, $_result: Refusal.WRONG };
    const { level, killers } = dungeonOf(guild);
    const rewards = [{ id, gains: rowOf(id).$_passReward, isReached: id < level || !!killers[id] }];
    const $_result = claim(server, role, { claimed: role.guildDungeon.claimed, rewards }, id);
    if (!$_result) sendAttacks(role);
    return { id, $_result };
  });

  // Test roles have claimed all rewards except the last one.
  onGrowTo((role) => {
    const guild = guildOf(server, role);
    if (!guild) return;
    const { level } = dungeonOf(guild);
    role.guildDungeon.claimed = Array.from({ length: Math.max(0, level - 2) }, (_, i) => i + 1);
  });
};
