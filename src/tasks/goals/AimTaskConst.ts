import { events } from '../../framework/events';

/** Raised on the goal model; the last but one on the model of the main-line task. */
export const AimTaskEvent = events(
  '$_UPDATE_STAR',
  /** With the list. */
  '$_UPDATE_TASK',
  '$_UPDATE_AWARD',
  '$_UPDATE_GOD',
  '$_GOD_UNLOCK_NEXT',
  '$_GOD_PIN_SUCCESS',
  /** The artifact screen shows another artifact. */
  '$_UPDATE_GOD_SELECT',
  '$_JIHUO_EFF',
  /** All reds of goals and artifacts have been checked. */
  '$_BOX_REWARD_RED',
  /** A grade is complete. */
  '$_SHOW_STAR_UP',
  '$_GOTO_GOD_ACTIVE',
  '$_GOTO_GOD_LING',
  '$_MAINLINE_TASK_POST',
  /** With the task. */
  '$_UPDATE_TASK_SINGLE',
);

const YELLOW = 'point_new_bb_yellow';
const PURPLE = 'point_new_bb_purple';
const ORANGE = 'point_new_bb_orange';
const RED = 'point_new_bb_red';
const BUBBLES: Readonly<Record<string, string>> = {
  1: YELLOW,
  2: YELLOW,
  3: YELLOW,
  C: YELLOW,
  B: YELLOW,
  7: YELLOW,
  4: PURPLE,
  A: PURPLE,
  6: RED,
  SSS: RED,
};

export const AimTaskConst = {
  // Kinds of goals whose target is more than a number: a checkpoint, a floor, a goal star
  $_TASK_TYPE_CHECKPOINT: 30,
  $_TASK_TYPE_DILAO0: 36,
  $_TASK_TYPE_DILAO1: 37,
  $_TASK_TYPE_DILAO2: 38,
  $_TASK_TYPE_DILAO3: 39,
  $_TASK_TYPE_DILAO4: 40,
  $_TASK_TYPE_DILAO5: 41,
  $_TASK_TYPE_DILAO6: 42,
  $_TASK_TYPE_DILAO7: 43,
  $_TASK_TYPE_DILAO8: 44,
  $_TASK_TYPE_DILAO9: 45,
  $_TASK_TYPE_DILAO10: 46,
  $_TASK_TYPE_LINGJI: 84,

  // The tabs of the goal panel: goals, artifacts, their infusion
  $_VIEW_TAB0: 0,
  $_VIEW_TAB2: 2,
  $_VIEW_TAB3: 3,
  /** What the artifact screen is for. */
  $_GOD_TAB_ACTIVE: 1,
  $_GOD_TAB_LING: 2,
  /** Ordinary artifacts, and those of activities. */
  $_GOD_UP_TAB_GOD: 1,
  $_GOD_UP_TAB_ACT: 2,
  $_GOD_GRAY: 0,
  $_GOD_LIGHT: 1,
  $_GOD_ITEM_WIDTH_SPACING: 38,
  $_GOD_ITEM_HEIGHT_SPACING: 39,

  // What checkpoints show on the map
  $_POINT_BUBBLE_ANIM_ORANGE: ORANGE,
  $_POINT_BUBBLE_ANIM_PURPLE: PURPLE,
  $_POINT_BUBBLE_ANIM_RED: RED,
  $_POINT_BUBBLE_ANIM_YELLOW: YELLOW,
  $_POINT_BUBBLE_ANIM_BOSS1: 'point_new_boss1',
  $_POINT_BUBBLE_ANIM_BOSS2: 'point_new_boss2',
  $_POINT_BUBBLE_ANIM_BOSS3: 'point_new_boss3',
  $_POINT_BUBBLE_ANIM_TEN: 'point_new_ten',

  /** By the quality of the reward in it, a grade or a letter. */
  f_getBubbleEffByQuality: (quality: number | string): string =>
    `zxjl_paopao_${(BUBBLES[quality] ?? ORANGE).slice('point_new_bb_'.length)}_png`,
  f_getBubbleEffByQuality0: (quality: number | string): string => BUBBLES[quality] ?? ORANGE,
  f_getBossEffByCamp: (camp: number): string => `point_new_boss${{ 1: 3, 2: 2, 3: 1 }[camp] ?? 2}`,
} as const;

/** Keys of the goal constants. */
export const GoalLabel = {
  /** By role levels: 1,10|30,20 */
  PERCENT: 1,
  /** Seconds for which the banner of a finished goal stays. */
  BANNER: 2,
  /** The role level from which on the home screen shows progress. */
  HOME: 3,
  /** The lowest and the highest role level at which an idle player is shown what to do, and after how many seconds. */
  POINTER_LEVELS: 4,
  POINTER_IDLE: 5,
  // The same on the home screen, for the task of the main line: when, for how many seconds, at which levels
  HOME_POINTER_IDLE: 6,
  HOME_POINTER_TIME: 7,
  HOME_POINTER_LEVELS: 8,
} as const;
