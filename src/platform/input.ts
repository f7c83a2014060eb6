// Readers of what comes from outside: the page's address, the host application, a channel's library.

/** An option of the page's address, empty when it is not there. */
export function pageOption(name: string): string {
  return new URLSearchParams(globalThis.location?.search).get(name) ?? '';
}

/** Ids come as texts or as numbers; anything else counts as none. */
export function textOf(value: unknown): string {
  return typeof value === 'string' || typeof value === 'number' ? String(value) : '';
}

/** The members of a JSON text, none of one that is malformed. */
export function membersOf(json: string): Record<string, unknown> {
  try {
    return Object(JSON.parse(json));
  } catch {
    return {};
  }
}
