/** Texts that the language table does not contain. */
export const words = {
  trialNoHelpers: '还没有好友派遣英雄，多添加一些好友吧',
};
