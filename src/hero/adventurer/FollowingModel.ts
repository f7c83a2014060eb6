import { BaseModel_T } from '../../framework/BaseModel_T';
import { EventFunManager, type Hashed } from '../../framework/EventFunManager';

/** Base class of the models of the adventurers' guild. Calls `renew` when an event that the model follows is raised. */
export abstract class FollowingModel extends BaseModel_T {
  protected follow(sender: Hashed, event: string): void {
    EventFunManager.f_addFun(sender, event, this.renew, this);
  }
  protected renew(): void {
    this.f_invalidate(1);
  }
}
