/** What is said here beyond the language table. */
export const words = {
  heroNeedsGoals: '目标星级达到{0}星后可以突破',
};
