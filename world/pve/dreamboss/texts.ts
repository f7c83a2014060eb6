import type { Texts } from '../../WorldFeature';
import { dreams } from './dreams';
import { FIGHT_SECONDS, FIGHTS } from './tables';

/** The text keys of the stories begin after this number: the first boss in `dreams` has the story `sxmjIV24`. */
const STORY_OFFSET = 23;
/** `{0}` is the colour of the text. */
const requirement = (text: string) => `<font color='{0}'>${text}</font>可获得：`;

export const texts: Texts = {
  sxmjIV: {
    1: requirement('单次伤害达到{1}'),
    2: requirement('坚持{1}秒'),
    3: '已达到最高奖励',
    4: '今日最高伤害：{0}',
    5: '{0}后降临',
    6: '首领将在{0}后离开',
    7: '造成伤害：{0}',
    8: "梦境之尘：<font color='#ffd75e'>{0}</font>",
    9: "本期剩余：<font color='#7fe04a'>{0}</font>",
    10: '解锁梦境令',
    11: '前往挑战',
    12: '完成每天的挑战，领取每日奖励，\n即可获得梦境之尘，提升等级',
    13: '等级',
    14: '免费奖励',
    15: '梦境令奖励',
    16: '今日的挑战次数已经用完',
    18: '双倍梦境',
    19: '周六、周日，挑战奖励和每日奖励翻倍！',
    20: "今日剩余次数：<font color='#7fe04a'>{0}</font>/{1}",
    21: '今天还没有挑战过。\n首领会越战越强，成绩越好，奖励越丰厚！',
    22: [
      '1. 每天有一位首领出现在梦中，零点更换。',
      '2. 有的首领比拼伤害，有的首领比拼坚持的时间。',
      `3. 每天可挑战${FIGHTS}次，每次最多${FIGHT_SECONDS}秒，结束后立即获得奖励。`,
      '4. 首领会随着战斗不断变强。',
      `5. 完成${FIGHTS}次挑战后，按当日最好成绩领取每日奖励。`,
      '6. 每天最后3分钟不能开始挑战。',
    ].join('\n'),
    23: [
      '1. 领取每日奖励可获得梦境之尘，积攒到一定数量即可领取对应等级的奖励。',
      '2. 解锁梦境令后，还可领取每一级的梦境令奖励，已达到的等级可以补领。',
      '3. 梦境令每月1日零点重置，请及时领取奖励。',
    ].join('\n'),
    ...Object.fromEntries(dreams.map(({ story }, i) => [STORY_OFFSET + i + 1, story])),
    28: '今天还没有挑战过',
    30: '坚持时间：{0}秒',
    31: '完成{0}次挑战后才能领取',
    32: '已解锁',
    33: '剩余{0}',
    34: '今日最长坚持：{0}秒',
    35: '每天最后{0}分钟不能挑战',
  },
};
