import { i8, i16, row } from '../../framework/layout';

/** Level and phase of a stamp. `$_type` is its camp. */
export class CampStData extends row({ $_type: i8, $_lev: i16, $_phase: i16 }) {}

/** A learned stamp skill. `$_type` is its id. */
export class CampStSkillData extends row({ $_type: i16, $_lev: i8 }) {}
