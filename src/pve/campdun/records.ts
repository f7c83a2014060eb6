import { i8, i32, list, row } from '../../framework/layout';

/** How far the player has come in a camp's dungeon. */
export class CampDunProData extends row({ $_type: i8, $_hard: i8 }) {}

/** A dungeon that is open today, and the heroes who have fought there last. */
export class CampDunData extends row({ $_type: i8, $_battleIds: list(i32) }) {}
