/** Texts that the language table does not contain. */
export const words = {
  adventureSweetsHint: '点击糖果送给英雄，每100点好感都会收到回礼',
  adventureNoSweets: '没有这位英雄喜欢的糖果，去冒险中找找吧',
  adventureNoSweetsGiven: '还没有人送过糖果',
};
