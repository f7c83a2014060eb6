import { type Deed, deeds } from '../content/deeds';
import type { Feature, GameServer } from '../server/GameServer';
import { perServer } from '../server/perServer';
import type { Role } from '../server/World';

/** By deed: how often a role has done it, or the highest value that the role has reached. */
export type Deeds = Partial<Record<Deed, number>>;

declare module '../server/World' {
  interface Role {
    deeds: Deeds;
  }
}

type Listener = (role: Role, deed: Deed) => void;
const listenersOf = perServer((): Listener[] => []);

/** `run` is called whenever a role has done something that tasks can require. */
export function onDeed(server: GameServer, run: Listener): void {
  listenersOf(server).push(run);
}
function notifyListeners(server: GameServer, role: Role, deed: Deed): void {
  for (const run of listenersOf(server)) run(role, deed);
}

/** Call when a role has done something. */
export function countDeed(server: GameServer, role: Role, deed: Deed, count = 1): void {
  role.deeds[deed] = (role.deeds[deed] ?? 0) + count;
  notifyListeners(server, role, deed);
}
/** Call when a role has reached a value. Lower values than before are ignored. */
export function reached(server: GameServer, role: Role, deed: Deed, value: number): void {
  if (value <= (role.deeds[deed] ?? 0)) return;
  role.deeds[deed] = value;
  notifyListeners(server, role, deed);
}

/**
 * Returns how often a role has done something. The deeds in `since`, such as those of `todaysStart`, are subtracted.
 * For values that players reach, such as the level, returns the highest value and ignores `since`.
 */
export function progressOf(role: Role, deed: Deed, since: Deeds = {}): number {
  return (role.deeds[deed] ?? 0) - (deeds[deed].valueByDay ? 0 : (since[deed] ?? 0));
}

/**
 * Returns the present deeds of a role without today's login. Lists of tasks that start today save them as `since`, so
 * that today's login counts for these lists.
 */
export const todaysStart = (role: Role): Deeds => ({ ...role.deeds, login: (role.deeds.login ?? 1) - 1 });

/**
 * Estimates the deeds that a test role had done `days` days ago. Lists of tasks that started on that day save them as
 * `since`.
 */
export const deedsAgo = (role: Role, days: number): Deeds =>
  Object.fromEntries(
    Object.entries(todaysStart(role)).map(([deed, count]) => [
      deed,
      Math.max(0, count - Math.ceil(days * (deeds[deed as Deed].daily ?? 0))),
    ]),
  );

/** Updates the values that a role can reach (level, checkpoint and power) from its present data. */
export function updateReachedValues(server: GameServer, role: Role): void {
  reached(server, role, 'level', role.values.f_level);
  reached(server, role, 'checkpoint', role.values.f_checkPoint);
  reached(server, role, 'power', role.values.f_fight);
}

export const deedsServer: Feature = (server) => {
  const { rolePart, eachDay, onEnter, onGrowTo } = server;
  rolePart('deeds', () => ({ login: 1 }));
  eachDay((role) => countDeed(server, role, 'login'));
  onEnter((role) => updateReachedValues(server, role));
  onGrowTo((role) => {
    const day = server.openDayOf(role);
    for (const [deed, { daily = 0, valueByDay, countByDay }] of Object.entries(deeds))
      role.deeds[deed as Deed] = (valueByDay ?? countByDay)?.(day) ?? daily * day;
  });

  server.onCollect('claim', ({ role }) => updateReachedValues(server, role));
};
