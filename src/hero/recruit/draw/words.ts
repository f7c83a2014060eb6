/** Texts that are not in the language table. */
export const words = {
  recruitFreeIn: '{0}后免费',
};
