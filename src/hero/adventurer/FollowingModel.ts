import { BaseModel_T } from '../../framework/BaseModel_T';
import { EventFunManager, type Hashed } from '../../framework/EventFunManager';

/** Base of the adventurers' guild models. They update when a model or event that they follow changes. */
export abstract class FollowingModel extends BaseModel_T {
  protected follow(sender: Hashed, event: string): void {
    EventFunManager.f_addFun(sender, event, this.renew, this);
  }
  protected renew(): void {
    this.f_invalidate(1);
  }
}
