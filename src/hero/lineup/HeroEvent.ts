import { events } from '../../framework/events';

/** Events of the player's line-up. Some of them are reserved and not raised at present. */
export const HeroEvent = events<{
  $_JUEXING_VALUE_UPDATE: [[gained: number]];
  $_SELECT_HERO: [position: number | null];
  $_SOUL_SELECT: [[position: number, socket: number]];
  $_UPDATE_HERO_ONE: [card: number];
  $_UP_PHASE: [[hero: number, phase: number]];
}>()(
  /** The player has gained a hero, and has never had one with the same card before. */
  '$_HERO_ADD',
  '$_HERO_DEL',
  '$_HERO_UPD',
  /** The player has selected a position. The argument is its number, or null if the position has no hero. */
  '$_SELECT_HERO',
  '$_JIBAN_ITEM_CLICK',
  /** The server has sent which rewards of the hero book have been claimed. */
  '$_UPDATE_HERO_ALL',
  /** The player has claimed a reward of the hero book. */
  '$_UPDATE_HERO_ONE',
  /** The player has selected or deselected heroes as material for a star-up. */
  '$_TUPO_SELECTED',
  /** A hero has reached a new phase. */
  '$_UP_PHASE',
  /** The server has sent the state of the war souls. */
  '$_SOUL_WEAR_UPDATE',
  /** The player has selected a socket for war souls. */
  '$_SOUL_SELECT',
  /** The red dots of the war souls have been updated. */
  '$_SOUL_RED',
  /** The server has sent the attributes that each position gives to its hero. */
  '$_POS_ATTRS',
  /** The awakening level, or the progress towards the next one, has changed. */
  '$_JUEXING_UPDATE',
  /** A position has reached a new level of awakening. */
  '$_JUEXING_SUCCESS',
  /** A tip window (see `TipManager_T`) has opened or closed. */
  '$_TIP_CHANGE',
  '$_VIEW_CHANGE',
  /** Raised during the animation of a new level of awakening. The hero screen then fades in the hero. */
  '$_DRAGON_ALPHA',
  /** The player has made progress towards the next level of awakening. */
  '$_JUEXING_VALUE_UPDATE',
  /** The red dots of awakening have been updated. */
  '$_JUEXING_RED',
);
