import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { i8, i32, row } from '../../framework/layout';
import type { BabyBossCreateCVO, BabyBossCVO } from './tables';

const table = () => GameManager.cvo.f_getBabyBossCVO();

/** A level of the recurring ladder. */
export class BabyBossInfo extends row({
  id: i32,
  // Start and end of the ladder in server seconds
  $_startTime: i32,
  $_endTime: i32,
  /** 1 if the level has been beaten. */
  $_reward: i8,
}) {
  get f_cvo(): BabyBossCVO | undefined {
    return table().f_getCVO(this.id);
  }
  get isBeaten(): boolean {
    return this.$_reward === 1;
  }
}

/** Progress of the role on the ladder for new roles. */
export class BabyBossCreateInfo extends row({
  $_groupId: i8,
  /** End of the ladder in server seconds. */
  $_endTime: i32,
  /** The last level that was beaten, possibly of an earlier group. 0 if there is none. */
  $_reward: i32,
}) {
  get cvoArr(): BabyBossCreateCVO[] {
    return table().f_getCreateGroupData(this.$_groupId);
  }
  get f_firstCVO(): BabyBossCreateCVO | undefined {
    return this.cvoArr[0];
  }
  get f_lastCVO(): BabyBossCreateCVO | undefined {
    return this.cvoArr.at(-1);
  }
  /** These two take the number of a level within its group. */
  getLastCVO(lv: number): BabyBossCreateCVO | undefined {
    return this.cvoArr.find((one) => one.lv === lv - 1);
  }
  getNextCVO(lv: number): BabyBossCreateCVO | undefined {
    return this.cvoArr.find((one) => one.lv === lv + 1);
  }
  private get beaten(): BabyBossCreateCVO | undefined {
    return table().f_getCreateCVO(this.$_reward);
  }
  /** The next level to fight, or the last one if all have been beaten. */
  get f_nowId(): number {
    const { beaten } = this;
    if (beaten?.$_group !== this.$_groupId) return this.f_firstCVO?.id ?? 0;
    // Stay at the last level until the next group has been announced.
    if (models.f_getBabyBossModel().f_isCreateWaiting) return beaten.id;
    return this.getNextCVO(beaten.lv)?.id ?? beaten.id;
  }
  get f_cvo(): BabyBossCreateCVO | undefined {
    return table().f_getCreateCVO(this.f_nowId);
  }
  isLvPass(id: number): boolean {
    const level = table().f_getCreateCVO(id);
    if (level?.$_group !== this.$_groupId) return true;
    const { beaten } = this;
    return beaten?.$_group === level.$_group && level.lv <= beaten.lv;
  }
}
