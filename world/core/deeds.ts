import { type Deed, deeds } from '../content/deeds';
import type { Feature, GameServer } from '../server/GameServer';
import type { Role } from '../server/World';

/** How often a role has done something, or how far it has come. */
export type Deeds = Partial<Record<Deed, number>>;

declare module '../server/World' {
  interface Role {
    deeds: Deeds;
  }
}

type Listener = (role: Role, deed: Deed) => void;
const listeners = new WeakMap<GameServer, Listener[]>();

/** Runs whenever a role has done something that tasks can ask for. */
export function followDeeds(server: GameServer, run: Listener): void {
  listeners.set(server, [...(listeners.get(server) ?? []), run]);
}
function tell(server: GameServer, role: Role, deed: Deed): void {
  for (const run of listeners.get(server) ?? []) run(role, deed);
}

/** Tells what a role has just done. */
export function countDeed(server: GameServer, role: Role, deed: Deed, count = 1): void {
  role.deeds[deed] = (role.deeds[deed] ?? 0) + count;
  tell(server, role, deed);
}
/** Tells how far a role has come; a lower number than before changes nothing. */
export function reached(server: GameServer, role: Role, deed: Deed, value: number): void {
  if (value <= (role.deeds[deed] ?? 0)) return;
  role.deeds[deed] = value;
  tell(server, role, deed);
}

/**
 * How much a role has done of something. Lists that begin anew keep `{ ...role.deeds }` from when they did, and count
 * from there; what is reached always counts whole.
 */
export function progressOf(role: Role, deed: Deed, since: Deeds = {}): number {
  return (role.deeds[deed] ?? 0) - (deeds[deed].most ? 0 : (since[deed] ?? 0));
}

/** The deeds of a role as they stood when today began, for lists that begin anew with it: today's login counts. */
export const todaysStart = (role: Role): Deeds => ({ ...role.deeds, login: (role.deeds.login ?? 1) - 1 });

/** The deeds of a usual player when a day so many days ago began, for testers' lists that began then. */
export const deedsAgo = (role: Role, days: number): Deeds =>
  Object.fromEntries(
    Object.entries(todaysStart(role)).map(([deed, count]) => [
      deed,
      Math.max(0, count - Math.ceil(days * (deeds[deed as Deed].daily ?? 0))),
    ]),
  );

/** What the role's record tells by itself. */
export function reachedSoFar(server: GameServer, role: Role): void {
  reached(server, role, 'level', role.values.f_level);
  reached(server, role, 'checkpoint', role.values.f_checkPoint);
  reached(server, role, 'power', role.values.f_fight);
}

export const deedsServer: Feature = (server) => {
  const { rolePart, eachDay, onEnter, onGrowTo } = server;
  rolePart('deeds', () => ({ login: 1 }));
  eachDay((role) => countDeed(server, role, 'login'));
  onEnter((role) => reachedSoFar(server, role));
  onGrowTo((role) => {
    const day = server.openDayOf(role);
    for (const [deed, { daily = 0, most, byDay }] of Object.entries(deeds))
      role.deeds[deed as Deed] = (most ?? byDay)?.(day) ?? daily * day;
  });
};
