/** What is said here beyond the language table. */
export const words = {
  trialNoHelpers: '还没有好友派遣英雄，多添加一些好友吧',
};
