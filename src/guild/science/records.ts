import { i16, row } from '../../framework/layout';

/** How far the player has brought a technology. */
export class GScienceInfo extends row({ $_kejiId: i16, lv: i16, $_phase: i16 }) {}
