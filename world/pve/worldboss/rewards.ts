import { SjjlConst } from '../../../src/activity/bonuswindows/SjjlConst';
import { rewardsWithBonus } from '../../activity/bonuswindows/tables';
import { privileges } from '../../charge/vip/tables';
import type { Claims } from '../../core/claims';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { rolesOn } from '../../core/players';
import { rewardAndShow } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { sendCounts } from './attempts';
import { sendPass } from './progress';
import { bosses, rankGains, tasks } from './tables';
import { bossesOf } from './worldBosses';

// The rewards for fights, for defeated bosses and for tasks

/** Chance of an additional reward for a fight, and for a defeated boss. */
const EXTRA_REWARD_CHANCE = { FIGHT: 0.15, DEFEAT: 0.3 };

const join = (...gains: (string | undefined)[]) => gains.filter(Boolean).join('|');
/** Adds the bonus that the mode has on some days. `day` is the day for which the rewards are given, by default today. */
const withBonus = (server: GameServer, gains = '', day?: number) =>
  rewardsWithBonus(server, SjjlConst.$_ID_VIVO, gains, day);

/** Returns the rewards of a fight against a boss. */
export function fightGains(server: GameServer, id: number): string {
  const { $_gains1, $_gains2 } = bosses.get(id);
  const extraReward = $_gains2 && server.random() < EXTRA_REWARD_CHANCE.FIGHT ? $_gains2 : '';
  return join(withBonus(server, $_gains1), extraReward);
}
/** Claims the reward for a defeated normal boss. Returns 0, or the reason why this is not possible. */
export function claimNormalBoss(server: GameServer, role: Role, id: number): number {
  const own = role.worldBoss;
  if (!own.unclaimed.includes(id)) return Refusal.CLAIMED;
  const row = bosses.get(id);
  own.unclaimed = own.unclaimed.filter((one) => one !== id);
  const extraReward = server.random() < EXTRA_REWARD_CHANCE.DEFEAT ? row.$_killGains2 : '';
  rewardAndShow(server, role, join(withBonus(server, row.$_killGains1), extraReward));
  sendPass(server, role, id);
  return 0;
}

// VIP bosses: players get a reward for their rank, but only a few times a day

export const canClaimVip = ({ worldBoss, values }: Role): boolean =>
  worldBoss.claimedVip < (privileges.rows.find(({ lv }) => lv === values.f_vipLevel)?.$_vivoCnt ?? 0);
/** Returns the reward for a rank, with the bonus of the day on which the boss was defeated. */
function rankReward(server: GameServer, id: number, rank: number, died?: number): string {
  const ofRank = rankGains.rows.find(({ $_vivoId, $_rank }) => $_vivoId === id && $_rank === rank)?.$_gains;
  return withBonus(server, join(bosses.get(id).$_gains, ofRank), server.dayOf(died));
}
/** Claims the reward for a defeated VIP boss. Returns 0, or the reason why this is not possible. */
export function claimVipBoss(server: GameServer, role: Role, id: number): number {
  const { rewardRanks, died } = bossesOf(server, role.server)[id] ?? { rewardRanks: {} };
  const rank = rewardRanks[role.id];
  if (!rank) return Refusal.CLAIMED;
  if (!canClaimVip(role)) return Refusal.ATTEMPTS;
  rewardRanks[role.id] = 0;
  role.worldBoss.claimedVip++;
  sendCounts(server, role);
  rewardAndShow(server, role, rankReward(server, id, rank, died));
  return 0;
}
/** Mails the unclaimed rewards for a VIP boss. */
export function mailVipRewards(server: GameServer, serverId: number, id: number): void {
  const { rewardRanks, died } = bossesOf(server, serverId)[id];
  for (const role of rolesOn(server, serverId)) {
    const rank = rewardRanks[role.id];
    if (!rank || !canClaimVip(role)) continue;
    role.worldBoss.claimedVip++;
    sendCounts(server, role);
    const text = `你在${bosses.get(id).$_name}的伤害排名中获得第${rank}名，这是尚未领取的奖励。`;
    sendMail(server, role.id, { title: 'VIP首领', text, gains: rankReward(server, id, rank, died) });
  }
}

/** Returns the tasks, which require a number of fights against a boss. */
export const tasksOf = ({ worldBoss: { fights, claimedTasks } }: Role): Claims => ({
  claimed: claimedTasks,
  rewards: tasks.rows.map(({ id = 0, $_vivoId = 0, $_count = 0, $_gains }) => {
    return { id, gains: `${$_gains}`, isReached: (fights[$_vivoId] ?? 0) >= $_count };
  }),
});
