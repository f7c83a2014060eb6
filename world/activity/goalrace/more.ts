import { QuanMingConst } from '../../../src/activity/goalrace/QuanMingConst';
import { runOf } from '../../content/calendar';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { races as crossRaces } from '../crossgoalrace/tables';
import { races } from './tables';
import { MORE_QUICK_FIGHTS } from './themes';

/** How many more quick fights a role can buy today because of races in them. */
export function moreQuickFights(server: GameServer, role: Role): number {
  const own = runOf(server, role, 'race')?.n;
  const cross = runOf(server, role, 'crossRace')?.n;
  const all = [...races.filter(({ n }) => n === own), ...crossRaces.filter(({ n }) => n === cross)];
  return MORE_QUICK_FIGHTS * all.filter(({ theme }) => theme === QuanMingConst.$_QUANMING_ZUOZHAN).length;
}
