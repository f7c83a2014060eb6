import { byKey, byPair, column } from '../../core/config/columns';
import { GainLossVO, gain, gains } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, row, text } from '../../framework/layout';
import { StringUtil_T } from '../../framework/util/StringUtil_T';
import { BraveConst } from './BraveConst';

const toInt = (t: string): number => Number.parseInt(t, 10) || 0;

export class BraveTaskCVO extends row({
  $_taskType: i8,
  id: i16,
  /** How it reads: a text of the daily tasks. */
  $_descId: i16,
  /** The number in its text. */
  f_taskParam2: column(toInt),
  $_isOpen: i8,
  /** The experience that it brings. */
  $_rewardExp: i16,
  $_openLv: i16,
  /** Where it is done, 0 for nowhere. */
  $_linkId: i16,
}) {
  /** The progress at which it is done. */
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

/** Gives the rewards the effects that play over them, each its own: "shine||glow". */
export function light(rewards: readonly GainLossVO[], effects: string): void {
  for (const [i, name] of effects.split('|').entries()) if (name && rewards[i]) rewards[i].$_showEffectPath = name;
}

export class BraveRewardCVO extends row({
  /** The role level from which on its group holds. */
  $_personLv: i16,
  lv: i16,
  $_needExp: i16,
  /** What everybody gets. */
  $_reward: gain,
  $_vipReward: gains,
  $_rewardEff: text,
  $_vipRewardEff: text,
}) {
  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    if (this.$_reward) light([this.$_reward], this.$_rewardEff);
    light(this.$_vipReward, this.$_vipRewardEff);
  }
}

/** Single values: what levels cost, what tasks bring, and the level that the paid track speaks of. */
export class BraveOtherCVO extends row({ id: i8, str: text }) {}
const Other = { BUY_COST: 1, TASK_REWARD: 2, VIP_LEVEL: 3 } as const;

export class BraveCVODic extends row({
  $_tasks: byKey(BraveTaskCVO, (r) => r.id),
  /** By group and level. */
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
  /** The level that so much experience reaches. */
  f_getRewardLv(personLv: number, exp: number): number {
    let last = 0;
    for (const { lv, $_needExp } of this.f_getRewardCVOList(personLv)) {
      if ($_needExp === exp) return lv;
      if ($_needExp > exp) return Math.max(0, lv - 1);
      last = lv;
    }
    return last;
  }
  /** The group for a role level; 0 below all of them. */
  f_getLv(level: number): number {
    const groups = Object.keys(this.$_rewards).map(Number);
    return groups.findLast((from) => from <= level) ?? 0;
  }

  private value(id: number): string | undefined {
    return this.$_others.f_get(id)?.str;
  }
  // New ones each time, whose counts may be changed
  f_getTaskRewardGain(): GainLossVO | undefined {
    return GainLossVO.f_parseOne(this.value(Other.TASK_REWARD));
  }
  /** Of one level. */
  f_getBuyLvCost(): GainLossVO | undefined {
    return GainLossVO.f_parseOne(this.value(Other.BUY_COST));
  }
  f_getVIPRewardLv(): number {
    return toInt(this.value(Other.VIP_LEVEL) ?? '');
  }
}

/** What the paid track costs, and what it gives at once. */
export class BraveChareCVO extends row({
  id: i32,
  /** The kind of purchase. */
  $_chargeType: i8,
  $_priceRMB: i32,
  $_priceGold: i32,
  $_reward: gains,
  $_rewardEff: text,
  // In stores abroad
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
}) {
  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    light(this.$_reward, this.$_rewardEff);
  }
}
const PAID_TRACK = 1;

export class BraveChargeCVODic extends row({ $_rows: byKey(BraveChareCVO, (r) => r.id) }) {
  f_getVIPCharge(): BraveChareCVO | undefined {
    return this.$_rows.f_get(PAID_TRACK);
  }
}
