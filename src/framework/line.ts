import { EventDispatcher } from '../engine';
import { EventFunManager } from './EventFunManager';
import { events } from './events';

export const LineEvent = events('$_BACK', '$_NEW_DAY');

/** Tells views that what the server has told them may be out of date. All models have been told before. */
class Line extends EventDispatcher {
  /** The game goes on after a lost connection. */
  connectionRestored(): void {
    EventFunManager.f_dispatchFun(this, LineEvent.$_BACK);
  }
  /** A new day has begun on the server. */
  dayBegan(): void {
    EventFunManager.f_dispatchFun(this, LineEvent.$_NEW_DAY);
  }
}
export const line = new Line();
