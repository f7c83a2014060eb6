import { events } from '../../framework/events';

/** Raised on the registry of red dots. */
export const RedEvent = events(
  /** With the id, and the key where the id has several. */
  '$_RED_CHANGE',
  /** With the id. */
  '$_ANI_CHANGE',
);
