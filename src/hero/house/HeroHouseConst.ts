import { events } from '../../framework/events';

export const HeroHouseConst = {
  // Tabs, and what their lists show. The kinds of things to recycle, which lists tell the model as well, are smaller.
  $_TAB_COMPOSE: 21,
  /** Decomposing. */
  $_TAB_FENJIE: 22,
  $_TAB_EXCHANGE: 23,
  /** Before it a hero has cost nothing that another could take over. */
  $_MIN_EXCHANGE_STAR: 6,
} as const;

/** Raised on the model of the hero house. */
export const HeroHouseEvent = events(
  /** A card to compose, or a hero, has been chosen; also when it was before. */
  '$_SELECT_HERO_HOUSE',
  /** An exchange has succeeded: with what the player got. */
  '$_EXCHANGE_POST',
  /** The copies for an exchange are others; with -1 the player has confirmed them. */
  '$_EXCHANGE_SELECTED',
  /** The effect of an exchange has ended. */
  '$_EXCHANGE_EFF',
);
