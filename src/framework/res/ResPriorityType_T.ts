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
  /** In the background layer, the index of each picture is added to this value. */
  $_LOAD_FAR_SCENE_START: 200,
  /** Preloaded files and effects. */
  $_LOWER: 0,
} as const;
