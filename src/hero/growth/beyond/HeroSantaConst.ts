import { events } from '../../../framework/events';

/** Constants of the growth beyond ten stars. */
export class HeroSantaConst {
  /** A hero needs this many stars for the growth beyond ten stars. */
  static readonly $_NORMAL_TUPO_MAX = 10;
  /** Number of holes in the skill wheel. */
  static readonly $_SKILL_COUNT = 9;
  static readonly $_SKILL_ITEM_TYPE_COUNT = 5;

  // Sections of the main screen: stars, weapon, and star map
  static readonly $_VIEW_TYPE_0 = 0;
  static readonly $_VIEW_TYPE_1 = 1;
  static readonly $_VIEW_TYPE_2 = 2;

  // Features that a certain star unlocks: the weapon, its levels, the skill wheel, and the star map
  static readonly $_SYS_TYPE_EQM = 1;
  static readonly $_SYS_TYPE_EQM_LV = 2;
  static readonly $_SYS_TYPE_SKILL = 3;
  static readonly $_SYS_TYPE_STAR_MAP = 4;

  /** Types of star stones. The first one stands for all types. */
  static readonly $_STONE_TYPE_0 = 0;
  static readonly $_STONE_TYPE_1 = 1;
  static readonly $_STONE_TYPE_2 = 2;
  static readonly $_STONE_TYPE_3 = 3;
  static readonly $_STONE_TYPE_4 = 4;
  static readonly $_STONE_TYPE_5 = 5;
  static readonly $_STONE_TYPE_6 = 6;

  /**
   * Returns the `$_heroId` under which the table lists the weapon of a card: 11 for all cards of the female main role,
   * 12 for those of the male one, and the card itself for other heroes.
   */
  static f_getHeroId(card: number): number {
    if (card >= 100) return card;
    return card % 2 ? 11 : 12;
  }
}

export const STARS_OF_GRADE = 6;

/** Events of `HeroSantaModel`. */
export const HeroSantaEvent = events<{
  $_COMPOSE_SELECT: [stone: number | null];
  $_OPEN_MAP_HOLE: [[hero: number, hole: number]];
  $_SKILL_LOCK_POST: [hole: number];
  $_SKILL_SELECT_BOTTOM: [skill: number | null];
  $_SKILL_SELECT_TOP: [hole: number];
  $_SKILL_USE_POST: [hole: number];
  $_STAR_STONE_COMPOSE: [[stone: number, count: number]];
}>()(
  /** The player opens the screen `HERO_SANTA_MAIN` for a hero for the first time. */
  '$_TUPO_EFF',
  /** The server has sent the records of all heroes. */
  '$_SANTA_ALL_INFO',
  /** The server has sent the record of one hero. */
  '$_SANTA_SINGLE_INFO',
  /** The star-up screen has closed, and no stars are flying from it to the main screen any more. */
  '$_STAR_UP_EFF',
  /** The main screen has to redraw the hero. */
  '$_SINGLE_HERO_UPDATE',
  /** The player has opened a hole of the star map. */
  '$_OPEN_MAP_HOLE',
  /** A weapon has reached a new level. */
  '$_EQM_LV_UP',
  /** The player has selected a kind of stone to compose. */
  '$_COMPOSE_SELECT',
  /** The player has selected a hole of the skill wheel. */
  '$_SKILL_SELECT_TOP',
  /** The player has selected a skill in the list below the skill wheel. The argument is the skill, 0 for none. */
  '$_SKILL_SELECT_BOTTOM',
  /**
   * The player has chosen the hole of the skill wheel into which the next skill book goes. This is called locking a
   * hole. The argument is the hole.
   */
  '$_SKILL_LOCK_POST',
  /** A hero has learned a skill from a book. */
  '$_SKILL_USE_POST',
  /** The holes of the skill wheel have to be redrawn. */
  '$_SKILL_ITEM_UPDATE',
  /** The window of gained items has closed. The star-up screen can now play the effect of a new star. */
  '$_STAR_LV_VIEW_CLOSE',
  /** The player has composed stones. */
  '$_STAR_STONE_COMPOSE',
);
