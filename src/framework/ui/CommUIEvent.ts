import { events } from '../events';

/** Of the whole interface, raised on the event service (`$_event` of `Manager_T`). */
export const CommUIEvent = events(
  /** The screen of gained items has closed. */
  '$_HIDE_GXHD',
);
