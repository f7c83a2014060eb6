/** What a stage is. */
export const StageType = { BATTLE: 1, CHEST: 2, SHOP: 3 } as const;

/** Every so many stages there is nobody to fight. */
export const REST = 4;
/** Of each difficulty. */
export const STAGES = 16;
/** The saved team has so many places. */
export const TEAM_SIZE = 5;
/** How much more HP enemies have for whoever has chosen the hard way. */
export const HARD = 1.5;

/** Whose HP a message tells. */
export const HpKind = { OWN: 1, ENEMIES: 2 } as const;

/** Where stages stand on a page of the map, from the lowest one up. */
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
/** Above the map, whose last stage stands at its upper edge. */
export const HEAD = 186;
