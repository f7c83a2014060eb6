import { i8, i32, list, row } from '../../framework/layout';

/** Highest difficulty cleared in a camp's dungeon. */
export class CampDunProData extends row({ $_type: i8, $_hard: i8 }) {}

/** A dungeon that is open today, and the team that fought there last. */
export class CampDunData extends row({ $_type: i8, $_battleIds: list(i32) }) {}
