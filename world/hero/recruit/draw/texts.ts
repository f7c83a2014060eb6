/*
 * Builds the texts of the recruiting screens once, when the module loads. Chances, the guarantee
 * and the first hero's name come from the odds and tables, so a change there also reaches the
 * rules.
 */
import { card } from '../../../content/cast';
import { advancedOdds, campOdds, describeOdds, heartOdds } from './odds';
import { FIRST_DRAWN, LUCKY_DRAWS, pools } from './tables';

/**
 * One sentence serves several pools, so it names the largest count: with 30 and 50 it would
 * promise 50.
 */
const guaranteedWithin = Math.max(...pools.rows.map((pool) => pool.$_baodiCnt));
/** Rules of the pools that cost tickets or diamonds. */
const rules = `2. 最多${guaranteedWithin}次招募，必得一名5星及以上英雄，上述概率已包含必得。<br/>3. 高级招募和阵营招募每次获得1点招募积分。积分达到要求后，可领取必得英雄。`;

export const recruitTexts = {
  zhaomuIV: {
    2: '免费次数 {0}/{1}',
    5: '免费已用完，0点恢复',
    7: '次内必得',
    8: '星及以上英雄',
    12: '是否花费{0}{1}（拥有{2}）<br/>购买{3} x {4}（可兑换英雄碎片）<br/>并获赠{5}次招募？',
    13: '购买{0} x {1}（可兑换英雄碎片）<br/>并获赠{2}次招募？',
    101: `1. 消耗友情之心招募英雄，每日有3次免费招募。<br/>2. 各品质英雄的概率：<br/>${describeOdds(heartOdds)}`,
    102: `1. 各品质英雄的概率：<br/>${describeOdds(advancedOdds)}<br/>${rules}<br/>4. 首次招募必得${card(FIRST_DRAWN).name}；前${LUCKY_DRAWS}次招募，S级及以上英雄的概率翻倍。<br/>5. 限时招募价格相同，本周英雄的概率更高，但没有招募积分和招募币。`,
    103: `1. 只会招募到所选阵营的英雄，各品质的概率：<br/>${describeOdds(campOdds)}<br/>${rules}`,
  },
};
