import { events } from '../../framework/events';

/** Raised on the model of the player's own line-up. */
export const HeroEvent = events(
  /** The player has got a hero for the first time. */
  '$_HERO_ADD',
  '$_HERO_DEL',
  '$_HERO_UPD',
  /** The selected position has changed. The argument is the position of its hero, or null. */
  '$_SELECT_HERO',
  '$_JIBAN_ITEM_CLICK',
  '$_UPDATE_HERO_ALL',
  /** The reward of a hero in the hero book has changed. */
  '$_UPDATE_HERO_ONE',
  /** The player has selected or deselected material for a star-up. */
  '$_TUPO_SELECTED',
  /** A hero has reached a new phase. The argument is [hero id, phase]. */
  '$_UP_PHASE',
  // War souls: new state, selected socket with [position, socket], and red dots
  '$_SOUL_WEAR_UPDATE',
  '$_SOUL_SELECT',
  '$_SOUL_RED',
  /** The attributes of the positions have arrived. */
  '$_POS_ATTRS',
  // Awakening
  '$_JUEXING_UPDATE',
  '$_JUEXING_SUCCESS',
  /** A tip has opened or closed. */
  '$_TIP_CHANGE',
  '$_VIEW_CHANGE',
  '$_DRAGON_ALPHA',
  /** The argument is [progress gained]. */
  '$_JUEXING_VALUE_UPDATE',
  '$_JUEXING_RED',
);
