import type { BaseModel_T } from '../../framework/BaseModel_T';

/** Something of the player's that has run out. It stands at the left of the home screen until he has looked at it. */
export interface Expired {
  image: string;
  /** The screen that a tap opens, and what it is told. */
  view: number;
  id: number;
}

interface Expiring {
  model(): BaseModel_T;
  /** The model raises it whenever the list may have changed. */
  event: string;
  list(): Expired[];
}

/** Whoever has such things adds them: `expiring.push({ model: models.f_getYueka, event: …, list: () => … })`. */
export const expiring: Expiring[] = [];
