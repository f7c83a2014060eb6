import { events } from '../../framework/events';

export const HeroHouseConst = {
  // Ids of the tabs. `$_viewType` of the model holds one of them or a kind of recyclable item; the kinds have lower
  // numbers.
  $_TAB_COMPOSE: 21,
  /** Tab for decomposing heroes. */
  $_TAB_FENJIE: 22,
  $_TAB_EXCHANGE: 23,
  /** Minimum star for an exchange. Below it, a hero has cost nothing that the new one could take over. */
  $_MIN_EXCHANGE_STAR: 6,
} as const;

/** Raised on the model of the hero house. */
export const HeroHouseEvent = events(
  /** The player has tapped a card to compose or a hero, possibly the one that was already selected. */
  '$_SELECT_HERO_HOUSE',
  /** An exchange has succeeded. The argument contains the gained items. */
  '$_EXCHANGE_POST',
  /** The selected copies for an exchange have changed. With the argument -1, the player has confirmed them. */
  '$_EXCHANGE_SELECTED',
  /** The effect of an exchange has ended. */
  '$_EXCHANGE_EFF',
);
