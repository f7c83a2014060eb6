let count = 0;

declare const data: unique symbol;
/** Name of an event. `Data` are the types of the values that its listeners receive. */
export type EventName<Data extends unknown[] = []> = string & { readonly [data]?: Data };
type Names<Name extends string, Data> = {
  readonly [K in Name]: K extends keyof Data ? (Data[K] extends unknown[] ? EventName<Data[K]> : never) : EventName;
};

/**
 * Creates unique event names, even if another feature uses the same keys. If listeners receive data, say which:
 *
 *   export const MailEvent = events('$_MAIL_RECEIVE', '$_MAIL_READ');
 *   export const ArenaEvent = events<{ $_SELECTED: [id: number] }>()('$_LIST', '$_SELECTED');
 */
export function events<Data extends Record<string, unknown[]>>(): <Name extends string>(
  ...names: Name[]
) => Names<Name, Data>;
export function events<Name extends string>(...names: Name[]): Names<Name, unknown>;
export function events(...names: string[]): unknown {
  return names.length ? Object.fromEntries(names.map((name) => [name, `${name} ${++count}`])) : events;
}

/** Returns true if `events` has created the name. These names contain a space, unlike those of engine events. */
export function isFeatureEvent(event: string): boolean {
  return event.includes(' ');
}
