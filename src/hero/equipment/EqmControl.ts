import type { Answer } from '../../core/net/message';
import { models } from '../../core/registry/models';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { Manager_T } from '../../framework/Manager_T';
import { EqmEvent } from './EqmConst';
import type { EqmDashiActiveCMD } from './messages';
import { EqmDashiActive } from './views/EqmDashiActive';

/** Announces a new master level: a bonus for a position whose equipment or treasures have all reached a level. */
export class EqmControl extends BaseControl_T {
  f_onEqmDashiActiveCMD({ $_eqmType, $_isQianghua, $_oldLev, $_newLev }: Answer<EqmDashiActiveCMD>): void {
    const model = models.eqm;
    model.refreshMasters();
    model.raise(EqmEvent.$_ACTIVE_DASHI);
    Manager_T.$_tip.f_show(EqmDashiActive).f_setData($_eqmType, $_isQianghua, $_oldLev, $_newLev);
  }
}
