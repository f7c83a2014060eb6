export const StageType = { BATTLE: 1, CHEST: 2, SHOP: 3 } as const;

/** Every fourth stage is a chest or a shop instead of a battle. */
export const REST_INTERVAL = 4;
/** Number of stages in a difficulty. */
export const STAGES = 16;
/** Maximum number of heroes in the crawl team. */
export const TEAM_SIZE = 5;
/** Factor for the enemies' HP if the player has chosen the hard version of a difficulty. */
export const HARD_HP_FACTOR = 1.5;

/** The side whose HP a message contains. */
export const HpKind = { OWN: 1, ENEMIES: 2 } as const;

/** Positions of the stages on a page of the map, from bottom to top. The map has two pages. */
export const NODES = [
  { x: 444, y: 969 },
  { x: 512, y: 808 },
  { x: 247, y: 670 },
  { x: 377, y: 601 },
  { x: 440, y: 444 },
  { x: 141, y: 416 },
  { x: 193, y: 233 },
  { x: 433, y: 43 },
] as const;
export const PAGE_HEIGHT = 1251;
/** Height of the header. The map begins below it, because the header would hide the last stage. */
export const HEADER_HEIGHT = 186;
