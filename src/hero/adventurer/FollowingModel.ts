import { BaseModel_T } from '../../framework/BaseModel_T';
import { EventFunManager, type Hashed } from '../../framework/EventFunManager';

/** What the models of the adventurer's guild share: each asks itself again when something around it changes. */
export abstract class FollowingModel extends BaseModel_T {
  protected follow(sender: Hashed, event: string): void {
    EventFunManager.f_addFun(sender, event, this.renew, this);
  }
  protected renew(): void {
    this.f_invalidate(1);
  }
}
