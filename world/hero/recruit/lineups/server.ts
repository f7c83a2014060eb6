import { TuijianTeamAwardCMD } from '../../../../src/hero/lineup/messages';
import { Refusal } from '../../../core/errorCodes';
import { rewardAndShow } from '../../../core/values';
import type { Feature } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { REWARDS } from './claims';
import { lineUps } from './tables';

type LineUp = (typeof lineUps.rows)[number];
const cardsOf = ({ $_heroId, $_conds }: LineUp) => [$_heroId, ...$_conds.split('|').map(Number)];
/** Returns how many heroes of a recommended line-up the role has ever owned. */
const countOf = (role: Role, team: LineUp) => cardsOf(team).filter((card) => role.heroes.known.includes(card)).length;

export const lineUpServer: Feature = (server) => {
  const { rolePart, onGrowTo, answer } = server;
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
    const team = lineUps.find(id);
    const claimed = taken[id] ?? [];
    // The rewards of a line-up must be claimed in order.
    if (!team || index !== claimed.length + 1 || index > countOf(role, team)) return Refusal.NOT_DONE;
    taken[id] = [...claimed, index];
    rewardAndShow(server, role, team[REWARDS[index - 1]]);
    return { id, index };
  });

  server.onCollect('claim', ({ role, ask }) => {
    for (const team of lineUps.rows) {
      for (let index = 1; index <= countOf(role, team); index++) ask(TuijianTeamAwardCMD, { id: team.id, index });
    }
  });
};
