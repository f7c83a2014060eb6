import { ConditionConst } from '../../src/core/config/ConditionConst';

/**
 * Texts for conditions that are not met. The usual text for each type of condition has a multiple of 1000 as key. For a
 * special text, such as in a tip, a constant of `ConditionConst` is added to this key.
 */
export const conditionIV: Record<number, string> = {
  // Tips show this text even if the condition is met.
  1: '需满足特定条件',
  2: '敬请期待',
  1000: '玩家等级达到{0}级开启',
  [1000 + ConditionConst.$_GUILD_LEVEL]: '公会等级达到{0}级开启',
  [1000 + ConditionConst.$_TIPS_GUILD]: '玩家等级达到{0}级才能加入公会',
  [1000 + ConditionConst.$_TIPS_ITEM_TIP]: '{0}级开启',
  [1000 + ConditionConst.$_TIPS_JIASU2]: '玩家等级达到{0}级开启二倍速',
  [1000 + ConditionConst.$_TIPS_MAP_ICON]: '{0}级开启',
  2000: '玩家等级不能超过{0}级',
  3000: '战力达到{0}开启',
  4000: '招募积分达到{0}开启',
  5000: 'VIP{0}开启',
  6000: '通关主线{0}关后开启',
  7000: '完成新手引导开启',
  8000: '击败{0}开启',
  9000: '开服第{0}天开启',
  10000: '冒险等级达到{0}级开启',
  11000: '转盘积分达到{0}开启',
};
