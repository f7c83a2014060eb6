import {
  GuildHyTargetInitCMD,
  GuildHyTargetPointCMD,
  GuildHyTargetRewardCMD,
} from '../../../src/guild/core/programmeMessages';
import { GuildTargetTaskInfo } from '../../../src/guild/core/records';
import type { Deed } from '../../content/deeds';
import { type Claims, claim } from '../../core/claims';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { type Guild, guildOf } from '../core/guilds';
import { countForTargets, pointsOf, progressOfTarget, sharedProgressOf } from './sharedProgress';
import { targetBoxes, targetDeeds, targets } from './tables';

// The weekly targets, which all members reach together. Each member can open boxes for the points that they bring

/** Sends the progress of the targets and the boxes that the member has opened. */
export function sendTargets(server: GameServer, role: Role, guild: Guild): void {
  const progress = sharedProgressOf(server, guild);
  const $_tasks = targets.rows.map(
    (target) => new GuildTargetTaskInfo({ id: target.id, $_progress: progressOfTarget(progress, target) }),
  );
  server.push(GuildHyTargetInitCMD, { $_tasks }, role);
  server.push(GuildHyTargetRewardCMD, { $_boxes: role.programme.targetBoxes }, role);
  server.push(GuildHyTargetPointCMD, { $_points: pointsOf(progress) }, role);
}

/** Counts what the player has done since the last call for this deed. */
export function countNewDeeds(server: GameServer, role: Role, deed: Deed): void {
  const { counted } = role.programme;
  const count = (role.deeds[deed] ?? 0) - (counted[deed] ?? 0);
  counted[deed] = role.deeds[deed];
  const guild = guildOf(server, role);
  if (guild && count > 0 && targetDeeds.includes(deed)) countForTargets(server, guild, deed, count);
}

const claimsFor = (claimed: number[], points: number): Claims => ({
  claimed,
  rewards: targetBoxes.rows.map(({ id, $_reward: gains, $_pointCount }) => {
    return { id, gains, isReached: points >= $_pointCount };
  }),
});
/** Opens a box of this week. Returns 0, or the reason why this is not possible. */
export const openTargetBox = (server: GameServer, role: Role, guild: Guild, id: number): number =>
  claim(server, role, claimsFor(role.programme.targetBoxes, pointsOf(sharedProgressOf(server, guild))), id);
/** Returns the claims for the boxes of the week in which the player was last in the game. */
export function targetClaims(server: GameServer, role: Role, guild: Guild): Claims {
  const { week, targetBoxes: claimed } = role.programme;
  const progress = sharedProgressOf(server, guild);
  return claimsFor(claimed, week === progress.week ? pointsOf(progress) : (progress.past?.[week]?.points ?? 0));
}
