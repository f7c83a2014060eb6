import { ShengDianCDCMD, ShengDianLevelCMD, ShengDianPanelCMD } from '../../../src/pvp/sanctuary/messages';
import { BossPanelInfo, RecItemInfo } from '../../../src/pvp/sanctuary/records';
import { STEPS } from '../../../src/pvp/sanctuary/ShengDianConst';
import { simulatedPlayerNumber } from '../../content/simulatedPlayers';
import { lineup, player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { ladderOf } from '../arena/ladder';
import { sanctuaries } from './tables';

// The holders of the sanctuaries, the strength of the bosses, and past victories

/**
 * A victory over the boss of a sanctuary. Before the fight, the player chooses by how many steps the boss becomes
 * stronger. If the player wins, he holds the sanctuary. The boss keeps these steps, but becomes one step weaker each
 * hour.
 */
interface Victory {
  id: number;
  /** Role id of the winner. */
  by: number;
  time: number;
  /** Number of steps that the winner had chosen. */
  steps: number;
}
interface Sanctuary {
  /** Role id; 0 for a free sanctuary. */
  holder: number;
  /**
   * Number of steps by which the boss was strengthened at the time `since`. He has lost one step per hour since then.
   */
  steps: number;
  /** Time of the last victory. */
  since: number;
  /** Latest victory first. */
  victories: Victory[];
}
declare module '../../server/World' {
  interface World {
    /** By server id and sanctuary id. */
    sanctuaries?: Record<number, Record<number, Sanctuary>>;
  }
}

export const HOUR = 3600;
/** Time after a victory in which players cannot fight for the sanctuary. */
const CLOSED_SECONDS = 10 * 60;

/** Returns the last simulated player in a list of role ids, or 0. */
export const lastSimulated = (ids: readonly number[]): number =>
  ids.findLast((id) => simulatedPlayerNumber(id) >= 0) ?? 0;
/** Sanctuaries of a server by id. At first, simulated players with a suitable arena rank hold them. */
export function sanctuariesOf(server: GameServer, serverId: number): Record<number, Sanctuary> {
  server.world.sanctuaries ??= {};
  const { order } = ladderOf(server, serverId);
  server.world.sanctuaries[serverId] ??= Object.fromEntries(
    sanctuaries.rows.map(({ id, $_enterRank }) => {
      const holder = lastSimulated(order.slice(0, $_enterRank));
      const since = server.seconds - HOUR * id;
      const victory = { id: 1, by: holder, time: since, steps: STEPS[0] };
      return [id, { holder, steps: 2 * STEPS[2] - id, since, victories: holder ? [victory] : [] }];
    }),
  );
  return server.world.sanctuaries[serverId];
}
/** Returns by how many steps the boss is strengthened at the time `now`. */
export const stepsOf = ({ steps, since }: Sanctuary, now: number): number =>
  Math.max(0, steps - Math.floor((now - since) / HOUR));
/** Returns the time until which nobody can fight for the sanctuary, because somebody has just taken it. */
export const closedUntil = ({ holder, since }: Sanctuary): number => (holder ? since + CLOSED_SECONDS : 0);

// Messages

/** Returns the name of a player, or '' if the id is 0. `viewer` can be any role: simulated players are created for it. */
export const nameOf = (server: GameServer, viewer: Role | undefined, id: number): string =>
  server.realRole(id)?.name ?? (viewer && player(server, viewer, id)?.name) ?? '';
/** Returns the names of the players who hold the sanctuaries of a server. */
export function holdersOn(server: GameServer, serverId: number) {
  const viewer = server.world.roles.find((role) => role.server === serverId);
  const all = Object.entries(sanctuariesOf(server, serverId));
  return { $_holders: new Map(all.map(([id, { holder }]) => [Number(id), nameOf(server, viewer, holder)])) };
}
/** Returns the sanctuaries for which players cannot fight now, with the time at which this ends. */
export function closedOn(server: GameServer, serverId: number) {
  const times = Object.entries(sanctuariesOf(server, serverId)).map(
    ([id, one]) => [Number(id), closedUntil(one)] as const,
  );
  return { $_times: new Map(times.filter(([, until]) => until > server.seconds)) };
}
/** Returns the player's title, and the time from which he can fight again. */
export const stateOf = ({ sanctuary }: Role) => ({
  $_myLevel: sanctuaries.find(sanctuary.held)?.$_level ?? 0,
  $_endTime: sanctuary.until,
});
export function sendState(server: GameServer, role: Role): void {
  server.push(ShengDianLevelCMD, stateOf(role), role);
  server.push(ShengDianPanelCMD, holdersOn(server, role.server), role);
  server.push(ShengDianCDCMD, closedOn(server, role.server), role);
}
/** Returns the holder of a sanctuary and the strength of its boss. */
export function bossPanel(server: GameServer, role: Role, id: number): BossPanelInfo | undefined {
  const sanctuary = sanctuariesOf(server, role.server)[id];
  if (!sanctuary) return undefined;
  const holder = sanctuary.holder ? player(server, role, sanctuary.holder) : undefined;
  const { name = '', sex = 0, portrait = 0, frame = 0 } = holder ?? {};
  return new BossPanelInfo({
    id,
    $_rid: holder?.id ?? 0,
    $_name: name,
    sex,
    $_icon: portrait,
    $_iconBack: frame,
    $_times: stepsOf(sanctuary, server.seconds),
  });
}
/** Returns the past victories over a sanctuary's boss, with the winners' present line-ups. */
export function victoryList(server: GameServer, role: Role, id: number): RecItemInfo[] {
  const victories = sanctuariesOf(server, role.server)[id]?.victories ?? [];
  return victories.flatMap((victory) => {
    const winner = player(server, role, victory.by);
    if (!winner) return [];
    const $_heroList = lineup(server, winner).map(({ $_phase, $_dressBase, $_psSkills, $_buffList, ...hero }) => hero);
    return new RecItemInfo({
      id,
      $_nick: winner.name,
      $_time: victory.time,
      $_combat: winner.power,
      $_times: victory.steps,
      $_recId: victory.id,
      $_heroList: $_heroList as RecItemInfo['$_heroList'],
    });
  });
}
