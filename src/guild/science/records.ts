import { i16, row } from '../../framework/layout';

/** The player's level and phase of a technology. */
export class GScienceInfo extends row({ $_kejiId: i16, lv: i16, $_phase: i16 }) {}
