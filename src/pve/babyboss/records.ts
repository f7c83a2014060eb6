import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { i8, i32, row } from '../../framework/layout';
import type { BabyBossCreateCVO, BabyBossCVO } from './tables';

const table = () => GameManager.cvo.f_getBabyBossCVO();

/** A level of the recurring ladder. A ladder is a row of bosses, and each boss is a level. */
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

/** The player's progress on the ladder for new roles. */
export class BabyBossCreateInfo extends row({
  /** The group of levels that the player can currently fight. */
  $_groupId: i8,
  /** End of the ladder in server seconds. */
  $_endTime: i32,
  /** Id of the last beaten level, possibly of an earlier group. 0 if there is none. */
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
  /** Returns the previous level. `lv` is the number of a level within its group. */
  getLastCVO(lv: number): BabyBossCreateCVO | undefined {
    return this.cvoArr.find((level) => level.lv === lv - 1);
  }
  /** Returns the next level. `lv` is the number of a level within its group. */
  getNextCVO(lv: number): BabyBossCreateCVO | undefined {
    return this.cvoArr.find((level) => level.lv === lv + 1);
  }
  private get lastBeaten(): BabyBossCreateCVO | undefined {
    return table().f_getCreateCVO(this.$_reward);
  }
  /** Id of the next level to fight, or of the last one if the player has beaten all levels. */
  get f_nowId(): number {
    const { lastBeaten } = this;
    if (lastBeaten?.$_group !== this.$_groupId) return this.f_firstCVO?.id ?? 0;
    // Until the screen announces the next group, the last beaten level stays the current one.
    if (models.f_getBabyBossModel().f_isCreateWaiting) return lastBeaten.id;
    return this.getNextCVO(lastBeaten.lv)?.id ?? lastBeaten.id;
  }
  get f_cvo(): BabyBossCreateCVO | undefined {
    return table().f_getCreateCVO(this.f_nowId);
  }
  /** Returns whether the player has beaten the level. Always true for levels of other groups. */
  isLvPass(id: number): boolean {
    const level = table().f_getCreateCVO(id);
    if (level?.$_group !== this.$_groupId) return true;
    const { lastBeaten } = this;
    return lastBeaten?.$_group === level.$_group && level.lv <= lastBeaten.lv;
  }
}
