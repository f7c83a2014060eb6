/** Texts that are not in the language table. */
export const words = {
  goalStarsFull: '星时点亮大星',
};
