import { events } from '../../framework/events';

/** Events of `DungeonModel`. */
export const DungeonEvent = events(
  // Daily dungeons
  '$_CHOSE_DAILY_DUN',
  '$_DAILY_DUN_CHANGE_DIFF',
  /** The difficulties that can be fought or swept have changed. */
  '$_SET_DAILY_DUN_BUTTON',
  /** The number of sweeps today has changed. */
  '$_UPDATE_DUN_COUNT',
  // Tower
  /** `f_towerId` has changed. This also happens after the login. */
  '$_TOWER_MISSION_UPDATE',
  '$_TOWER_AWARD_UPDATE',
  // Dungeon crawl
  '$_DILAO_MISSION_UPDATE',
  '$_DILAO_DIFF_UPDATE',
  '$_DILAO_HP_UPDATE',
  '$_DILAO_TIME',
  '$_DILAO_STAR_UPDATE',
  '$_DILAO_BUFF_SHOP',
  '$_DILAO_LAYER_EFFECT',
  '$_DILAO_BUFF_UPDATE',
  /** The run is over, and the player has closed the window with its last rewards. The summary can open now. */
  '$_DILAO_NEXT_DIFF',
  /** A new day has begun. */
  '$_DILAO_INIT',
  '$_DILAO_SELECT_DIFF',
  '$_DILAO_VIEW_SELECT',
);

/** How the player has completed a daily dungeon. */
export const DailyDunOption = { FOUGHT: 1, SWEPT: 2 } as const;
