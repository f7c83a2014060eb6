import { events } from '../../../framework/events';

/** Raised on the model. */
export const LianchlEvent = events<{
  $_GETREWARD: [result: number];
}>()(
  /** The state of the packs has changed. */
  '$_INFO',
  /** The server has answered a claim. Passes 0, or the reason for refusing. */
  '$_GETREWARD',
);
