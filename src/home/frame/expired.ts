import type { BaseModel_T } from '../../framework/BaseModel_T';

/**
 * Something that the player had for a limited time and that has expired. Its picture stays at the left of the home
 * screen until the player has looked at it.
 */
export interface Expired {
  image: string;
  /** Id of the screen that a tap on the picture opens. */
  view: number;
  /** Argument for this screen; 0 for none. */
  id: number;
}

interface ExpiredSource {
  model(): BaseModel_T;
  /** The event that `model` raises when the list may have changed. */
  event: string;
  list(): Expired[];
}

/** A feature that gives the player something for a limited time calls `expiredSources.push({ model, event, list })`. */
export const expiredSources: ExpiredSource[] = [];
