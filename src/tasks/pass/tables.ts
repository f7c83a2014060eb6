import { byKey, byPair, column } from '../../core/config/columns';
import { GainLossVO, gain, gains } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, row, text } from '../../framework/layout';
import { StringUtil_T } from '../../framework/util/StringUtil_T';
import { BraveConst } from './BraveConst';

const toInt = (t: string): number => Number.parseInt(t, 10) || 0;

/** A task that gives experience. */
export class BraveTaskCVO extends row({
  $_taskType: i8,
  id: i16,
  /** Id of its text in the table of the daily tasks. */
  $_descId: i16,
  /** Number that replaces the placeholder in its text. For most tasks, also the required progress. */
  f_taskParam2: column(toInt),
  $_isOpen: i8,
  /** Experience for completing it. */
  $_rewardExp: i16,
  $_openLv: i16,
  /** Link to the screen where the player can do it, 0 for none. */
  $_linkId: i16,
}) {
  /** The progress that completes it. */
  get f_taskParam(): number {
    return BraveConst.$_TASK_PROGRESS_ONE.includes(this.$_descId) ? 1 : this.f_taskParam2;
  }
  get f_taskDesc(): string {
    const content = GameManager.cvo.f_getDailyTask().f_getEnum(this.$_descId)?.$_content ?? '';
    return StringUtil_T.f_format(content, [this.f_taskParam2]);
  }
  get f_reward(): GainLossVO | undefined {
    const reward = GameManager.cvo.f_getBraveCVO().f_getTaskRewardGain();
    if (reward) reward.num = this.$_rewardExp;
    return reward;
  }
}

/** Sets the effects of the rewards. `effects` is a text such as "shine||glow": the second reward has no effect. */
export function setEffects(rewards: readonly GainLossVO[], effects: string): void {
  for (const [i, name] of effects.split('|').entries()) if (name && rewards[i]) rewards[i].$_showEffectPath = name;
}

/** A level of the battle pass with its rewards. */
export class BraveRewardCVO extends row({
  /** Id of the reward list that contains this row. It is the lowest role level for which the list is used. */
  $_personLv: i16,
  lv: i16,
  $_needExp: i16,
  /** The free reward. */
  $_reward: gain,
  /** Rewards for players who have bought the paid track. */
  $_vipReward: gains,
  // Effects of the rewards, see `setEffects`
  $_rewardEff: text,
  $_vipRewardEff: text,
}) {
  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    if (this.$_reward) setEffects([this.$_reward], this.$_rewardEff);
    setEffects(this.$_vipReward, this.$_vipRewardEff);
  }
}

/** Settings: the price of a level, the item that stands for experience, and the highest level with rewards. */
export class BraveOtherCVO extends row({ id: i8, str: text }) {}
const OtherId = { BUY_COST: 1, TASK_REWARD: 2, VIP_LEVEL: 3 } as const;

export class BraveCVODic extends row({
  $_tasks: byKey(BraveTaskCVO, (r) => r.id),
  /** Levels by the id of their reward list and by their number. */
  $_rewards: byPair(
    BraveRewardCVO,
    (r) => r.$_personLv,
    (r) => r.lv,
  ),
  $_others: byKey(BraveOtherCVO, (r) => r.id),
}) {
  f_getTaskCVO(id: number): BraveTaskCVO | undefined {
    return this.$_tasks.f_get(id);
  }
  f_getTaskCVOList(type: number): BraveTaskCVO[] {
    return this.$_tasks.f_values.filter((task) => task.$_taskType === type).sort((a, b) => a.id - b.id);
  }

  f_getRewardCVO(personLv: number, lv: number): BraveRewardCVO | undefined {
    return this.$_rewards[personLv]?.[lv];
  }
  f_getRewardCVOList(personLv: number): BraveRewardCVO[] {
    return Object.values(this.$_rewards[personLv] ?? {});
  }
  f_getRewardLvBig(personLv: number): number | undefined {
    return this.f_getRewardCVOList(personLv).at(-1)?.lv;
  }
  /** Returns the level that is reached with this experience. */
  f_getRewardLv(personLv: number, exp: number): number {
    let last = 0;
    for (const { lv, $_needExp } of this.f_getRewardCVOList(personLv)) {
      if ($_needExp === exp) return lv;
      if ($_needExp > exp) return Math.max(0, lv - 1);
      last = lv;
    }
    return last;
  }
  /** Returns the id of the reward list for a role level, 0 if there is none. */
  f_getLv(level: number): number {
    const ids = Object.keys(this.$_rewards).map(Number);
    return ids.findLast((lowestLevel) => lowestLevel <= level) ?? 0;
  }

  private value(id: number): string | undefined {
    return this.$_others.f_get(id)?.str;
  }
  /** Returns the item that stands for experience. Each call returns a new object, because callers set its count. */
  f_getTaskRewardGain(): GainLossVO | undefined {
    return GainLossVO.f_parseOne(this.value(OtherId.TASK_REWARD));
  }
  /** Returns the price of one level. */
  f_getBuyLvCost(): GainLossVO | undefined {
    return GainLossVO.f_parseOne(this.value(OtherId.BUY_COST));
  }
  f_getVIPRewardLv(): number {
    return toInt(this.value(OtherId.VIP_LEVEL) ?? '');
  }
}

/** The offer of the paid track: its price, and the rewards that the player gets immediately. */
export class BraveChareCVO extends row({
  id: i32,
  /** Kind of purchase. */
  $_chargeType: i8,
  $_priceRMB: i32,
  $_priceGold: i32,
  $_reward: gains,
  $_rewardEff: text,
  // For foreign app stores
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
}) {
  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    setEffects(this.$_reward, this.$_rewardEff);
  }
}
/** Id of the only row in this table. */
const PAID_TRACK = 1;

export class BraveChargeCVODic extends row({ $_rows: byKey(BraveChareCVO, (r) => r.id) }) {
  f_getVIPCharge(): BraveChareCVO | undefined {
    return this.$_rows.f_get(PAID_TRACK);
  }
}
