/** Raised on the model of the own line-up. */
export const HeroEvent = {
  /** The player has a hero whom he never had before. */
  $_HERO_ADD: 'A',
  $_HERO_DEL: 'B',
  $_HERO_UPD: 'C',
  /** Another position was selected; with that of its hero, or null. */
  $_SELECT_HERO: 'D',
  $_JIBAN_ITEM_CLICK: 'E',
  $_UPDATE_HERO_ALL: 'F',
  /** The reward of a hero in the book has changed. */
  $_UPDATE_HERO_ONE: 'G',
  /** Material for a star was picked or put back. */
  $_TUPO_SELECTED: 'H',
  /** A hero was advanced; with [his id, the phase]. */
  $_UP_PHASE: 'I',
  // War souls: all of them; a socket picked, with [position, socket]; their red dots
  $_SOUL_WEAR_UPDATE: 'J',
  $_SOUL_SELECT: 'K',
  $_SOUL_RED: 'L',
  /** The attributes of the positions have come. */
  $_POS_ATTRS: 'M',
  // Awakening
  $_JUEXING_UPDATE: 'N',
  $_JUEXING_SUCCESS: 'O',
  /** Some tip has opened or closed. */
  $_TIP_CHANGE: 'P',
  $_VIEW_CHANGE: 'Q',
  $_DRAGON_ALPHA: 'R',
  /** With [what it has gained]. */
  $_JUEXING_VALUE_UPDATE: 'S',
  $_JUEXING_RED: 'T',
} as const;
