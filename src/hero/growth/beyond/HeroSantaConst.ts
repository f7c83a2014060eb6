import { events } from '../../../framework/events';

/** Constants of the growth beyond ten stars. */
export class HeroSantaConst {
  /** Last ordinary star. The growth beyond ten stars begins here. */
  static readonly $_NORMAL_TUPO_MAX = 10;
  /** Number of holes in the skill wheel. */
  static readonly $_SKILL_COUNT = 9;
  static readonly $_SKILL_ITEM_TYPE_COUNT = 5;

  // Parts of the main screen
  static readonly $_VIEW_TYPE_0 = 0;
  static readonly $_VIEW_TYPE_1 = 1;
  static readonly $_VIEW_TYPE_2 = 2;

  // Systems that are unlocked by stars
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

  /** Returns the card that a weapon belongs to. The main roles share two weapons. */
  static f_getHeroId(card: number): number {
    if (card >= 100) return card;
    return card % 2 ? 11 : 12;
  }
}

/** A grade consists of six stars: five small ones and a large one. */
export const STARS_OF_GRADE = 6;

/** Raised on the model. */
export const HeroSantaEvent = events(
  /** The player has opened the growth beyond ten stars for a hero. */
  '$_TUPO_EFF',
  '$_SANTA_ALL_INFO',
  '$_SANTA_SINGLE_INFO',
  /** The animation of a new star has ended. */
  '$_STAR_UP_EFF',
  '$_SINGLE_HERO_UPDATE',
  /** The argument is [hero, hole]. */
  '$_OPEN_MAP_HOLE',
  '$_EQM_LV_UP',
  /** The argument is the source stone. */
  '$_COMPOSE_SELECT',
  /** The argument is the hole. */
  '$_SKILL_SELECT_TOP',
  /** The argument is the skill, 0 for none. */
  '$_SKILL_SELECT_BOTTOM',
  /** The argument is the hole. */
  '$_SKILL_LOCK_POST',
  /** The argument is the hole that has received the book. */
  '$_SKILL_USE_POST',
  '$_SKILL_ITEM_UPDATE',
  /** The list of gained items has closed. */
  '$_STAR_LV_VIEW_CLOSE',
  /** The argument is [stone, count]. */
  '$_STAR_STONE_COMPOSE',
);
