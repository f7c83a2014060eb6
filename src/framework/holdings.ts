import { EventDispatcher } from '../engine';
import { EventFunManager } from './EventFunManager';
import { events } from './events';

export const HoldingsEvent = events('$_CHANGE');

/** Raises an event when the player gains or loses anything, such as money, items, heroes or points. */
class Holdings extends EventDispatcher {
  changed(): void {
    EventFunManager.f_dispatchFun(this, HoldingsEvent.$_CHANGE);
  }
}
export const holdings = new Holdings();
