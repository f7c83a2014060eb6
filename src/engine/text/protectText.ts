/**
 * Protects texts from other players and the server against being interpreted as markup. A name may be inserted into a plain
 * text or into markup, and screens should not have to care. So the special characters of markup are replaced by Unicode
 * noncharacters, which are converted back when the text is drawn or leaves the client.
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
