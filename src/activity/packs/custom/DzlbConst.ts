import { events } from '../../../framework/events';

/** What the player has picked and bought: of packs for money, and of those for diamonds. */
export const DzlbEvent = events('$_DZLB_INFO', '$_DZLB_INFO1');
