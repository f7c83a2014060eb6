/**
 * What others write is text, wherever it stands. A name may go into a plain text or into the middle of markup, and no
 * screen thinks of the difference: so the characters that mean something to markup are kept as others, which Unicode
 * leaves to programs for such use. Where the text is drawn or leaves the client they are themselves again.
 */
const GUARDS: Record<string, string> = { '<': '\ufdd0', '&': '\ufdd1', "'": '\ufdd2' };
const GUARDED = new Map(Object.entries(GUARDS).map(([character, guard]) => [guard, character]));

/** A text from outside, which is no markup in any place. */
export function foreignText(text: string): string {
  return /[<&']/.test(text) ? text.replace(/[<&']/g, (character) => GUARDS[character]) : text;
}
/** The same text as it was written. */
export function plainText(text: string): string {
  return text.replace(/[\ufdd0-\ufdd2]/g, (guard) => GUARDED.get(guard) ?? guard);
}
