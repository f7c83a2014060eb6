import { events } from '../../framework/events';

/** Events of the red dot model. */
export const RedEvent = events<{
  $_ANI_CHANGE: [icon: number];
  $_RED_CHANGE: [dot: number, key?: number];
}>()(
  /** A red dot has been switched on or off. Arguments: its id, and the key if several red dots share the id. */
  '$_RED_CHANGE',
  /** The glow around an icon has changed. */
  '$_ANI_CHANGE',
);
