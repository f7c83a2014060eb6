let count = 0;

/**
 * Creates unique event names, even if another feature uses the same keys:
 *
 *   export const ArenaEvent = events('$_LIST', '$_ATTEMPTS');
 */
export function events<Name extends string>(...names: Name[]): Readonly<Record<Name, string>> {
  return Object.fromEntries(names.map((name) => [name, `${name} ${++count}`])) as Record<Name, string>;
}

/** Returns true if `events` has created the name. These names contain a space, unlike those of engine events. */
export function isFeatureEvent(event: string): boolean {
  return event.includes(' ');
}
