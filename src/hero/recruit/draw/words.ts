/** What is said here beyond the language table. */
export const words = {
  recruitFreeIn: '{0}后免费',
};
