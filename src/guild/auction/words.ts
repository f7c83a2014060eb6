/** Texts that the language table does not have. */
export const words = {
  auctionLeading: '出价成功，你现在领先！',
  auctionBought: '成交！宝物归你了',
  auctionNobody: '还没有人出价',
  auctionNotWatched: '这里没有你关注的宝物\n点“全部拍卖”查看所有宝物',
  auctionNotLeading: '这里没有你领先的宝物',
  auctionOver: '竞拍已经结束了',
};
