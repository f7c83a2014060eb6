import { i16, row } from '../../framework/layout';

/** The player's fights in a trial today, and the attempts that he has bought today. */
export class YxslInfo extends row({ $_act_id: i16, $_enter_count: i16, $_buy_count: i16 }) {}
