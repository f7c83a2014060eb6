/**
 * Texts from other players and the server must never be interpreted as markup, even if a screen inserts them into
 * markup. So their special characters are replaced by code points that Unicode reserves for internal use. They are
 * converted back when the text is drawn or leaves the client.
 */
const GUARDS: Record<string, string> = { '<': '\ufdd0', '&': '\ufdd1', "'": '\ufdd2' };
const GUARDED = new Map(Object.entries(GUARDS).map(([character, guard]) => [guard, character]));

/** Replaces the special characters of a text from outside. */
export function protectText(text: string): string {
  return /[<&']/.test(text) ? text.replace(/[<&']/g, (character) => GUARDS[character]) : text;
}
/** Restores the original characters. */
export function unprotectText(text: string): string {
  return text.replace(/[\ufdd0-\ufdd2]/g, (guard) => GUARDED.get(guard) ?? guard);
}
