import { TuijianTeamAwardCMD } from '../../../../src/hero/lineup/messages';
import { rewardAll } from '../../../core/claims';
import { Refusal } from '../../../core/errorCodes';
import type { Feature } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { REWARDS } from './claims';
import { lineUps } from './tables';

type LineUp = (typeof lineUps.rows)[number];
const cardsOf = ({ $_heroId, $_conds }: LineUp) => [$_heroId, ...$_conds.split('|').map(Number)];
/** Returns how many heroes of a recommended line-up the role has ever owned. */
const countOf = (role: Role, team: LineUp) => cardsOf(team).filter((card) => role.heroes.known.includes(card)).length;

export const lineUpServer: Feature = (server) => {
  const { rolePart, onGrowTo, answer, push } = server;
  rolePart('lineUps', () => ({ taken: {} }));
  // Test roles have already claimed the rewards for their heroes. Only the line-ups with the best heroes (`$_type` 3)
  // still have one reward to claim.
  onGrowTo((role) => {
    for (const team of lineUps.rows) {
      const count = countOf(role, team) - (team.$_type === 3 ? 1 : 0);
      role.lineUps.taken[team.id] = Array.from({ length: Math.max(0, count) }, (_, i) => i + 1);
    }
  });

  answer(TuijianTeamAwardCMD, (role, { id, index }) => {
    const { taken } = role.lineUps;
    const claimable = lineUps.rows.flatMap((team) => {
      const claimedCount = taken[team.id]?.length ?? 0;
      const reached = REWARDS.slice(claimedCount, countOf(role, team));
      return reached.map((reward, i) => ({ id: team.id, index: claimedCount + i + 1, gains: team[reward] }));
    });
    // The rewards of a line-up must be claimed in order.
    const tapped = claimable.find((reward) => reward.id === id);
    if (tapped?.index !== index) return Refusal.NOT_DONE;
    // One tap claims all reached rewards of all line-ups.
    for (const reward of claimable) taken[reward.id] = [...(taken[reward.id] ?? []), reward.index];
    rewardAll(
      server,
      role,
      claimable.map(({ gains }) => gains),
    );
    // The answer only tells the client about the tapped reward.
    for (const reward of claimable) {
      if (reward !== tapped) push(TuijianTeamAwardCMD, { id: reward.id, index: reward.index }, role);
    }
    return { id, index };
  });

  server.onCollect('claim', ({ role, ask }) => {
    for (const { id } of lineUps.rows)
      ask(TuijianTeamAwardCMD, { id, index: (role.lineUps.taken[id]?.length ?? 0) + 1 });
  });
};
