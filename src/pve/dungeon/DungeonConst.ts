import { events } from '../../framework/events';

/** A new day raises them on their models. */
export const DungeonEvent = events(
  '$_UPDATE_DUN_COUNT',
  '$_DILAO_INIT',
  '$_DILAO_NEXT_DIFF',
  /** A floor of the tower has been passed. */
  '$_TOWER_MISSION_UPDATE',
);
