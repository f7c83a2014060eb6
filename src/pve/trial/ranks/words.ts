/** Texts that the language table does not contain. */
export const words = {
  trialNobodyPassed: '还没有人通过这个试炼',
};
