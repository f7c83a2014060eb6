/** Loading priorities. Higher values load first. */
export const ResPriorityType_T = {
  /** Files that the start-up waits for. */
  $_MAX: 1000,
  $_LOAD_FIRST_SCENE_START: 900,
  $_LOAD_MIDDLE_SCENE_START: 800,
  $_LOAD_SCENE_BUILDING_UI: 700,
  $_LOAD_LEVEL6: 600,
  $_LOAD_LEVEL5: 500,
  $_LOAD_LEVEL1: 400,
  /** The farthest layer of a map. The priority of each nearer layer is higher by 1. */
  $_LOAD_FAR_SCENE_START: 200,
  /** Preloaded files and effects. */
  $_LOWER: 0,
} as const;
