/** Texts that the language table lacks. */
export const words = {
  friendsNone: '还没有好友，去“添加”里认识几位吧',
  friendsNobodyFound: '附近没有新面孔，换个名字找找看',
  friendsNoRequests: '没有新的好友申请',
  friendsNoneBlocked: '黑名单是空的，真好',
};
