/** What is said here beyond the language table. */
export const words = {
  goalStarsFull: '星后点亮大星',
};
