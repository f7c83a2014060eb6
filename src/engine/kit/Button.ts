/*
 * Tracks whether the button is held and turns that into a skin state. `press` sets the flag, and
 * `deliver` clears it when the touch ends or the button leaves the stage.
 */
import { type EngineEvent, EventType } from '../events';
import { Component } from './Component';

const ENDS: readonly string[] = [
  EventType.TOUCH_END,
  EventType.TOUCH_RELEASE_OUTSIDE,
  EventType.TOUCH_CANCEL,
  EventType.REMOVED_FROM_STAGE,
];

/** Button that switches between the states "up", "down" and "disabled" of its skin. */
export class Button extends Component {
  #isDown = false;

  constructor() {
    super();
    this.touchEnabled = true;
    this.touchChildren = false;
    this.on(EventType.TOUCH_BEGIN, this.press, this);
  }

  override getCurrentState(): string {
    // A state set by code, or "disabled", takes precedence over the pressed look.
    return super.getCurrentState() || (this.#isDown ? 'down' : 'up');
  }

  private press(): void {
    this.#isDown = true;
    this.invalidateState();
  }
  protected override deliver(e: EngineEvent, capture: boolean): void {
    super.deliver(e, capture);
    if (!this.#isDown || !ENDS.includes(e.type)) return;
    this.#isDown = false;
    this.invalidateState();
  }
}
