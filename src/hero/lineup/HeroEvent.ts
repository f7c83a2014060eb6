import { events } from '../../framework/events';

/** Raised on the model of the own line-up. */
export const HeroEvent = events(
  /** The player has a hero whom he never had before. */
  '$_HERO_ADD',
  '$_HERO_DEL',
  '$_HERO_UPD',
  /** Another position was selected; with that of its hero, or null. */
  '$_SELECT_HERO',
  '$_JIBAN_ITEM_CLICK',
  '$_UPDATE_HERO_ALL',
  /** The reward of a hero in the book has changed. */
  '$_UPDATE_HERO_ONE',
  /** Material for a star was picked or put back. */
  '$_TUPO_SELECTED',
  /** A hero was advanced; with [his id, the phase]. */
  '$_UP_PHASE',
  // War souls: all of them; a socket picked, with [position, socket]; their red dots
  '$_SOUL_WEAR_UPDATE',
  '$_SOUL_SELECT',
  '$_SOUL_RED',
  /** The attributes of the positions have come. */
  '$_POS_ATTRS',
  // Awakening
  '$_JUEXING_UPDATE',
  '$_JUEXING_SUCCESS',
  /** Some tip has opened or closed. */
  '$_TIP_CHANGE',
  '$_VIEW_CHANGE',
  '$_DRAGON_ALPHA',
  /** With [what it has gained]. */
  '$_JUEXING_VALUE_UPDATE',
  '$_JUEXING_RED',
);
