import { CELLS, COLUMNS, MaoXianConst as Event, ROWS } from '../../../src/pve/adventure/MaoXianConst';

/** Events that the player can neither resolve nor pass. */
const OBSTACLES: readonly number[] = [Event.$_FIRE_MONTAIN, Event.$_A_SPOOF];
export const FIGHTS: readonly number[] = [Event.$_FIGHT, Event.$_TALK_FIGHT];
export const CHESTS: readonly number[] = [
  Event.$_BOX_SMALL,
  Event.$_BOX_COPPER,
  Event.$_BOX_SILVER,
  Event.$_BOX_GOLD,
  Event.$_A_NO_OPEN,
];
/** Returns whether the player can resolve the event. Afterwards the cell is empty. */
export const isResolvable = (event: number): boolean =>
  event > Event.$_WALK && event !== Event.$_PORTAL_OUT && !OBSTACLES.includes(event);

/** Returns the cells above, below and beside a cell. */
export function neighbours(cell: number): number[] {
  const x = cell % COLUMNS;
  const y = Math.floor(cell / COLUMNS);
  return [
    ...(x > 0 ? [cell - 1] : []),
    ...(x < COLUMNS - 1 ? [cell + 1] : []),
    ...(y > 0 ? [cell - COLUMNS] : []),
    ...(y < ROWS - 1 ? [cell + COLUMNS] : []),
  ];
}

const { $_BOX_SMALL, $_BOX_COPPER, $_BOX_SILVER, $_BOX_GOLD, $_A_NO_OPEN, $_A_HAVE, $_A_MAGIC, $_SHOP } = Event;
const { $_FIGHT, $_TALK_FIGHT, $_TALK, $_CHECK, $_ROADBLOCK, $_ANIM_1, $_ANIM_2, $_KEY, $_PORTAL_OUT } = Event;
const { $_FIRE_MONTAIN, $_A_SPOOF } = Event;

/** Events on each board of a mission, by mission type. All other cells are empty. */
// biome-ignore format: of each board, first the portal, the key and the fights, then everything else
const eventsOfBoards: Readonly<Record<number, readonly (readonly number[])[]>> = {
  [Event.$_TYPE_NORMAL]: [
    [
      $_PORTAL_OUT, $_KEY, $_FIGHT, $_FIGHT,
      $_BOX_SMALL, $_BOX_COPPER, $_TALK, $_ROADBLOCK, $_A_HAVE, $_FIRE_MONTAIN,
    ],
    [
      $_PORTAL_OUT, $_KEY, $_FIGHT, $_TALK_FIGHT,
      $_BOX_SMALL, $_BOX_SILVER, $_SHOP, $_ANIM_1, $_CHECK, $_A_NO_OPEN, $_FIRE_MONTAIN, $_A_SPOOF,
    ],
  ],
  [Event.$_TYPE_MONSTER]: [
    [
      $_FIGHT, $_FIGHT, $_FIGHT, $_FIGHT, $_TALK_FIGHT,
      $_A_MAGIC, $_BOX_SMALL, $_A_HAVE, $_ANIM_2, $_FIRE_MONTAIN, $_A_SPOOF,
    ],
  ],
  [Event.$_TYPE_BOX]: [
    [
      $_PORTAL_OUT, $_KEY, $_FIGHT,
      $_BOX_SMALL, $_BOX_SMALL, $_BOX_COPPER, $_BOX_SILVER, $_A_NO_OPEN, $_A_HAVE, $_TALK, $_ROADBLOCK, $_A_SPOOF,
    ],
    [
      $_PORTAL_OUT, $_KEY, $_FIGHT, $_FIGHT,
      $_BOX_SMALL, $_BOX_COPPER, $_BOX_SILVER, $_BOX_GOLD, $_A_NO_OPEN, $_SHOP, $_ANIM_2, $_FIRE_MONTAIN,
    ],
  ],
  [Event.$_TYPE_BOSS]: [
    [
      $_PORTAL_OUT, $_KEY, $_FIGHT, $_FIGHT,
      $_BOX_SMALL, $_A_HAVE, $_SHOP, $_CHECK, $_A_MAGIC, $_ANIM_1, $_ANIM_2,
    ],
    // This board has no `$_KEY`, because the boss drops the portal key.
    [
      $_PORTAL_OUT, $_FIGHT,
      $_A_MAGIC, $_BOX_GOLD, $_A_HAVE, $_ROADBLOCK, $_FIRE_MONTAIN, $_FIRE_MONTAIN,
    ],
  ],
};

/** Cell on which the explorer starts, in the lowest row. */
export const START_CELL = CELLS - COLUMNS + 1;

/** Creates the boards of a new mission. Each board is a list of the events on its cells. */
export function createBoards(type: number, random: () => number): number[][] {
  return (eventsOfBoards[type] ?? []).map((events) => {
    for (;;) {
      const board = placeRandomly(events, random);
      if (isReachable(board)) return board;
    }
  });
}
function placeRandomly(events: readonly number[], random: () => number): number[] {
  const free = Array.from({ length: CELLS }, (_, cell) => cell).filter((cell) => cell !== START_CELL);
  const board = new Array<number>(CELLS).fill(Event.$_WALK);
  for (const event of events) board[free.splice(Math.floor(random() * free.length), 1)[0]] = event;
  return board;
}
/** Returns whether the player can reach every cell, or at least one beside it if the cell itself cannot be passed. */
function isReachable(board: readonly number[]): boolean {
  const isPassable = (cell: number) => board[cell] === Event.$_WALK || isResolvable(board[cell]);
  const reached = new Set([START_CELL]);
  for (const cell of reached) for (const next of neighbours(cell)) if (isPassable(next)) reached.add(next);
  // The portal must not be next to the start.
  if (neighbours(START_CELL).some((cell) => board[cell] === $_PORTAL_OUT)) return false;
  return board.every(
    (_, cell) => reached.has(cell) || (!isPassable(cell) && neighbours(cell).some((next) => reached.has(next))),
  );
}
