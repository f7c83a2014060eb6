import { BaseModel_T } from '../../framework/BaseModel_T';
import { EventFunManager, type Hashed } from '../../framework/EventFunManager';
import { InvalidationType_T } from '../../framework/InvalidationType_T';

/** Base class of the models of the adventurers' guild. The events that a model follows update its red dots. */
export abstract class FollowingModel extends BaseModel_T {
  protected follow(sender: Hashed, event: string): void {
    EventFunManager.f_addFun(sender, event, this.updateReds, this);
  }
  protected updateReds(): void {
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
}
