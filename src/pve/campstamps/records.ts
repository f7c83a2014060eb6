import { i8, i16, row } from '../../framework/layout';

/** How far the stamp of a camp is. */
export class CampStData extends row({ $_type: i8, $_lev: i16, $_phase: i16 }) {}

/** A stamp skill that the player has. */
export class CampStSkillData extends row({ $_type: i16, $_lev: i8 }) {}
