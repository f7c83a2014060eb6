import type { Winner } from '../../../src/activity/draws/wheel/records';
import { gainsOf } from '../../content/goods';
import { pick, pseudoRandom } from '../../content/pseudoRandom';
import { SIMULATED_PLAYERS, simulatedPlayer } from '../../content/simulatedPlayers';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import type { Lot } from './odds';

interface Win {
  /** Id of the winner's server. */
  server: number;
  /** Name of the draw, such as "wheel1". */
  draw: string;
  /** Id of the prize. */
  lot: number;
  /** Name of the winner. */
  name: string;
  /** Time in server seconds. */
  at: number;
}
declare module '../../server/World' {
  interface World {
    /** The latest grand prizes that real players have won, oldest first. */
    wins?: Win[];
  }
}

const HOUR = 3600;
const MAX_RECORDED_WINS = 50;
const VISIBLE_WINNERS = 12;
/** Chance per hour, from 0 to 1, that one of the simulated players wins a grand prize. */
const HOURLY_WIN_CHANCE = 0.4;
/** The names of the winners are shown in the colour of this quality. */
const NAME_QUALITY = 5;

/** Records a grand prize, so that other players see it in the winners list. */
export function recordWin(server: GameServer, role: Role, draw: string, lot: Lot): void {
  const win = { server: role.server, draw, lot: lot.id, name: role.name, at: server.seconds };
  server.world.wins = [...(server.world.wins ?? []), win].slice(-MAX_RECORDED_WINS);
}

/** Returns the latest winners of grand prizes on the role's server, oldest first. Includes simulated players. */
export function winnersOf(server: GameServer, role: Role, draw: string, lots: readonly Lot[]): Winner[] {
  const grandPrizes = lots.filter(({ isGrandPrize }) => isGrandPrize);
  const hour = Math.floor(server.seconds / HOUR);
  const simulatedWins = Array.from({ length: 2 * VISIBLE_WINNERS }, (_, hoursAgo): Win[] => {
    const random = (purpose: string) => pseudoRandom(role.server, draw, hour - hoursAgo, purpose);
    if (!grandPrizes.length || random('luck') >= HOURLY_WIN_CHANCE) return [];
    const player = Math.floor(random('who') * SIMULATED_PLAYERS);
    const { name } = simulatedPlayer(role.server, player, server.openDayOf(role));
    const lot = pick(grandPrizes, random('what')).id;
    return [{ server: role.server, draw, lot, name, at: (hour - hoursAgo + random('when')) * HOUR }];
  }).flat();
  const realWins = (server.world.wins ?? []).filter((win) => win.server === role.server && win.draw === draw);
  return [...simulatedWins, ...realWins]
    .filter(({ at }) => at <= server.seconds)
    .sort((a, b) => a.at - b.at)
    .slice(-VISIBLE_WINNERS)
    .flatMap(({ name, lot }) => {
      const [gain] = gainsOf(lots.find(({ id }) => id === lot)?.gains ?? '');
      return gain ? { $_nickname: name, $_star: NAME_QUALITY, $_itemname: gain.good?.name ?? '', $_onlyid: lot } : [];
    });
}
