import { i8, i16, row } from '../../framework/layout';

/** Level and phase of a camp's stamp. */
export class CampStData extends row({ $_type: i8, $_lev: i16, $_phase: i16 }) {}

/** A stamp skill that the player has learned. */
export class CampStSkillData extends row({ $_type: i16, $_lev: i8 }) {}
