import { EventDispatcher } from '../engine';
import { EventFunManager } from './EventFunManager';
import { events } from './events';

export const ServerEvent = events('$_BACK', '$_NEW_DAY');

/** Notifies views that data from the server may be out of date. The models have already been notified. */
class ServerEvents extends EventDispatcher {
  /** Call after a reconnection. */
  connectionRestored(): void {
    EventFunManager.f_dispatchFun(this, ServerEvent.$_BACK);
  }
  /** Call when a new day has begun on the server. */
  dayBegan(): void {
    EventFunManager.f_dispatchFun(this, ServerEvent.$_NEW_DAY);
  }
}
export const serverEvents = new ServerEvents();
