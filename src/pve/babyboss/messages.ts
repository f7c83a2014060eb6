import { modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { type Answer, message } from '../../core/net/message';
import { acknowledge } from '../../core/net/outbox';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i32, list, pair, rows } from '../../framework/layout';
import { BabyBossCreateInfo, BabyBossInfo } from './records';

/**
 * The levels of the player's present group on the recurring ladder, also those that he has not beaten yet. `index.ts`
 * describes the ladders.
 */
export class BabyBossCMD extends message(Protocol.$_CMD_BABYBOSS_INFO, {
  answer: { $_levels: list(rows(BabyBossInfo)) },
}) {
  protected override f_onAnswer({ $_levels }: Answer<this>): void {
    models.f_getBabyBossModel().f_setLevels($_levels);
  }
}
/** The player's progress on the ladder for new roles. */
export class BabyBossCreateCMD extends message(Protocol.$_CMD_BABYBOSS_CREATE_INFO, {
  answer: { $_info: rows(BabyBossCreateInfo) },
}) {
  protected override f_onAnswer({ $_info }: Answer<this>): void {
    if ($_info.f_firstCVO) models.f_getBabyBossModel().f_updateCreate($_info);
  }
}

const claim = {
  once: true,
  usesErrorTable: true,
  ask: { id: i32 },
  /** `$_gains` contains the rewards. It is empty if the player had already claimed them. */
  answer: { id: i32, $_result: i8, $_gains: list(pair(i32, i32)) },
} as const;
/** Reports that the player has beaten a level of the recurring ladder, and claims its rewards. */
export class BabyBossRewardCMD extends message(Protocol.$_CMD_BABYBOSS_REWARD, claim) {
  protected override f_onAnswer({ $_gains }: Answer<this>): void {
    acknowledge(BabyBossRewardCMD);
    if ($_gains.length) modes.settle(SceneType.$_BABY_BOSS, true, $_gains);
  }
  protected override f_onRefusal(answer: Answer<this>): void {
    if (acknowledge(BabyBossRewardCMD)) modes.refuse(SceneType.$_BABY_BOSS);
    super.f_onRefusal(answer);
  }
}
/** The same as `BabyBossRewardCMD`, for the ladder for new roles. */
export class BabyBossCreateRewardCMD extends message(Protocol.$_CMD_BABYBOSS_CREATE_REWARD, claim) {
  protected override f_onAnswer({ $_gains }: Answer<this>): void {
    acknowledge(BabyBossCreateRewardCMD);
    if ($_gains.length) modes.settle(SceneType.$_BABY_BOSS, true, $_gains);
  }
  protected override f_onRefusal(answer: Answer<this>): void {
    if (acknowledge(BabyBossCreateRewardCMD)) modes.refuse(SceneType.$_BABY_BOSS);
    super.f_onRefusal(answer);
  }
}
