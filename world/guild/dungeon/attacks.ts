import { SjjlConst } from '../../../src/activity/bonuswindows/SjjlConst';
import { FULL_RATE } from '../../../src/core/config/rates';
import { GCopyConst } from '../../../src/guild/dungeon/GCopyConst';
import { GuildCopyAtkReturnCMD, GuildCopyHurtHpCMD } from '../../../src/guild/dungeon/messages';
import { rewardsWithBonus } from '../../activity/bonuswindows/tables';
import { Refusal } from '../../core/errorCodes';
import { defineNotice, NoticeAt, notice } from '../../core/notices';
import { reward, spend } from '../../core/values';
import { damageOf, dealDamage } from '../../pve/worldboss/bosses';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { guildOf } from '../core/guilds';
import { restoreAttacks, sendAttempts, useAttack } from './attempts';
import { type Dungeon, dungeonOf, finishLevel, sendLevelsToAll } from './dungeons';
import { BONUS, rowOf } from './tables';

// The player's attacks on the boss, and the bonus that makes the attacks of all members stronger

const { $_CHALLENGE_FIGHT: NORMAL, $_CHALLENGE_QUICK_FIGHT: QUICK } = GCopyConst;

/**
 * Attacks the boss of the level `id`. `type` is `$_CHALLENGE_FIGHT` or `$_CHALLENGE_QUICK_FIGHT`. Returns 0, or the
 * reason why this is not possible.
 */
export function attack(server: GameServer, role: Role, id: number, type: number): number {
  const guild = guildOf(server, role);
  if (!guild) return Refusal.IMPOSSIBLE;
  const { guildDungeon: state } = role;
  const dungeon = dungeonOf(server, guild);
  const { boss, level } = dungeon;
  restoreAttacks(server, role);
  if (id !== level || !boss.hp) return Refusal.LATE;
  if (type !== NORMAL && type !== QUICK) return Refusal.WRONG;
  if (type === QUICK && !state.damage) return Refusal.NOT_DONE;
  if (!state.attacks) return Refusal.ATTEMPTS;
  useAttack(server, role);
  const { hp } = boss;
  const damage = type === QUICK ? state.damage : damageWithBonus(server, role, dungeon);
  const dealt = dealDamage(boss, role.id, damage, server.seconds);
  // An attack that defeats the boss only counts his remaining HP, so keep the earlier damage if it was higher.
  state.damage = boss.hp ? dealt : Math.max(dealt, state.damage);
  reward(server, role, rewardsWithBonus(server, SjjlConst.$_ID_GCOPY, rowOf(level).$_challengeReward));
  server.push(GuildCopyHurtHpCMD, { id: level, $_type: type, $_hurt: state.damage }, role);
  if (type === NORMAL) server.push(GuildCopyAtkReturnCMD, { id: level, hp, $_leftHp: boss.hp }, role);
  sendAttempts(server, role);
  if (boss.died) finishLevel(server, guild, dungeon);
  sendLevelsToAll(server, guild);
  return 0;
}
/** Sends the player at login the damage of a quick attack. */
export function sendDamage(server: GameServer, role: Role, level: number): void {
  const { damage } = role.guildDungeon;
  if (damage) server.push(GuildCopyHurtHpCMD, { id: level, $_type: NORMAL, $_hurt: damage }, role);
}

// The bonus

const bonusBought = defineNotice({
  id: 2812,
  at: NoticeAt.GUILD,
  text: '{0}点燃了战意之火，公会副本中所有成员更强了！',
});
/** Returns how many bonuses are in effect now. */
const activeBonuses = (server: GameServer, { cheers, cheeredUntil }: Dungeon) =>
  cheeredUntil > server.seconds ? cheers : 0;
const damageWithBonus = (server: GameServer, role: Role, dungeon: Dungeon) =>
  Math.round(damageOf(server, role) * (1 + (activeBonuses(server, dungeon) * BONUS.rate) / FULL_RATE));
/** Buys a bonus for all members. Returns 0, or the reason why this is not possible. */
export function buyBonus(server: GameServer, role: Role): number {
  const guild = guildOf(server, role);
  if (!guild) return Refusal.IMPOSSIBLE;
  const dungeon = dungeonOf(server, guild);
  const bonuses = activeBonuses(server, dungeon);
  if (!dungeon.boss.hp) return Refusal.LATE;
  if (bonuses >= BONUS.most) return Refusal.FULL;
  if (!spend(server, role, BONUS.price)) return Refusal.DIAMONDS;
  Object.assign(dungeon, { cheers: bonuses + 1, cheeredUntil: server.seconds + BONUS.seconds });
  notice(server, bonusBought, [role], { ofGuild: guild.id });
  sendLevelsToAll(server, guild);
  return 0;
}
