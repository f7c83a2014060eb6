import { EventDispatcher } from '../engine';
import { EventFunManager } from './EventFunManager';
import { events } from './events';

export const LineEvent = events('$_BACK');

/** Tells that the game goes on after a lost connection, once all models have heard of it. */
class Line extends EventDispatcher {
  isBack(): void {
    EventFunManager.f_dispatchFun(this, LineEvent.$_BACK);
  }
}
export const line = new Line();
