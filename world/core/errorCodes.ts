import { ErrorCodeCVO } from '../../src/core/net/ErrorCode';
import { block } from '../tables/write';

/** Reasons why the server refuses a request. The texts for the player are below. */
export const Refusal = {
  /** The request is not possible in the present state. */
  IMPOSSIBLE: 1,
  /** The request contains a wrong value, for example the id of something that does not exist. */
  WRONG: 2,
  LEVEL: 3,
  VIP: 4,
  DIAMONDS: 5,
  COINS: 6,
  ITEMS: 7,
  ATTEMPTS: 8,
  /** The bag is full. */
  FULL: 9,
  /** The role has not unlocked the function. */
  NOT_OPEN: 10,
  /** The activity has ended. */
  OVER: 11,
  CLAIMED: 12,
  /** The condition for the reward is not met yet. */
  NOT_DONE: 13,
  TOO_SOON: 14,
  EXPIRED: 15,
  /** The role does not have the right to do this, for example in its guild. */
  NO_RIGHT: 17,
  /** All places are taken, for example in a guild. */
  NO_PLACE: 18,
  /** The name cannot be used. */
  NAME: 19,
  SOLD: 20,
  /** Another player has just bid more. */
  OUTBID: 21,
  /** Other players have taken everything from the red packet. */
  GRABBED: 22,
  /** The attack on the guild has already been avenged. */
  AVENGED: 23,
  /** The player has already called for help. */
  CALLED: 24,
  /** The hero is already in the line-up. */
  TWICE: 25,
  /** There is no such gift code. */
  CODE: 26,
  /** Another player was faster. */
  LATE: 27,
  /** The hero's affection is at its maximum. */
  SATED: 28,
  /** The guild has too little experience for the next level. */
  GUILD_EXP: 29,
  /** Outside the opening hours. */
  CLOSED: 30,
  /** The opponent's rank is too high for the player. */
  RANK: 31,
} as const;

/** Texts of the reasons. */
export const errorCodes = block(ErrorCodeCVO, [
  { id: 1, $_content: '暂时无法这样操作' },
  { id: 2, $_content: '操作失败，请稍后再试' },
  { id: 3, $_content: '玩家等级不足' },
  { id: 4, $_content: 'VIP等级不足' },
  { id: 5, $_content: '钻石不足' },
  { id: 6, $_content: '金币不足' },
  { id: 7, $_content: '道具不足' },
  { id: 8, $_content: '次数不足' },
  { id: 9, $_content: '背包已满' },
  { id: 10, $_content: '功能尚未开启' },
  { id: 11, $_content: '活动已结束' },
  { id: 12, $_content: '奖励已领取' },
  { id: 13, $_content: '条件尚未达到' },
  { id: 14, $_content: '冷却中，请稍后再试' },
  { id: 15, $_content: '已经过期了' },
  { id: 17, $_content: '你没有这个权限' },
  { id: 18, $_content: '名额已满' },
  { id: 19, $_content: '这个名字不能使用' },
  { id: 20, $_content: '已经售出了' },
  { id: 21, $_content: '刚刚有人出价更高，钻石没有扣除' },
  { id: 22, $_content: '手慢了，红包已经抢完了' },
  { id: 23, $_content: '这笔账已经算清了' },
  { id: 24, $_content: '已经请求过支援了' },
  { id: 25, $_content: '阵容中已经有这名英雄了' },
  { id: 26, $_content: '没有这个礼包码' },
  { id: 27, $_content: '来晚了一步，已被他人抢先' },
  { id: 28, $_content: '这名英雄的好感已经满了' },
  { id: 29, $_content: '公会经验还不够升级' },
  { id: 30, $_content: '现在不是开放时间' },
  { id: 31, $_content: '对手已经升到更高的名次，暂时无法挑战他' },
]);
