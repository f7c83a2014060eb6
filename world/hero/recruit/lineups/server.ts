import { TuijianTeamAwardCMD } from '../../../../src/hero/lineup/messages';
import { rewardAndShow } from '../../../core/values';
import type { Feature } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { REWARDS } from './claims';
import { lineUps } from './tables';

type LineUp = (typeof lineUps.rows)[number];
const heroesOf = ({ $_heroId, $_conds }: LineUp) => [$_heroId, ...$_conds.split('|').map(Number)];
const countOf = (role: Role, team: LineUp) => heroesOf(team).filter((card) => role.heroes.known.includes(card)).length;

export const lineUpServer: Feature = (server) => {
  const { rolePart, grown, answer, push } = server;
  rolePart('lineUps', () => ({ taken: {} }));
  // Whoever has played for a while has left only some of the highest.
  grown((role) => {
    for (const team of lineUps.rows) {
      const count = countOf(role, team) - (team.$_type === 3 ? 1 : 0);
      role.lineUps.taken[team.id] = Array.from({ length: Math.max(0, count) }, (_, i) => i + 1);
    }
  });

  answer(TuijianTeamAwardCMD, (role, { id, index }) => {
    const team = lineUps.rows.find((row) => row.id === id);
    const taken = role.lineUps.taken[id] ?? [];
    const reached = team ? Math.min(REWARDS.length, countOf(role, team)) : 0;
    // One after another
    if (!team || index !== taken.length + 1 || reached < index) return;
    // All that his heroes are enough for comes with one tap.
    const ready = REWARDS.slice(taken.length, reached);
    const indexes = ready.map((_, i) => index + i);
    role.lineUps.taken[id] = [...taken, ...indexes];
    rewardAndShow(server, role, ready.map((reward) => team[reward]).join('|'));
    for (const other of indexes.slice(1)) push(TuijianTeamAwardCMD, { id, index: other }, role);
    return { id, index };
  });
};
