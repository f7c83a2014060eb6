import { events } from '../events';

/** Global events of the user interface, raised on `Manager_T.$_event`. */
export const CommUIEvent = events(
  /** The view of received items has closed. */
  '$_HIDE_GXHD',
);
