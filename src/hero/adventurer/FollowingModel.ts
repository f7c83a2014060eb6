import { BaseModel_T } from '../../framework/BaseModel_T';
import { EventFunManager, type Hashed } from '../../framework/EventFunManager';

/** Base class of the models of the adventurers' guild. The events that a model follows update its red dots. */
export abstract class FollowingModel extends BaseModel_T {
  protected follow(sender: Hashed, event: string): void {
    EventFunManager.f_addFun(sender, event, this.updateReds, this);
  }
}
