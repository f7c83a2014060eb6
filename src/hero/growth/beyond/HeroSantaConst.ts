import { events } from '../../../framework/events';

/** The growth of heroes beyond ten stars. */
export class HeroSantaConst {
  /** Where plain stars end and this growth begins. */
  static readonly $_NORMAL_TUPO_MAX = 10;
  /** The holes of the skill wheel, from 1 on. */
  static readonly $_SKILL_COUNT = 9;
  static readonly $_SKILL_ITEM_TYPE_COUNT = 5;

  // The parts of the main screen
  static readonly $_VIEW_TYPE_0 = 0;
  static readonly $_VIEW_TYPE_1 = 1;
  static readonly $_VIEW_TYPE_2 = 2;

  // What stars open
  static readonly $_SYS_TYPE_EQM = 1;
  static readonly $_SYS_TYPE_EQM_LV = 2;
  static readonly $_SYS_TYPE_SKILL = 3;
  static readonly $_SYS_TYPE_STAR_MAP = 4;

  /** Of star stones; the first stands for all of them. */
  static readonly $_STONE_TYPE_0 = 0;
  static readonly $_STONE_TYPE_1 = 1;
  static readonly $_STONE_TYPE_2 = 2;
  static readonly $_STONE_TYPE_3 = 3;
  static readonly $_STONE_TYPE_4 = 4;
  static readonly $_STONE_TYPE_5 = 5;
  static readonly $_STONE_TYPE_6 = 6;

  /** The cards of the main role share two weapons. */
  static f_getHeroId(card: number): number {
    if (card >= 100) return card;
    return card % 2 ? 11 : 12;
  }
}

/** Six stars make a grade: five points and the large one. */
export const STARS_OF_GRADE = 6;

/** Raised on the model. */
export const HeroSantaEvent = events(
  /** The player leads a hero into this growth. */
  '$_TUPO_EFF',
  '$_SANTA_ALL_INFO',
  '$_SANTA_SINGLE_INFO',
  /** A new star has been shown. */
  '$_STAR_UP_EFF',
  '$_SINGLE_HERO_UPDATE',
  /** With [hero, hole]. */
  '$_OPEN_MAP_HOLE',
  '$_EQM_LV_UP',
  /** With the source stone. */
  '$_COMPOSE_SELECT',
  /** With the hole. */
  '$_SKILL_SELECT_TOP',
  /** With the skill, 0 for none. */
  '$_SKILL_SELECT_BOTTOM',
  /** With the hole. */
  '$_SKILL_LOCK_POST',
  /** With the hole that has taken the book. */
  '$_SKILL_USE_POST',
  '$_SKILL_ITEM_UPDATE',
  /** The screen of gained items has closed. */
  '$_STAR_LV_VIEW_CLOSE',
  /** With [stone, count]. */
  '$_STAR_STONE_COMPOSE',
);
