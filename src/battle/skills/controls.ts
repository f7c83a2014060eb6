import { models } from '../../core/registry/models';
import { BaseControl_T } from '../../framework/BaseControl_T';
import type { Buffs } from './Buffs';
import type { Passives } from './Passives';

// The way in for screens: what they ask of the battle that they show.

/** Its buffs. */
export class BuffControl extends BaseControl_T {
  private get buffs(): Buffs | undefined {
    return models.f_getBattle().f_battle?.$_buff;
  }
  /** How often a unit holds a buff. */
  f_getSuperposBy(unit: number, buff: number): number {
    return this.buffs?.f_getSuperposBy(unit, buff) ?? 0;
  }
  /** The unit fights for the other side. */
  f_isMeihuo(unit: number): boolean {
    return this.buffs?.f_isMeihuo(unit) ?? false;
  }
}

/** Its special passive skills. */
export class PassiveSkillControl extends BaseControl_T {
  f_getPassiveByType<T extends number>(
    unit: number,
    type: T,
  ): ReturnType<typeof Passives.prototype.f_getPassiveByType<T>> {
    return models.f_getBattle().f_battle?.$_passSkill.f_getPassiveByType(unit, type);
  }
}
