import {
  GuildCopyAtkCMD,
  GuildCopyBuffCMD,
  GuildCopyBuyAtkCountCMD,
  GuildCopyCMD,
  GuildCopyMyInfoCMD,
  GuildCopyRewardCMD,
} from '../../../src/guild/dungeon/messages';
import { claim } from '../../core/claims';
import { Refusal } from '../../core/errorCodes';
import type { Feature } from '../../server/GameServer';
import { guildOf, guildsOn, onMemberEnter, realMembers } from '../core/guilds';
import { attack, buyBonus, sendDamage } from './attacks';
import { attemptsOf, buyAttack, restoreAttacks, sendAttempts } from './attempts';
import { dungeonOf, levelsFor, sendLevels, sendLevelsToAll } from './dungeons';
import { rowOf } from './tables';

export const dungeonServer: Feature = (server) => {
  const { answer, rolePart, eachDay, eachMinute, onGrowTo } = server;
  rolePart('guildDungeon', () => ({ attacks: 3, back: server.seconds, bought: 0, claimed: [], damage: 0 }));

  onMemberEnter(server, (role, guild) => {
    sendLevels(server, role, guild);
    sendAttempts(server, role);
    sendDamage(server, role, dungeonOf(server, guild).level);
  });
  eachDay((role) => {
    role.guildDungeon.bought = 0;
    if (role.values.$_guildId) sendAttempts(server, role);
  });
  eachMinute((serverId, _, isPast) => {
    if (isPast) return;
    for (const guild of guildsOn(server, serverId)) {
      if (!guild.dungeon) continue;
      const { hp, born } = guild.dungeon.boss;
      const { boss } = dungeonOf(server, guild);
      if (boss.hp !== hp || boss.born !== born) sendLevelsToAll(server, guild);
      for (const role of realMembers(server, guild)) if (restoreAttacks(server, role)) sendAttempts(server, role);
    }
  });

  answer(GuildCopyCMD, (role) => {
    const guild = guildOf(server, role);
    return guild && levelsFor(server, role, guild);
  });
  answer(GuildCopyMyInfoCMD, (role) => (guildOf(server, role) ? attemptsOf(server, role) : undefined));
  answer(GuildCopyAtkCMD, (role, { id, $_type }) => ({ id, $_type, $_result: attack(server, role, id, $_type) }));
  answer(GuildCopyBuyAtkCountCMD, (role, { num }) => ({ num, $_result: buyAttack(server, role, num) }));
  answer(GuildCopyBuffCMD, (role) => ({ $_result: buyBonus(server, role) }));
  answer(GuildCopyRewardCMD, (role, { id }) => {
    const guild = guildOf(server, role);
    if (!guild || !rowOf(id)) return { id, $_result: Refusal.WRONG };
    const { level, killers } = dungeonOf(server, guild);
    const rewards = [{ id, gains: rowOf(id).$_passReward, isReached: id < level || !!killers[id] }];
    const refusal = claim(server, role, { claimed: role.guildDungeon.claimed, rewards }, id);
    if (!refusal) sendAttempts(server, role);
    return { id, $_result: refusal };
  });

  // Test roles have claimed all rewards except the last one.
  onGrowTo((role) => {
    const guild = guildOf(server, role);
    if (!guild) return;
    const { level } = dungeonOf(server, guild);
    role.guildDungeon.claimed = Array.from({ length: Math.max(0, level - 2) }, (_, i) => i + 1);
  });
};
