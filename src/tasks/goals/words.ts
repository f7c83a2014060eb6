/** What is said here beyond the language table. */
export const words = {
  goalStarsFull: '星后主角可突破',
};
