import { QuanMingConst } from '../../../src/activity/goalrace/QuanMingConst';
import { currentPeriod } from '../../content/calendar';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { races as crossRaces } from '../crossgoalrace/tables';
import { races } from './tables';
import { extraPurchasesOf } from './themes';

/** Returns how many additional quick fights a role can buy today because of a race. */
export const extraQuickFights = (server: GameServer, role: Role): number =>
  extraPurchasesIn(server, role, QuanMingConst.$_QUANMING_ZUOZHAN);
/** Returns how many additional wishes a role can buy today because of a race. */
export const extraWishes = (server: GameServer, role: Role): number =>
  extraPurchasesIn(server, role, QuanMingConst.$_QUANMING_XUYUAN);

function extraPurchasesIn(server: GameServer, role: Role, wanted: number): number {
  const own = currentPeriod(server, role, 'race')?.n;
  const cross = currentPeriod(server, role, 'crossRace')?.n;
  const all = [...races.filter(({ n }) => n === own), ...crossRaces.filter(({ n }) => n === cross)];
  return extraPurchasesOf(wanted) * all.filter(({ theme }) => theme === wanted).length;
}
