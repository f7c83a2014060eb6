import { events } from '../../framework/events';
import type { AimTaskTaskData } from './records';

/**
 * Events of goals, goal stars and artifacts. Goal stars strengthen the heroes; the player buys them with the rewards of
 * goals. All events are raised on the goal model, except `$_MAINLINE_TASK_POST` on the model of the main-line task.
 */
export const AimTaskEvent = events<{
  $_UPDATE_TASK: [tasks: readonly AimTaskTaskData[]];
  $_UPDATE_TASK_SINGLE: [task: AimTaskTaskData];
}>()(
  '$_UPDATE_STAR',
  '$_UPDATE_TASK',
  '$_UPDATE_AWARD',
  '$_UPDATE_GOD',
  '$_GOD_UNLOCK_NEXT',
  '$_GOD_PIN_SUCCESS',
  /** The artifact screen has selected another artifact. */
  '$_UPDATE_GOD_SELECT',
  '$_JIHUO_EFF',
  /** The red dots of goals and artifacts have been checked. */
  '$_BOX_REWARD_RED',
  /** The player has bought the last goal star of a grade. */
  '$_SHOW_STAR_UP',
  '$_GOTO_GOD_ACTIVE',
  '$_GOTO_GOD_LING',
  '$_MAINLINE_TASK_POST',
  '$_UPDATE_TASK_SINGLE',
);

const YELLOW = 'point_new_bb_yellow';
const PURPLE = 'point_new_bb_purple';
const ORANGE = 'point_new_bb_orange';
const RED = 'point_new_bb_red';
/** Effects that mark a checkpoint, by the quality of its reward. Other qualities have the orange one. */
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
  // Kinds of goals whose target is the id of a checkpoint, a stage of the dungeon crawl or a goal star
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

  // Tabs of the goal panel: goals, awakening of artifacts, infusion of artifacts
  $_VIEW_TAB0: 0,
  $_VIEW_TAB2: 2,
  $_VIEW_TAB3: 3,
  /** Values of `$_godTab` in the model while one of the artifact tabs is open: awakening, infusion. */
  $_GOD_TAB_ACTIVE: 1,
  $_GOD_TAB_LING: 2,
  /** Groups of artifacts: ordinary ones, and those from activities. */
  $_GOD_UP_TAB_GOD: 1,
  $_GOD_UP_TAB_ACT: 2,
  $_GOD_GRAY: 0,
  $_GOD_LIGHT: 1,
  $_GOD_ITEM_WIDTH_SPACING: 38,
  $_GOD_ITEM_HEIGHT_SPACING: 39,

  // Markers of the checkpoints on the map
  $_POINT_BUBBLE_ANIM_ORANGE: ORANGE,
  $_POINT_BUBBLE_ANIM_PURPLE: PURPLE,
  $_POINT_BUBBLE_ANIM_RED: RED,
  $_POINT_BUBBLE_ANIM_YELLOW: YELLOW,
  $_POINT_BUBBLE_ANIM_BOSS1: 'point_new_boss1',
  $_POINT_BUBBLE_ANIM_BOSS2: 'point_new_boss2',
  $_POINT_BUBBLE_ANIM_BOSS3: 'point_new_boss3',
  $_POINT_BUBBLE_ANIM_TEN: 'point_new_ten',

  /** Returns the bubble picture for a reward quality, which is a number or a letter. */
  f_getBubbleEffByQuality: (quality: number | string): string =>
    `zxjl_paopao_${(BUBBLES[quality] ?? ORANGE).slice('point_new_bb_'.length)}_png`,
  /** Returns the bubble effect for a reward quality. */
  f_getBubbleEffByQuality0: (quality: number | string): string => BUBBLES[quality] ?? ORANGE,
  f_getBossEffByCamp: (camp: number): string => `point_new_boss${{ 1: 3, 2: 2, 3: 1 }[camp] ?? 2}`,
} as const;

/** Ids of the settings in the table `f_getAimTaskConst`. */
export const GoalSetting = {
  /**
   * A percentage that depends on the role level: 1,10|30,20 means 10 % from level 1 and 20 % from level 30. No screen
   * uses it.
   */
  PERCENT: 1,
  /** Seconds for which the banner of a finished goal stays visible. */
  BANNER: 2,
  /** Minimum role level at which the home screen shows the progress of a goal. */
  HOME: 3,
  /** Lowest and highest role level at which a pointer appears at an unfinished goal while the player is idle. */
  POINTER_LEVELS: 4,
  /** Seconds without a touch before that pointer appears. */
  POINTER_IDLE: 5,
  // Pointer at the main-line task on the home screen: seconds before it appears, seconds for which it stays, and the
  // role levels.
  HOME_POINTER_IDLE: 6,
  HOME_POINTER_TIME: 7,
  HOME_POINTER_LEVELS: 8,
} as const;
