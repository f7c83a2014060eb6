import { i16, row } from '../../framework/layout';

/** Number of fights today, and of attempts that were bought. */
export class YxslInfo extends row({ $_act_id: i16, $_enter_count: i16, $_buy_count: i16 }) {}
