/** Texts that the language table does not have. */
export const words = {
  arenaNoReports: '还没有战报，去挑战一位对手吧',
  arenaWatchOthers: '<u>观看精彩对决</u>',
  arenaAbove: '↑ 上方还有对手',
  arenaSure: '胜券在握',
  arenaEven: '势均力敌',
  arenaHard: '实力悬殊',
  arenaTooHigh: '前{0}名可挑战',
  arenaNothingToWatch: '暂时没有可以观看的对决，过一会儿再来看看',
  arenaFightSeveral: '速战{0}次',
  arenaFightAtOnce: '快速挑战',
  playerAddFriend: '加为好友',
  playerIsAsked: '已申请',
  playerAsked: '好友申请已发出，等待对方通过',
  playerIsFriend: '你们已经是好友了',
  playerMustBeFriend: '只能和好友私聊，先加为好友吧',
  playerFightFromReports: '在竞技场战报中查看对手，可以和他切磋',
};
