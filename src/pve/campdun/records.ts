import { i8, i32, list, row } from '../../framework/layout';

/** Highest difficulty (`$_hard`) that the player has cleared in the dungeon of a camp (`$_type`). */
export class CampDunProData extends row({ $_type: i8, $_hard: i8 }) {}

/**
 * A dungeon that is open today, given by its camp (`$_type`), and its saved team: the ids of the heroes who fought
 * there last. Before the first fight, the saved team is the line-up.
 */
export class CampDunData extends row({ $_type: i8, $_battleIds: list(i32) }) {}
