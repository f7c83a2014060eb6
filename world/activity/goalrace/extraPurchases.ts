import { QuanMingConst } from '../../../src/activity/goalrace/QuanMingConst';
import { currentPeriod } from '../../content/calendar';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { races as crossRaces } from '../crossgoalrace/tables';
import { extraPurchasesOf } from './kinds';
import { races } from './tables';

/** Returns how many additional quick fights a role can buy today because of a race. */
export const extraQuickFights = (server: GameServer, role: Role): number =>
  extraPurchasesIn(server, role, QuanMingConst.$_QUANMING_ZUOZHAN);
/** Returns how many additional wishes a role can buy today because of a race. */
export const extraWishes = (server: GameServer, role: Role): number =>
  extraPurchasesIn(server, role, QuanMingConst.$_QUANMING_XUYUAN);

function extraPurchasesIn(server: GameServer, role: Role, raceKind: number): number {
  const period = currentPeriod(server, role, 'race')?.n;
  const crossPeriod = currentPeriod(server, role, 'crossRace')?.n;
  const running = [...races.filter(({ n }) => n === period), ...crossRaces.filter(({ n }) => n === crossPeriod)];
  return extraPurchasesOf(raceKind) * running.filter(({ kind }) => kind === raceKind).length;
}
