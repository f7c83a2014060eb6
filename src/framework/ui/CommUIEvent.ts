import { events } from '../events';

/** Global events of the user interface, raised on `Manager_T.$_event`. */
export const CommUIEvent = events(
  /** The window of gained items has closed. */
  '$_HIDE_GXHD',
);
