import { EventDispatcher } from '../engine';
import { EventFunManager } from './EventFunManager';
import { events } from './events';

export const HoldingsEvent = events('$_CHANGE');

/** Tells that the player has more or less of anything, be it money, a thing, a hero or a score. */
class Holdings extends EventDispatcher {
  changed(): void {
    EventFunManager.f_dispatchFun(this, HoldingsEvent.$_CHANGE);
  }
}
export const holdings = new Holdings();
