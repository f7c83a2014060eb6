/*
 * Holds the texts of the red packet screens under their numbers, with {0} as the place for a
 * value.
 */
import { PacketType } from '../../../src/guild/redpackets/tables';
import type { Texts } from '../../WorldFeature';
import { packets } from './tables';

/** Returns the guild levels or target points that bring the guild a red packet. */
const valuesOf = (type: number): string =>
  packets.rows
    .filter(({ $_needType }) => $_needType === type)
    .map(({ $_needVal }) => $_needVal)
    .join('、');

/**
 * Entry 185 is the list of rules. Its fourth line takes its numbers from the table, such as
 * 3、5、7、10 for the levels, and follows changes there. The 24 hours in the last line are fixed text
 * and must be kept in step by hand.
 */
export const texts: Texts = {
  guildIV: {
    172: '还没有红包',
    173: '今日还可发 {0} 个',
    174: '剩余 {0}',
    175: '花费{0}钻石，为公会的伙伴们发一个红包？',
    176: '现在没有红包，先给大家发一个吧！',
    177: '还剩 {0} 份，手快有手慢无！',
    178: '玩家达到{0}级才能发红包',
    179: '今天这种红包已经发完了，明天再来吧',
    182: '{0}的红包',
    184: '这个红包已经过期了',
    197: '红包份数',
    198: '红包总额',
    199: '发送可得',
    200: '成员',
    201: '抢到',
    202: '手气',
    203: '发红包',
    204: '抢红包',
    214: '你已经抢过这个红包了',
    185: [
      '1. 发出的红包由公会成员分抢，每人每个红包可以抢一份，金额随机。',
      '2. 发红包的人能得到公会币等奖励，也可以抢自己的红包。',
      '3. 有人发红包时会下起红包雨，快去抢一份吧！',
      `4. 公会升到${valuesOf(PacketType.LEVEL)}级，或每周目标点数达到${valuesOf(PacketType.TARGET)}时，成员可以抢公会的红包。`,
      '5. 幸运红包由系统赠送，发送免费，过期收回。',
      '6. 红包24小时内有效。',
    ].join('\n'),
  },
};
