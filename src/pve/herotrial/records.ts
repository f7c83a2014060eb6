import { i16, row } from '../../framework/layout';

/** How often a trial has been fought today, and how many tries have been bought for it. */
export class YxslInfo extends row({ $_act_id: i16, $_enter_count: i16, $_buy_count: i16 }) {}
