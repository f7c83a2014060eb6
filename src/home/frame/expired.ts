import type { BaseModel_T } from '../../framework/BaseModel_T';

/**
 * Something the player owned that has expired. It stays at the left of the home screen until the player has looked at
 * it.
 */
export interface Expired {
  image: string;
  /** Id of the screen that a tap opens. The screen receives `id`. */
  view: number;
  id: number;
}

interface ExpiredSource {
  model(): BaseModel_T;
  /** The event that `model` raises when the list may have changed. */
  event: string;
  list(): Expired[];
}

/**
 * Features with things that expire register here: `expiredSources.push({ model: models.f_getYueka, event: …, list: () => …
 * })`.
 */
export const expiredSources: ExpiredSource[] = [];
