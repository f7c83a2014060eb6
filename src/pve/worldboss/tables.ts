import { ConditionVO, conditions } from '../../core/config/ConditionVO';
import { byGroup, byKey } from '../../core/config/columns';
import { gain, gains } from '../../core/config/GainLossVO';
import { LabelCVO } from '../../core/config/LabelCVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { i8, i16, i32, row, text } from '../../framework/layout';
import type { ClaimState } from '../../tasks/claim';

/** A world boss. */
export class VivoCVO extends row({
  id: i16,
  /** One of `VivoConst`. */
  $_type: i8,
  $_conds: conditions,
  $_name: text,
  /** Number of the boss's picture. */
  $_iconId: i16,
  /** For VIP bosses: rewards for every player who has fought the boss, in addition to the rewards for his rank. */
  $_gains: gains,
  /** Card of the boss. */
  $_bossId: i32,
  // For normal bosses: the guaranteed and the random rewards of each fight
  $_gains1: gains,
  $_gains2: gains,
  // For normal bosses: the guaranteed and the random rewards that each player who has fought the boss gets when it is
  // defeated
  $_killGains1: gains,
  $_killGains2: gains,
}) {
  $_sort = 0;
  private requiredLevel?: number;

  /** Required role level. */
  get f_needLev(): number {
    this.requiredLevel ??= this.$_conds.findLast((one) => one.$_type === ConditionVO.$_LEVEL)?.$_value ?? 1;
    return this.requiredLevel;
  }
  f_updateSort(): void {
    this.$_sort = this.f_needLev;
  }
  get f_card() {
    return GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(this.$_bossId);
  }
}

/** Reward for a rank in the ranking of a boss. */
export class VivoRankGainCVO extends row({ $_vivoId: i16, $_rank: i16, $_gains: gains }) {}

/** Task for a number of fights against a boss. */
export class VivoTaskCVO extends row({ id: i16, $_vivoId: i16, $_count: i32, $_gains: gains }) {
  $_sort = 0;

  get state(): ClaimState {
    const model = models.f_getVivo();
    if (model.f_isTaskGain(this.id)) return 'claimed';
    return model.f_getPassInfo(this.$_vivoId).$_totalCnt >= this.$_count ? 'ready' : 'open';
  }
  /** Tasks with a reward that the player can claim come first, those with a claimed reward last. */
  f_updSort(): void {
    this.$_sort = this.id + { ready: 0, open: 100_000, claimed: 900_000 }[this.state];
  }
  get f_sort(): number {
    return this.$_sort || this.id;
  }
}

export class VivoPosCVO extends row({ $_rank: i16, $_pos: text }) {}

/** Price of the n-th purchase on one day. `$_count` is n. */
export class VivoItemBuyCVO extends row({ $_count: i16, $_loss: gain }) {}

export class VivoDicCVO extends row({
  /** The constants. */
  f_labelObj: byKey(LabelCVO, (r) => r.id),
  rows: byKey(VivoCVO, (r) => r.id),
  rankGains: byGroup(VivoRankGainCVO, (r) => r.$_vivoId),
  f_taskCvos: byKey(VivoTaskCVO, (r) => r.id),
  f_posObj: byKey(VivoPosCVO, (r) => r.$_rank),
  // Prices of the tickets for VIP bosses, and of additional fights against normal ones
  f_itemBuy: byKey(VivoItemBuyCVO, (r) => r.$_count),
  f_normalBuy: byKey(VivoItemBuyCVO, (r) => r.$_count),
}) {
  f_getCVO(id: number): VivoCVO | undefined {
    return this.rows.f_get(id);
  }
  f_getTypeIds(type: number): number[] {
    return this.rows.f_values.filter(({ $_type }) => $_type === type).map(({ id }) => id);
  }
  f_getRankGainCvos(boss: number): readonly VivoRankGainCVO[] | undefined {
    return this.rankGains.get(boss);
  }
  /** `label` is a value of `WorldBossConstant`. */
  f_getNumber(label: number): number {
    return this.f_labelObj.f_get(label)?.f_getNumber() ?? 0;
  }
  /** Returns a constant as a cost. */
  f_getLoss(label: number) {
    return this.f_labelObj.f_get(label)?.f_getLoss();
  }
}
