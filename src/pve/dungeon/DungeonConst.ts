import { events } from '../../framework/events';

/** Raised on the model. */
export const DungeonEvent = events(
  // Daily dungeons
  '$_CHOSE_DAILY_DUN',
  '$_DAILY_DUN_CHANGE_DIFF',
  /** What can be fought or swept has changed. */
  '$_SET_DAILY_DUN_BUTTON',
  /** So have the entries of today. */
  '$_UPDATE_DUN_COUNT',
  // The tower
  /** A floor has been passed. */
  '$_TOWER_MISSION_UPDATE',
  '$_TOWER_AWARD_UPDATE',
  // The dungeon crawl
  ...(['$_DILAO_MISSION_UPDATE', '$_DILAO_DIFF_UPDATE', '$_DILAO_HP_UPDATE', '$_DILAO_TIME'] as const),
  ...(['$_DILAO_STAR_UPDATE', '$_DILAO_BUFF_SHOP', '$_DILAO_LAYER_EFFECT', '$_DILAO_BUFF_UPDATE'] as const),
  /** The gains of its last stage have been seen. */
  '$_DILAO_NEXT_DIFF',
  /** A new day. */
  '$_DILAO_INIT',
  ...(['$_DILAO_SELECT_DIFF', '$_DILAO_VIEW_SELECT'] as const),
);

/** What a daily dungeon is entered for. */
export const DailyDunOption = { FOUGHT: 1, SWEPT: 2 } as const;
