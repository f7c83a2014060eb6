import { TuijianTeamAwardCMD } from '../../../../src/hero/lineup/messages';
import { rewardAll } from '../../../core/claims';
import type { Feature } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { REWARDS } from './claims';
import { lineUps } from './tables';

type LineUp = (typeof lineUps.rows)[number];
const heroesOf = ({ $_heroId, $_conds }: LineUp) => [$_heroId, ...$_conds.split('|').map(Number)];
const countOf = (role: Role, team: LineUp) => heroesOf(team).filter((card) => role.heroes.known.includes(card)).length;

export const lineUpServer: Feature = (server) => {
  const { rolePart, onGrowTo, answer, push } = server;
  rolePart('lineUps', () => ({ taken: {} }));
  // Test roles have claimed all but some rewards of the highest level.
  onGrowTo((role) => {
    for (const team of lineUps.rows) {
      const count = countOf(role, team) - (team.$_type === 3 ? 1 : 0);
      role.lineUps.taken[team.id] = Array.from({ length: Math.max(0, count) }, (_, i) => i + 1);
    }
  });

  answer(TuijianTeamAwardCMD, (role, { id, index }) => {
    const { taken } = role.lineUps;
    const ready = lineUps.rows.flatMap((team) => {
      const had = taken[team.id]?.length ?? 0;
      const reached = REWARDS.slice(had, countOf(role, team));
      return reached.map((reward, i) => ({ id: team.id, index: had + i + 1, gains: team[reward] }));
    });
    // Rewards of a line-up are claimed in order
    const first = ready.find((one) => one.id === id);
    if (first?.index !== index) return;
    // A single tap claims all available rewards of all line-ups.
    for (const one of ready) taken[one.id] = [...(taken[one.id] ?? []), one.index];
    rewardAll(
      server,
      role,
      ready.map(({ gains }) => gains),
    );
    for (const one of ready) if (one !== first) push(TuijianTeamAwardCMD, { id: one.id, index: one.index }, role);
    return { id, index };
  });

  server.onCollect('claim', ({ role, ask }) => {
    for (const { id } of lineUps.rows)
      ask(TuijianTeamAwardCMD, { id, index: (role.lineUps.taken[id]?.length ?? 0) + 1 });
  });
};
