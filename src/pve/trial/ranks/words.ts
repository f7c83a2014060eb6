/** What is said here beyond the language table. */
export const words = {
  trialNobodyPassed: '还没有人通过这个试炼',
};
