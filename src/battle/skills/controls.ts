import { models } from '../../core/registry/models';
import { BaseControl_T } from '../../framework/BaseControl_T';
import type { Buffs } from './Buffs';
import type { Passives } from './Passives';

// These controls read the buffs and passive skills of the battle that is on the screen.

export class BuffControl extends BaseControl_T {
  private get buffs(): Buffs | undefined {
    return models.f_getBattle().f_battle?.$_buff;
  }
  /** Returns the number of stacks that a unit has of a buff. */
  f_getSuperposBy(unitId: number, buffId: number): number {
    return this.buffs?.f_getSuperposBy(unitId, buffId) ?? 0;
  }
  /** Returns true if the unit is charmed and fights for the other side. */
  f_isMeihuo(unitId: number): boolean {
    return this.buffs?.f_isMeihuo(unitId) ?? false;
  }
}

export class PassiveSkillControl extends BaseControl_T {
  /** Returns a unit's special passive skill of a type (`PassSkillType`). */
  f_getPassiveByType<T extends number>(
    unitId: number,
    type: T,
  ): ReturnType<typeof Passives.prototype.f_getPassiveByType<T>> {
    return models.f_getBattle().f_battle?.$_passSkill.f_getPassiveByType(unitId, type);
  }
}
