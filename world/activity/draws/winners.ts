import type { Winner } from '../../../src/activity/draws/wheel/records';
import { gainsOf } from '../../content/goods';
import { pseudoRandom } from '../../content/pseudoRandom';
import { SIMULATED_PLAYERS, simulatedPlayer } from '../../content/simulatedPlayers';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import type { Lot } from './odds';

interface Win {
  server: number;
  /** Name of the draw, and id of the lot. */
  draw: string;
  lot: number;
  name: string;
  at: number;
}
declare module '../../server/World' {
  interface World {
    /** Latest grand prizes of real players. */
    wins?: Win[];
  }
}

const HOUR = 3600;
const MAX_RECORDED_WINS = 50;
const VISIBLE_WINNERS = 12;
/** Chance per hour that one of the simulated players wins a grand prize. */
const HOURLY_WIN_CHANCE = 0.4;
/** Quality that determines the color of the names. */
const NAME_QUALITY = 5;

/** Records a grand prize, so that other players see it in the winners list. */
export function recordWin(server: GameServer, role: Role, draw: string, lot: Lot): void {
  const win = { server: role.server, draw, lot: lot.id, name: role.name, at: server.seconds };
  server.world.wins = [...(server.world.wins ?? []), win].slice(-MAX_RECORDED_WINS);
}

/** Returns the latest winners of grand prizes on the role's server, latest last. Includes simulated players. */
export function winnersOf(server: GameServer, role: Role, draw: string, lots: readonly Lot[]): Winner[] {
  const grandPrizes = lots.filter(({ isGrandPrize }) => isGrandPrize);
  const hour = Math.floor(server.seconds / HOUR);
  const people = Array.from({ length: 2 * VISIBLE_WINNERS }, (_, ago): Win[] => {
    const luck = (of: string) => pseudoRandom(role.server, draw, hour - ago, of);
    if (!grandPrizes.length || luck('luck') >= HOURLY_WIN_CHANCE) return [];
    const { name } = simulatedPlayer(role.server, Math.floor(luck('who') * SIMULATED_PLAYERS), server.openDayOf(role));
    const lot = grandPrizes[Math.floor(luck('what') * grandPrizes.length)].id;
    return [{ server: role.server, draw, lot, name, at: (hour - ago + luck('when')) * HOUR }];
  }).flat();
  const real = (server.world.wins ?? []).filter((win) => win.server === role.server && win.draw === draw);
  return [...people, ...real]
    .filter(({ at }) => at <= server.seconds)
    .sort((a, b) => a.at - b.at)
    .slice(-VISIBLE_WINNERS)
    .flatMap(({ name, lot }) => {
      const [gain] = gainsOf(lots.find(({ id }) => id === lot)?.gains ?? '');
      return gain ? { $_nickname: name, $_star: NAME_QUALITY, $_itemname: gain.good?.name ?? '', $_onlyid: lot } : [];
    });
}
