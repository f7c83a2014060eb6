import { EventDispatcher } from '../engine';
import { EventFunManager } from './EventFunManager';
import { events } from './events';

export const LineEvent = events('$_BACK', '$_NEW_DAY');

/** Notifies views that data from the server may be out of date. The models have already been notified. */
class Line extends EventDispatcher {
  /** Call after a reconnection. */
  connectionRestored(): void {
    EventFunManager.f_dispatchFun(this, LineEvent.$_BACK);
  }
  /** Call when a new day has begun on the server. */
  dayBegan(): void {
    EventFunManager.f_dispatchFun(this, LineEvent.$_NEW_DAY);
  }
}
export const line = new Line();
