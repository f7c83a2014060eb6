// Functions for input from outside: the page URL, the host app and the libraries of channels.

/** Returns a parameter of the page URL, or an empty string. */
export function urlParameter(name: string): string {
  return new URLSearchParams(globalThis.location?.search).get(name) ?? '';
}

/** Converts an id, which may be a string or a number. Returns an empty string for other types. */
export function idText(value: unknown): string {
  return typeof value === 'string' || typeof value === 'number' ? String(value) : '';
}

/** Parses a JSON object. Returns an empty object if the text is invalid. */
export function parseObject(json: string): Record<string, unknown> {
  try {
    return Object(JSON.parse(json));
  } catch {
    return {};
  }
}
