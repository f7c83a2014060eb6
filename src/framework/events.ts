let count = 0;

/**
 * Names of events that nobody else has, whatever they are called there:
 *
 *   export const ArenaEvent = events('$_LIST', '$_ATTEMPTS');
 */
export function events<Name extends string>(...names: Name[]): Readonly<Record<Name, string>> {
  return Object.fromEntries(names.map((name) => [name, `${name} ${++count}`])) as Record<Name, string>;
}

/** Else it is one of the engine's, which are single words. */
export function isOfFeature(event: string): boolean {
  return event.includes(' ');
}
