/** Texts that are not in the language table. */
export const words = {};
