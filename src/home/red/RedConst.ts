import { events } from '../../framework/events';

/** Events of the red dot model. */
export const RedEvent = events(
  /** Arguments: the id, and the key if several places share the id. */
  '$_RED_CHANGE',
  /** Argument: the id. */
  '$_ANI_CHANGE',
);
