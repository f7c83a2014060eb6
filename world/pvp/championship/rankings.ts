import { GROUP_ROUNDS } from '../../../src/pvp/championship/ChampionshipConst';
import { Kf1v1WeekRankCMD } from '../../../src/pvp/championship/messages';
import { Kf1v1GroupInfo, Kf1v1RoleInfo } from '../../../src/pvp/championship/records';
import { player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { ladderRank } from '../crossladder/season';
import { currentWeek } from './currentWeek';
import { playerFields } from './fighters';
import { GROUP_SIZE, IN_KNOCK_OUT, lastRounds, placesOf, scores, seeds } from './pairings';
import { ROUNDS } from './schedule';

// Rankings of the score stage and the knock-out. They only contain results that are already public

export function sendPlace(server: GameServer, role: Role): void {
  const { week, publicCounts } = currentWeek(server);
  // Before the first results, the participants are in the order of the ladder.
  const places = placesOf(week, publicCounts[0], publicCounts[1]);
  const i = places.findIndex(({ id }) => id === role.id);
  const { score = 0, wins = 0 } = places[i] ?? {};
  server.push(
    Kf1v1WeekRankCMD,
    { $_weekHisRank: role.championship.bestPlace, $_weekRank: i + 1, $_weekScore: score, $_week6WinCnt: wins },
    role,
  );
}

/** Returns the championship's values for the messages of the ladder. */
export function valuesForLadder(server: GameServer, role: Role) {
  const { week, settled } = currentWeek(server);
  const values = { $_isWeekOpen: true, $_isWeekZan: role.championship.liked === settled };
  if (!week.entrants.length) return values;
  // The participants keep their ranks. All others rank below them, even if they are higher on the ladder by now.
  const entrant = 1 + week.entrants.indexOf(role.id);
  const rank = ladderRank(server, role);
  return { ...values, $_weekScoreRank: entrant || (rank && Math.max(rank, week.entrants.length + 1)) };
}

/** Returns the ranking of the score stage: the players who reach the knock-out, and the role itself. */
export function scoreRanking(server: GameServer, role: Role) {
  const { week, publicCounts } = currentWeek(server);
  const ranking = publicCounts[0] ? scores(week, publicCounts[0]) : week.entrants.map((id) => ({ id, score: 0 }));
  const $_list = ranking.flatMap(({ id, score }, i) => {
    const isListed = i < IN_KNOCK_OUT || id === role.id;
    const one = isListed ? player(server, role, id) : undefined;
    return one ? [new Kf1v1RoleInfo({ ...playerFields(one), $_rank: i + 1, $_score: score })] : [];
  });
  return { $_list, $_type: publicCounts[0] === ROUNDS ? 1 : 2 };
}

/** Returns the players of the knock-out. They are known when all results of the score stage are public. */
function knockOutPlayers(server: GameServer, role: Role) {
  const { week, publicCounts } = currentWeek(server);
  if (publicCounts[0] < ROUNDS) return [];
  const reached = lastRounds(week, publicCounts[1]);
  return seeds(week).flatMap((id, i) => {
    const one = player(server, role, id);
    if (!one) return [];
    const fields = { $_rid: id, $_srvId: one.server, $_name: one.name, $_wheel: reached.get(id) ?? 1 };
    return { one, fields, group: 1 + Math.floor(i / GROUP_SIZE), pos: 1 + (i % GROUP_SIZE) };
  });
}
export const allGroups = (server: GameServer, role: Role) => ({
  $_list: knockOutPlayers(server, role).map(
    ({ fields, group, pos }) => new Kf1v1GroupInfo({ ...fields, $_groupId: group, $_pos: pos }),
  ),
});
export const groupWinners = (server: GameServer, role: Role) => ({
  $_list: knockOutPlayers(server, role)
    .filter(({ fields }) => fields.$_wheel > GROUP_ROUNDS)
    .map(({ one, fields, group }) => {
      const look = { $_sex: one.sex, $_icon: one.portrait, $_iconBack: one.frame };
      return new Kf1v1GroupInfo({ ...fields, ...look, $_pos: group });
    }),
});
