import { CombatExtra } from '../../../src/battle/pvp/ArenaCombatInfo';
import { CHAMPIONSHIP, GROUP_ROUNDS, Stage } from '../../../src/pvp/championship/ChampionshipConst';
import { Kf1v1WeekBattleInfoCMD } from '../../../src/pvp/championship/messages';
import { Kf1v1ReportInfo } from '../../../src/pvp/championship/records';
import { startFight } from '../../battle/pvp/fights';
import { player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { currentRound, currentWeek } from './currentWeek';
import { fighters, fightFields, fightId } from './fighters';
import { GROUP_SIZE } from './pairings';
import type { Fight } from './saved';
import { Step } from './schedule';
import { OpenTab, screenOf } from './screens';

// The live fight of the current round, and the reports of past fights

/**
 * Returns the current round with the index of the live fight (`fight`): the player's own, or else the one in which both
 * players have almost the same chance.
 */
function liveFight(server: GameServer, role: Role) {
  const round = currentRound(server);
  if (!round) return undefined;
  const own = round.fights.findIndex(([a, b]) => a === role.id || b === role.id);
  return { ...round, fight: own < 0 ? round.slots[0].fight : own };
}
export function sendFight(server: GameServer, role: Role): void {
  const live = liveFight(server, role);
  if (!live) return;
  const [a, b, winner] = live.fights[live.fight];
  const $_battleList = fighters(server, role, [a, b]);
  const $_battleWinRid = live.step === Step.RESULTS ? winner : 0;
  server.push(Kf1v1WeekBattleInfoCMD, { $_battleWheel: live.wheel, $_battleList, $_battleWinRid }, role);
}
/** Starts the live fight of the round in the client if the player has the live tab open. Does so once per round. */
export function showFight(server: GameServer, role: Role): void {
  const live = liveFight(server, role);
  const screen = screenOf(server, role);
  if (live?.step !== Step.FIGHTS || screen.openTab !== OpenTab.LIVE || screen.shownRound === live.times.from) return;
  const [a, b, winner] = live.fights[live.fight];
  const [attacker, foe] = [a, b].map((id) => player(server, role, id));
  if (!attacker || !foe) return;
  screen.shownRound = live.times.from;
  const extras: [number, number][] = [[CombatExtra.ID, fightId(server, live)]];
  startFight(server, role, { kind: CHAMPIONSHIP, attacker, foe, isWin: winner === a, extras });
}

/**
 * Returns the reports of a stage, latest first. In the score stage, these are the player's own fights; in the knock-out,
 * those of a group, or those of the group winners if `group` is 0.
 */
export function reportList(server: GameServer, role: Role, stage: number, group: number) {
  const { week, publicCounts } = currentWeek(server);
  const isListed = (wheel: number, i: number, [a, b]: Fight) => {
    if (stage === Stage.SCORE) return a === role.id || b === role.id;
    if (wheel > GROUP_ROUNDS) return group === 0;
    // The fights are sorted by group. Each group has 4 fights in round 1, 2 in round 2 and 1 in round 3.
    return group === 1 + Math.floor((i * 2 ** wheel) / GROUP_SIZE);
  };
  const rounds = (week.rounds[stage - 1] ?? []).slice(0, publicCounts[stage - 1]);
  const $_list = rounds.flatMap(({ fights }, r) =>
    fights.flatMap((one, fight) => {
      const key = { week: week.from, stage, wheel: r + 1, fight };
      return isListed(r + 1, fight, one) ? new Kf1v1ReportInfo(fightFields(server, role, key, one)) : [];
    }),
  );
  return { $_list: $_list.reverse() };
}
