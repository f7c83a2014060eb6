/** What is said here beyond the language table. */
export const words = {
  goalBar: '目标',
};
